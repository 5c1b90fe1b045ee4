/*
 * Tries the file functions, the write queue and the preferences on real files. Faults come from
 * FullDisk and from the fsync and close defined here, which take the place of the C library's in
 * the test program and report ENOSPC while isDriveFull is set. Preferences stay in memory between
 * calls, so their tests move the data folder to have them read from the disk.
 */
#include <sys/syscall.h>
#include <unistd.h>
#include "engine/files/preferences.h"
#include "engine/files/write_queue.h"
#include "tests/support/full_disk.h"
#include "tests/support/stage_fixture.h"

namespace storage_test {
using Files = FreshTest;

// A network drive without room takes the bytes, and says so only when it is asked to keep them or when the file is closed.
thread_local bool isDriveFull = false;

// The real call comes first: close must free the descriptor even when a fault is then reported.
// The flag belongs to one thread, so the syncs that Append leaves to another thread do not see it.
int onTheDrive(long call, int file) {
    const int result = int(syscall(call, file));
    if (!isDriveFull) return result;
    errno = ENOSPC;
    return -1;
}
// By system call, since fsync by its name would call this function again.
extern "C" int fsync(int file) { return onTheDrive(SYS_fsync, file); }
extern "C" int close(int file) { return onTheDrive(SYS_close, file); }

TEST_F(Files, AreWrittenWholeAndPrivatelyWhenAsked) {
    auto path = Storage::DataPath("user/token");
    Storage::Write(path, "a long first one");
    Storage::Write(path, "second", Storage::Access::OwnerOnly);
    EXPECT_EQ(Storage::Read(path), "second");
    EXPECT_FALSE(QFile::permissions(path) & (QFile::ReadGroup | QFile::ReadOther));
    EXPECT_EQ(QDir(Storage::DataPath("user")).entryList(QDir::Files), QStringList{"token"});
    EXPECT_THROW(Storage::Write(path + "/below", "x"), StorageException);
    EXPECT_FALSE(Storage::Read(path + "-missing"));
}

TEST_F(Files, StayAsTheyWereWhenTheDiskIsFull) {
    const auto path = Storage::DataPath("settings.json");
    Storage::Write(path, "old");
    {
        const FullDisk disk;
        EXPECT_THROW(Storage::Write(path, "new"), StorageException);
    }
    EXPECT_EQ(Storage::Read(path), "old");

    isDriveFull = true;
    EXPECT_THROW(Storage::Write(path, "new"), StorageException);
    // Append does not sync on this thread, so the fault reaches it through close.
    EXPECT_THROW(Storage::Append(Storage::DataPath("journal"), "new"), StorageException);
    isDriveFull = false;
    EXPECT_EQ(Storage::Read(path), "old");
}

TEST_F(Files, WhatIsWrittenLaterKeepsItsOrder) {
    const auto path = Storage::DataPath("often");
    for (int i = 0; i < 10; ++i) WriteQueue::Add(path, QByteArray::number(i));
    WriteQueue::Finish();
    EXPECT_EQ(Storage::Read(path), "9");
}

TEST_F(Files, NamesFromOutsideStayInTheirFolder) {
    // Split at the slashes, "", "/etc/passwd" and "a//b" each contain an empty step, which is
    // refused just as ".." is.
    for (auto* bad : {"", "..", "../a", "a/../b", "/etc/passwd", "a//b", "a\\b", ":/a"})
        EXPECT_FALSE(Storage::IsInside(QString(bad))) << bad;
    Storage::Write(files.filePath("shipped/build-info.json"), "{}");
    // The file exists, so only the check of the name keeps "../secret" from being read.
    Storage::Write(files.filePath("secret"), "!");
    Storage::SetFolders({.data = files.filePath("data"), .resources = files.filePath("shipped")});
    EXPECT_EQ(Storage::ReadResource("build-info"), "{}");
    EXPECT_FALSE(Storage::ReadResource("../secret"));
}

TEST_F(Files, PreferencesLastAndADamagedFileCountsAsEmpty) {
    // This does not begin with a brace and a line break, so it is read line by line, and its one
    // cut line yields nothing.
    Storage::Write(Storage::DataPath("preferences.json"), "{\"n\": ");
    EXPECT_FALSE(Preferences::HasKey("n"));
    Preferences::SetInt("n", 3);
    Preferences::SetString("s", "text");
    Preferences::SetFloat("gone", 0.5);
    Preferences::DeleteKey("gone");

    QDir().rename(files.filePath("data"), files.filePath("moved")); // so that it must be read anew
    Storage::SetFolders({.data = files.filePath("moved")});
    EXPECT_EQ(Preferences::GetInt("n"), 3);
    EXPECT_EQ(Preferences::GetString("s"), "text");
    EXPECT_EQ(Preferences::GetInt("s"), 0);
    EXPECT_FALSE(Preferences::HasKey("gone"));
}

TEST_F(Files, PreferencesThatAFullDiskRefusesAreWrittenWithTheNextChange) {
    Preferences::SetInt("n", 1);
    {
        const FullDisk disk;
        Preferences::SetInt("n", 2);
    }
    EXPECT_THAT(std::exchange(errors, {}), testing::SizeIs(1));
    // The refused 2 is still in memory, and this change writes the whole table, n included.
    Preferences::SetInt("other", 1);
    QDir().rename(files.filePath("data"), files.filePath("moved"));
    Storage::SetFolders({.data = files.filePath("moved")});
    EXPECT_EQ(Preferences::GetInt("n"), 2);
}
}
