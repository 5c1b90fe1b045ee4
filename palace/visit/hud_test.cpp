/*
 * Runs visits to a palace through the whole app, with simulated frames, a scripted server and
 * media that arrive when a test says so. The fixture configures the rooms, signs a user in and
 * enters, either directly or through a lesson. Tests then press widgets through the user, walk and
 * tap in the palace through the visitor, or drive the engine directly to shorten a recall. Time
 * moves on only with frames, so the seconds passed between two checks are part of what is tested.
 */
#include <QScopeGuard>
#include "engine/canvas/window.h"
#include "engine/device/clock.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/streaks/streak_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/transfer/transfer_event.h"
#include "palace/visit/hud_mediator_behaviour.h"
#include "palace/visit/memory_palace_controller.h"
#include "palace/visit/popup_data.h"
#include "palace/visit/view/hud/mind_palace_hud_view.h"
#include "palace/visit/view/inventory/inventory_system_component.h"
#include "palace_engine/memory_palace_engine.h"
#include "tests/support/app_fixture.h"
#include "tests/support/late_media.h"
#include "tests/support/scripted_server.h"
#include "tests/support/visitor.h"

// The whole app in the town house.
namespace palace::hud_test {
using testing::ElementsAre;
using testing::IsEmpty;
using View = MindPalaceHUDView;
using enum MemoryPalaceMode;

class PalaceVisitHUD : public start::AppAtRest {
protected:
    // Storage is replaced before a test enters the palace, so that clips and subtitles are asked
    // of the object the test controls.
    PalaceVisitHUD() {
        Get<IInjectionBinder>()->RebindValue<services::IStorageController>(media);
        waitingFrame = 0.1;
    }

    // No time passes while the server is at work.
    void FramesUntil(const std::function<bool()>& done) {
        // The condition also sets the length of the frames: 0 while a request is in flight, 0.1
        // otherwise. Without this, a slow reply would use up the HUD's delays, and the outcome
        // would depend on the speed of the machine.
        AppAtRest::FramesUntil([&] {
            waitingFrame = Web::InFlight() ? 0 : 0.1;
            return done();
        });
    }

    // With so many of its rooms open.
    void Enter(
        std::size_t openRooms, const QString& startRoom = {},
        const std::function<void(std::vector<MemoryPalaceRoom>&)>& change = [](auto&) {}) {
        // Rooms are opened by index, so 2 opens those with index 0 and 1, and 0 opens none by
        // default. The test's own change comes last and can overrule this. The configuration has
        // to stand before the user enters.
        Configure([&](records::Config& config) {
            auto& rooms = config.MemoryPalaces.Palaces.front().Rooms;
            for (auto& room : rooms) room.UnlockedByDefault = std::size_t(room.Index) < openRooms;
            change(rooms);
        });
        EnterUser();
        Get<IMemoryPalaceController>()->Enter(Get<IMemoryPalacesController>()->Palaces().front(), startRoom, false);
        FramesUntil([&] { return user.Find("MindPalaceHUD > controls") && !user.Find("MindPalaceLoadingScreen"); });
        Pass(0.5);
    }

    // Completes the recreation tutorial before pressing the button, so that the recall starts as
    // it does for somebody who knows it. The walk comes first because the button belongs to the
    // room the visitor stands in.
    void BeginToRecallTheCloakroom(std::size_t openRooms) {
        Enter(openRooms, "cloakroom");
        Get<learning::ITutorialsController>()->Complete(learning::TutorialId::Recreation);
        visitor.WalkTo({-5.2, 0, 3.2});
        Pass(1.5);
        Press("recreate");
        Pass(2.2);
    }

