#include <benchmark/benchmark.h>
#include <QTemporaryDir>
#include "backend/internal/database.h"
#include "tests/support/server_load.h"

namespace backend_bench {

// The time is the whole load's, divided by its requests.
void FiftyLearners(benchmark::State& state) {
    const QTemporaryDir data;
    const backend::LocalServer server({.dataFolder = data.path()});
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        backend::test::Load load = backend::test::LearnInParallel(server, 50, 8);
        const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
        if (load.errors > 0) return state.SkipWithError("requests failed");
        std::ranges::sort(load.milliseconds);
        const std::size_t requests = load.milliseconds.size();
        state.SetIterationTime(seconds / requests);
        state.counters["requests a second"] = requests / seconds;
        state.counters["slowest hundredth (ms)"] = load.milliseconds[requests * 99 / 100];
    }
}

// What no request that writes can do without.
void DurableWrite(benchmark::State& state) {
    const QTemporaryDir data;
    backend::Database database(data.path());
    int count = 0;
    for (auto _ : state) database.Run("REPLACE INTO settings VALUES ('count', ?)", {++count});
}

// As at every launch of the app but the first: the project's content is read and checked, and a client is still connected at the stop.
void StartAndStop(benchmark::State& state) {
    const QTemporaryDir data;
    std::optional<backend::LocalServer> server(backend::ServerOptions{.dataFolder = data.path()});
    server.reset();
    for (auto _ : state) {
        server.emplace(backend::ServerOptions{.dataFolder = data.path()});
        backend::test::Client app(*server);
        if (app.Get("/").status != 200) return state.SkipWithError("no reply");
        server.reset();
    }
}

BENCHMARK(FiftyLearners)->Name("server: a request of 50 learners/ours")->UseManualTime()->Iterations(1)->Unit(benchmark::kMicrosecond);
BENCHMARK(DurableWrite)->Name("server: a request of 50 learners/one durable write")->UseRealTime()->Unit(benchmark::kMicrosecond);
BENCHMARK(StartAndStop)->Name("server: start, a request, stop/ours")->UseRealTime()->Unit(benchmark::kMillisecond);

}
