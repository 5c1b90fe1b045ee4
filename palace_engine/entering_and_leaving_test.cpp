/*
 * Enters and leaves a small palace under faults, cancels, a halted download and many repeats, and
 * checks that an attempt has one outcome and leaves the next one free to succeed. NoteVisits
 * collects the course of a visit as words: a failure gives its cause, then leaving and left, while
 * a success gives entered. Where a test brings in a fault, it is switched off or undone before the
 * entry that must succeed.
 */
#include "tests/support/palace_fixture.h"
#include "tests/support/stub_server.h"

using namespace palace_engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::UnorderedElementsAre;

namespace {
using EnteringAndLeaving = SmallPalaceTest;

TEST_F(EnteringAndLeaving, ADamagedPalaceFailsWithItsCauseAndTheNextOneIsEntered) {
    NoteVisits();
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"Palace game object not found", [&] { palace.top.name = "House"; }},
        {"PalaceData not found", [&] { palace.top.palace.reset(); }},
        {"lacks gone.png", [&] { palace.Named("hat").item->iconSprite = "gone.png"; }},
        {"music.wav is damaged", [&] { palace.Named("hat").item->iconSprite = "music.wav"; }},
        {"one id or alias", [&] { palace.Named("den").room->alias = "study"; }},
        {"ItemData not found by id: 7", [&] { palace.Named("hat spot").itemSpot->originalItem = 7; }},
    };
    for (const auto& [cause, damage] : cases) {
        // One thing is damaged at a time; the palace is made whole again at the end of the round,
        // so the faults do not add up.
        damage();
        Enter(Small());
        EXPECT_THAT(Heard(), ElementsAre(HasSubstr(cause), "leaving", "left"));
        EXPECT_FALSE(Space::Now());
        palace = {};
    }
    Enter(Small());
    EXPECT_THAT(Heard(), ElementsAre("entered"));
}

TEST_F(EnteringAndLeaving, ACancelOrAnExitAtAnyMomentOfEnteringLeavesOnce) {
    NoteVisits();
    // Even rounds exit and odd ones cancel, both after half as many frames: rounds 6 and 7 each
    // let 3 frames pass. So both ways are tried after 0 to 4 frames.
    for (int frames = 0; frames < 10; ++frames) {
        SCOPED_TRACE(frames);
        Engine().EnterPalace(Small());
        Frames(frames / 2, frame);
        Await([&] {
            frames % 2 ? Engine().CancelEntering() : Engine().Exit();
            // This second exit and the entry after it must change nothing, as one leaving and one
            // left are expected.
            Engine().Exit();
            Engine().EnterPalace(Small()); // too early
        });
        Pass(0.3);
        EXPECT_THAT(Heard(), ElementsAre("leaving", "left"));
        EXPECT_FALSE(Space::Now());
        EXPECT_FALSE(Get<IAssetsController>()->CheckBundleLoadedOrLoading("small"));
    }
}

TEST_F(EnteringAndLeaving, ADownloadIsCancelledAndEnteredAgain) {
    StubServer server;
    auto info = Small();
    const auto packed = Bundle::Pack(Storage::BundleFolder() + "/small");
    // Half the body is sent and the rest held back, so that the cancel falls within the download.
    server.answers["/small"] = {.body = packed, .sends = packed.size() / 2};
    info.assetBundleInfo = AssetBundleInfo::FromUrlCached(server.Url("/small"), 1);
    NoteVisits();
    double progress = 0;
    On(Events::PalaceEnterProgress, [&](const AssetBundleInfo::Ptr& bundle) { progress = bundle->LoadingProgress; });

    Engine().EnterPalace(info);
    FramesUntil([&] { return progress > 0; });
    Await([] { Engine().CancelEntering(); });
    EXPECT_EQ(Web::InFlight(), 0);
    server.answers["/small"].sends = -1;
    Enter(info);
    EXPECT_THAT(Heard(), ElementsAre("leaving", "left", "entered"));
}

TEST_F(EnteringAndLeaving, AFailureWhileLeavingDoesNotKeepThePalace) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    bool fails = true;
    auto fail = [&] {
        if (fails) throw std::runtime_error("a listener's fault");
    };
    // Bound after the entry, so that the faults strike only from here on.
    On(Events::InventoryChanged, fail);
    On(Events::PlayerDeactivated, fail);
    On(Events::RecreateSingleRoomUnavailable, [&](const QString&) { fail(); });
    visitor.WalkTo(Middle(2)); // which is offered
    Pass(1.1);
    Leave();
    EXPECT_THAT(printed, Contains(HasSubstr("a listener's fault")));
    fails = false;
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("den")));
    // Only the den's items are there: the failed leaving has kept nothing of the study.
    EXPECT_THAT(Inventory(), UnorderedElementsAre("apple", "pear"));
    Note(Events::RecreateSingleRoomComplete, "recalled");
    PlaceAll(2, {"1", "2"});
    EXPECT_THAT(Heard(), ElementsAre("recalled den"));
}

TEST_F(EnteringAndLeaving, AFailureWhileAnEntryIsAnnouncedLeadsOutAndTheNextSucceeds) {
    bool fails = true;
    On(Events::PalaceEnterStart, [&](const ModeInfo&) {
        if (fails) throw std::runtime_error("a listener's fault");
    });
    NoteVisits();
    Enter(Small());
    EXPECT_THAT(Heard(), ElementsAre(HasSubstr("a listener's fault"), "leaving", "left"));
    fails = false;
    Enter(Small());
    EXPECT_THAT(Heard(), ElementsAre("entered"));
}

TEST_F(EnteringAndLeaving, FiftyVisitsAndARestartInTheMiddleOfOneLeaveNothingBehind) {
    // Waits a little first, so that what is just ending is not counted.
    auto whatRuns = [&] {
        Pass(0.1);
        return std::vector{stage.routines.Count(), stage.tweens.Count(), stage.OnUpdate.Count(), stage.OnFixedUpdate.Count(),
                           stage.Top()->Children().size()};
    };
    // The first visit is not measured, as it prepares templates that stay; the counts after it are
    // the measure for the fifty that follow.
    Enter(Small());
    Leave();
    FramesUntil([&] { return stage.routines.Count() < 2; }); // the templates are prepared
    const auto atRest = whatRuns();
    for (int visit = 0; visit < 50; ++visit) {
        // The remainder is taken before the shift, so the modes go 2, 4, 8, 16, 32 and start
        // again; each gets ten visits.
        Enter(Small(ModeInfo(Mode(2 << visit % 5)).SetStartRoom("study")));
        Engine().SetSpotHintsVisible(true);
        const auto player = Visitor::Get("Player").Weak();
        const std::weak_ptr<Object> spot = Visitor::Get("key spot").Get<Behaviour>()->shared_from_this();
        Leave();
        ASSERT_EQ(whatRuns(), atRest) << visit;
        ASSERT_TRUE(player.expired() && spot.expired()) << visit;
    }

    Enter(Small(ModeInfo(Mode::EntirePalace)));
    PlaceAll(1, {"1"});
    const auto item = InInventory("cup");
    stage.ReloadScene([&] { Stop(); });
    Frames();
    EXPECT_FALSE(Space::Now());
    StartEngine();
    Enter(Small());
    // Neither call may touch the new visit: the old item keeps its name and the inventory stays
    // empty.
    Engine().TryPlaceItemToSpot(item, tapped); // both are of the visit that is over
    Engine().CleanSpotAndUpdateInventory(tapped);
    EXPECT_EQ(item->GetName(), "CUP");
    EXPECT_EQ(Engine().InventoryItemsCount(), 0);
}
}
