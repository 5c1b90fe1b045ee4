/*
 * Steps a stage by hand and compares what happened with an expected order. Behaviours, signals,
 * tweens, routines and queued calls all write into one journal, so their order relative to each
 * other shows. Journal() returns the entries and empties the list, so each expectation covers what
 * came since the last reading. Time passes only through Frames, by a count of frames and the
 * seconds of each.
 */
#include <semaphore>
#include <thread>
#include "engine/scene/background.h"
#include "engine/scene/plain_node.h"
#include "tests/support/stage_fixture.h"

using testing::ElementsAre;

namespace stage_test {
std::vector<std::string> journal;

// Writes the node's name and the moment, then runs the hook set for it in `at`. The entry comes
// first, so it stays even when the hook throws.
struct Noting : Behaviour {
    std::map<std::string, std::function<void()>> at;
    void Note(const std::string& moment) {
        journal.push_back(Node().Name().toStdString() + " " + moment);
        if (auto extra = at[moment]) extra();
    }
    void OnAwake() override { Note("awake"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnDisable() override { Note("disable"); }
    void OnDestroy() override { Note("destroy"); }
};

struct Scene : StageTest {
    Scene() { journal.clear(); }
    static std::vector<std::string> Journal() { return std::exchange(journal, {}); }
    static auto Says(std::string word) {
        return [word](auto...) { journal.push_back(word); };
    }
    // The panel is switched off before it has any behaviour, so making it leaves no entry in the
    // journal.
    Panel& Hidden(const char* name, SceneNode* parent = nullptr) {
        auto& panel = Panel::New(parent ? *parent : *stage.Top(), name);
        panel.SetActive(false);
        return panel;
    }
    // Host of routines and owner of listeners; letting it go is how a test ends them.
    std::shared_ptr<Object> owner = Make<Object>();
};

// The parts are registered in another order than they run in, so the result cannot come from the
// order of registration.
TEST_F(Scene, AFrameHasOneOrder) {
    stage.OpenScene(Says("scene"));
    auto& node = Panel::New(*stage.Top(), "a");
    node.Add<Noting>();
    auto& leaving = Panel::New(*stage.Top(), "b");
    leaving.Add<Noting>();
    // Its disable comes now and is dropped with the journal below; the destroy is left for the
    // frame.
    leaving.Destroy();
    stage.OnFrameEnd.Add({owner.get(), Says("end")});
    stage.OnLateUpdate.Add({owner.get(), Says("late")});
    Tween::Run(node, 1, Says("tween")).Loops(-1);
    stage.routines.Start(*owner, []() -> Routine {
        co_await NextFrame();
        journal.push_back("routine");
    });
    stage.OnUpdate.Add({owner.get(), Says("update")});
    std::thread([] { Stage::Post(Says("queued")); }).join();
    stage.OnFixedUpdate.Add({owner.get(), Says("fixed")});
    stage.ReloadScene(Says("close"));
    Journal();
    // 0.04 seconds hold two fixed steps of 0.02, hence "fixed" twice.
    Frames(1, 0.04);
    EXPECT_THAT(Journal(), ElementsAre("fixed", "fixed", "queued", "a start", "update", "routine", "tween", "late", "b destroy", "close",
                                       "a disable", "a destroy", "scene", "end"));
}

TEST_F(Scene, WorkInTheBackgroundIsAnsweredInALaterFrame) {
    const auto main = std::this_thread::get_id();
    // Gives the text only when it runs on another thread, so work done on the main thread would
    // show in the journal.
    const auto say = [&](QString text) { return [=] { return std::this_thread::get_id() == main ? "the main thread" : text; }; };
    const auto note = [&](const QString& result) { journal.push_back(result.toStdString()); };
    auto leaving = Make<Object>();
    // Holds the first job until all four have been asked for, so its answer comes first by order
    // of asking and not by speed.
    std::binary_semaphore held(0);
    Background::Run([&] { return held.acquire(), QString("first"); }, {owner.get(), note});
    Background::Run(say("second"), {owner.get(), note});
    Background::Run(say("for nobody"), {leaving.get(), note});
    Background::Run([]() -> QString { throw std::runtime_error("no"); },
                    {owner.get(), [&](const QString& none) { note(none + "nothing"); }});
    leaving = nullptr;
    held.release();
    // All work is done here, yet the journal stays empty until a frame delivers the answers. The
    // released owner gets none, and the failed job still answers with an empty result.
    Background::Finish();
    EXPECT_THAT(Journal(), ElementsAre());
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("first", "second", "nothing"));
    EXPECT_THAT(errors, ElementsAre("background: no"));
    EXPECT_EQ(Background::InFlight(), 0);
}

TEST_F(Scene, AnErrorIsReportedAndTheFrameGoesOn) {
    stage.OnUpdate.Add({owner.get(), [](double) { throw std::runtime_error("first"); }});
    // The nested call returns at once through `stepping`; otherwise "last" would be written more
    // than once.
    stage.OnUpdate.Add({owner.get(), [this](double) { stage.Step(1); }}); // and no frame starts inside a frame
    stage.OnUpdate.Add({owner.get(), Says("last")});
    auto& node = Hidden("a");
    node.Add<Noting>()->at["awake"] = [] { throw std::runtime_error("no"); };
    node.SetActive(true);
    Frames();
    // The entry is made before the hook throws. Neither enable nor start follows, since Wake
    // reports the failure.
    EXPECT_THAT(Journal(), ElementsAre("a awake", "last"));
    EXPECT_THAT(errors, ElementsAre("awake: no", "update: first"));
}

TEST_F(Scene, MomentsComeOnceForTheirCause) {
    auto& parent = Hidden("p");
    auto& child = Panel::New(parent, "c");
    parent.Add<Noting>();
    child.Add<Noting>();
    // Inactive by its own flag, so it gets no moment even when its parent is switched on.
    Hidden("never", &parent).Add<Noting>();
    Frames();
    EXPECT_THAT(Journal(), ElementsAre());
    parent.SetActive(true);
    EXPECT_THAT(Journal(), ElementsAre("p awake", "p enable", "c awake", "c enable"));
    // Switched off before its first frame, the child is still in the list of starts but is passed
    // over, so only the parent starts.
    child.SetActive(false);
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("c disable", "p start"));
    child.SetActive(true);
    // Two frames show that the start, queued again by this enable, comes once.
    Frames(2);
    EXPECT_THAT(Journal(), ElementsAre("c enable", "c start"));
    parent.Destroy();
    // The node has left the tree at once, while its destroy moment waits for the end of the next
    // frame.
    EXPECT_FALSE(stage.Top()->Find("p"));
    EXPECT_THAT(Journal(), ElementsAre("p disable", "c disable"));
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("p destroy", "c destroy"));
}

