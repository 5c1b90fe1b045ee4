#include "engine/canvas/art.h"
#include <QDirIterator>
#include <QFontDatabase>
#include <QImageReader>
#include <QPainter>
#include <QQmlEngine>
#include <QQuickImageProvider>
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

// Given the address of a file, Qt Quick would first load every picture format that the system has.
struct ArtProvider final : QQuickImageProvider {
    ArtProvider() : QQuickImageProvider(ImageType::Image) {}
    QImage requestImage(const QString& id, QSize* size, const QSize& wanted) override {
        QImageReader reader(QStringLiteral(":/art/%1.webp").arg(id));
        *size = reader.size();
        if (!wanted.isEmpty()) reader.setScaledSize(size->scaled(wanted.boundedTo(*size), Qt::KeepAspectRatio));
        return reader.read();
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
        Background::Run(loadPictureFormats);
        installFonts();
    });
    engine.addImageProvider("icon", new IconProvider);
    engine.addImageProvider("art", new ArtProvider);
    engine.addImageProvider("held", new HeldImageProvider);
}
