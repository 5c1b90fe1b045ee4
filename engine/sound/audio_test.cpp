/*
 * Runs a private PulseAudio server with two silent outputs and records what reaches each of them.
 * The test plays sounds, waits until the expected output and no other carries them, then removes
 * that output and expects looping music to move to the remaining one. The helpers keep the stage's
 * frames running while they wait, since the sounds depend on them.
 */
#include <QStandardPaths>
#include "engine/sound/audio_source.h"
#include "tests/support/on_own_display.h"
#include "tests/support/stage_fixture.h"

namespace {
// A sound server of the test's own, and an ear at each of its two outputs.
struct Loudspeakers : StageTest {
    void StartServer() {
        qputenv("HOME", files.path().toUtf8());
        qputenv("DBUS_SESSION_BUS_ADDRESS", "disabled:"); // where a desktop's own server has the name
        qputenv("PULSE_SERVER", "unix:" + files.filePath("sound").toUtf8());
        QStringList arguments{"-n", "--daemonize=no", "--use-pid-file=no", "--exit-idle-time=300"};
        for (const QString sink : {"first", "headphones"}) arguments << "--load=module-null-sink sink_name=" + sink;
        arguments << "--load=module-native-protocol-unix auth-anonymous=1 socket=" + files.filePath("sound");
        server.start("pulseaudio", arguments);
        // The order fails until the server accepts connections, so it is repeated frame by frame.
        FramesUntil([] { return Tell({"set-default-sink", "headphones"}); });
        for (const QString name : {"first", "headphones"})
            ears[name].start("parec", {"--device=" + name + ".monitor", "--latency-msec=20"});
        // Silence is recorded as bytes too, so the first bytes show that an ear is listening.
        FramesUntil([this] { return std::ranges::all_of(ears, [](auto& ear) { return ear.second.bytesAvailable() > 0; }); });
    }

    ~Loudspeakers() override {
        for (auto& [name, ear] : ears) End(ear);
        End(server);
    }

    static bool Tell(const QStringList& order) {
        QProcess teller;
        teller.start("pactl", order);
        return teller.waitForFinished(patienceMs) && teller.exitCode() == 0;
    }

    static void End(QProcess& process) {
        process.kill();
        process.waitForFinished();
    }

    void WaitForSoundAt(const QStringList& outputs) {
        FramesUntil([&] {
            for (auto& [name, ear] : ears) {
                // Without new bytes the ear keeps its last verdict.
                if (!ear.waitForReadyRead(1)) continue;
                sounding.removeAll(name);
                // An output that plays nothing yields zero bytes only, so one other byte means
                // sound.
                if (std::ranges::any_of(ear.readAllStandardOutput(), [](char byte) { return byte != 0; })) sounding << name;
            }
            return sounding == outputs;
        });
    }

    QProcess server;
    std::map<QString, QProcess> ears;
    QStringList sounding;
};

TEST_F(Loudspeakers, SoundWhereTheUserWantsItAndElsewhereOnceThatOutputIsGone) {
    if (QStandardPaths::findExecutable("pulseaudio").isEmpty()) GTEST_SKIP() << "it would take the place of this desktop's PipeWire";
    if (ranOnOwnDisplay()) return;
    StartServer();
    audio.Play("right");
    WaitForSoundAt({"headphones"});
    // The wait before has put the headphones on the list, so an empty list now means that the
    // sound has ended.
    WaitForSoundAt({});

    const auto music = Make<AudioSource>();
    music->SetLoop(true);
    // One second of a constant 1000: no sample is zero, so the loop is heard without gaps.
    music->Play(AudioClip(std::vector<qint16>(8000, 1000), 1, 8000));
    WaitForSoundAt({"headphones"});
    // This ear goes first: its output is about to vanish, and a stale entry in `sounding` would
    // never be cleared.
    End(ears["headphones"]);
    ears.erase("headphones");
    sounding.clear();
    EXPECT_TRUE(Tell({"unload-module", "1"})); // the headphones
    WaitForSoundAt({"first"});
    music->Stop();
    WaitForSoundAt({});
    audio.Play("right");
    WaitForSoundAt({"first"});
}
}
