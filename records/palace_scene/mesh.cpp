/*
 * Turns a mesh into a compact binary file and back. Read checks the mark and the length that the
 * two counts imply, then takes the corners and the indices in file order; Write lays out the same
 * fields in the same order. Both move a pointer through the bytes with the small helpers, so a
 * field changed in one must change in the other and in `cornerSize`.
 */
#include "records/palace_scene/mesh.h"
#include <QtEndian>
#include <algorithm>
#include <cmath>
#include "records/record.h"

namespace records::scene {
namespace {
constexpr char meshMark[] = "QVM1";
constexpr qint64 meshHeadSize = 12, cornerSize = 3 * 4 + 3 * 2 + 2 * 2, indexSize = 4;

// Returns the number at the old place and moves `from` past it. Corners are 22 bytes long, so
// numbers often lie unaligned, which qFromLittleEndian allows.
template <class T> T takeNumber(const char*& from) { return qFromLittleEndian<T>(std::exchange(from, from + sizeof(T))); }
template <class T> void putNumber(T value, char*& to) { qToLittleEndian(value, std::exchange(to, to + sizeof(T))); }
float takeShare(const char*& from) { return takeNumber<quint16>(from) / 65535.f; }
// Clamped first, since a share beyond 1 would wrap round in 16 bits. A colour of 1 is a share of
// 0.25, stored as 16384 and read back as about 1.00002.
void putShare(float share, char*& to) { putNumber(quint16(std::lround(std::clamp(share, 0.f, 1.f) * 65535)), to); }
}

Mesh Mesh::Read(const QByteArray& file) {
    if (file.size() < meshHeadSize || !file.startsWith(meshMark)) throw RecordException("is no mesh");
    const char* from = file.constData() + 4;
    const qint64 corners = takeNumber<quint32>(from), indices = takeNumber<quint32>(from);
    // Compared before anything is allocated, in 64 bits so that large counts cannot overflow. One
    // triangle with three corners takes 12 + 3 * 22 + 3 * 4 = 90 bytes.
    if (indices == 0 || indices % 3 != 0 || file.size() != meshHeadSize + corners * cornerSize + indices * indexSize)
        throw RecordException("is a mesh of the wrong length");

    Mesh mesh{std::vector<Corner>(corners), std::vector<quint32>(indices)};
    for (Corner& corner : mesh.corners) {
        // The comparison is negated so that NaN, which compares false, is refused too.
        for (float& value : corner.at)
            if (value = takeNumber<float>(from); !(std::abs(value) < 10000)) throw RecordException("has a corner that is nowhere");
        for (float& value : corner.color) value = takeShare(from) * brightest;
        for (float& value : corner.uv) value = takeShare(from);
    }
    for (quint32& index : mesh.indices)
        if (index = takeNumber<quint32>(from); index >= corners) throw RecordException("names a corner that is not there");
    return mesh;
}

QByteArray Mesh::Write() const {
    QByteArray file(meshHeadSize + corners.size() * cornerSize + indices.size() * indexSize, 0);
    char* to = std::copy_n(meshMark, 4, file.data());
    // The type of the argument sets how many bytes are written, so the cast keeps the count at
    // four.
    putNumber(quint32(corners.size()), to);
    putNumber(quint32(indices.size()), to);
    for (const Corner& corner : corners) {
        for (float value : corner.at) putNumber(value, to);
        for (float value : corner.color) putShare(value / brightest, to);
        for (float value : corner.uv) putShare(value, to);
    }
    for (quint32 index : indices) putNumber(index, to);
    return file;
}
}
