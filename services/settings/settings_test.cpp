/*
 * Checks the settings store through the JSON text it reads and leaves on disk, compared character
 * by character. The fixture starts the app and initializes the store for each of its tests;
 * LoadBoth then loads the device's set and that of user 7, which Get, Set and Reset need first.
 * The device's settings lie in settings.json, a user's in a folder named after the id. The last
 * test does without the fixture and kills forked children during a save.
 */
#include "services/settings/settings.h"
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>
#include <QTemporaryDir>
#include "engine/files/write_queue.h"
#include "services/settings/internal/settings_file.h"
#include "services/settings/settings_commands.h"
#include "tests/support/ui_fixture.h"

namespace services {
using testing::ElementsAre;

struct SettingsStore : UiTest {
    void SetUp() override { Restart(); }

    // As a new run of the app finds it.
    void Restart() {
        Stop();
        Start();
        // The controller belongs to the run just started, so it is fetched anew: the old pointer
        // would keep the former run's controller with its loaded values.
        store = Get<ISettingsController>();
        store->Initialize(Settings::All);
    }

    // A failed ASSERT leaves only this helper; the test that called it runs on.
    void LoadBoth() {
        ASSERT_FALSE(store->LoadDeviceSettings().isError());
        ASSERT_FALSE(store->LoadUserSettings("7").isError());
    }

    // A file without readable content gives the word missing, so one comparison covers both the
    // text and its absence.
    static QByteArray File(const QString& path) { return Storage::Read(Storage::DataPath(path)).value_or("missing"); }
    static void Write(const QString& path, const QByteArray& text) { Storage::Write(Storage::DataPath(path), text); }

