#include <benchmark/benchmark.h>
#include <QObject>
#include <boost/signals2.hpp>
#include "framework/commands/event_dispatcher_with_command_processing.h"

namespace framework_bench {
struct BenchEvent {
    inline static constexpr Event<int> Value{type<BenchEvent>, "Value"};
    inline static constexpr Event<> Chain{type<BenchEvent>, "Chain"};
};
int sum = 0;
class Hearer : public Object {
public:
    void Hear(int n) { benchmark::DoNotOptimize(sum += n); }
};
class QtHearer : public QObject {
public:
    void Hear(int n) { benchmark::DoNotOptimize(sum += n); }
};

void dispatchOurs(benchmark::State& state) {
    EventDispatcherWithCommandProcessing d;
    IInjectionBinder injection;
    d.binder = std::make_shared<ICommandBinder>(injection, d);
    std::vector<std::shared_ptr<Hearer>> hearers;
    for (int i = 0; i < 8; ++i) d.AddListener(BenchEvent::Value, {hearers.emplace_back(Make<Hearer>()).get(), &Hearer::Hear});
    for (auto _ : state) d.Dispatch(BenchEvent::Value, 1);
    d.binder = nullptr;
}
void dispatchBoost(benchmark::State& state) {
    boost::signals2::signal<void(int)> signal;
    std::vector<std::shared_ptr<Hearer>> hearers;
    for (int i = 0; i < 8; ++i) {
        auto h = hearers.emplace_back(Make<Hearer>());
        signal.connect([h](int n) { h->Hear(n); });
    }
    for (auto _ : state) signal(1);
}
void dispatchQt(benchmark::State& state) {
    QObject sender; // its own signal with one value: objectNameChanged would copy a text, so destroyed(QObject*)
    std::vector<std::unique_ptr<QtHearer>> hearers;
    for (int i = 0; i < 8; ++i) {
        auto* h = hearers.emplace_back(std::make_unique<QtHearer>()).get();
        QObject::connect(&sender, &QObject::destroyed, h, [h](QObject*) { h->Hear(1); });
    }
    for (auto _ : state) Q_EMIT sender.destroyed(&sender);
}
BENCHMARK(dispatchOurs)->Name("an event to 8 listeners/ours");
BENCHMARK(dispatchBoost)->Name("an event to 8 listeners/Boost.Signals2");
BENCHMARK(dispatchQt)->Name("an event to 8 listeners/Qt signals");

struct Step : Command<> {
    void Execute() override { benchmark::DoNotOptimize(++sum); }
};
void chainOurs(benchmark::State& state) {
    EventDispatcherWithCommandProcessing d;
    IInjectionBinder injection;
    d.binder = std::make_shared<ICommandBinder>(injection, d);
    auto binding = d.binder->Bind(BenchEvent::Chain).InSequence();
    for (int i = 0; i < 8; ++i) binding.To<Step>();
    for (auto _ : state) d.Dispatch(BenchEvent::Chain);
    d.binder = nullptr;
}
void chainLoop(benchmark::State& state) {
    std::vector<std::unique_ptr<Command<>>> steps;
    for (int i = 0; i < 8; ++i) steps.push_back(std::make_unique<Step>());
    for (auto _ : state)
        for (auto& s : steps) s->Execute();
}
BENCHMARK(chainOurs)->Name("a chain of 8 commands/ours");
BENCHMARK(chainLoop)->Name("a chain of 8 commands/virtual calls");
}
