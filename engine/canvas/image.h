#pragma once
#include <QByteArray>
#include <QSize>
#include <QString>
#include <memory>

class QImage;

// A decoded picture. Copies share it; it is freed with the last of them.
class Image {
public:
    Image() = default;
    explicit Image(QImage pixels);
    // Empty when the bytes are no picture.
    static Image Decode(const QByteArray& bytes);
    static Image FromSource(const QString& source);

    explicit operator bool() const { return !!held; }
    bool operator==(const Image&) const = default;
    QSize Size() const;
    Image Scaled(QSize size) const;
    QByteArray EncodeToPng() const;
    const QImage& Pixels() const;
    // What a template shows it by, as long as it lives.
    QString Source() const;

private:
    struct Held;
    std::shared_ptr<const Held> held;
};
