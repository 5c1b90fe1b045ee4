/*
 * Starts a context, steps frames by hand, feeds in device notices and compares what was heard with
 * what was expected. Callbacks write words into one shared journal, and reading it empties it, so
 * an expectation covers what happened since the previous read. An empty journal between a request
 * and the next frame is therefore part of the test. The fixture starts the context beforehand,
 * except for the whole-application test, which runs its own.
 */
#include <future>
#include <set>
#include "engine/scene/plain_node.h"
#include "engine_layer/agents_controller.h"
#include "engine_layer/android.h"
#include "engine_layer/app_controller.h"
#include "engine_layer/application.h"
#include "engine_layer/coroutine_provider.h"
#include "engine_layer/delay_command.h"
#include "engine_layer/device_controller.h"
#include "engine_layer/full_screen_controller.h"
#include "engine_layer/internet_reachability_controller.h"
#include "engine_layer/logger.h"
#include "engine_layer/platform_utils.h"
#include "engine_layer/torvik_app_extension.h"
#include "engine_layer/update_controller.h"
#include "framework/module.h"
#include "tests/support/patience.h"
#include "tests/support/stage_fixture.h"
#include "tests/support/stub_server.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace services_test {
// Global, so that lambdas without captures can write to it; it outlives a test, so the fixture
// clears it.
std::vector<std::string> journal;
std::vector<std::string> Journal() { return std::exchange(journal, {}); }

struct Caller final : Object {
    void Call() { journal.push_back("call"); }
    void Update(double) { journal.push_back("update"); }
    Callback<> Says(std::string word) {
        return {this, [word] { journal.push_back(word); }};
    }
    // Each dispatch becomes one entry, with the event's values put into the pattern: "focus {0}"
    // with false gives "focus False". The pattern is held as a bare pointer, so it must outlive
    // the listener, as a literal does.
    template <class... Ts> void Hear(const Event<Ts...>& event, const char* pattern) {
        auto note = [pattern](Arg<Ts>... values) { journal.push_back(Format(pattern, values...).toStdString()); };
        Corvane::Get<IEventDispatcher>()->AddListener(event, {this, note});
    }
};

void startRoot() { Corvane::Context()->AddExtension<TorvikAppExtension>().Start(); }

// Both members are ready before the constructor's body runs, and caller must stay declared ahead
// of call, which takes its pointer. Output from the start is dropped, so printed holds what the
// test itself causes.
struct EngineServices : StageTest {
    EngineServices() {
        journal.clear();
        stage.OpenScene(startRoot);
        printed.clear();
    }
    std::shared_ptr<Caller> caller = Make<Caller>();
    Callback<> call{caller.get(), &Caller::Call};
};

using Later = EngineServices;

TEST_F(Later, ActionsRunInTheNextFrameOnTheMainThread) {
    auto resolver = Corvane::Get<IAsyncResolver>();
    resolver->Resolve({caller.get(), [] { throw std::runtime_error("bad"); }});
    // With true, a callback that is already queued is not queued again: these two requests and the
    // thread's, which goes without it, make three, but the journal shows two calls.
    resolver->Resolve(call, true);
    resolver->Resolve(call, true);
    // Queued while the queue is being run, so it waits for the following frame.
    resolver->Resolve({caller.get(), [&] { resolver->Resolve(caller->Says("again")); }});
    std::thread([&] { resolver->Resolve(call); }).join();
    EXPECT_THAT(Journal(), ElementsAre());
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("call", "call"));
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("again"));
    EXPECT_THAT(errors, ElementsAre("queued call: bad"));

    std::promise<int> promise;
    resolver->ResolveTask(promise.get_future().share(), {caller.get(), [](auto& task) { journal.push_back(std::to_string(task.get())); }});
    Frames();
    // The value is there after the join, yet the callback waits for a frame instead of running on
    // the thread that set it.
    std::thread([&] { promise.set_value(7); }).join();
    EXPECT_THAT(Journal(), ElementsAre());
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("7"));
}

