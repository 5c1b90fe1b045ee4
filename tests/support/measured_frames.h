#pragma once
#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QQuickWindow>
#include <QTest>
#include "engine/runtime.h"

// A frame's work is what `before` does, the stage's step, the layout, and drawing without a GPU.
inline double secondsOfAFrame(
    Runtime& runtime, const std::function<void()>& before = [] {}, double step = 1. / 60) {
    auto& window = runtime.window.Surface();
    if (!window.isExposed() && !QTest::qWaitForWindowExposed(&window)) throw std::runtime_error("the window is not shown");
    QElapsedTimer timer;
    timer.start();
    before();
    runtime.stage.Step(step);
    QEvent draw(QEvent::UpdateRequest);
    static_cast<QObject&>(window).event(&draw); // past a filter that holds the drawing of Qt's own
    return double(timer.nsecsElapsed()) / 1e9;
}

// The time that 99 of 100 frames keep to.
inline void reportSlowFrames(benchmark::State& state, std::vector<double> frames) {
    std::ranges::sort(frames);
    state.SetIterationTime(frames.at(frames.size() * 99 / 100));
    state.counters["median, ms"] = frames[frames.size() / 2] * 1000;
    state.counters["slowest, ms"] = frames.back() * 1000;
}

// The partner of a measure that must fit into a frame.
inline void sixtiethOfASecond(benchmark::State& state) {
    for (auto _ : state) state.SetIterationTime(1. / 60);
}

// For a measure that runs once and sets its own time.
inline void measureOnce(benchmark::internal::Benchmark* measure) { measure->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond); }