    std::shared_ptr<ISettingsController> store;
};

TEST_F(SettingsStore, WritesWhatWasSetInItsOrderAndReadsItBack) {
    LoadBoth();
    // A setting that was never set still has a value, its default; CheckSettingSet tells the two
    // cases apart.
    EXPECT_EQ(store->Get(Settings::PegListTab), PegList::_00_99);
    EXPECT_FALSE(store->CheckSettingSet(Settings::VideoSpeed));
    store->Set(Settings::VideoSpeed, 2);
    store->Set(Settings::VideoQuality, StreamingResolution::x720p_HD);
    store->Set(Settings::MusicEnabled, false);
    store->Set(Settings::MovementSpeed, 0.1f);
    store->Set(Settings::StreaksHoursOffset, -3);
    // Still false after three device settings were set, as nothing is saved yet. After the save
    // and the restart below it is true, even before the sets are loaded.
    EXPECT_FALSE(store->CheckDeviceSettingsWasEverChanged());

    // Pausing saves both sets without a call to Save. Enums are written as their numbers, so
    // x720p_HD becomes 720.
    Device::Now().Pause(true);
    EXPECT_EQ(File("settings.json"), R"({"video_speed":2.0,"video_quality":720,"music":false})");
    EXPECT_EQ(File("7/settings.json"), R"({"movement_speed":0.1,"streaks_hours_offset":-3})");

    Restart();
    EXPECT_TRUE(store->CheckDeviceSettingsWasEverChanged());
    LoadBoth();
    EXPECT_EQ(store->Get(Settings::VideoQuality), StreamingResolution::x720p_HD);
    EXPECT_EQ(store->Get(Settings::MovementSpeed), 0.1f);
    store->Set(Settings::SoundEnabled, true);
    Dispatch(::AppEvent::Quitting);
    // The three settings that were read back no longer stand in the order they were first set; the
    // new one goes to the end.
    EXPECT_EQ(File("settings.json"), R"({"music":false,"video_quality":720,"video_speed":2.0,"sound":true})");
}

TEST_F(SettingsStore, TakesValuesInAnyFormAndSkipsWhatIsNone) {
    // Text counts if it reads as the setting's type: " False " is false and "1.5e0" is 1.5. An
    // array for theme and "yes" for a bool are skipped, and the setting stays unset.
    Write("settings.json", R"({"music":" False ","sound":0,"video_speed":"1.5e0","theme":[2],"video_subtitles":"yes","hide_notes":true})");
    // For whole numbers 2.5 is cut to 2, and 3000000000 is held at INT_MAX, which is 2147483647.
    // The unknown key does not stop the others from loading.
    Write("7/settings.json", R"({"movement_speed":1,"streaks_hours_offset":2.5,"streaks_mins_offset":3000000000,"other":1})");
    LoadBoth();
    EXPECT_FALSE(store->Get(Settings::MusicEnabled));
    EXPECT_FALSE(store->Get(Settings::SoundEnabled));
    EXPECT_EQ(store->Get(Settings::VideoSpeed), 1.5f);
    EXPECT_FALSE(store->CheckSettingSet(Settings::Theme));
    EXPECT_FALSE(store->CheckSettingSet(Settings::VideoSubtitles));
    EXPECT_FALSE(store->CheckSettingSet(Settings::HideNotes)); // it stood in the wrong file
    EXPECT_EQ(store->Get(Settings::MovementSpeed), 1.f);
    EXPECT_EQ(store->Get(Settings::StreaksHoursOffset), 2);
    EXPECT_EQ(store->Get(Settings::StreaksMinutesOffset), INT_MAX);
}

TEST_F(SettingsStore, TellsOfChangesOnly) {
    LoadBoth();
    Note(SettingsEvent::Changed, "Changed");
    store->Set(Settings::MusicEnabled, true); // the default, but new to the set
    // The same value again is no change, so three calls to Set give two events.
    store->Set(Settings::MusicEnabled, true);
    store->Set(Settings::HideNotes, true);
    EXPECT_THAT(Heard(), ElementsAre("Changed music", "Changed hide_notes"));
}

TEST_F(SettingsStore, RefusesWhatComesOutOfTurn) {
    // Calls out of turn throw: the fixture has initialized the store already, and nothing is
    // loaded yet. Loads that are refused further down answer with an error code instead.
    EXPECT_THROW(store->Initialize(Settings::All), std::logic_error);
    EXPECT_THROW(store->Get(Settings::MusicEnabled), std::logic_error);
    EXPECT_THROW(store->Set(Settings::HideNotes, true), std::logic_error);
    EXPECT_THROW(store->Reset(SettingType::User), std::logic_error);
    LoadBoth();
    EXPECT_EQ(store->LoadDeviceSettings().errorCode, SettingsErrorCode::DeviceSettingsAlreadyLoaded);
    EXPECT_EQ(errorText(store->LoadUserSettings("7").ToException()), "UserSettingsAlreadyLoaded");
    // An id that would lead out of the data folder is refused, and user 7 stays loaded.
    EXPECT_EQ(store->LoadUserSettings("../7").errorCode, SettingsErrorCode::Exception);
    EXPECT_EQ(store->UserId(), "7");
}

TEST_F(SettingsStore, SavesAUsersSettingsBeforeTheyLeaveMemory) {
    LoadBoth();
    store->Set(Settings::HideNotes, true);
    // Loading another user replaces the first one, whose changes have to be written before that;
    // no Save is called here, yet the file of user 7 is checked below.
    store->LoadUserSettings("8");
    EXPECT_FALSE(store->Get(Settings::HideNotes));
    store->Set(Settings::PegListTab, PegList::_000_999);
    Note(SettingsEvent::Unload, "Unload");
    store->UnloadUserSettings();
    // With no user loaded this does nothing, so one event is heard and not two.
    store->UnloadUserSettings();
    EXPECT_THAT(Heard(), ElementsAre("Unload User"));
    EXPECT_TRUE(store->UserId().isNull());
    EXPECT_EQ(File("7/settings.json"), R"({"hide_notes":true})");
    EXPECT_EQ(File("8/settings.json"), R"({"peg_list_tab":2})");
}

TEST_F(SettingsStore, ResetsOneSetAndLeavesTheOther) {
    LoadBoth();
    store->Set(Settings::MusicEnabled, false);
    store->Set(Settings::HideNotes, true);
    store->Save(SettingType::All);
    store->Reset(SettingType::User);
    EXPECT_FALSE(store->Get(Settings::HideNotes));
    EXPECT_FALSE(store->Get(Settings::MusicEnabled));
    // This change is unsaved when the second Reset comes. Reset has to drop it too, or the Save
    // after it would bring the file back.
    store->Set(Settings::HideNotes, true);
    store->Reset(SettingType::User);
    store->Save(SettingType::User);
    EXPECT_EQ(File("7/settings.json"), "missing");
}

TEST_F(SettingsStore, AChangeIsSavedOnceNoneHasFollowedForASecond) {
    LoadBoth();
    store->Set(Settings::MusicEnabled, false);
    // The wait starts anew with a change in either set. After the two long frames 1.6 seconds have
    // passed since music was set, but only 0.8 since hide_notes, so neither file is there.
    Frames(1, 0.8);
    store->Set(Settings::HideNotes, true);
    Frames(1, 0.8);
    EXPECT_EQ(File("settings.json"), "missing");
    // Now 1.2 seconds have passed since the last change. The files are written on a queue, which
    // must finish before they are read.
    Frames(2, 0.2);
    WriteQueue::Finish();
    EXPECT_EQ(File("settings.json"), R"({"music":false})");
    EXPECT_EQ(File("7/settings.json"), R"({"hide_notes":true})");
}

TEST_F(SettingsStore, ASaveThatFailsIsTriedAgain) {
    LoadBoth();
    store->Set(Settings::HideNotes, true);
    // A file by the name of the user's folder makes the save fail. The change must still count as
    // unsaved, so that the next event that saves writes it once the way is free.
    Write("7", "a file where the folder should be");
    store->Save(SettingType::All);
    QFile::remove(Storage::DataPath("7"));
    Dispatch(::AppEvent::Restarting);
    EXPECT_EQ(File("7/settings.json"), R"({"hide_notes":true})");
}

TEST_F(SettingsStore, ADamagedFileFailsOneLoadAndCostsNothingElse) {
    static constexpr Event<> Load{type<SettingsStore>, "Load"}, Done{type<SettingsStore>, "Done"}, Failed{type<SettingsStore>, "Failed"};
    Write("settings.json", R"({"music":false})");
    Write("7/settings.json", R"({"hide_notes":tr)");
    Get<ICommandBinder>()
        ->Bind(Load)
        .To<InitializeAndLoadDeviceSettingsCommand>(Settings::All)
        .To<LoadUserSettingsCommand>([] { return QString("7"); })
        .InSequence()
        .OnComplete(Done)
        .OnFail(Failed);
    Note(Done, "done");
    Note(Failed, "failed");
    // The first attempt loads the device's settings and fails on the user's. The second finds the
    // damaged file out of the way, and the third finds both sets loaded, which the commands do not
    // take for a failure. Nor do they mind that the fixture has initialized the store.
    for (int attempt = 0; attempt < 3; ++attempt) Dispatch(Load);
    EXPECT_THAT(Heard(), ElementsAre("failed", "done", "done"));
    EXPECT_FALSE(store->Get(Settings::MusicEnabled));
    // The damaged text is kept under another name, unchanged.
    EXPECT_EQ(File("7/settings.json.damaged"), R"({"hide_notes":tr)");
}

// The system kills a process that writes beyond its limit, so each round dies one byte further into the save. No app runs here:
// the copy of a process with several threads may wait for ever for one that it lacks.
TEST(SettingsFile, SurvivesACrashInTheMiddleOfASave) {
    const QByteArray before = R"({"music":false})", after = R"({"music":false,"theme":2})";
    QTemporaryDir folder;
    auto path = folder.filePath("settings.json");
    Storage::Write(path, before);
    SettingsFile file(path, Settings::All, SettingType::Device);
    file.Set(Settings::Theme, Settings::Theme.Box(ThemeSetting::Dark));
    // The new text has 25 bytes, so the limits 0 to 24 each end a save early and 25 lets it
    // through.
    for (rlim_t limit = 0; limit <= rlim_t(after.size()); ++limit) {
        // Each child gets its own copy of the unsaved change. The parent never saves, so each
        // round starts from the same state.
        pid_t child = fork();
        ASSERT_GE(child, 0);
        if (child == 0) {
            // A write beyond the limit raises SIGXFSZ. SIGKILL then ends the child on the spot,
            // with no destructor or later write to tidy up.
            signal(SIGXFSZ, [](int) { raise(SIGKILL); });
            rlimit size{limit, limit};
            setrlimit(RLIMIT_FSIZE, &size);
            file.Save();
            // The child must end here, or it would go on with the loop and fork too. Unlike exit,
            // _exit runs no exit handlers inherited from the parent.
            _exit(0);
        }
        int status = 0;
        waitpid(child, &status, 0);
        bool fits = limit == rlim_t(after.size());
        EXPECT_EQ(WIFSIGNALED(status), !fits) << limit;
        // The file holds the whole old text or the whole new one, never a part: at limit 24 it is
        // still the old 15 bytes.
        EXPECT_EQ(Storage::Read(path), fits ? after : before) << limit;
    }
}
}