TEST_F(Later, DelayedAndIntervalCallsKeepTheirTime) {
    auto resolver = Corvane::Get<IAsyncResolver>();
    auto once = resolver->DelayedCall(caller->Says("a day"), 86400);
    auto never = resolver->DelayedCall(call, 1);
    int count = 0, often = 0;
    // The id is captured by reference because it is known only after the lambda exists. Two calls
    // stop at ++count < 3; the third cancels the interval from inside its own call, which also
    // resets the id.
    often = resolver->IntervalCall({caller.get(), [&] { EXPECT_TRUE(++count < 3 || resolver->CancelCall(often)); }}, 10);
    auto faulty = resolver->IntervalCall({caller.get(), [] { throw std::runtime_error("bad"); }}, 10);
    EXPECT_TRUE(resolver->CancelCall(never));
    // Four frames of 5 seconds make 20, so an interval of 10 comes due twice. The day-long frames
    // after them bring the third call, which is the last.
    Frames(4, 5);
    EXPECT_EQ(count, 2);
    Frames(4, 86400);
    EXPECT_EQ(count, 3);
    EXPECT_EQ(often, IAsyncResolver::DefaultCallId);
    EXPECT_THAT(Journal(), ElementsAre("a day"));
    EXPECT_FALSE(resolver->CancelCall(once));
    EXPECT_NE(once, IAsyncResolver::DefaultCallId);
    // The faulty interval came due several times, but one error is on record, and cancelling still
    // finds it: a throw does not end an interval.
    EXPECT_EQ(errors.size(), 1u);
    EXPECT_TRUE(resolver->CancelCall(faulty));
}

TEST_F(Later, ADelayHoldsItsBindingAndTheBusWaitsAFrame) {
    static constexpr Event<double> Wait{type<Caller>, "Wait"};
    static constexpr Event<> Done{type<Caller>, "Done"};
    Corvane::Get<ICommandBinder>()->Bind(Wait).To<DelayCommand>().OnComplete(Done);
    caller->Hear(Done, "done");
    auto map = Corvane::Get<IEventMap>();
    map->Dispatch(Wait, 0);
    EXPECT_THAT(Journal(), ElementsAre("done"));
    // The event goes out in the first frame and the delay counts from there: 0.5, 1.0 and 1.5
    // seconds in the second, third and fourth, so three frames are too few.
    map->DispatchLater(Wait, 1.5);
    Frames(3, 0.5);
    EXPECT_THAT(Journal(), ElementsAre());
    Frames(1, 0.5);
    EXPECT_THAT(Journal(), ElementsAre("done"));
}

TEST_F(Later, UpdatesRunOverASnapshot) {
    auto updates = Corvane::Get<IUpdateController>();
    Callback<double> update{caller.get(), &Caller::Update};
    updates->SubscribeForLateUpdate(update);
    // Runs ahead of update in the same pass. The first time it removes the update subscription,
    // but the pass still calls it from its snapshot, and the late pass follows: two entries. In
    // the second frame it removes the late subscription, and nothing is left to call.
    updates->SubscribeForUpdate({caller.get(), [&](double) { updates->Unsubscribe(update); }});
    updates->SubscribeForUpdate(update);
    updates->SubscribeForUpdate(update);
    EXPECT_THAT(printed, ElementsAre("UpdateController: Already subscribed for Update.\n"));
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("update", "update")) << "taken off in this pass, and still in the late one";
    Frames();
    EXPECT_THAT(Journal(), ElementsAre());

    std::set<double> steps;
    // Five subscribers exceed the estimate of 4, which brings a warning and no refusal. The set
    // merges equal steps, so one entry means they all got the same.
    for (int i = 0; i < 5; ++i) updates->SubscribeForFixedUpdate({caller.get(), [&](double step) { steps.insert(step); }});
    EXPECT_THAT(printed, ElementsAre(testing::_, HasSubstr("Estimated capacity of FixedUpdates (4) exceeded.")));
    Frames(1, 0.05);
    EXPECT_THAT(steps, ElementsAre(Stage::fixedStep));
}

