#include <gmock/gmock.h>
#include <thread>
#include "framework/core/event_map.h"

namespace events_test {
using testing::ElementsAre;
using testing::IsEmpty;
using testing::MatchesRegex;

std::vector<std::string> journal;

struct TalkEvent {
    inline static constexpr Event<> Plain{type<TalkEvent>, "Plain"};
    inline static constexpr Event<> Namesake{type<TalkEvent>, "Plain"};
    inline static constexpr Event<int> Number{type<TalkEvent>, "Number"};
};

class Listener : public Object {
public:
    explicit Listener(std::string called, std::function<void()> doing = {}) : name(std::move(called)), then(std::move(doing)) {}
    ~Listener() override { journal.push_back("~" + name); }

    void Hear() {
        if (then) then();
        journal.push_back(name); // still here, whatever happened meanwhile
    }

    void HearNumber(int n) const { journal.push_back(name + std::to_string(n)); }
    Callback<> Ear() { return {this, &Listener::Hear}; }

private:
    std::string name;
    std::function<void()> then;
};

struct Events : testing::Test {
    Events() { journal.clear(); }
    static std::vector<std::string> Heard() { return std::exchange(journal, {}); }

    std::vector<std::string> Dispatch() {
        dispatcher->Dispatch(TalkEvent::Plain);
        return Heard();
    }