TEST_F(Scene, AMomentMayDestroyOrSwitchWhatItLikes) {
    auto& parent = Panel::New(*stage.Top(), "p");
    auto& child = Panel::New(parent, "c");
    auto outer = parent.Add<Noting>();
    child.Add<Noting>();
    Journal();
    // Switching on within OnDisable is held back until that call returns, then enables the parent
    // again. When Deactivate reaches the child, it is active once more and is left alone.
    outer->at["disable"] = [&] { parent.SetActive(true); };
    parent.SetActive(false);
    EXPECT_THAT(Journal(), ElementsAre("p disable", "p enable")) << "the child stays as it is";

    // This second Destroy, from inside the first, finds `destroying` set and returns.
    outer->at["disable"] = [&] { parent.Destroy(); };
    parent.Destroy();
    child.Destroy(); // after its parent, with which it is freed
    auto gone = child.Weak();
    Frames();
    EXPECT_TRUE(gone.expired());
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(Scene, AMovedNodeFollowsItsNewParent) {
    auto& node = Panel::New(Hidden("drawer"), "a");
    node.Add<Noting>();
    node.MoveTo(*stage.Top());
    // The first move brings awake and enable, as the top is active; this one only disables, for
    // the node still exists under a hidden parent.
    node.MoveTo(Hidden("shelf"));
    EXPECT_THAT(Journal(), ElementsAre("a awake", "a enable", "a disable"));
}

TEST_F(Scene, LastingNodesOutliveAReload) {
    auto& kept = PlainNode::New(&stage.Lasting(), "kept");
    PlainNode::New(&kept, "below").Add<Noting>();
    stage.ReloadScene();
    // The reload happens in this frame, yet no disable is written, as it reaches what is below the
    // top and in space, not the lasting tree.
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("below awake", "below enable", "below start"));
    kept.Destroy();
    EXPECT_FALSE(stage.Lasting().Find("below"));
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("below disable", "below destroy"));
}

