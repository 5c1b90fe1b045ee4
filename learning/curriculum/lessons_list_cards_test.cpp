/*
 * Drives the lessons list as a user would: loads made-up modules and attempts, presses texts on
 * the screen and compares what the cards then show. Starting or resuming a lesson is only noted,
 * as in "start 101", and Heard gives the notes in their order. Progress that changes later comes
 * in through the lesson controller, and the cards have to follow without the screen being opened
 * again. Lesson ids join module and position, so 102 is the second lesson of module 1, shown as
 * Unit 1.2.
 */
#include "learning/curriculum/module_progress_component.h"
#include "learning/lessons/lesson_resume_popup_data.h"
#include "palace/catalogue/palace_screen_data.h"
#include "tests/support/app_fixture.h"

namespace start::lessons_list {
using learning::LessonEvent;
using records::ModuleStatus;
using records::ModuleType;
using testing::ElementsAre;
using testing::IsEmpty;
using ui::Screens;

class LessonsListCards : public AppAtRest {
protected:
    LessonsListCards() {
        EnterUser();
        for (const auto& [event, word] : {std::pair(&LessonEvent::Start, "start"), {&LessonEvent::Resume, "resume"}}) {
            // With its commands unbound the event reaches only listeners, so the list stays in
            // place for the next press.
            Get<ICommandBinder>()->UnbindAll(*event);
            Note(*event, word);
        }
    }

    // Hides the Show of the base class, which is why tests that open another screen call
    // AppAtRest::Show by its full name. The curriculum is loaded before the screen opens.
    void Show(std::vector<records::ModuleInfo> modules, const std::vector<records::LessonAttempt>& attempts = {}) {
        loadCurriculum(std::move(modules), attempts);
        AppAtRest::Show(Screens::MicroLessons);
    }

    // The name of a card's node: module 1 gives "REGULAR: m (1)".
    static QString Card(int id, const char* type = "REGULAR") { return QString("%1: m (%2)").arg(type).arg(id); }
    // Joins all texts within a node, so one comparison covers their wording, their number and
    // their order.
    std::string Text(const QString& what) { return user.Texts(what).join('|').toStdString(); }
    static std::shared_ptr<learning::ILessonController> Lessons() { return Get<learning::ILessonController>(); }
    static void SetDevMode(bool on) { Get<services::ISettingsController>()->Set(services::Settings::LessonsDevMode, on); }

    // Unfinished at step 4 of 10 by default. The step may exceed the count, which a test below
    // uses to see how the popup copes.
    static records::LessonAttempt HalfDone(int lessonId, int stepIndex = 4) {
        return {.lessonId = lessonId, .StepIndex = stepIndex, .StepsCount = 10, .StartedTimes = 1, .Version = 1};
    }

