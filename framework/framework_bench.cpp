/*
 * Measures the framework's two main paths beside plainer means: one event to 8 listeners, against
 * Boost.Signals2 and Qt signals, and a chain of 8 commands, against a loop of virtual calls.
 * Contexts, bindings and connections are set up before the timed loop, so their cost stays out of
 * the results. Listeners and steps make the same tiny change to one shared sum, which
 * DoNotOptimize keeps from being removed, so what is left to compare is the delivery.
 */
#include <benchmark/benchmark.h>
#include <QObject>
#include <boost/signals2.hpp>
#include "framework/commands/command_binder.h"
#include "framework/core/corvane.h"

namespace framework_bench {
// The names given to the benchmarks spell out the 8, so they have to change together with this.
constexpr int count = 8;
int sum = 0;

struct BenchEvent {
    inline static constexpr Event<int> Value{type<BenchEvent>, "Value"};
    inline static constexpr Event<> Chain{type<BenchEvent>, "Chain"};
};

// The base is a parameter because Qt wants a QObject as receiver, while the other two cases use
// the framework's Object.
template <class Base> class Hearer : public Base {
public:
    void Hear(int n) { benchmark::DoNotOptimize(sum += n); }
};

// The context's own dispatcher, so that the look-up of commands is measured too.
struct RunningContext {
    ~RunningContext() { Corvane::Stop(); }

    // Members are initialised in the order they are declared, so the context has started before
    // the two below are asked for.
    IContext& context = Corvane::Context()->Start();
    std::shared_ptr<IEventDispatcher> dispatcher = Corvane::Get<IEventDispatcher>();
    std::shared_ptr<ICommandBinder> binder = Corvane::Get<ICommandBinder>();
};

void dispatchOurs(benchmark::State& state) {
    RunningContext running;
    running.binder->Bind(BenchEvent::Chain);
    // Owns the listeners for the whole run, since the dispatcher is given raw pointers to them.
    std::vector<std::shared_ptr<Hearer<Object>>> hearers;
    for (int i = 0; i < count; ++i) {
        hearers.push_back(Make<Hearer<Object>>());
        running.dispatcher->AddListener(BenchEvent::Value, {hearers.back().get(), &Hearer<Object>::Hear});
    }
    for (auto _ : state) running.dispatcher->Dispatch(BenchEvent::Value, 1);
}

void dispatchBoost(benchmark::State& state) {
    boost::signals2::signal<void(int)> signal;
    Hearer<Object> hearers[count];
    for (auto& hearer : hearers) signal.connect([&hearer](int n) { hearer.Hear(n); });
    for (auto _ : state) signal(1);
}

// QObject's own signal with one plain value is destroyed(QObject*).
void dispatchQt(benchmark::State& state) {
    QObject sender;
    Hearer<QObject> hearers[count];
    // The pointer that the signal brings is ignored and 1 is passed instead, to do the same
    // addition as the others.
    for (auto& hearer : hearers) QObject::connect(&sender, &QObject::destroyed, &hearer, [&hearer](QObject*) { hearer.Hear(1); });
    for (auto _ : state) Q_EMIT sender.destroyed(&sender);
}

BENCHMARK(dispatchOurs)->Name("an event to 8 listeners/ours");
BENCHMARK(dispatchBoost)->Name("an event to 8 listeners/Boost.Signals2");
BENCHMARK(dispatchQt)->Name("an event to 8 listeners/Qt signals");

struct Step : Command<> {
    void Execute() override { benchmark::DoNotOptimize(++sum); }
};

// Adds two injections and no work, so the difference from Step is what the injections cost.
struct InjectedStep : Step {
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<ICommandBinder> CommandBinder{this};
};

struct PooledStep final : InjectedStep, Poolable {};

// Unless it is pooled, each command is made, constructed, executed, destroyed and freed; the loop only calls.
template <class C> void chainOurs(benchmark::State& state) {
    RunningContext running;
    auto binding = running.binder->Bind(BenchEvent::Chain).InSequence();
    for (int i = 0; i < count; ++i) binding.To<C>();
    for (auto _ : state) running.dispatcher->Dispatch(BenchEvent::Chain);
}

void chainLoop(benchmark::State& state) {
    std::vector<std::unique_ptr<Command<>>> steps;
    for (int i = 0; i < count; ++i) steps.push_back(std::make_unique<Step>());
    for (auto _ : state)
        for (auto& step : steps) step->Execute();
}

BENCHMARK(chainOurs<Step>)->Name("a chain of 8 commands/ours");
BENCHMARK(chainOurs<InjectedStep>)->Name("a chain of 8 commands/ours, with injections");
BENCHMARK(chainOurs<PooledStep>)->Name("a chain of 8 commands/ours, with injections, pooled");
BENCHMARK(chainLoop)->Name("a chain of 8 commands/virtual calls");
}
