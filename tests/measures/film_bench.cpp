/*
 * Times how long a film takes to open, once through the app's own video block and once through a
 * player driven straight through libmpv. The first acts as a guest who presses Play and steps the
 * stage until the block's player can play. The second starts a local server, loads the stream and
 * waits for mpv's events. Both fetch the library before their loops, so loading it does not count.
 */
#include <benchmark/benchmark.h>
#include <QTemporaryDir>
#include <clocale>
#include "engine/video/mpv_library.h"
#include "tests/support/learner.h"
#include "ui/video/video_player_view.h"

// From the press on Play until the first picture is there, with the library loaded. Ours asks the host first; both then
// open the same DASH stream from the local server.
namespace start {
namespace {

// Drives the app by hand until the condition holds, which is asked before each step. Qt's events
// are handled in between, or nothing that arrives through the event loop would get through. The
// limit is a minute of real time, however little stage time has passed.
void stepUntil(Stage& stage, const std::function<bool()>& done) {
    for (const QDeadlineTimer patience(60'000); !done(); stage.Step(0.001)) {
        if (patience.hasExpired()) throw std::runtime_error("waited in vain for the film");
        QThread::msleep(1);
        QCoreApplication::processEvents();
    }
}

void playAFilm(benchmark::State& state) {
    const QTemporaryDir data;
    Learner learner(data.path());
    Runtime& runtime = learner.runtime;
    learner.WaitFor("Play as a guest");
    template_samples::prepareAll();
    MpvLibrary::Get();
    for (auto _ : state) {
        // Making the block and settling stay off the clock, which runs again just before the
        // press.
        state.PauseTiming();
        auto& node = runtime.templates.Make(template_samples::pathOf("VideoBlock"), *runtime.stage.Top());
        auto& block = *node.Get<ui::VideoBlock>();
        block.SetData("1001", {});
        learner.Settle(); // a press right after the last film's would count as a double tap
        state.ResumeTiming();
        learner.user.Press("play");
        stepUntil(runtime.stage, [&] { return block.Player().GetMediaPlayer().CanPlay(); });
        node.Destroy();
    }
}

void playWithTheBarePlayer(benchmark::State& state) {
    const QTemporaryDir data;
    const backend::LocalServer server({.dataFolder = data.path()});
    const QByteArray url = server.BaseUrl().toUtf8() + "/media/videos/1001/stream.mpd";
    // mpv refuses to create a player unless numbers are written the C way, and a Qt application
    // may have taken over the user's locale.
    std::setlocale(LC_NUMERIC, "C");
    const auto& mpv = *MpvLibrary::Get();
    for (auto _ : state) {
        auto* player = mpv.create();
        // Null outputs need neither a window nor a sound device. These options are set before
        // initialize, so the player starts with them.
        for (const auto* output : {"vo", "ao"}) mpv.set_option_string(player, output, "null");
        for (const auto* off : {"ytdl", "osc", "load-stats-overlay", "load-osd-console"}) mpv.set_option_string(player, off, "no");
        mpv.initialize(player);
        const char* load[] = {"loadfile", url, nullptr};
        mpv.command_async(player, 0, load);
        // A wait of -1 has no time limit, so the loop needs one of two events: playback has begun,
        // or the file has ended, which here means that it failed.
        for (auto event = MPV_EVENT_NONE; event != MPV_EVENT_PLAYBACK_RESTART;)
            if ((event = mpv.wait_event(player, -1)->event_id) == MPV_EVENT_END_FILE) throw std::runtime_error("the film does not play");
        state.PauseTiming();
        mpv.terminate_destroy(player);
        state.ResumeTiming();
    }
}

// Real time, because much of the work runs on threads other than the one whose processor time
// would be counted.
BENCHMARK(playAFilm)->Name("from Play to a film's first picture/ours")->Iterations(10)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK(playWithTheBarePlayer)
    ->Name("from Play to a film's first picture/bare libmpv")
    ->Iterations(10)
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);
}
}
