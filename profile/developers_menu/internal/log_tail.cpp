/*
 * Reads a file on from the byte where the last read stopped and cuts the new text into rows of at
 * most 48 UTF-16 units. The position moves only past bytes that became rows, so a line held back
 * is read again.
 */
#include "profile/developers_menu/internal/log_tail.h"
#include <QFile>

namespace profile {

qsizetype LogTail::ReadOn() {
    QFile file(path);
    if (!file.open(QFile::ReadOnly) || !file.seek(position)) return 0;
    QByteArray added = file.readAll();
    const qint64 size = position + added.size();
    // A changed size means that the file may still be growing, so what follows the last line break
    // is held back. Without a break, lastIndexOf gives -1 and nothing is left.
    if (std::exchange(lastSize, size) != size) added.truncate(added.lastIndexOf('\n') + 1);
    if (added.isEmpty()) return 0;
    position += added.size();
    // Otherwise the closing break would add an empty row.
    if (added.endsWith('\n')) added.chop(1);

    const qsizetype before = rows.size();
    const QString text = QString::fromUtf8(added);
    for (QStringView line : text.tokenize(u'\n')) AddLine(line);
    return rows.size() - before;
}

// It breaks after a blank, where there is one in the row's second half.
void LogTail::AddLine(QStringView line) {
    while (line.size() > Columns) {
        qsizetype cut = line.first(Columns).lastIndexOf(u' ') + 1;
        // Without a blank the cut is 0, so the row takes 48 units, or 47 where 48 would split a
        // surrogate pair.
        if (cut < Columns / 2) cut = line[Columns].isLowSurrogate() ? Columns - 1 : Columns;
        rows << line.first(cut).toString();
        line = line.sliced(cut);
    }
    rows << line.toString();
}
}
