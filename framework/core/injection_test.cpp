/*
 * Tests the injection container, the mediation binder and the pool with small classes that write
 * to a shared journal as they come and go. A Noted object writes its letter in PostConstruct and
 * the letter with a ~ in PreDestroy, so the entries show the order of construction and teardown.
 * The fixture empties the journal at its start and Journal() empties it on reading, so a check
 * sees what happened since the last one.
 */
#include <gmock/gmock.h>
#include "framework/core/event_map.h"
#include "framework/core/mediation.h"
#include "framework/core/pool.h"

namespace injection_test {
using testing::ElementsAre;
using testing::IsEmpty;

std::vector<std::string> journal;

struct IClock {
    virtual ~IClock() = default;
    virtual void Stop() = 0;
};

struct Missing {};

// Writes down its two moments.
template <char Name, class Base = Object> class Noted : public Base {
protected:
    void PostConstruct() override { journal.push_back({Name}); }
    void PreDestroy() override { journal.push_back({'~', Name}); }
};

class Clock final : public Noted<'c'>, public IClock {
    void Stop() override { journal.push_back("clock stopped"); }
};

class Diary final : public Noted<'d'> {};

class WithClock : public Object {
public:
    Inject<IClock> Clock{this};
};

class Service : public WithClock {
    Inject<Diary> TheDiary{this};

    void PostConstruct() override { journal.push_back("service"); }
    void PreDestroy() override { Clock->Stop(); }
};

template <class F> std::string errorOf(F f) {
    try {
        f();
    } catch (const std::exception& error) { return error.what(); }
    return "nothing";
}

struct Injection : testing::Test {
    Injection() { journal.clear(); }
    static std::vector<std::string> Journal() { return std::exchange(journal, {}); }

