#include "engine/canvas/art.h"
#include <QDirIterator>
#include <QFontDatabase>
#include <QImageReader>
#include <QPainter>
#include <QQmlEngine>
#include <QQuickImageProvider>
#include <mutex>
#include "engine/canvas/image.h"
#include "engine/scene/background.h"
#include "engine/scene/stage.h"

namespace {
struct IconProvider final : QQuickImageProvider {
    IconProvider() : QQuickImageProvider(ImageType::Image) {}
    QImage requestImage(const QString& id, QSize* size, const QSize& wanted) override {
        QImageReader reader(QStringLiteral(":/icons/%1.svg").arg(id.section('/', 0, 0)));
        if (!wanted.isEmpty()) reader.setScaledSize(wanted);
        auto icon = reader.read();
        if (icon.isNull()) return icon;
        QPainter painter(&icon);
        painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
        painter.fillRect(icon.rect(), QColor('#' + id.section('/', 1)));
        *size = icon.size();
        return icon;
    }
};

struct HeldImageProvider final : QQuickImageProvider {
    HeldImageProvider() : QQuickImageProvider(ImageType::Image) {}
    QImage requestImage(const QString& id, QSize* size, const QSize&) override {
        auto image = ::Image::FromSource(id);
        *size = image.Size();
        return image.Pixels();
    }
};

// All but the playing cards, which are large and seldom seen. Decoding one takes a good part of a frame, so it is done once for
// all sizes, and ahead.
struct DecodedArt {
    static inline std::mutex lock;
    static inline QHash<QString, QImage> all;

    static QImage Of(const QString& name) {
        std::lock_guard guard(lock);
        return all.value(name);
    }

    static QImage Decode(const QString& name) {
        return QImage(QStringLiteral(":/art/%1.webp").arg(name)).convertToFormat(QImage::Format_ARGB32_Premultiplied);
    }

    static void DecodeAll() {
        for (const auto& file : QDir(":/art").entryInfoList()) {
            const auto name = file.baseName();
            if (name.startsWith("card-")) continue;
            const auto picture = Decode(name);
            std::lock_guard guard(lock);
            all[name] = picture;
        }
    }
};

// Given the address of a file, Qt Quick would first load every picture format that the system has.
struct ArtProvider final : QQuickImageProvider {
    ArtProvider() : QQuickImageProvider(ImageType::Image) {}
    QImage requestImage(const QString& id, QSize* size, const QSize& wanted) override {
        auto picture = DecodedArt::Of(id);
        if (picture.isNull()) picture = DecodedArt::Decode(id);
        if (!wanted.isEmpty()) picture = picture.scaled(wanted.boundedTo(picture.size()), Qt::KeepAspectRatio, Qt::SmoothTransformation);
        *size = picture.size();
        return picture;
    }
};

// Each format is a library of Qt's, which the first screen would otherwise wait for.
void loadPictureFormats() {
    for (const auto* folder : {":/art", ":/icons"}) QImageReader(QDirIterator(folder).next()).canRead();
}
}

void installFonts() {
    if (QFontDatabase::hasFamily("Nunito")) return;
    for (auto& font : QDir(":/fonts").entryInfoList()) QFontDatabase::addApplicationFont(font.filePath());
}

void installArt(QQmlEngine& engine) {
    Stage::Post([] {
        Background::Run([] {
            loadPictureFormats();
            DecodedArt::DecodeAll();
        });
        installFonts();
    });
    engine.addImageProvider("icon", new IconProvider);
    engine.addImageProvider("art", new ArtProvider);
    engine.addImageProvider("held", new HeldImageProvider);
}
