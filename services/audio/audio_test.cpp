/*
 * Runs the audio commands on a small mixer resource and records the outcome. One signal collects
 * the sounds that got through and another counts the requests for the focus, so the tests can tell
 * muted from audible and one repeating request from two.
 */
#include "services/audio/audio_commands.h"
#include "services/audio/audio_module.h"
#include "services/settings/settings.h"
#include "tests/support/config_fixture.h"

namespace services::audio_test {
using testing::ElementsAre;
using testing::StartsWith;

struct AudioService : ConfigTest {
    AudioService() {
        Start<AudioModule>();
        SetResource("Assets/Audio/Mixer", R"({"Music": "volumeMusic", "Sound": "volumeSound"})");
        bindings.Add(audio.OnPlay, {owner.get(), [this](const QString& sound) { played << sound; }});
        bindings.Add(audio.OnFocusRequested, {owner.get(), [this] { ++focusRequests; }});
    }

    SignalBindings bindings;
    QStringList played;
    int focusRequests = 0;
};

TEST_F(AudioService, SoundsFollowTheirOwnSettingAndThePause) {
    const auto settings = Get<ISettingsController>();
    settings->Initialize(Settings::All);
    settings->LoadDeviceSettings();
    Run<AudioInitializeCommand>();
    // The two settings are opposites in each round, so a mix-up of the channels would let "wrong"
    // through and hold "right" back.
    for (bool sound : {false, true}) {
        settings->Set(Settings::SoundEnabled, sound);
        settings->Set(Settings::MusicEnabled, !sound);
        Run<AudioSyncWithSettingsCommand>();
        audio.Play(sound ? "right" : "wrong");
    }
    Run<AudioMuteCommand>();
    // The device pauses and resumes while the mute is on; the resume must not lift it, so neither
    // popup is heard.
    for (const bool away : {true, false}) {
        device.Pause(away);
        audio.Play("popup");
    }
    device.Pause(true);
    // The other way round, unmuting must not lift the device's pause: only "reward", played after
    // the resume, is heard.
    Run<AudioUnmuteCommand>();
    audio.Play("popup");
    device.Pause(false);
    audio.Play("reward");
    EXPECT_THAT(played, ElementsAre("right", "reward"));
}

TEST_F(AudioService, ASecondStartKeepsOneRequestForTheFocus) {
    Run<AudioInitializeCommand>();
    Run<AudioInitializeCommand>();
    Frames(5, 1);
    // Two requests come at once, one for each start, and two from the single interval during the
    // frames. A second interval would raise the count.
    EXPECT_EQ(focusRequests, 2 + 2);
}

TEST_F(AudioService, AMixerWithoutAGroupFailsTheStart) {
    // Replaces the fixture's mixer, so that the search for "Sound" finds nothing.
    SetResource("Assets/Audio/Mixer", R"({"Music": "volumeMusic"})");
    Run<AudioInitializeCommand>();
    EXPECT_THAT(Heard(), ElementsAre(StartsWith("failed: Cannot find proper sub-mixer!")));
}
}