TEST_F(Later, NothingRunsAfterTheStop) {
    auto resolver = Corvane::Get<IAsyncResolver>();
    auto updates = Corvane::Get<IUpdateController>();
    auto routines = Corvane::Get<ICoroutineProvider>();
    // Used before the stop and again after it, so that both pending work and work asked for too
    // late must come to nothing. The routine waits for a frame first, so it is still pending at
    // the stop.
    auto askForEverything = [&] {
        resolver->Resolve(call);
        updates->SubscribeForUpdate({caller.get(), &Caller::Update});
        routines->StartCoroutine(caller.get(), []() -> Routine {
            co_await NextFrame();
            journal.push_back("routine");
        });
        return resolver->DelayedCall(call, 0);
    };
    auto before = askForEverything();
    Corvane::Stop();
    askForEverything();
    EXPECT_FALSE(resolver->CancelCall(before));
    Frames(2);
    EXPECT_THAT(Journal(), ElementsAre());
    EXPECT_EQ(stage.routines.Count(), 0u);
}

// Tells by its field whether injection has happened: OnAwake comes before it and PostConstruct
// after it. The other word in either would reveal a changed order.
struct Agent final : Behaviour {
    Inject<IAppController> AppController{this};
    void OnAwake() override { journal.push_back(AppController ? "injected" : "awake"); }
    void PostConstruct() override { journal.push_back(AppController ? "injected" : "empty"); }
    void PreDestroy() override { journal.push_back("leaves"); }
};

TEST_F(EngineServices, TheAgentThatIsGivenIsTheOneDestroyed) {
    auto agents = Corvane::Get<IAgentsController>();
    auto first = agents->Create<Agent>(), second = agents->Create<Agent>();
    EXPECT_THAT(Journal(), ElementsAre("awake", "injected", "awake", "injected"));
    // This also empties the handle. One "leaves" is written here and one at the stop, but they are
    // read together afterwards.
    agents->Destroy(second);
    EXPECT_FALSE(second);
    EXPECT_EQ(stage.Lasting().Find("[Corvane]")->Find("Agents")->Get<Agent>(), first.get());
    Corvane::Stop();
    EXPECT_THAT(Journal(), ElementsAre("leaves", "leaves"));
    EXPECT_FALSE(stage.Lasting().Find("[Corvane]"));
}

using Lifecycle = EngineServices;

TEST_F(Lifecycle, NoticesBecomeEvents) {
    ASSERT_TRUE(QTest::qWaitForWindowActive(&window.Surface(), patienceMs));
    EXPECT_TRUE(Corvane::Get<IAppController>()->IsFocused());
    caller->Hear(AppEvent::Pause, "pause {0}");
    caller->Hear(AppEvent::Focus, "focus {0}");
    caller->Hear(AndroidEvent::Back, "back");
    // Just changes are announced. From an unpaused start, false is no news, the first true is, the
    // second is not, and the last false is: four notices, two events.
    for (bool paused : {false, true, true, false}) device.Pause(paused);
    for (bool focused : {true, false, false}) device.Focus(focused);
    // A release counts only after a press in this window, and a press alone gives nothing either.
    QTest::keyRelease(&window.Surface(), Qt::Key_Escape); // pressed in another window
    QTest::keyPress(&window.Surface(), Qt::Key_Escape);
    EXPECT_THAT(Journal(), ElementsAre("pause True", "pause False", "focus False"));
    QTest::keyRelease(&window.Surface(), Qt::Key_Escape);
    EXPECT_THAT(Journal(), ElementsAre("back"));
}

TEST_F(Lifecycle, ARestartWaitsForTheEndOfTheFrame) {
    // Holding the old service keeps its address taken, so the new one cannot compare equal by
    // chance.
    auto old = Corvane::Get<IAppController>();
    auto node = Panel::New(*stage.Top(), "layer").Weak();
    caller->Hear(AppEvent::Restarting, "restarting");
    caller->Hear(ContextEvent::Stopped, "stopped");
    old->Restart();
    old->Restart();
    EXPECT_THAT(Journal(), ElementsAre("restarting"));
    EXPECT_EQ(Corvane::Get<IAppController>(), old);
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("stopped"));
    EXPECT_NE(Corvane::Get<IAppController>(), old);
    EXPECT_TRUE(node.expired());
    EXPECT_EQ(stage.Lasting().Children().size(), 1u);
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(Lifecycle, AQuitCallsARestartOff) {
    auto app = Corvane::Get<IAppController>();
    app->Restart();
    device.Quit();
    Frames();
    EXPECT_EQ(Corvane::Get<IAppController>(), app);
}