    IInjectionBinder binder;
};

// Get fills Diary, Service's own field, before the Clock of its base, and runs Service's
// PostConstruct last. The second Get finds the same object and writes nothing. UnbindAll goes
// backwards through the bindings, Diary, IClock, Service, so ~c stands before the Stop that
// Service calls from its PreDestroy.
TEST_F(Injection, FillsOwnFieldsFirstAndReleasesLastBoundFirst) {
    binder.Bind<Service>();
    binder.Bind<IClock, Clock>();
    binder.Bind<Diary>();
    EXPECT_EQ(binder.Get<Service>(), binder.Get<Service>());
    EXPECT_THAT(Journal(), ElementsAre("d", "c", "service"));
    binder.UnbindAll(); // the service calls a clock that has left already
    EXPECT_THAT(Journal(), ElementsAre("~d", "~c", "clock stopped"));
    EXPECT_FALSE(binder.IsBound<IClock>());
}

TEST_F(Injection, AScopedBindingHidesTheOtherWithoutEndingIt) {
    binder.Bind<Diary>();
    auto lasting = binder.Get<Diary>();
    {
        auto passing = Make<Diary>();
        IInjectionBinder::Scoped outer(binder, &typeInfo<Diary>, passing);
        {
            IInjectionBinder::Scoped inner(binder, &typeInfo<Diary>, nullptr);
            EXPECT_FALSE(binder.IsBound<Diary>());
        }
        EXPECT_EQ(binder.Get<Diary>(), passing);
    }
    EXPECT_EQ(binder.Get<Diary>(), lasting);
    // One entry, from lasting. The container did not construct passing, because a value is left as
    // it is unless ConstructValue asks for more.
    EXPECT_THAT(Journal(), ElementsAre("d"));

    {
        // UnbindAll comes while the lasting diary is hidden. It must be destroyed all the same,
        // and the end of the scope must not put its binding back.
        IInjectionBinder::Scoped overtaken(binder, &typeInfo<Diary>, nullptr);
        binder.UnbindAll();
    }
    EXPECT_FALSE(binder.IsBound<Diary>());
    EXPECT_THAT(Journal(), ElementsAre("~d"));
}

class Circle : public Object {
    Inject<Circle> Self{this};
};

class Wanting : public Object {
    Inject<Missing> It{this};
};

TEST_F(Injection, SaysWhatIsWrong) {
    binder.Bind<Wanting>();
    binder.Bind<Circle>();
    EXPECT_EQ(errorOf([&] { binder.Bind<Circle>(); }), "BindingAlreadyRegistered [injection_test::Circle]");
    EXPECT_EQ(errorOf([&] { binder.Get<Missing>(); }), "BindingIsMissing [Injection key: injection_test::Missing]");
    EXPECT_EQ(errorOf([&] { binder.Get<Wanting>(); }),
              "BindingIsMissing [Binding: injection_test::Missing] [Injection target: injection_test::Wanting]");
    EXPECT_EQ(errorOf([&] { binder.Get<Circle>(); }), "CircularDependency [injection_test::Circle] [injection_test::Circle]");

    binder.BindValue<Missing>(nullptr);
    EXPECT_EQ(errorOf([&] { binder.Get<Wanting>(); }), "InjectionTypeMismatch [injection_test::Missing] [null]");
    // Now the value exists, but constructing it at the start needs an Object, which Missing is
    // not.
    binder.RebindValue(std::make_shared<Missing>()).ConstructOnStart();
    EXPECT_EQ(errorOf([&] { binder.ConstructMarked(); }), "InstanceIsOfPrimitiveType");
}

TEST_F(Injection, AServiceThatAsksForItselfWhileItIsMadeIsNotMadeTwice) {
    static IInjectionBinder* container;
    struct Eager final : Object {
        void PostConstruct() override {
            journal.push_back("made");
            // Asks again just the first time. A container that made a second Eager would write
            // "made" twice and fail the test, not recurse without end.
            if (journal.size() == 1) container->Get<Eager>();
        }
    };
    container = &binder;
    binder.Bind<Eager>();
    EXPECT_THAT(errorOf([&] { binder.Get<Eager>(); }), testing::StartsWith("CircularDependency"));
    EXPECT_THAT(Journal(), ElementsAre("made"));
}

TEST_F(Injection, AFailedConstructionLeavesNothingBehind) {
    static constexpr Event<> tick("Tick");
    struct Failing final : Object {
        Inject<IEventMap> EventMap{this};

        void PostConstruct() override {
            EventMap->Map(tick, this, [] { journal.push_back("heard"); });
            throw std::runtime_error("not today");
        }
    };
    auto dispatcher = std::make_shared<IEventDispatcher>();
    binder.BindProvider<IEventMap>([&](Object&) { return std::make_shared<IEventMap>(dispatcher, nullptr); });
    binder.Bind<Failing>();
    // The mark that an object is being made must be taken back at each failure; if it stayed, the
    // second round would report CircularDependency.
    for (int i = 0; i < 20; ++i) EXPECT_EQ(errorOf([&] { binder.Get<Failing>(); }), "not today") << "not a circle, however often";

    // This object outlives its failed Construct, so its silence at the Dispatch must come from the
    // emptied EventMap field and not from its own end.
    auto kept = Make<Failing>();
    EXPECT_THROW(binder.Construct(*kept), std::runtime_error);
    dispatcher->Dispatch(tick);
    EXPECT_THAT(Journal(), IsEmpty());
}

TEST_F(Injection, FactoriesAndProvidersServeEachOwner) {
    std::vector<Object*> owners;
    binder.Bind<IClock, Clock>().AsFactory();
    binder.BindProvider<Diary>([&](Object& owner) {
        owners.push_back(&owner);
        return Make<Diary>();
    });
    auto a = binder.Construct<Service>();
    // No PostConstruct for b itself, but its factory clock is constructed in full, hence the
    // second "c". The diaries write nothing, as a provider's product is handed over as it came.
    auto b = binder.Construct<Service>(false);
    binder.Construct(*a);
    binder.Construct(*b);
    EXPECT_THAT(owners, ElementsAre(a.get(), b.get()));
    EXPECT_THAT(Journal(), ElementsAre("c", "service", "c")) << "each once";

    IInjectionBinder::Destroy(*a);
    IInjectionBinder::Destroy(*a);
    EXPECT_THAT(Journal(), ElementsAre("clock stopped", "~c")) << "its own clock goes with it";
    EXPECT_THROW(a->Clock->Stop(), BindingException);
    binder.Construct(*a);
    EXPECT_THAT(Journal(), ElementsAre("c", "service")) << "a destroyed object may be constructed again";
}

TEST_F(Injection, ABindingDestroysOnlyWhatItHasConstructed) {
    binder.Bind<IClock, Clock>();
    // The first clock was not asked for, so replacing it writes no "~c".
    binder.Rebind<IClock, Clock>().ConstructOnStart();
    EXPECT_THAT(Journal(), IsEmpty());
    binder.ConstructMarked();
    binder.RebindValue<IClock>(Make<Clock>());
    EXPECT_THAT(Journal(), ElementsAre("c", "~c"));

    binder.Get<IClock>();
    // ConstructValue hands the value's two moments to the container: the first Get constructs it,
    // the second does not, and Unbind destroys it.
    binder.RebindValue<IClock>(Make<Clock>()).ConstructValue();
    EXPECT_THAT(Journal(), IsEmpty());
    binder.Get<IClock>();
    binder.Get<IClock>();
    binder.Unbind<IClock>();
    EXPECT_THAT(Journal(), ElementsAre("c", "~c"));
}

TEST_F(Injection, ServicesMayBindAndUnbindWhileTheyComeAndGo) {
    static IInjectionBinder* container;
    struct Restless final : Object {
        // Takes its own binding away while ConstructMarked is still at work; the clock and Late
        // must be made all the same.
        void PostConstruct() override { container->Unbind<Restless>(); }
    };
    struct Late final : Object {
        void PreDestroy() override {
            // Diary is not marked, so it is first constructed here, in the middle of UnbindAll.
            // The "~d" shows that it still gets its end, and the "~c" that the throw below does
            // not stop the teardown.
            container->Get<Diary>();
            throw std::runtime_error("late");
        }
    };
    container = &binder;
    binder.Bind<Restless>().ConstructOnStart();
    binder.Bind<IClock, Clock>().ConstructOnStart();
    binder.Bind<Late>().ConstructOnStart();
    binder.Bind<Diary>();
    binder.ConstructMarked();
    EXPECT_EQ(errorOf([&] { binder.UnbindAll(); }), "late");
    EXPECT_THAT(Journal(), ElementsAre("c", "d", "~d", "~c"));
}

TEST_F(Injection, AnObjectDestroyedInItsOwnCallbackKeepsItsFieldsUntilThatReturns) {
    binder.Bind<IClock, Clock>().AsFactory();
    auto owner = binder.Construct<WithClock>();
    Callback<> close(owner.get(), [&] {
        IInjectionBinder::Destroy(*owner);
        // Destroy has returned but the callback has not, so the field must still hold the clock;
        // "~c" is written after this.
        owner->Clock->Stop();
    });
    close();
    // Must not run the body again: Clock is empty by now and would throw.
    close();
    EXPECT_THAT(Journal(), ElementsAre("c", "clock stopped", "~c"));
}

struct IFace {
    virtual ~IFace() = default;
};

class View final : public Noted<'v'>, public IFace {};

class ViewMediator final : public Noted<'m', Mediator> {
public:
    Inject<IFace> Face{this};
};

class FailingMediator final : public Mediator {
    void PostConstruct() override { throw std::runtime_error("mediator"); }
};

// The container belongs to the base class, so it is made before mediation, which refers to it, and
// goes after it.
struct Mediation : Injection {
    IMediationBinder mediation{MediationParams::None, binder};
};

TEST_F(Mediation, AViewComesBeforeItsMediatorAndGoesAfterIt) {
    mediation.Bind<View, IFace>().To<ViewMediator>();
    EXPECT_EQ(errorOf([&] { mediation.Bind<View>(); }), "ViewTypeAlreadyRegistered [injection_test::View]");
    auto view = std::static_pointer_cast<View>(mediation.MakeView("injection_test::View"));
    auto mediator = std::static_pointer_cast<ViewMediator>(mediation.OnViewAdd(view));
    EXPECT_EQ(&*mediator->Face, view.get());
    EXPECT_FALSE(binder.IsBound<IFace>()) << "only its mediator sees a view";
    EXPECT_EQ(errorOf([&] { mediation.OnViewAdd(view); }), "ViewInstanceAlreadyAdded [injection_test::View]");

    // Changes nothing, as the view is constructed already. The binding then goes before the view
    // does, which is allowed because removal works from what was added.
    mediation.UpdateViewInjections(*view);
    mediation.Unbind<View>();
    mediation.OnViewRemove(*view);
    EXPECT_THAT(Journal(), ElementsAre("v", "m", "~m", "~v"));
    EXPECT_EQ(errorOf([&] { mediation.OnViewRemove(*view); }), "ViewInstanceNotFoundForRemoval [injection_test::View]");
}

TEST_F(Mediation, AMediatorThatThrowsBlocksNoFurtherView) {
    mediation.Bind<View, IFace>().To<FailingMediator>();
    // The view was constructed before its mediator failed, so it is destroyed again: "v", then
    // "~v".
    EXPECT_EQ(errorOf([&] { mediation.OnViewAdd(Make<View>()); }), "mediator");
    EXPECT_THAT(Journal(), ElementsAre("v", "~v"));

    mediation.Rebind<View, IFace>().To<ViewMediator>();
    EXPECT_TRUE(mediation.OnViewAdd(Make<View>()));
}

TEST_F(Mediation, AViewWithoutABindingIsAnErrorOnlyWhenStrict) {
    EXPECT_FALSE(mediation.OnViewAdd(Make<View>()));
    EXPECT_THAT(Journal(), ElementsAre("v"));
    IMediationBinder strict(MediationParams::StrictMediation, binder);
    EXPECT_EQ(errorOf([&] { strict.OnViewAdd(Make<View>()); }), "MediationBindingNotFound [injection_test::View]");
}

// Names its mediator and interface as member types, which Bind uses when no To follows; Heir
// inherits them.
struct Naming : Object, IFace {
    using MediatorType = ViewMediator;
    using ViewInterfaceType = IFace;
};
struct Heir final : Naming {};

TEST_F(Mediation, AViewOrItsBaseMayNameTheMediator) {
    mediation.Bind<Heir>();
    auto view = Make<Heir>();
    auto mediator = std::dynamic_pointer_cast<ViewMediator>(mediation.OnViewAdd(view));
    ASSERT_TRUE(mediator);
    EXPECT_EQ(&*mediator->Face, view.get());

    mediation.Rebind<Heir>().To<FailingMediator>();
    EXPECT_EQ(errorOf([&] { mediation.OnViewAdd(Make<Heir>()); }), "mediator") << "the binding wins";
}

TEST(Pool, GivesBackEachInstanceOnceAndByItsExactClass) {
    Pool<Object> pool;
    auto first = pool.Take<Diary>(), second = pool.Take<Diary>();
    EXPECT_EQ(pool.GetUsedInstancesCount<Diary>(), 2u);
    // Two of these five returns count. The repeated second, the instance that was not taken and
    // the null are ignored.
    for (auto& diary : {first, second, second, pool.Instantiate<Diary>(), {}}) pool.Return(diary);
    EXPECT_EQ(pool.GetAvailableInstancesCount<Diary>(), 2u);
    EXPECT_EQ(pool.GetUsedInstancesCount(typeid(Diary)), 0u);
    bool isNew = false;
    // Asks for a plain Object: the two free diaries are no match, although Diary derives from it.
    EXPECT_NE(pool.Take(&isNew), second);
    EXPECT_TRUE(isNew);
    // Last returned, first taken: second comes out here, and first after it.
    EXPECT_EQ(pool.Take<Diary>(&isNew), second);
    EXPECT_FALSE(isNew);
    EXPECT_EQ(pool.Take<Diary>(), first);
}
}
