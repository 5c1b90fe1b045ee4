#pragma once
#include <QCborMap>
#include <QCryptographicHash>

// The packed form of a bundle, apart from the engine: the build packs bundles, too.
namespace bundle_pack {
inline const QByteArray mark = "QVB1";

inline QByteArray hashOf(const QByteArray& bytes) { return QCryptographicHash::hash(bytes, QCryptographicHash::Sha256); }

inline QByteArray pack(const QCborMap& files) {
    const auto content = qCompress(files.toCborValue().toCbor());
    return mark + hashOf(content) + content;
}
}
