/*
 * Shows a test's card with one of three faces and answers its buttons. Draw picks the results if
 * the lesson was ever complete, then the pre-test, and otherwise the post-test with the titles of
 * its unfinished blockers. Both buttons send OnProposal, and the mediator then either opens a
 * popup naming what to finish first or launches the lesson. Draw runs again when the module, a
 * blocker or the test's lesson is updated.
 */
#include "learning/curriculum/view/module_test_card.h"
#include "services/utils/date_time_extensions.h"
#include "ui/popups/generic_popup_data.h"

namespace learning {

constexpr auto testModuleKind = "Test";

void ModuleTestView::PostConstruct() {
    // Both buttons share one event, because the mediator tells the two kinds of test apart by the
    // module and not by the button.
    BindTorvikEvent(buttonPreTest->OnClick, OnProposal);
    BindTorvikEvent(buttonPostTest->OnClick, OnProposal);
}

void ModuleTestView::ShowPreTest(bool isDevMode) {
    buttonPreTest->SetInteractable(isDevMode || !IsComingSoon());
    buttonPreTest->SetText(IsComingSoon() ? "Coming Soon" : "Take Pre-Test");
    ShowFace("preTest", isDevMode);
}

// A grey button can be pressed too: the answer says why it is grey.
void ModuleTestView::ShowPostTest(const std::optional<QString>& blockers, bool isDevMode) {
    Card().SetProperty("blockers", blockers.value_or(""));
    // Presence counts here and not the text: nullopt means unblocked, while even an empty string
    // would show the padlock.
    Card().SetProperty("padlock", blockers.has_value());
    // Developers need no exception for blockers, as UnfinishedBlockers gives them none; only the
    // status needs one.
    buttonPostTest->SetProperty("gray", blockers || (IsComingSoon() && !isDevMode));
    buttonPostTest->SetText(IsComingSoon() ? "Coming Soon" : "Take Test");
    ShowFace("postTest", isDevMode);
}

void ModuleTestView::ShowResults(const records::LessonAttempt& attempt, bool isDevMode) {
    using Time = services::DateTimeExtensions;
    textScore->SetText(QString::number(attempt.Score));
    textMaxScore->SetText(Format("out of {0}", attempt.ScoreMax));
    textTimeTaken->SetText(Time::FormatSeconds(attempt.TimeActive, Time::SecondsFormat::TimerWithMinifiedHours));
    // TimeActive is in seconds: 3599 is still labelled minutes, and 3600 is the first value
    // labelled hours.
    textTimeMeasure->SetText(attempt.TimeActive < 3600 ? "minutes" : "hours");
    ShowFace("results", isDevMode);
}

// The state is set before the frame is drawn, and it names the face in the template, so these
// strings must match the template's states.
void ModuleTestView::ShowFace(const QString& face, bool isDevMode) {
    Card().SetState(face);
    DrawFrame(isDevMode);
}

void ModuleTestMediator::PostConstruct() {
    Watch(*View);
    EventMap->Map(*View, ModuleTestView::OnProposal, this, &ModuleTestMediator::OnProposal);
}

void ModuleTestMediator::Bind() {
    // Tested without OnlyLesson, which would log the same warning twice, since Draw follows at
    // once and calls it.
    if (Module().lessons.size() != 1) return;
    // The module's state signals only when its totals change, so the lesson's own state is
    // followed too. It goes into `states`, which is emptied when the card gets another module.
    if (const auto lessonState = StatesController->TryGetLessonState(Module().lessons.front().Id))
        states.Add(lessonState->OnUpdate, {this, &ModuleTestMediator::Draw});
    else
        Log.Error("LoadBlockedByNotes: Module with if '{0}' doesn't have a note!", Module().id);
}

void ModuleTestMediator::Draw() {
    Log.Debug("UpdateView: {0}", View->Node().Name());
    const auto* lesson = OnlyLesson(testModuleKind);
    // With no lesson, or several, there is no single result or launch to offer, so the card is
    // hidden.
    if (!lesson) return View->Deactivate();

    const bool isDevMode = ModulesController->IsDevMode();
    // Comes before the other faces, so a finished test keeps showing its score even if one of its
    // blockers is unfinished.
    if (LessonController->CheckLessonWasEverComplete(lesson->Id))
        return View->ShowResults(*LessonController->GetAttempt(*lesson), isDevMode);
    if (ModulesController->IsPreTest(Module())) return View->ShowPreTest(isDevMode);
    const auto blockers = UnfinishedBlockers();
    // An empty list becomes nullopt and not an empty string, because ShowPostTest draws the
    // padlock for any string.
    View->ShowPostTest(blockers.empty() ? std::nullopt : std::optional(JoinTitles(blockers)), isDevMode);
}

void ModuleTestMediator::OnProposal() {
    // Worked out anew at the press, so the answer fits the progress of that moment and not that of
    // the last drawing.
    const auto blockers = UnfinishedBlockers();
    // A pre-test is launched even when it has unfinished blockers, in keeping with its face, which
    // shows none.
    if (!blockers.empty() && !ModulesController->IsPreTest(Module())) {
        Log.Debug("{0} is blocked by an uncompleted module!", Module().userTitle);
        // With blockers A and B the popup says "Finish-up A and B first".
        const auto message =
            ui::GenericPopupData::New(Module().userTitle + " is unavailable", "Finish-up " + JoinTitles(blockers) + " first");
        PopupController->Open(ui::Popups::Generic, message, ui::PopupBehavior::OpenOnTop);
    } else if (const auto* lesson = OnlyLesson(testModuleKind)) {
        Log.Debug("OnTest: {0}", lesson->Id);
        Launcher->Launch(*lesson);
    }
}
}
