#include <gmock/gmock.h>
#include <thread>
#include "framework/core/event_map.h"

using testing::ElementsAre;
using Log = std::vector<std::string>;

struct TalkEvent {
    inline static constexpr Event<> Plain{type<TalkEvent>, "Plain"};
    inline static constexpr Event<> Other{type<TalkEvent>, "Plain"};
    inline static constexpr Event<int> Number{type<TalkEvent>, "Number"};
};

class Listener : public Object {
public:
    Listener(Log& l, std::string n, std::function<void()> d = {}) : log(l), name(std::move(n)), then(std::move(d)) {}
    ~Listener() override { log.push_back("~" + name); }
    void Hear() {
        log.push_back(name);
        if (then) then();
        log.push_back(name + "."); // still here, whatever happened meanwhile
    }
    void HearNumber(int n) { log.push_back(name + std::to_string(n)); }

private:
    Log& log;
    std::string name;
    std::function<void()> then;
};

TEST(Events, OneDispatchRunsListenersThenOnceListenersAsTheyStood) {
    Log log;
    IEventDispatcher d;
    std::shared_ptr<Listener> a, b, late, once;
    auto add = [&](auto& l, bool isOnce = false) {
        isOnce ? d.AddListenerOnce(TalkEvent::Plain, {l.get(), &Listener::Hear})
               : d.AddListener(TalkEvent::Plain, {l.get(), &Listener::Hear});
    };
    late = Make<Listener>(log, "late");
    once = Make<Listener>(log, "once", [&] { add(once, true); }); // waits for the next dispatch
    a = Make<Listener>(log, "a", [&] {
        d.RemoveListener(TalkEvent::Plain, {b.get(), &Listener::Hear}); // still runs in this one
        add(late);
        add(once, true);
    });
    b = Make<Listener>(log, "b");
    add(a), add(a), add(b);
    d.Dispatch(TalkEvent::Plain);
    EXPECT_THAT(log, ElementsAre("a", "a.", "b", "b.", "once", "once."));
    log.clear();
    d.Dispatch(TalkEvent::Plain);
    EXPECT_THAT(log, ElementsAre("a", "a.", "late", "late.", "once", "once."));
    log.clear();
    d.Dispatch(TalkEvent::Other);
    EXPECT_TRUE(log.empty()) << "another key with the same name is another event";
}

TEST(Events, AListenerThatThrowsLeavesTheOnceListenersForTheNextDispatch) {
    Log log;
    IEventDispatcher d;
    bool fails = true;
    auto a = Make<Listener>(log, "a", [&] {
        if (fails) throw std::runtime_error("no");
    });
    auto once = Make<Listener>(log, "once");
    d.AddListener(TalkEvent::Plain, {a.get(), &Listener::Hear});
    d.AddListenerOnce(TalkEvent::Plain, {once.get(), &Listener::Hear});
    EXPECT_THROW(d.Dispatch(TalkEvent::Plain), std::runtime_error);
    fails = false;
    log.clear();
    d.Dispatch(TalkEvent::Plain);
    EXPECT_THAT(log, ElementsAre("a", "a.", "once", "once."));
}

TEST(Events, AnObjectStaysUntilItsMethodReturnsAndIsSilentAfterwards) {
    Log log;
    auto d = std::make_unique<IEventDispatcher>();
    auto next = Make<Listener>(log, "next");
    std::shared_ptr<Listener> self;
    self = Make<Listener>(log, "self", [&] {
        self = nullptr; // its own end, that of a listener still to come, and the dispatcher's
        next = nullptr;
        d = nullptr;
    });
    d->AddListener(TalkEvent::Plain, {self.get(), &Listener::Hear});
    d->AddListener(TalkEvent::Plain, {next.get(), &Listener::Hear});
    d->Dispatch(TalkEvent::Plain);
    EXPECT_THAT(log, ElementsAre("self", "~next", "self.", "~self"));
    EXPECT_THROW(Callback<>(std::make_shared<Listener>(log, "x").get(), &Listener::Hear), std::logic_error) << "not made by Make()";
}

TEST(Events, AMapTakesItsListenersAlongFromEveryDispatcher) {
    Log log;
    auto context = std::make_shared<IEventDispatcher>();
    auto bus = std::make_shared<IEventBus>(*context);
    auto view = std::make_unique<IEventDispatcher>();
    auto owner = Make<Listener>(log, "o");
    auto map = std::make_unique<IEventMap>(context, bus);
    map->Map(TalkEvent::Number, owner.get(), &Listener::HearNumber);
    map->Map(*view, TalkEvent::Number, owner.get(), &Listener::HearNumber);
    map->MapOnce(TalkEvent::Plain, owner.get(), &Listener::Hear);
    EXPECT_TRUE(map->ContainsMapInfo(TalkEvent::Plain, owner.get(), &Listener::Hear));
    map->Dispatch(TalkEvent::Number, 1);
    view->Dispatch(TalkEvent::Number, 2);
    map->DispatchLater(TalkEvent::Number, 3);
    map->Dispatch(TalkEvent::Plain);
    EXPECT_FALSE(map->ContainsMapInfo(TalkEvent::Plain, owner.get(), &Listener::Hear));
    map->Dispatch(TalkEvent::Plain);
    bus->Dispatch();
    EXPECT_THAT(log, ElementsAre("o1", "o2", "o", "o.", "o3"));

    log.clear();
    map->Unmap(*view, TalkEvent::Number, owner.get(), &Listener::HearNumber);
    view->Dispatch(TalkEvent::Number, 4);
    map->Map(*view, TalkEvent::Number, owner.get(), &Listener::HearNumber);
    view = nullptr; // the other side may go first
    map = nullptr;
    context->Dispatch(TalkEvent::Number, 5);
    EXPECT_TRUE(log.empty());
}

TEST(Events, TheBusTakesEventsFromAnyThreadAndKeepsWhatAFailureLeftBehind) {
    Log log;
    IEventDispatcher d;
    IEventBus bus(d);
    int heard = 0;
    auto l = Make<Listener>(log, "l");
    d.AddListener(TalkEvent::Number, {l.get(), [&](int n) {
                                          ++heard;
                                          if (n < 0) bus.Add(TalkEvent::Number, 7), throw std::runtime_error("no");
                                      }});
    std::vector<std::thread> threads;
    for (int t = 0; t < 4; ++t)
        threads.emplace_back([&] {
            for (int i = 0; i < 500; ++i) bus.Add(TalkEvent::Number, i);
        });
    while (heard < 500) bus.Dispatch();
    for (auto& t : threads) t.join();
    bus.Dispatch();
    EXPECT_EQ(heard, 2000);

    bus.Add(TalkEvent::Number, -1);
    bus.Add(TalkEvent::Number, 1);
    EXPECT_THROW(bus.Dispatch(), std::runtime_error);
    EXPECT_EQ(heard, 2001);
    EXPECT_TRUE(bus.HasEvents());
    bus.Dispatch();
    EXPECT_EQ(heard, 2003);
    EXPECT_FALSE(bus.HasEvents());
}