TEST_F(Lifecycle, AListenerThatThrowsCallsARestartOff) {
    auto app = Corvane::Get<IAppController>();
    // Heard once, so the second Restart gets through. The exception reaches the caller of the
    // first, and no restart stays pending from it.
    Corvane::Get<IEventDispatcher>()->AddListenerOnce(AppEvent::Restarting, {caller.get(), [] { throw std::runtime_error("no"); }});
    EXPECT_THROW(app->Restart(), std::runtime_error);
    Frames();
    EXPECT_EQ(Corvane::Get<IAppController>(), app);
    app->Restart();
    Frames();
    EXPECT_NE(Corvane::Get<IAppController>(), app);
}

using WholeApplication = FreshTest;

TEST_F(WholeApplication, ClosingTheWindowSavesAndFreesWithoutAStop) {
    journal.clear();
    StubServer server;
    auto caller = Make<Caller>();
    std::weak_ptr<IAppController> service;
    // The extension marks the context before services hear of the quit, so a listener can already
    // ask. The request starts during the quit, and "saved" shows that its answer was still waited
    // for.
    auto save = [&] {
        journal.push_back(Corvane::Get<IContext>()->IsQuitting() ? "quitting" : "not marked");
        Web::Send({.url = server.Url("/save"), .method = "PUT"}, {caller.get(), [](auto&) { journal.push_back("saved"); }});
    };
    {
        Application app([&] {
            startRoot();
            service = Corvane::Get<IAppController>();
            caller->Hear(ContextEvent::Stopped, "stopped");
            Corvane::Get<IEventDispatcher>()->AddListener(AppEvent::Quitting, {caller.get(), save});
            Stage::Post([&] { app.runtime.window.Surface().close(); });
        });
        app.patienceAtQuit = std::chrono::seconds(patienceMs / 1000);
        EXPECT_EQ(app.Run(), 0);
    }
    EXPECT_THAT(Journal(), ElementsAre("quitting", "saved"));
    EXPECT_TRUE(service.expired());
    EXPECT_THAT(errors, ElementsAre());
}

using DeviceInformation = EngineServices;

TEST_F(DeviceInformation, TheFirstCheckAnnouncesTheOrientationAndLaterOnesWhatChanged) {
    auto controller = Corvane::Get<IDeviceController>();
    caller->Hear(DeviceEvent::DeviceTypeChanged, "type {0}");
    caller->Hear(DeviceEvent::DeviceOrientationChanged, "held {0}");
    caller->Hear(DeviceEvent::ScreenOrientationChanged, "screen {0}");
    Frames(1, 0.1);
    EXPECT_THAT(Journal(), ElementsAre());
    Frames(5, 0.1);
    EXPECT_THAT(Journal(), ElementsAre("held Portrait", "screen Portrait"));

    device.Pause(true);
    device.Change([](DeviceProfile& p) { p = DeviceProfile::Tablet(); });
    controller->SetAvailableOrientations(DeviceScreenOrientation::LandscapeLeft | DeviceScreenOrientation::LandscapeRight);
    EXPECT_EQ(controller->DeviceScreenOrientation(), DeviceScreenOrientation::LandscapeLeft) << "before it is announced";
    // Resuming checks at once, with no frame in between. The device itself was not turned, so no
    // "held" entry appears.
    device.Pause(false);
    EXPECT_THAT(Journal(), ElementsAre("type Tablet", "screen LandscapeLeft"));
}

TEST_F(DeviceInformation, ATabletIsLargeAndNotTooLong) {
    // The first two share a shape, 400 / 300 = 1.33, and differ in dpi: about 217 gives a phone,
    // while 150 means a larger screen and a tablet. At 640 / 360 = 1.78 the shape is too long,
    // however large the screen. With a dpi of 0 no size in inches can be worked out, and 640 / 400
    // = 1.6 passes as a tablet.
    const std::tuple<QSize, double, DeviceType> cases[] = {{{300, 400}, 1500 / 6.9, DeviceType::Phone},
                                                           {{300, 400}, 150, DeviceType::Tablet},
                                                           {{360, 640}, 100, DeviceType::Phone},
                                                           {{400, 640}, 0, DeviceType::Tablet}};
    for (auto& [size, dpi, wanted] : cases) {
        device.Change([&](DeviceProfile& p) {
            p.size = size;
            p.dpi = dpi;
        });
        Frames(1, 0.2);
        EXPECT_EQ(Corvane::Get<IDeviceController>()->DeviceType(), wanted) << dpi;
    }
}

