#include <gmock/gmock.h>
#include "framework/core/mediation.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace injection_test {
std::vector<std::string> journal;

struct IClock {
    virtual ~IClock() = default;
    virtual void Stop() = 0;
};
struct Missing {};
class Clock final : public Object, public IClock {
    void PostConstruct() override { journal.push_back("clock"); }
    void PreDestroy() override { journal.push_back("~clock"); }
    void Stop() override { journal.push_back("clock stopped"); }
};
class Diary : public Object {
    void PostConstruct() override { journal.push_back("diary"); }
};
class Base : public Object {
protected:
    Inject<IClock> Clock{this};
};
class Service : public Base {
public:
    bool HasClock() const { return bool(Clock); }

private:
    Inject<Diary> TheDiary{this};
    void PostConstruct() override { journal.push_back("service"); }
    void PreDestroy() override { Clock->Stop(); }
};
class Circle : public Object {
    Inject<Circle> Self{this};
};
class Failing : public Service {
    void PostConstruct() override { throw std::runtime_error("not today"); }
};
class Wanting : public Object {
    Inject<IClock> Clock{this};
    Inject<Missing> It{this};
};
class View : public Object {};
bool mediatorFails = false;
class ViewMediator final : public Mediator {
    Inject<View> TheView{this};
    void PostConstruct() override {
        if (mediatorFails) throw std::runtime_error("mediator");
    }
};

template <class F> std::string errorOf(F f) {
    try {
        f();
    } catch (const std::exception& e) { return e.what(); }
    return "nothing";
}

TEST(Injection, FillsOwnFieldsFirstAndReleasesLastBoundFirst) {
    journal.clear();
    IInjectionBinder binder;
    binder.Bind<Service>();
    binder.Bind<IClock, Clock>();
    binder.Bind<Diary>();
    EXPECT_EQ(binder.Get<Service>(), binder.Get<Service>());
    EXPECT_THAT(journal, ElementsAre("diary", "clock", "service"));
    journal.clear();
    binder.UnbindAll(); // the service calls a clock that has left already
    EXPECT_THAT(journal, ElementsAre("~clock", "clock stopped"));
    EXPECT_FALSE(binder.IsBound<IClock>());
}

TEST(Injection, SaysWhatIsWrong) {
    IInjectionBinder binder;
    binder.Bind<IClock, Clock>();
    binder.Bind<Wanting>();
    binder.Bind<Circle>();
    EXPECT_THAT(errorOf([&] { binder.Bind<IClock, Clock>(); }), "BindingAlreadyRegistered [injection_test::IClock]");
    EXPECT_THAT(errorOf([&] { binder.Get<Missing>(); }), "BindingIsMissing [Injection key: injection_test::Missing]");
    EXPECT_THAT(errorOf([&] { binder.Get<Wanting>(); }),
                "BindingIsMissing [Binding: injection_test::Missing] [Injection target: injection_test::Wanting]");
    EXPECT_THAT(errorOf([&] { binder.Get<Circle>(); }), HasSubstr("CircularDependency [injection_test::Circle]"));
}

TEST(Injection, AFailedConstructionLeavesNothingBehind) {
    IInjectionBinder binder;
    binder.Bind<IClock, Clock>();
    binder.Bind<Diary>();
    binder.Bind<Failing>();
    auto clock = binder.Get<IClock>();
    auto owners = clock.use_count();
    for (int i = 0; i < 20; ++i) EXPECT_EQ(errorOf([&] { binder.Get<Failing>(); }), "not today") << "not a circle, however often";
    EXPECT_EQ(clock.use_count(), owners);
}

TEST(Injection, FactoriesAndProvidersServeEachOwner) {
    journal.clear();
    IInjectionBinder binder;
    binder.Bind<IClock, Clock>().AsFactory();
    int given = 0;
    binder.BindProvider<Diary>([&](Object&) { return ++given, Make<Diary>(); });
    auto a = Make<Service>(), b = Make<Service>();
    binder.Construct(*a), binder.Construct(*a), binder.Construct(*b);
    EXPECT_EQ(given, 2);
    EXPECT_THAT(journal, ElementsAre("clock", "service", "clock", "service"));
    journal.clear();
    IInjectionBinder::Destroy(*a);
    EXPECT_THAT(journal, ElementsAre("clock stopped", "~clock")) << "its own clock goes with it";
    EXPECT_FALSE(a->HasClock());
    EXPECT_TRUE(b->HasClock());
}

TEST(Injection, AMediatorThatThrowsBlocksNoFurtherView) {
    IInjectionBinder binder;
    IMediationBinder mediation(MediationParams::None, binder);
    mediation.Bind<View>().To<ViewMediator>();
    EXPECT_THROW(mediation.Bind<View>(), MediationException);
    auto view = mediation.MakeView("injection_test::View");
    mediatorFails = true;
    EXPECT_THROW(mediation.OnViewAdd(view), std::runtime_error);
    mediatorFails = false;
    EXPECT_TRUE(mediation.OnViewAdd(view));
    EXPECT_FALSE(binder.IsBound<View>()) << "only its mediator sees a view";
}
}