    std::shared_ptr<IEventDispatcher> dispatcher = std::make_shared<IEventDispatcher>();
    std::shared_ptr<IEventBus> bus = std::make_shared<IEventBus>(*dispatcher);
};

TEST_F(Events, KeysSayWhoTheyAre) {
    static constexpr Event<> named("Lone");
    static constexpr Event<int> typed(type<TalkEvent>);
    auto copy = TalkEvent::Plain;
    EXPECT_EQ(copy.ToString(), TalkEvent::Plain.ToString());
    EXPECT_NE(copy.ToString(), TalkEvent::Namesake.ToString());
    EXPECT_THAT(copy.ToString(), MatchesRegex(R"(TalkEvent\.Plain \[[0-9]+\])"));
    EXPECT_THAT(copy.Format(), MatchesRegex(R"([0-9]+ TalkEvent\.Plain)"));
    EXPECT_THAT(named.ToString(), MatchesRegex(R"(Event\.Lone \[[0-9]+\])"));
    EXPECT_THAT(named.Format(), MatchesRegex("[0-9]+ Lone"));
    EXPECT_THAT(typed.ToString(), MatchesRegex(R"(Event\.events_test::TalkEvent \[[0-9]+\])"));
    EXPECT_EQ(Event<>().ToString(), "Event [0]");
}

TEST_F(Events, OneDispatchRunsListenersThenOnceListenersAsTheyStood) {
    auto late = Make<Listener>("late");
    auto b = Make<Listener>("b");
    std::shared_ptr<Listener> once;
    once = Make<Listener>("once", [&] { dispatcher->AddListenerOnce(TalkEvent::Plain, once->Ear()); }); // waits for the next dispatch
    auto a = Make<Listener>("a", [&] {
        dispatcher->RemoveListener(TalkEvent::Plain, b->Ear()); // still runs in this one
        dispatcher->AddListener(TalkEvent::Plain, late->Ear());
        dispatcher->AddListenerOnce(TalkEvent::Plain, once->Ear());
    });
    for (auto& listener : {a, a, b}) dispatcher->AddListener(TalkEvent::Plain, listener->Ear());
    EXPECT_THAT(Dispatch(), ElementsAre("a", "b", "once"));
    EXPECT_THAT(Dispatch(), ElementsAre("a", "late", "once"));

    dispatcher->Dispatch(TalkEvent::Namesake);
    EXPECT_THAT(Heard(), IsEmpty()) << "another key with the same name is another event";
}

TEST_F(Events, OnceListenersAreLookedAtOnlyWhereThereAreNoOthers) {
    auto a = Make<Listener>("a");
    auto b = Make<Listener>("b");
    dispatcher->AddListenerOnce(TalkEvent::Plain, a->Ear());
    EXPECT_TRUE(dispatcher->ContainsListener(TalkEvent::Plain, a->Ear()));
    dispatcher->AddListener(TalkEvent::Plain, b->Ear());
    EXPECT_FALSE(dispatcher->ContainsListener(TalkEvent::Plain, a->Ear()));

    dispatcher->AddListener(TalkEvent::Plain, a->Ear());
    dispatcher->RemoveListener(TalkEvent::Plain, a->Ear());
    EXPECT_THAT(Dispatch(), ElementsAre("b")) << "it is taken off both lists";
    dispatcher->RemoveAllListeners(TalkEvent::Namesake);
    EXPECT_THAT(Dispatch(), ElementsAre("b"));
    dispatcher->RemoveAllListeners();
    EXPECT_THAT(Dispatch(), IsEmpty());
}

TEST_F(Events, AListenerThatThrowsLeavesTheOnceListenersForTheNextDispatch) {
    bool fails = true;
    auto a = Make<Listener>("a", [&] {
        if (std::exchange(fails, false)) throw std::runtime_error("no");
    });
    auto once = Make<Listener>("once");
    dispatcher->AddListener(TalkEvent::Plain, a->Ear());
    dispatcher->AddListenerOnce(TalkEvent::Plain, once->Ear());
    EXPECT_THROW(Dispatch(), std::runtime_error);
    EXPECT_THAT(Dispatch(), ElementsAre("a", "once"));
}

TEST_F(Events, AListenerMayAddAnyNumberOfEvents) {
    std::vector<std::unique_ptr<Event<int>>> keys;
    auto once = Make<Listener>("once");
    auto a = Make<Listener>("a", [&] {
        for (int i = 0; i < 100; ++i)
            dispatcher->AddListener(*keys.emplace_back(new Event<int>("Key")), {once.get(), &Listener::HearNumber});
    });
    dispatcher->AddListener(TalkEvent::Plain, a->Ear());
    dispatcher->AddListenerOnce(TalkEvent::Plain, once->Ear());
    EXPECT_THAT(Dispatch(), ElementsAre("a", "once"));
    for (auto& key : keys) dispatcher->Dispatch(*key, 1);
    EXPECT_EQ(Heard().size(), keys.size());
}

TEST_F(Events, ACallbackIsItsObjectAndItsMethodWhateverClassNamesThem) {
    struct Heir final : Listener {
        using Listener::Listener;
        void One() {}
        void Other() {}
    };
    auto heir = Make<Heir>("heir");
    auto other = Make<Heir>("other");
    EXPECT_TRUE(Callback<>(heir.get(), &Listener::Hear) == heir->Ear());
    EXPECT_FALSE(other->Ear() == heir->Ear());
    EXPECT_FALSE(Callback<>(heir.get(), &Heir::One) == Callback<>(heir.get(), &Heir::Other));
    EXPECT_THROW(std::make_shared<Listener>("x")->Ear(), std::logic_error) << "not made by Make()";
}

TEST_F(Events, AnObjectStaysUntilItsMethodReturnsAndIsSilentAfterwards) {
    auto next = Make<Listener>("next");
    std::shared_ptr<Listener> self;
    self = Make<Listener>("self", [&] {
        auto& leaving = *self;
        self = nullptr; // its own end, that of a listener still to come, and the dispatcher's
        next = nullptr;
        dispatcher->RemoveListener(TalkEvent::Plain, leaving.Ear());
        dispatcher = nullptr;
    });
    dispatcher->AddListener(TalkEvent::Plain, self->Ear());
    dispatcher->AddListener(TalkEvent::Plain, next->Ear());
    EXPECT_THAT(Dispatch(), ElementsAre("~next", "self", "~self"));
}

TEST_F(Events, AListenerThatClosesOneOwnerAndOpensAnotherMakesNeitherBeCalled) {
    struct Owner {
        std::shared_ptr<Listener> listener;
        std::unique_ptr<IEventMap> map;
    };
    auto open = [&](const char* name) {
        Owner owner{Make<Listener>(name), std::make_unique<IEventMap>(dispatcher, bus)};
        owner.map->MapOnce(TalkEvent::Plain, owner.listener.get(), &Listener::Hear);
        return owner;
    };
    Owner owner;
    auto switcher = Make<Listener>("switcher", [&] {
        owner = {};
        owner = open("new");
    });
    dispatcher->AddListenerOnce(TalkEvent::Plain, switcher->Ear());
    owner = open("old");
    EXPECT_THAT(Dispatch(), ElementsAre("~old", "switcher"));
    EXPECT_THAT(Dispatch(), ElementsAre("new"));
}

TEST_F(Events, AMapTakesItsListenersAlongFromEveryDispatcher) {
    auto view = std::make_unique<IEventDispatcher>();
    auto owner = Make<Listener>("o");
    auto map = std::make_unique<IEventMap>(dispatcher, bus);
    map->Map(TalkEvent::Number, owner.get(), &Listener::HearNumber);
    map->Map(*view, TalkEvent::Number, owner.get(), &Listener::HearNumber);
    map->Dispatch(TalkEvent::Number, 1);
    map->DispatchLater(TalkEvent::Number, 3);
    view->Dispatch(TalkEvent::Number, 2);
    bus->Dispatch();
    EXPECT_THAT(Heard(), ElementsAre("o1", "o2", "o3"));

    map->Unmap(*view, TalkEvent::Number, owner.get(), &Listener::HearNumber);
    view->Dispatch(TalkEvent::Number, 4);
    map->Map(*view, TalkEvent::Number, owner.get(), &Listener::HearNumber);
    view = nullptr; // the other side may go first
    map = nullptr;
    dispatcher->Dispatch(TalkEvent::Number, 5);
    EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(Events, AMapKnowsWhatItHolds) {
    auto owner = Make<Listener>("o");
    IEventMap map(dispatcher, bus);
    auto isMapped = [&] { return map.ContainsMapInfo(TalkEvent::Plain, owner.get(), &Listener::Hear); };
    map.MapOnce(TalkEvent::Plain, owner.get(), &Listener::Hear);
    EXPECT_TRUE(isMapped());
    EXPECT_THAT(Dispatch(), ElementsAre("o"));
    EXPECT_FALSE(isMapped());

    dispatcher->AddListener(TalkEvent::Plain, owner->Ear());
    map.UnmapAll();
    EXPECT_THAT(Dispatch(), ElementsAre("o")) << "a mapping that has fired takes nothing along";

    map.Map(TalkEvent::Plain, owner.get(), &Listener::Hear);
    map.Map(*dispatcher, TalkEvent::Plain, owner.get(), &Listener::Hear);
    map.Unmap(TalkEvent::Plain, owner.get(), &Listener::Hear);
    EXPECT_THAT(Dispatch(), IsEmpty());
    EXPECT_TRUE(isMapped()) << "two mappings are two entries, but one listener";
}

TEST_F(Events, TheBusTakesEventsFromAnyThreadInEachThreadsOrder) {
    constexpr int threadCount = 4;
    constexpr int eventCount = 500;
    int heard[threadCount] = {};
    int total = 0;
    auto owner = Make<Object>();
    auto count = [&](int n) {
        EXPECT_EQ(n % eventCount, heard[n / eventCount]++);
        ++total;
    };
    dispatcher->AddListener(TalkEvent::Number, {owner.get(), count});
    std::vector<std::jthread> threads;
    for (int t = 0; t < threadCount; ++t)
        threads.emplace_back([&, t] {
            for (int i = 0; i < eventCount; ++i) bus->Add(TalkEvent::Number, t * eventCount + i);
        });
    while (total < eventCount) bus->Dispatch();
    threads.clear();
    bus->Dispatch();
    EXPECT_EQ(total, threadCount * eventCount);
}

TEST_F(Events, TheBusKeepsForItsNextPumpWhatAListenerAddsOrAFailureLeavesBehind) {
    auto numbers = Make<Listener>("n");
    auto adder = Make<Listener>("adder", [&] { bus->Add(TalkEvent::Number, 9); });
    auto thrower = Make<Listener>("thrower", [] { throw std::runtime_error("no"); });
    dispatcher->AddListener(TalkEvent::Number, {numbers.get(), &Listener::HearNumber});
    dispatcher->AddListener(TalkEvent::Plain, adder->Ear());
    dispatcher->AddListener(TalkEvent::Namesake, thrower->Ear());
    bus->Add(TalkEvent::Namesake);
    bus->Add(TalkEvent::Plain);
    bus->Add(TalkEvent::Number, 1);
    EXPECT_THROW(bus->Dispatch(), std::runtime_error);
    bus->Dispatch();
    EXPECT_THAT(Heard(), ElementsAre("adder", "n1"));
    EXPECT_TRUE(bus->HasEvents());
    bus->Dispatch();
    EXPECT_THAT(Heard(), ElementsAre("n9"));
    EXPECT_FALSE(bus->HasEvents());
}

TEST_F(Events, ListenersGetTheValuesAsTheyWereSent) {
    static constexpr Event<std::string> said("Said");
    const std::string text(100, 'a');
    auto owner = Make<Object>();
    std::unique_ptr<std::string> member;
    Signal<std::string> signal;
    for (int i = 0; i < 2; ++i) {
        Callback<std::string> listener(owner.get(), [&](const std::string& heard) {
            member.reset();
            journal.push_back(heard);
        });
        dispatcher->AddListener(said, listener);
        signal.Add(listener);
    }
    dispatcher->Dispatch(said, *(member = std::make_unique<std::string>(text)));
    signal(*(member = std::make_unique<std::string>(text)));
    EXPECT_EQ(Heard(), std::vector(4, text));
}

TEST_F(Events, AMapDoesNotKeepAFunctionThatItsDispatcherHasDropped) {
    IEventMap map(dispatcher, bus);
    auto owner = Make<Object>();
    map.MapOnce(TalkEvent::Plain, owner.get(), [held = Make<Listener>("once")] {});
    EXPECT_THAT(Dispatch(), ElementsAre("~once"));
    auto view = std::make_unique<IEventDispatcher>();
    map.Map(*view, TalkEvent::Plain, owner.get(), [held = Make<Listener>("always")] {});
    view.reset();
    EXPECT_THAT(Heard(), ElementsAre("~always"));
}

template <class F>
concept CanBeUnmapped = requires(IEventMap& map, Listener* owner, F f) {
    map.Unmap(TalkEvent::Plain, owner, f);
};
static_assert(CanBeUnmapped<decltype(&Listener::Hear)> && !CanBeUnmapped<std::function<void()>>);
}