    // Whose first step is a palace with the cloakroom open.
    void StartLesson(const QString& mode) {
        Configure([&](records::Config& config) { config.Environment.ServerUrl = server.Url(); });
        EnterUser();
        start::lessons_list::loadCurriculum({start::lessons_list::moduleOf(1, {0})}, {});
        const QString started = R"({"attempt": {"lessonId": 101, "stepsCount": 1, "startedTimes": 1, "version": 1}, "step": {
            "id": 1, "stepType": "MEMORY_PALACE", "isTutorial": true, "data": {
            "memoryPalaceName": "town-house", "memoryPalaceGameMode": "%1", "memoryPalaceRoomsAliases": ["cloakroom"]}}})";
        // The reply is set before the lesson starts and asks for it. Lesson 101 in it has to match
        // the one fetched below.
        server.Answer(200, started.arg(mode).toUtf8());
        const auto lessons = Get<learning::ILessonController>();
        lessons->Start(lessons->GetLesson(101, 1), learning::LessonStartContext::MicroLessonsList);
    }

    void EnterInLesson(const QString& mode) {
        StartLesson(mode);
        FramesUntil([&] { return Engine().IsInMemoryPalace(); });
    }

    // Changes the loaded data directly and then announces it, as when newer data replaces it. The
    // visit learns of the room through the event alone, without the purchase being made in this
    // app.
    static void BuyKitchenElsewhere() {
        Get<accounts::IUserDataController>()->LoadedData().Palaces.AddUnlockedRoomAlias(1, "kitchen");
        Get<IEventDispatcher>()->Dispatch(accounts::UserDataEvent::Overtaken);
    }

    // Goes past the questions of TrySwitchMode about hearts and leaving a recall. The mode changes
    // only when a fade is over, and the time passed here covers it.
    void SwitchTo(MemoryPalaceMode mode) {
        Get<IHUDMediatorBehaviour>()->SwitchMode(mode);
        Pass(2.2);
    }

    // Searches depth first and returns the first active node that has both the name and the
    // component. It throws when there is none, so callers can use the reference without a check.
    template <class V> V& Find(const QString& name) {
        const std::function<V*(SceneNode&)> search = [&](SceneNode& node) -> V* {
            if (node.Name() == name && node.IsActive() && node.Get<V>()) return node.Get<V>();
            for (auto* child : node.Children())
                if (auto* found = search(*child)) return found;
            return nullptr;
        };
        if (auto* found = search(*stage.Top())) return *found;
        throw std::runtime_error("nothing is called " + name.toStdString());
    }

    View& HUD() { return Find<View>("MindPalaceHUD"); }
    static palace_engine::IMemoryPalaceEngine& Engine() { return *Get<palace_engine::IMemoryPalaceEngine>(); }
    // Time is rounded to whole frames of 0.1: 2.2 seconds make 22 frames, while anything below
    // 0.05 makes none.
    void Pass(double seconds) { Frames(qRound(seconds * 10), 0.1); }
    void Note(const Event<>& event, const char* word) { HUD().AddListener(event, Say(word)); }

    ScriptedServer server;
    std::shared_ptr<LateMedia> media = std::make_shared<LateMedia>();
    Visitor visitor{user, [this] { Frames(1, 0.04); }};
};

TEST_F(PalaceVisitHUD, AVoiceEndsOnceHoweverItsClipComesAndWaitsForTheLastPopup) {
    Enter(1);
    Note(View::OnVoiceoverEnd, "end");
    Note(View::OnVoiceoverSkip, "skip");
    Note(View::OnVoiceoverBreak, "break");
    // 8000 samples on one channel at 8000 a second last one second, so the two seconds passed
    // below outlast the clip.
    const AudioClip second(std::vector<qint16>(8000), 1, 8000);
    // The action in between runs before the clip arrives. A voice that was skipped or broken off
    // must therefore ignore its late clip, or a second word would be heard.
    const auto heardAfter = [&](const AudioClip& clip, const std::function<void()>& meanwhile) {
        HUD().StartVoiceover("voice", "words");
        meanwhile();
        media->Arrive(clip);
        Pass(2);
        return Heard();
    };
    EXPECT_THAT(heardAfter(second, [] {}), ElementsAre("end"));
    EXPECT_THAT(heardAfter({}, [] {}), ElementsAre("skip")) << "it cannot be fetched";
    EXPECT_THAT(heardAfter(second, [&] { Press("skipVoice"); }), ElementsAre("skip"));
    EXPECT_THAT(heardAfter(second, [&] { HUD().BreakVoiceover(); }), ElementsAre("break"));
    EXPECT_FALSE(user.Find("skipVoice"));

    // The voice runs out under an open popup, so its end is held back. A second popup is then
    // opened on top; closing that one releases nothing, and the end comes once the first is closed
    // too.
    EXPECT_THAT(heardAfter(second, [&] { Press("mode"); }), IsEmpty());
    Popup().Open(ui::Popups::MemoryPalaceGeneric, MemoryPalaceGenericPopupData::ConfirmRoomUnlockPreset("Kitchen", 5),
                 ui::PopupBehavior::OpenOnTop);
    Pass(1);
    EXPECT_TRUE(user.Find("Unlock Kitchen for 5 Loci Coins?"));
    Press("Cancel");
    Pass(2);
    EXPECT_THAT(Heard(), IsEmpty());
    Press("close");
    Pass(1.5);
    EXPECT_THAT(Heard(), ElementsAre("end"));
}