    // Works on a copy and replaces the blockers, so leaving out the last argument clears them.
    static records::ModuleInfo With(records::ModuleInfo module, ModuleStatus status, std::vector<records::ModuleBlockedByInfo> by = {}) {
        module.ModuleStatus = status;
        module.blockedBy = std::move(by);
        return module;
    }

private:
    void Note(const Event<>& event, const std::string& word) {
        const auto note = [this, word] {
            heard.push_back(word + " " + std::to_string(Lessons()->CurrentLesson()->Id));
            Lessons()->ResetLessonInfo(true);
        };
        Get<IEventDispatcher>()->AddListener(event, {owner.get(), note});
    }
};

TEST_F(LessonsListCards, FollowTheProgressOfTheirModuleAndOfThoseThatBlockIt) {
    auto first = moduleOf(1, {10, 0, 5});
    // The card must still list them as 1, 2, 3, which shows that the order comes from the
    // priorities and not from the delivery.
    std::ranges::rotate(first.lessons, first.lessons.begin() + 2); // delivered as 3, 1, 2
    auto second = With(moduleOf(2, {0}), ModuleStatus::ACTIVE, {{1}});
    // Not a usable address, so the picture on card 2 is expected to be given nothing.
    second.imageUrl = "no address";
    Show({first, second, moduleOf(palaceIntroId, {1})}, {completed(101), HalfDone(102)});

    // Only lesson 101 is complete, which makes 1 of 3 lessons and its 10 of 15 loci. The 5 still
    // to be gained are announced at lesson 103, while 102 carries none.
    EXPECT_EQ(Text(Card(1)), "Module 1|Topic 1|1/3|10/15|Lesson 1|Unit 1.1|Done|Lesson 2|Unit 1.2|Lesson 3|Unit 1.3|+5 loci");
    // Lesson 102 stands at step 4 of 10.
    EXPECT_FLOAT_EQ(user.Get("progressBar").property("value").toFloat(), 0.4);
    EXPECT_EQ(Text(Card(2)), "Topic 2|After Topic 1");
    EXPECT_TRUE(user.Get(Card(2) + " > imageMain").property("given").toString().isEmpty());
    EXPECT_FALSE(user.Get(Card(2)).findChild<QObject*>("progressBar")) << "a closed card has no lesson items";
    // The palace intro module is loaded like the others but must get no card.
    EXPECT_FALSE(user.Find(Card(palaceIntroId)));
    user.Picture("lessons-half-done");

    // Completing the last two lessons also unblocks module 2, so its card has to change although
    // none of its own lessons did.
    Lessons()->UpdateAttempt(completed(102));
    Lessons()->UpdateAttempt(completed(103));
    Press("Topic 1");
    EXPECT_EQ(Text(Card(1)), "Topic 1|3/3|15/15");
    // Module 2 has no loci to give, so the card shows just the lesson count.
    EXPECT_EQ(Text(Card(2)), "Topic 2|0/1");

    Press("Topic 2");
    // Card 2 is open at this point. The reset makes 101 the next lesson again, so card 1 has to
    // open and card 2 has to fold.
    Lessons()->ResetAttempts();
    EXPECT_TRUE(user.Find("Unit 1.1")) << "the next lesson is in the first module again";
    EXPECT_FALSE(user.Find("Unit 2.1"));
}

TEST_F(LessonsListCards, ATapStartsResumesOrSaysWhyNot) {
    Show({moduleOf(1, {5, 5, 5}), moduleOf(2, {5}, ModuleType::SINGLE_LESSON)}, {completed(101), HalfDone(102)});
    // A completed lesson starts again at once, without asking.
    Press("Unit 1.1");
    // The card of a single lesson has no list to unfold, so pressing its title starts the lesson.
    Press("Topic 2");
    EXPECT_THAT(Heard(), ElementsAre("start 101", "start 201"));

    // Lesson 102 is only half done, so 103 is still closed and the tap must give the reason.
    Press("Unit 1.3");
    EXPECT_TRUE(user.Find("Finish the previous lesson to start this one."));
    Press("Ok");

    // An unfinished lesson asks first whether to resume or to start again.
    Press("Unit 1.2");
    EXPECT_EQ(Text("LessonResumePopup"), "Lesson you haven’t finished yet:|2|Unit 1.2|Step 4/10|Resume|Start again|Not now");
    user.Picture("lesson-resume");
    Press("closeButton");
    // Closing the popup must start nothing. The two earlier starts are no longer here, as the
    // first call of Heard has taken them.
    EXPECT_THAT(Heard(), IsEmpty());

    // Once the hearts are used up, the same tap must lead to the hearts popup instead of the
    // resume popup.
    Get<learning::IHeartsController>()->DeductHearts(5);
    Settle();
    // This request may or may not come up here; left open, it would be in the way of the next
    // press.
    if (user.Find("NotificationsRequestPopup")) Press("Later");
    Press("Unit 1.2");
    EXPECT_TRUE(user.Find("NotEnoughHeartsPopup"));
    EXPECT_FALSE(user.Find("LessonResumePopup"));
}

TEST_F(LessonsListCards, TheResumePopupTellsItsOpenerBeforeTheLessonBegins) {
    // Step 12 of 10 lies beyond the end, and the popup is expected to show it as 10/10.
    Show({moduleOf(1, {0}, ModuleType::TEST)}, {HalfDone(101, 12)});
    const Callback<learning::LessonResumeResult> onResult{
        owner.get(), [this](auto result) { heard.push_back("result " + std::to_string(int(result))); }};
    for (auto* button : {"resumeButton", "restartButton", "closeButton"}) {
        Popup().Open(ui::Popups::LessonResume, {{.ModuleID = 1, .LessonID = 101}, {}, onResult});
        Settle();
        EXPECT_THAT(Text("LessonResumePopup"), testing::StartsWith("Test you haven’t finished yet:|Unit 1.1|Step 10/10|"));
        Press(button);
    }
    // Each result comes before the event it leads to. Resume gives 1, restart gives 2, and close
    // gives 3 with no event after it.
    EXPECT_THAT(Heard(), ElementsAre("result 1", "resume 101", "result 2", "start 101", "result 3"));
}

TEST_F(LessonsListCards, TheResumePopupFollowsTheLessonOnAnotherDevice) {
    Show({moduleOf(1, {0, 0})}, {HalfDone(101), HalfDone(102)});
    Press("Unit 1.1");
    // The popup is open while the attempt moves from step 4 to step 7, so its text has to change
    // in place.
    Lessons()->UpdateAttempt(HalfDone(101, 7));
    EXPECT_TRUE(user.Find("Step 7/10"));
    // Nothing is left to resume once the lesson is complete, so the popup has to close by itself.
    Lessons()->UpdateAttempt(completed(101));
    Settle();
    EXPECT_FALSE(user.Find("LessonResumePopup"));

    // Pressed through user directly, so that the completion below can arrive before the popup has
    // finished opening.
    user.Press("Unit 1.2");
    EXPECT_TRUE(user.Find("LessonResumePopup"));
    Lessons()->UpdateAttempt(completed(102)); // while it opens
    Settle();
    EXPECT_FALSE(user.Find("LessonResumePopup"));
}

TEST_F(LessonsListCards, ATestIsLockedThenOfferedThenShowsItsResults) {
    const auto single = [](int id) { return moduleOf(id, {0}, ModuleType::SINGLE_LESSON); };
    const auto test = Card(5, "TEST");
    // No module 77 is loaded, so it must neither block the test nor appear in the message, which
    // names only topics 2, 3 and 4.
    Show({moduleOf(1, {0}, ModuleType::TEST), single(2), single(3), single(4),
          With(moduleOf(5, {0}, ModuleType::TEST), ModuleStatus::ACTIVE, {{2}, {3}, {77}, {4}})});
    // Module 1 is a test as well, but nothing blocks it, so it starts at once and is worded as a
    // pre-test.
    Press("Take Pre-Test");
    Press("Take Test");
    EXPECT_EQ(Text("GenericPopup"), "Topic 5 is unavailable|Finish-up Topic 2, Topic 3 and Topic 4 first|Ok");
    Press("Ok");

    Lessons()->UpdateAttempt(completed(201));
    Lessons()->UpdateAttempt(completed(301));
    // With topics 2 and 3 finished, only the remaining blocker is named.
    EXPECT_EQ(Text(test), "Topic 5|After Topic 4|Take Test");
    Lessons()->UpdateAttempt(completed(401));
    Press("Take Test");
    EXPECT_THAT(Heard(), ElementsAre("start 101", "start 501"));

    // 754 seconds are 12:34 and 3725 seconds are 1:02:05, so one result has to read in minutes and
    // the other in hours. The attempt takes the time in milliseconds.
    for (auto [lessonId, seconds] : {std::pair{101, 754}, {501, 3725}}) {
        auto attempt = completed(lessonId);
        attempt.score = 9;
        attempt.scoreMax = 12;
        attempt.timeActive = seconds * 1000;
        attempt.Complete();
        Lessons()->UpdateAttempt(attempt);
    }
    EXPECT_EQ(Text(Card(1, "TEST")), "Topic 1|Your results|9|out of 12|12:34|minutes");
    EXPECT_EQ(Text(test), "Topic 5|Your results|9|out of 12|1:02:05|hours");
    user.Picture("lessons-test-results");
}

TEST_F(LessonsListCards, OpenAtATestThatWaitsBeforeTheNextLesson) {
    const auto test = With(moduleOf(2, {0}, ModuleType::TEST), ModuleStatus::ACTIVE, {{1}});
    // Module 1 is done and nothing blocks module 3, so the next lesson is 301. The test above it
    // must be in sight too, although twelve lessons make card 3 tall.
    Show({moduleOf(1, {0}), test, moduleOf(3, std::vector<int>(12))}, {completed(101)});
    EXPECT_TRUE(user.HasInSight("Take Test"));
    EXPECT_TRUE(user.HasInSight("Unit 3.1"));
}

TEST_F(LessonsListCards, OpenAtATestThatAllOthersWaitFor) {
    const auto test = With(moduleOf(2, {0}, ModuleType::TEST), ModuleStatus::ACTIVE, {{1}});
    // Here module 3 is blocked by the test, yet its unit is still expected in sight next to it.
    Show({moduleOf(1, {0}), test, With(moduleOf(3, {0}), ModuleStatus::ACTIVE, {{2}})}, {completed(101)});
    EXPECT_TRUE(user.HasInSight("Take Test"));
    EXPECT_TRUE(user.HasInSight("Unit 3.1"));
}

TEST_F(LessonsListCards, FillThePageAtOnceUnlessItSlidesIn) {
    SpareTime::share = {}; // each card takes more than a frame has to spare
    std::vector<records::ModuleInfo> modules;
    std::vector<records::LessonAttempt> attempts;
    // The lessons of modules 1 to 4 are all completed, so the next one is 501 and the list has to
    // open in the middle, at Unit 5.1.
    for (int id = 1; id <= 9; ++id) {
        modules.push_back(moduleOf(id, std::vector(12, 0)));
        for (const auto& lesson : modules.back().lessons)
            if (id < 5) attempts.push_back(completed(lesson.Id));
    }
    loadCurriculum(modules, attempts);
    const auto screens = Get<ui::IScreensController>();
    for (const auto transition : {ui::Transition::NoAnimation, ui::Transition::RightToLeft}) {
        // Each round needs a list built from nothing; one kept from the round before would already
        // be filled.
        screens->DestroyAll();
        AppAtRest::Show(Screens::Support);
        screens->Show(Screens::MicroLessons, transition);
        Frames(2);
        // Two frames must be enough to show the next lesson when nothing slides. During a slide
        // the cards have to wait, so it must not be there yet.
        EXPECT_EQ(user.HasInSight("Unit 5.1"), transition == ui::Transition::NoAnimation);
        EXPECT_FALSE(user.Find("Topic 9")) << "what lies below has time";
        Settle();
        Frames(20);
        EXPECT_TRUE(user.HasInSight("Unit 5.1") && user.Find("Topic 9"));
    }
}

TEST_F(LessonsListCards, WhatIsNotOutYetOpensOnlyForDevelopers) {
    auto mixed = moduleOf(1, {0, 0});
    // Lesson 101 is hidden although it has a completed attempt, so its state must not pass to the
    // lesson that takes its place later.
    mixed.lessons[0].LessonStatus = records::LessonStatus::HIDDEN;
    SetDevMode(true);
    // Includes odd data as well: module 4 has no lessons at all, and module 5 is a test with two.
    Show({mixed, With(moduleOf(2, {5}), ModuleStatus::COMING_SOON), With(moduleOf(3, {5}), ModuleStatus::INACTIVE),
          moduleOf(4, {}, ModuleType::SINGLE_LESSON), moduleOf(5, {0, 0}, ModuleType::TEST)},
         {completed(101)});
    Press("Topic 2");
    EXPECT_TRUE(user.Find("Unit 2.1"));
    EXPECT_TRUE(user.Find(Card(3) + " > Dev mode"));
    EXPECT_TRUE(user.Find("Topic 4"));
    EXPECT_FALSE(user.Find("Topic 5")) << "a test has exactly one lesson";

    // The list is on screen while the setting changes, so cards have to vanish and change without
    // a new Show.
    SetDevMode(false);
    Settle();
    Press("Topic 2");
    EXPECT_EQ(Text(Card(2)), "Topic 2|Coming soon");
    EXPECT_FALSE(user.Find("Topic 3"));
    EXPECT_FALSE(user.Find("Topic 4"));
    // With 101 hidden again, Unit 1.2 moves up and is counted as Lesson 1.
    EXPECT_EQ(Text("containersHolder"), "Lesson 1|Unit 1.2") << "the first item has taken the second lesson, and its state";
}

TEST_F(LessonsListCards, TheModulesBarChecksTheAwardWhenItArrives) {
    // The second lesson gives no loci and so gets no stop, which leaves three stops for four
    // lessons.
    Show({moduleOf(1, {5, 0, 3, 5})}, {completed(101), completed(102), completed(103)});
    auto& node = dynamic_cast<SceneNode&>(user.Get("moduleProgressBar"));
    auto& bar = *node.Get<learning::ModuleProgressComponent>();
    const auto filled = [&] { return dynamic_cast<Progress&>(*node.Find("slider")).Value(); };
    const auto checks = [&] {
        std::vector<bool> all;
        for (auto* stop : node.Find("pointsContainer")->Children()) all.push_back(dynamic_cast<Panel&>(*stop).Property("checked").toBool());
        return all;
    };
    const auto& lessons = Get<learning::IModulesController>()->GetModuleInfo(1)->lessons;
    bar.onAnimationComplete.Add({owner.get(), [this] { heard.push_back("arrived"); }});

    // All of 101 to 103 count as complete, but 103 is the award, so its stop has to start
    // unchecked.
    bar.Setup(
        lessons, [](int id) { return id < 104; }, 2, &lessons[2]);
    bar.Animate(3);
    // After 1.9 seconds the bar is still on its way; the next 0.3 seconds take it past its
    // arrival.
    Frames(19, 0.1);
    EXPECT_THAT(checks(), ElementsAre(true, false, false));
    Frames(3, 0.1);
    EXPECT_THAT(checks(), ElementsAre(true, true, false));
    // Three of four lessons are 0.75; the extra indent takes the bar a little beyond.
    EXPECT_THAT(filled(), testing::AllOf(testing::Gt(0.76), testing::Lt(0.8))) << "half a stop further";

    // Neither the animation cut off by Dispose nor the one asked for after it may report an
    // arrival, so the single note comes from the first run.
    bar.Animate(4);
    bar.Dispose();
    bar.Animate(4);
    Frames(30, 0.1);
    EXPECT_THAT(Heard(), ElementsAre("arrived"));
}

TEST_F(LessonsListCards, TheTabsLeadAwayFromAnyMainScreenAndCloseItsPopups) {
    Show({});
    EXPECT_FALSE(user.Find("buttonTransfer")) << "re-recall is switched off";

    Popup().Open(ui::Popups::Loci);
    Settle();
    Press("buttonMindPalaces");
    EXPECT_TRUE(Get<ui::IScreensController>()->CheckScreenIsActive(Screens::MemoryPalaces));
    EXPECT_FALSE(Popup().HasOpenPopups());

    // The screen is given only the address, so the palace is static to outlive it.
    static const records::MemoryPalaceData palace;
    AppAtRest::Show(Screens::MemoryPalaceDetails, {&palace});
    for (auto* tab : {"buttonMicroLessons", "buttonMindPalaces", "buttonProfile"})
        EXPECT_TRUE(user.Get(tab).property("interactable").toBool()) << tab;
    Get<IEventDispatcher>()->AddListener(ui::ScreenEvent::Showing, {owner.get(), [this](auto) { heard.push_back("slides"); }});
    Press("buttonMindPalaces");
    Press("buttonMicroLessons");
    // The tabs are pressed twice, yet only one of the changes may raise Showing.
    EXPECT_THAT(Heard(), ElementsAre("slides"));
}
}