TEST_F(Scene, TheClockGoesWithTheFrames) {
    auto before = Clock::Now();
    Frames(600);
    Frames(1, 86400);
    // 600 frames of a sixtieth are 10 seconds; with a day of 86400 they make 86410 seconds, or
    // 86410000 milliseconds.
    EXPECT_EQ(before.msecsTo(Clock::Now()), 86410'000);
}

using TimedRoutines = Scene;

// Throws only after its wait, so the error arises in a later step than the one that began it.
Routine inner(double seconds) {
    co_await Seconds(seconds);
    throw std::runtime_error("inner");
}

TEST_F(TimedRoutines, WaitForTimeConditionsAndEachOther) {
    bool ready = false;
    stage.routines.Start(*owner, [&]() -> Routine {
        journal.push_back("at once");
        co_await Seconds(1);
        journal.push_back("a second");
        Until isReady{[&] { return ready; }};
        co_await isReady;
        try {
            co_await inner(0.5);
        } catch (const std::runtime_error&) { journal.push_back("caught"); }
        co_await inner(0);
    });
    // 59 sixtieths fall short of the second; the next frame reaches it, with the slack covering
    // rounding.
    Frames(59);
    EXPECT_THAT(Journal(), ElementsAre("at once"));
    Frames(1);
    EXPECT_THAT(Journal(), ElementsAre("a second"));
    // Three long frames pass without effect, because the condition and not the time holds the
    // routine.
    Frames(3, 1);
    ready = true;
    // The first frame finds the condition true and starts the inner wait of 0.5; the second ends
    // it, and the error is caught. The next inner one then begins in that same step.
    Frames(2, 0.5);
    EXPECT_THAT(Journal(), ElementsAre("caught"));
    // A wait of 0 still lasts until the following frame. Its error is caught by nobody, so it is
    // reported and the entry is swept.
    Frames();
    EXPECT_THAT(errors, ElementsAre("timed routine: inner"));
    EXPECT_EQ(stage.routines.Count(), 0u);
}

TEST_F(TimedRoutines, OneStartedInAFrameGoesOnInTheNext) {
    // Queued calls run after the frame has noted its newest id and before routines are stepped, so
    // this one must be left for the next frame.
    Stage::Post([&] {
        stage.routines.Start(*owner, []() -> Routine {
            co_await NextFrame();
            journal.push_back("next");
        });
    });
    Frames();
    EXPECT_THAT(Journal(), ElementsAre());
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("next"));
}

TEST_F(TimedRoutines, SpreadALongTaskOverFrames) {
    SpareTime::share = std::chrono::milliseconds(4);
    stage.routines.Start(*owner, []() -> Routine {
        for (const auto* part : {"first", "second", "third"}) {
            // Each part takes longer than the share of 4 milliseconds, so every SpareTime waits
            // and one part is done per frame.
            QThread::msleep(5);
            journal.push_back(part);
            co_await SpareTime();
        }
    });
    EXPECT_THAT(Journal(), ElementsAre("first"));
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("second"));
}

TEST_F(TimedRoutines, EndWithTheirHostAndFreeWhatTheyHold) {
    auto held = std::make_shared<int>();
    auto waits = [held]() -> Routine { co_await inner(1); };
    auto& node = Panel::New(*stage.Top(), "a");
    auto behaviour = node.Add<Behaviour>();
    // Three ways to end are tried: the host is freed, the host's node is switched off, and the
    // routine is stopped by its id.
    stage.routines.Start(*owner, waits);
    stage.routines.Start(*behaviour, waits);
    auto other = Make<Object>();
    stage.routines.Stop(stage.routines.Start(*other, waits));
    owner = nullptr;
    node.SetActive(false);
    // Two seconds would carry a surviving routine past its wait of 1 and bring the error "inner".
    Frames(1, 2);
    EXPECT_THAT(errors, ElementsAre());
    // What remains is `held` itself and the copy captured in `waits`; the copies kept for the
    // three routines are gone.
    EXPECT_EQ(held.use_count(), 2);
}
}