TEST_F(DeviceInformation, TheFirstConfigurationThatFitsIsTaken) {
    auto controller = Corvane::Get<IDeviceController>();
    std::vector<IDeviceDependentConfiguration> all{{DevicePlatform::iOS}, {DevicePlatform::Any, DeviceType::Tablet}};
    EXPECT_THAT([&] { controller->GetConfiguration(all); },
                testing::ThrowsMessage<std::runtime_error>("No suitable configuration found: platform: Android device: Phone"));
    // Entries 2 and 3 both fit an Android phone, the last because it asks for nothing; the earlier
    // one wins. Comparing addresses shows that the entry itself is returned, not a copy.
    all.insert(all.end(), {{DevicePlatform::Android, DeviceType::Phone}, {}});
    EXPECT_EQ(&controller->GetConfiguration(all), &all[2]);
}

using Platform = EngineServices;

TEST_F(Platform, OnlyStatus200CountsAsReachable) {
    StubServer server;
    qputenv("QUORVIA_REACHABILITY_URL", server.Url("/").toUtf8());
    for (int status : {200, 204, 404}) {
        server.answers["/"] = {status};
        Corvane::Get<IInternetReachabilityController>()->Check({caller.get(), [](bool yes) { journal.push_back(yes ? "yes" : "no"); }}, 60);
        AnswerRequests();
    }
    EXPECT_THAT(Journal(), ElementsAre("yes", "no", "no"));
    EXPECT_TRUE(server.requests.at(0).startsWith("HEAD"));
}

TEST_F(Platform, AButtonTogglesFullScreen) {
    caller->Hear(FullScreenEvent::Changed, "{0}");
    auto& button =
        dynamic_cast<Panel&>(templates.Make(Template("Button { view: 'FullScreenButton'; width: 600; height: 600 }"), *stage.Top()));
    for (auto state : {Qt::WindowFullScreen, Qt::WindowNoState}) {
        Press(button);
        Frames();
        EXPECT_EQ(window.Surface().windowState(), state);
    }
    EXPECT_THAT(Journal(), ElementsAre("True", "False"));
    EXPECT_EQ(device.Profile().size, QSize(375, 812));
}

TEST_F(Platform, LinksAreEscapedAndOnlySafeOnesOpened) {
    // The ? and = in the address are escaped, so it cannot add a field of its own; ü becomes its
    // two UTF-8 bytes, %C3%BC.
    EmailUtil::MailTo("help@a.org?bcc=x", "Two words", "1+1&ü");
    for (auto* url : {"https://a.org/terms", "market://details?id=a", "file:///etc/passwd", "/bin/sh", "javascript:x"}) URLUtil::Open(url);
    EXPECT_THAT(openedUrls, ElementsAre("mailto:help@a.org%3Fbcc%3Dx?subject=Two%20words&body=1%2B1%26%C3%BC", "https://a.org/terms",
                                        "market://details?id=a"));
    Clipboard::CopyToClipboard("id");
    EXPECT_EQ(device.ClipboardText(), "id");
}

TEST_F(Platform, PathsLieInTheDataFolder) {
    using enum PathAttribute;
    auto data = Corvane::Get<IAppController>()->PersistentDataPath();
    EXPECT_EQ(data, QDir(files.filePath("data")).canonicalPath());
    EXPECT_EQ(PathUtil::GetPath(Internal | Persistent | Cached | Canonical), data);
    EXPECT_TRUE(PathUtil::GetPath(Internal | Cached | Absolute).startsWith(data + '/'));
    // Without Persistent and Cached, 1 | 32 = 33 has no folder; it raises instead of falling back
    // to the 45 used above.
    EXPECT_THROW(PathUtil::GetPath(Internal | Canonical), std::out_of_range);
}
}