TEST_F(PalaceVisitHUD, EachVoiceHasItsOwnSubtitlesHoweverLateTheyCome) {
    Enter(1);
    const auto say = [&](const QString& words) {
        HUD().StartVoiceover("voice", words);
        // 80,000 samples at 8000 a second last ten seconds, so each voice is still speaking when
        // its subtitles are checked.
        media->Arrive(AudioClip(std::vector<qint16>(80'000), 1, 8000));
        Pass(1);
    };
    const auto subtitlesCome = [&](const QString& line) {
        media->Arrive("00:00.000 --> 00:09.000\n" + line);
        Pass(1);
        return user.Texts("subtitles");
    };
    say("first");
    EXPECT_THAT(subtitlesCome("A"), ElementsAre("A"));
    // No subtitles arrive for this voice. Those of the first must be gone all the same, and the
    // request left open must not keep the third from getting its own.
    say("second");
    EXPECT_THAT(user.Texts("subtitles"), IsEmpty());
    say("third");
    EXPECT_THAT(subtitlesCome("C"), ElementsAre("C"));
}

TEST_F(PalaceVisitHUD, TheIntroductionDoesNotWaitLongForItsVoices) {
    // No clip is delivered in this test. The prompt must still be absent after 3 seconds and
    // present after 6, so the wait for a missing voice has to end in between.
    EnterInLesson("INTRO_TUTORIAL");
    Pass(3);
    EXPECT_FALSE(user.Find("Turn your phone on its side"));
    Pass(3);
    EXPECT_TRUE(user.Find("Turn your phone on its side"));
}

TEST_F(PalaceVisitHUD, WithoutAnOpenRoomNoRecallIsOfferedAndOneThatFailsGivesThePalaceBack) {
    Enter(0);
    Press("mode");
    for (const auto* mode : {"exploration", "singleRoom", "sequential", "entirePalace"})
        EXPECT_FALSE(user.Get(mode).property("interactable").toBool()) << mode;
    EXPECT_TRUE(user.Find("exploration > Current"));
    EXPECT_FALSE(user.Find("creation"));
    Press("close");

    // Switches directly, since the buttons checked above are disabled. The recall has no room to
    // start with, and afterwards neither the blocker nor the loading message may remain.
    SwitchTo(Sequential);
    errors.clear();
    EXPECT_EQ(Engine().CurrentMode(), Exploration);
    EXPECT_FALSE(user.Find("MindPalaceHUD > blocker"));
    EXPECT_FALSE(user.Find("Preparing palace..."));
}

TEST_F(PalaceVisitHUD, ARoomThatIsBoughtOnAnotherDeviceOpensDuringTheVisit) {
    Enter(1);
    BuyKitchenElsewhere();
    Pass(2);
    visitor.WalkTo({-2.4, 0, -3});
    visitor.WalkTo({-4.4, 0, -3});
    EXPECT_EQ(Engine().GetCurrentRoomAlias(), "kitchen");
}

TEST_F(PalaceVisitHUD, ANoteThatIsWrittenOnAnotherDeviceIsReadAndMarkedDuringTheVisit) {
    Enter(1);
    // Set in the data itself, so that the tutorial about notes does not step in when the item is
    // tapped.
    Data().Tutorials.SetState(learning::TutorialId::Notes, accounts::TutorialState::Complete); // there, too
    visitor.WalkTo({-4.2, 0, 3.2});
    Pass(1);
    visitor.Tap("1. Umbrella");
    Pass(1);
    EXPECT_FALSE(Visitor::Find("FilledNote"));
    // 29 lines are meant to be more than the popup shows at once, so that the drag below has
    // something to scroll.
    const auto note = QStringList(29, "Milk").join('\n');
    Data().Palaces.UpdateNote(1, Get<IMemoryPalacesController>()->GetRoom(1, "cloakroom").Items.front().Alias, note);
    Get<IEventDispatcher>()->Dispatch(accounts::UserDataEvent::Overtaken);
    ASSERT_TRUE(user.Find(note));
    user.Drag("NotePopup > image", {0, -2000});
    Pass(1);
    // Maps the lower edge into the scene, because the text and the popup's content have different
    // coordinates of their own.
    const auto bottomOf = [&](const QString& what) { return user.Get(what).mapRectToScene(user.Get(what).boundingRect()).bottom(); };
    EXPECT_LT(bottomOf(note), bottomOf("NotePopup > content")) << "it is read to its last line";
    EXPECT_LT(bottomOf("NotePopup > content"), window.Surface().height());
    Press("NotePopup > close");
    EXPECT_TRUE(Visitor::Find("FilledNote"));
}

TEST_F(PalaceVisitHUD, WhatTheConfigurationLacksHoldsNobodyUp) {
    // The first room loses an item that the visitor can still tap in the palace, and the second
    // names a blocking room, 99, that is to be missing. Neither may stop the note from being
    // written or the unlock button from appearing.
    Enter(1, {}, [](std::vector<MemoryPalaceRoom>& rooms) {
        rooms[0].Items.erase(rooms[0].Items.begin());
        rooms[1].BlockedByRoomId = 99;
    });
    Get<learning::ITutorialsController>()->Complete(learning::TutorialId::Notes);
    visitor.WalkTo({-4.2, 0, 3.2});
    Pass(1);
    visitor.Tap("1. Umbrella");
    Pass(1);
    user.Type("NotePopup > note", "Milk");
    Press("NotePopup > close");
    visitor.WalkTo({-2.4, 0, 3.2});
    visitor.WalkTo({-2.4, 0, -3});
    Pass(1);
    EXPECT_TRUE(user.Find("MindPalaceHUD > unlock"));
}

TEST_F(PalaceVisitHUD, ALessonAsksOnlyForItsOwnRoomsWhateverIsBoughtMeanwhile) {
    EnterInLesson("SEQUENTIAL_RECREATION_WITHOUT_TIMER");
    FramesUntil([&] { return user.Find("MindPalaceHUD > controls"); });
    BuyKitchenElsewhere();
    // Collects the flag of each completed room. The lesson names the cloakroom alone, so this room
    // has to be reported as the last one, although the kitchen was opened in the meantime.
    std::vector<bool> isLast;
    Get<IEventDispatcher>()->AddListener(palace_engine::MemoryPalaceEngineEvent::RecreateSequentialActiveRoomComplete,
                                         {owner.get(), [&](const QString&, bool last) { isLast.push_back(last); }});
    Engine().SequentialStartRecreationInTheNextRoom();
    Engine().InstantModeComplete();
    EXPECT_THAT(isLast, ElementsAre(true));
}

TEST_F(PalaceVisitHUD, ALessonLeavesThePalaceOnceWhatItsRecallHasEarnedIsCollected) {
    EnterInLesson("SEQUENTIAL_RECREATION_WITHOUT_TIMER");
    FramesUntil([&] { return user.Find("Enter the room, look around and memorize the objects"); });
    Engine().SequentialStartRecreationInTheNextRoom();
    // Announces a wrong item without placing one, which is enough to show whether the step takes a
    // heart.
    Get<IEventDispatcher>()->Dispatch(palace_engine::MemoryPalaceEngineEvent::WrongItemNotPlaced, {}, {});
    EXPECT_TRUE(Get<learning::IHeartsController>()->IsMaxHearts()) << "a step for practice costs none";
    Engine().InstantModeComplete();
    FramesUntil([&] { return user.Find("1 Day Streak!"); });
    Pass(3);
    Press("Collect Reward");
    FramesUntil([&] { return !Engine().IsInMemoryPalace(); });
}

TEST_F(PalaceVisitHUD, WhereNoPalaceCanBeDrawnTheLessonGoesOnWithoutIt) {
    qputenv(Window::withoutOpenGL, "1");
    // Removes the variable even when the test ends early; otherwise later tests in the same
    // process would run without OpenGL too.
    const auto restore = qScopeGuard([] { qunsetenv(Window::withoutOpenGL); });
    StartLesson("INTRO_TUTORIAL");
    FramesUntil([&] { return user.Find("No 3D here"); });
    Pass(1);
    errors.clear();
    // The next step is made ready before the press that leads on to it.
    server.Answer(200, R"({"attempt": {"lessonId": 101, "stepIndex": 1, "stepsCount": 2, "startedTimes": 1, "version": 1},
        "step": {"id": 2, "stepType": "MESSAGE", "data": {}}})");
    Press("GenericPopup > yes");
    FramesUntil([&] { return user.Find("LessonTextInstruction"); });
}

TEST_F(PalaceVisitHUD, ASwipeTurnsTheViewAsFarAsTheFingerGoes) {
    Enter(1);
    const auto heading = [] { return Engine().GetPlayerRotation().Euler().y; };
    const double before = heading();
    user.TouchDown(1, user.PointOf("swipe"));
    for (int move = 0; move < 4; ++move) {
        user.TouchTo(1, user.Touch(1) + QPoint(-50, 0));
        Frames(4); // the player turns in fixed steps, which not every frame has
    }
    const double turned = heading();
    // The remainder brings the difference into the range from -180 to 180, so crossing north does
    // no harm: from 350 to 40 is -310, which becomes 50. Four moves of 50 pixels should give about
    // that many degrees.
    EXPECT_NEAR(std::remainder(turned - before, 360), 50, 15);
    // The finger rests for a second before it lifts. The heading must be exactly the same
    // afterwards, so neither resting nor letting go turns the view further.
    Pass(1);
    user.TouchUp(1);
    EXPECT_EQ(heading(), turned);
}

TEST_F(PalaceVisitHUD, ACountdownThatRunsOutStartsTheRecall) {
    Enter(1);
    SwitchTo(Sequential);
    EXPECT_TRUE(user.Find("Enter the room, look around and memorize the objects"));
    visitor.WalkTo({-5.2, 0, 3.2});
    Press("menu");
    FramesUntil([&] { return user.Find("I'm ready"); });
    EXPECT_FALSE(user.Find("MindPalaceHUD > menu"));
    // The whole observation time passes while the menu is open and must not count; had it counted,
    // the recall would have begun before the check of the empty inventory below.
    Pass(Engine().GetActiveRecreateRoomObservationTime());
    Press("Resume");
    // One frame for each second, each slightly longer than a second, so that rounding cannot leave
    // the countdown just short of zero.
    Frames(Engine().GetActiveRecreateRoomObservationTime(), 1.001);
    EXPECT_TRUE(user.Find("00:00"));
    EXPECT_EQ(Engine().InventoryItemsCount(), 0);
    Pass(4);
    EXPECT_FALSE(user.Find("I'm ready"));
    EXPECT_FALSE(user.Find("MindPalaceHUD > blocker"));
    EXPECT_TRUE(user.Find("MindPalaceHUD > menu"));
    EXPECT_TRUE(user.Find("inventory > 5"));
}

TEST_F(PalaceVisitHUD, TheInventoryFillsAPageWhenItIsTurnedTo) {
    Enter(5);
    SwitchTo(EntirePalace);
    const auto items = Engine().GetInventoryItems();
    // Checked before items are picked by index below. Fifty items at ten a page fill five pages,
    // numbered 0 to 4.
    ASSERT_EQ(items.size(), 50u);
    Press("inventory");
    user.Picture("palace-visit/full-inventory");
    auto& pages = Find<ui::PagerComponent>("pages");
    const auto slotsOn = [&](std::size_t page) { return pages.Tabs().at(page)->Find("slots")->Children(); };
    EXPECT_EQ(slotsOn(0).size(), 10u);
    EXPECT_THAT(slotsOn(1), IsEmpty());

    // The items behind the removed one move up, so the second takes the first slot. The tenth slot
    // is hidden and not refilled from the next page.
    Find<InventorySystemComponent>("inventorySystem").RemoveItem(*slotsOn(0)[0]->Get<InventorySlotComponent>());
    EXPECT_EQ(slotsOn(0)[0]->Get<InventorySlotComponent>()->Data(), items[1]);
    EXPECT_FALSE(slotsOn(0)[9]->IsActive());

    Press("pages > right");
    EXPECT_THAT(slotsOn(4), IsEmpty());
    // Index 12 lies on the second page, which holds items 10 to 19, so the item can be pressed
    // only if turning the page has filled it.
    Press("InventoryPopup > " + items[12]->GetName());
    EXPECT_EQ(Engine().SelectedItem(), items[12]);
}

TEST_F(PalaceVisitHUD, InCreationAnItemThatIsHeldGoesBackAndOneThatIsTappedStays) {
    Enter(1, "cloakroom");
    visitor.WalkTo({-5.2, 0, 3.2});
    SwitchTo(Creation);
    const auto items = Engine().GetInventoryItems();
    // Picks an item of the smallest size; among equals, the first.
    const auto small = *std::ranges::min_element(items, {}, &palace_engine::IItemData::ItemSize);
    visitor.Tap("M");
    Pass(1);
    EXPECT_TRUE(user.Find("InventoryPopup > " + QString::fromStdString(enumName(small->ItemSize()))));
    Press("InventoryPopup > " + small->GetName());
    ASSERT_EQ(Engine().InventoryItemsCount(), int(items.size()) - 1);

    // Reports whether the bar was visible just before the finger lifted. After 0.2 seconds it
    // shows and the item stays placed; after 0.7 it has gone and the item is back in the
    // inventory.
    const auto hold = [&](double seconds) {
        user.TouchDown(1, visitor.PointOf(Visitor::Get(small->Alias())));
        Pass(seconds);
        const bool showsBar = user.Find("hold");
        user.TouchUp(1);
        Pass(0.5);
        return showsBar;
    };
    EXPECT_TRUE(hold(0.2));
    EXPECT_EQ(Engine().InventoryItemsCount(), int(items.size()) - 1);
    EXPECT_FALSE(hold(0.7));
    EXPECT_EQ(Engine().InventoryItemsCount(), int(items.size()));

    Engine().InstantModeComplete();
    Pass(0.5);
    EXPECT_TRUE(user.Find("What a palace you've just created!\nIncredible!"));
    EXPECT_EQ(Engine().CurrentMode(), Creation);
}

TEST_F(PalaceVisitHUD, ADoubleTapWithAWrongItemCostsOneHeart) {
    BeginToRecallTheCloakroom(1);
    const auto hearts = Get<learning::IHeartsController>();
    const int before = hearts->Hearts();
    // The last item in the inventory serves as the wrong one for marker 1.
    Engine().SelectItem(Engine().GetInventoryItems().back());
    visitor.Tap("1");
    // The point is worked out before the frames run, so the second touch lands on the same marker
    // 0.2 seconds after them, while the first mistake is still being handled.
    const QPoint marker = visitor.PointOf(Visitor::Get("1"));
    Frames(2, 0.1);
    user.TouchDown(1, marker);
    user.TouchUp(1);
    Pass(1);
    EXPECT_EQ(hearts->Hearts(), before - 1);
}

// The cards would cover the room with its last object, and the message.
TEST_F(PalaceVisitHUD, WhatIsRecalledIsReadFirstThenRewardedAndNotesAreExplainedAtLast) {
    BeginToRecallTheCloakroom(2);
    Get<learning::ITutorialsController>()->Complete(learning::TutorialId::MemoryPalacesIntroLesson);
    Get<learning::ITutorialsController>()->Start(learning::TutorialId::Recreation); // it was walked again, and left early
    Engine().InstantModeComplete();
    Get<IEventDispatcher>()->Dispatch(TransferEvent::StageLociClaimed, TransferType::MemoryPalaceRoom, "1_cloakroom", 5);
    const auto hasPopup = [] { return Popup().HasOpenPopups(); };
    Pass(0.1);
    // Checks every tenth from 0.2 to 1.4 seconds after completion. The message has to be up the
    // whole time, with no popup over it, although the reward was already claimed.
    for (int tenths = 1; tenths < 14; ++tenths) {
        Pass(0.1);
        EXPECT_TRUE(user.Find("You've recreated Cloakroom!\nCongratulations!"));
        EXPECT_FALSE(hasPopup()) << tenths;
    }
    FramesUntil(hasPopup);
    Pass(1);
    bool isRewarded = false;
    // Closes up to five cards until the one about notes appears. Which cards come in between is
    // left open; the reward has to be among them. Each card is looked at before it is dismissed.
    for (int cards = 0; cards < 5 && !user.Find("Leave yourself notes"); ++cards) {
        isRewarded = isRewarded || user.Find("MemoryPalaceTransferRewardPopup");
        user.Key(Qt::Key_Escape);
        Pass(1.5);
    }
    EXPECT_TRUE(isRewarded);
    EXPECT_TRUE(user.Find("Leave yourself notes"));
}

TEST_F(PalaceVisitHUD, ARecallOverMidnightCountsForTheDayOnWhichItBegan) {
    Clock::SetNow(QDateTime({2025, 3, 11}, {23, 55}, Clock::Zone()));
    BeginToRecallTheCloakroom(2);
    const auto streak = Get<learning::IStreakController>();
    // Gives the streak its first day, 10 March. The recall begins on the 11th and ends on the
    // 12th; a streak of 2 shows that it was counted for the 11th, since counting it for the 12th
    // would leave a gap.
    ASSERT_TRUE(streak->ExtendLate(accounts::StreakAction::LessonComplete, Clock::Now().addDays(-1)));
    Clock::SetNow(QDateTime({2025, 3, 12}, {0, 2}, Clock::Zone()));
    Engine().InstantModeComplete();
    EXPECT_EQ(streak->GetDayStateNow(), (learning::IStreakController::DayState{2, false, false}));
}

TEST_F(PalaceVisitHUD, ASkippedFadeLetsItsSequenceGoOnAndTheNoticePlaysOnce) {
    Enter(1);
    // Does not use SwitchTo, whose passing time would let the fade finish by itself. No frame runs
    // between the two checks of the mode, so the skip alone must carry the sequence on.
    Get<IHUDMediatorBehaviour>()->SwitchMode(EntirePalace);
    EXPECT_EQ(Engine().CurrentMode(), Exploration);
    HUD().SkipFade();
    EXPECT_EQ(Engine().CurrentMode(), EntirePalace);

    auto& notice = *HUD().silentModeNotification;
    notice.AdjustContent(true);
    // The second call comes while the first notice is still showing. Each word may be heard only
    // once, so the repeated call must not run its callbacks as well.
    for (int time = 0; time < 2; ++time) notice.Show(Say("start"), Say("complete"), 0.5, 2);
    Pass(2);
    EXPECT_GT(user.PointOf("Silent Mode On").y(), 0);
    user.Picture("palace-visit/silent-mode");
    Pass(2);
    EXPECT_THAT(Heard(), ElementsAre("start", "complete"));
    EXPECT_FALSE(user.Find("Silent Mode On"));
}
}
