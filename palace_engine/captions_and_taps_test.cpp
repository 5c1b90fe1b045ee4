/*
 * Walks, turns and taps a visitor through a small palace to check which captions appear, which
 * touches count as taps and how a held item ends. Listeners write what the engine announces into
 * one list; Heard() hands it over and empties it, so an expectation covers only what came since
 * the last. Pass lets a chosen stretch of time go by, which pins the limits down to fractions of a
 * second.
 */
#include "tests/support/palace_fixture.h"

using namespace palace_engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {
using CaptionsAndTaps = SmallPalaceTest;

TEST_F(CaptionsAndTaps, ExploringShowsNearCaptionsWithTheirNotesAndOffersTheRoom) {
    Engine().SetNotesEnabled(true);
    // True stands for an empty note: no FilledNote is found at first, and passing false for the
    // bird brings one.
    Enter(Small(ModeInfo(Mode::Exploration), {"study"})
              .SetNotesInfo({{"key", true}, {"tray", true}, {"cup", true}, {"bird", true}})
              .SetItemsOverloadInfos({{"key", "Old key", 9, 7}}));
    Note(Events::RecreateSingleRoomAvailable, "may recall");
    Note(Events::RecreateSingleRoomUnavailable, "may not recall");
    On(Events::CaptionClicked, [&](const IItemData::Ptr& item) { heard.push_back(item->Alias().toStdString()); });
    Pass(1);
    EXPECT_THAT(Captions(), IsEmpty());

    visitor.WalkTo({0, 0, 3.2});
    Pass(0.6);
    // The overload gives the key both its name and the 7; the others keep their own.
    EXPECT_THAT(Captions(), UnorderedElementsAre("7. Old key", "2. TRAY", "3. CUP", "4. BIRD"));
    visitor.Tap("4. BIRD");
    EXPECT_FALSE(Visitor::Find("FilledNote"));
    Engine().UpdateNotesInfo("bird", false);
    Frames();
    EXPECT_TRUE(Visitor::Find("FilledNote"));
    visitor.WalkTo(Middle(0));
    Pass(0.3);
    EXPECT_THAT(Captions(), IsEmpty());
    EXPECT_THAT(Heard(), ElementsAre("may recall study", "bird", "may not recall study"));

    // Nothing waits between the two switches, so an offer that the first had begun would show up
    // in the wait that follows.
    Engine().SwitchMode(ModeInfo(Mode::Exploration).SetStartRoom("study"));
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace).SetMovePlayerOnModeSwitch(false));
    visitor.WalkTo(Middle(1));
    Pass(1);
    EXPECT_THAT(Heard(), IsEmpty()) << "an offer does not outlive its mode";
}

TEST_F(CaptionsAndTaps, AnItemInTheMiddleOfTheViewIsAnnouncedAndShowsItsCaption) {
    palace.Named("key spot").position.y = 1.4f;
    Enter(Small());
    Engine().SetCaptionsMode(CaptionsMode::Hover, true);
    visitor.WalkTo(Middle(1));
    On(Events::ItemHover, [&](const auto& spot) { heard.push_back(Format("on {0}", spot->VisibleItemId()).toStdString()); });
    On(Events::ItemHoverOut, [&](const auto& spot) { heard.push_back(Format("off {0}", spot->VisibleItemId()).toStdString()); });
    EXPECT_THAT(Captions(), IsEmpty());

    visitor.TurnTo(Visitor::Get("key").Position());
    Pass(0.6);
    EXPECT_THAT(Captions(), ElementsAre("1. KEY"));
    visitor.TurnTo(Middle(0));
    Pass(0.3);
    EXPECT_THAT(Captions(), IsEmpty());
    EXPECT_THAT(Heard(), ElementsAre("on 10100", "off 10100"));
}

TEST_F(CaptionsAndTaps, ATapCountsWhenItIsShortUnhinderedAndNotRightAfterAnother) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    visitor.WalkTo({1.4, 0, 1});
    visitor.Tap("1");
    EXPECT_FALSE(tapped) << "through the wall beside the door";

    visitor.WalkTo(Middle(0));
    visitor.WalkTo(Middle(1));
    visitor.TurnTo(Visitor::Get("1").Position());
    // Makes one touch on the number: waits, presses, holds, slips and lifts, then says whether a
    // tap was reported. The last one is forgotten first, so an old tap cannot pass for a new one.
    auto counts = [&](double pause, double held, QPoint slip = {}) {
        tapped = nullptr;
        Pass(pause);
        user.TouchDown(1, visitor.PointOf(Visitor::Get("1")));
        Pass(held);
        user.TouchTo(1, user.Touch(1) + slip);
        user.TouchUp(1);
        return !!tapped;
    };
    // A hold of 0.75 seconds still counts and 0.85 does not. The second touch comes 0.07 seconds
    // after a tap that counted, so these two must stay in this order.
    EXPECT_TRUE(counts(0.2, 0.75));
    EXPECT_FALSE(counts(0.07, 0));
    EXPECT_FALSE(counts(0.2, 0.85));
    EXPECT_FALSE(counts(0.2, 0, {-200, 0}));
    EXPECT_FALSE(counts(0.2, 0, {15, 0})) << "it is a drag, though the number is still under the finger";
    EXPECT_TRUE(counts(0.2, 0));
}

TEST_F(CaptionsAndTaps, AHeldItemReportsHowLongAndWhyItEnded) {
    Enter(Small());
    visitor.WalkTo(Middle(1));
    visitor.TurnTo(Visitor::Get("bird").Position());
    IItemSpot::Ptr held;
    On(Events::ItemHoldStart, [&](const IItemSpot::Ptr& spot) { held = spot; });
    On(Events::ItemHoldCancelled, [&](const IItemSpot::Ptr&, double seconds, HoldCancelReason why) {
        heard.push_back(Format("{0} {1:F1}", why, seconds).toStdString());
    });
    // Lifting, sliding away, cancelling through the spot and switching the mode. The switch stands
    // last, as it would change the mode for the other rounds.
    const std::function<void()> ends[] = {[] {},
                                          [&] {
                                              user.TouchTo(1, {5, 5}), Frames();
                                          },
                                          [&] { held->CancelItemHold(); }, [&] { Engine().SwitchMode(ModeInfo(Mode::Creation)); }};
    for (const auto& end : ends) {
        Pass(0.2);
        user.TouchDown(1, visitor.PointOf(Visitor::Get("bird")));
        Pass(0.39);
        end();
        user.TouchUp(1);
    }
    // The 0.39 seconds are rounded to 0.4. The touch is lifted in each round, yet only the first
    // reason is reported.
    EXPECT_THAT(Heard(), ElementsAre("Release 0.4", "MoveOut 0.4", "Manual 0.4", "NoItem 0.4"));
}
}
