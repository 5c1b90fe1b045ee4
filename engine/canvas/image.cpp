#include "engine/canvas/image.h"
#include <QBuffer>
#include <QImage>
#include <map>
#include <mutex>

// The living pictures by number. Qt Quick may ask for one from its loading thread.
struct Image::Held {
    static inline std::mutex lock;
    static inline std::map<quint64, std::weak_ptr<const Held>> all;
    static inline quint64 last = 0;

    ~Held() {
        std::lock_guard guard(lock);
        all.erase(number);
    }
    QImage pixels;
    quint64 number = 0;
};

Image::Image(QImage pixels) {
    if (pixels.isNull()) return;
    auto made = std::make_shared<Held>();
    made->pixels = std::move(pixels);
    std::lock_guard guard(Held::lock);
    made->number = ++Held::last;
    Held::all[made->number] = held = made;
}

// In the form in which Qt Quick draws it, which would otherwise make a copy for each showing.
Image Image::Decode(const QByteArray& bytes) {
    auto pixels = QImage::fromData(bytes);
    if (pixels.hasAlphaChannel()) pixels.convertTo(QImage::Format_ARGB32_Premultiplied);
    return Image(std::move(pixels));
}

Image Image::FromSource(const QString& source) {
    Image image;
    std::lock_guard guard(Held::lock);
    if (auto at = Held::all.find(source.section('/', -1).toULongLong()); at != Held::all.end()) image.held = at->second.lock();
    return image;
}

const QImage& Image::Pixels() const {
    static const QImage none;
    return held ? held->pixels : none;
}

QSize Image::Size() const { return Pixels().size(); }

Image Image::Scaled(QSize size) const { return Image(Pixels().scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)); }

QByteArray Image::EncodeToPng() const {
    QBuffer buffer;
    buffer.open(QBuffer::WriteOnly);
    constexpr int quickly = 70; // for a fifth more bytes, in a third of the time
    Pixels().save(&buffer, "PNG", quickly);
    return buffer.data();
}

QString Image::Source() const { return held ? QStringLiteral("image://held/%1").arg(held->number) : QString(); }
