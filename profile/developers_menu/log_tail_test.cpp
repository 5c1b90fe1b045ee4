/*
 * Appends text that stops in mid-line, and once in mid-character, and counts the rows that each
 * read gives.
 */
#include "profile/developers_menu/internal/log_tail.h"
#include <gmock/gmock.h>
#include <QTemporaryDir>
#include "engine/files/storage.h"
#include "tests/support/printers.h"

namespace profile {
using testing::ElementsAre;

TEST(DevelopersMenuLog, IsReadOnInWholeLinesThatFitTheWidth) {
    const QTemporaryDir files;
    const auto path = files.filePath("a.log");
    LogTail tail(path);
    EXPECT_EQ(tail.ReadOn(), 0);
    Storage::Append(path, "one\n\nb\xC3");
    EXPECT_EQ(tail.ReadOn(), 2);
    Storage::Append(path, "\xA4r\n" + QByteArray(40, 'x') + ' ' + QByteArray(50, 'y') + "\ncut off");
    // "bär", the 40 x with their blank, then 48 y and 2 y. "cut off" has no line break yet and
    // waits.
    EXPECT_EQ(tail.ReadOn(), 4);
    // The size is the same as at the last read, so the waiting line is taken as it is.
    EXPECT_EQ(tail.ReadOn(), 1);
    EXPECT_EQ(tail.ReadOn(), 0);
    EXPECT_THAT(tail.Rows(), ElementsAre("one", "", "bär", QString(40, 'x') + ' ', QString(48, 'y'), "yy", "cut off"));
}
}
