/*
 * Turns refusals and failures around a lesson into popups. The commands for a refusal open theirs
 * and are done, while those for a failure retain their run and release it in the popup's close
 * callback, so the chain waits for the user. Failures in the middle of a lesson go through Tell,
 * which on closing sends the answer again or quits the lesson.
 */
#include "learning/lessons/internal/popup_commands.h"
#include <QStringList>
#include "engine/format.h"
#include "learning/hearts/not_enough_hearts_popup_mode.h"
#include "services/no_internet_exception.h"

namespace learning {

using ui::GenericPopupButton;
using ui::GenericPopupData;
using ui::Popups;

namespace {

// The type behind an exception_ptr shows only when it is rethrown, so it is thrown and caught on
// the spot. Any other exception is swallowed and gives false, as does a null pointer, which must
// not be rethrown.
bool isConnectionFailure(const std::exception_ptr& error) {
    try {
        if (error) std::rethrow_exception(error);
    } catch (const services::NoInternetException&) { return true; } catch (...) {
    }
    return false;
}

QString blockedModuleMessage(const std::vector<const records::ModuleInfo*>& required) {
    QStringList titles;
    for (const auto* module : required) titles << module->userTitle;
    // One title, "Memory", gives "Finish the Memory module to start this one."; two, "Memory" and
    // "Focus", give "Finish the Memory, Focus modules to start this one."
    return Format("Finish the {0} {1} to start this one.", titles.join(", "), titles.size() == 1 ? "module" : "modules");
}
}

void LessonHandleCancelCommand::Execute(const LessonStartCancelInfo& info) {
    using enum LessonStartCancelReason;
    using Mode = NotEnoughHeartsPopupMode;
    const auto tell = [this](const QString& title, const QString& text) {
        PopupController->Open(Popups::Generic, GenericPopupData::New(title, text));
    };
    switch (info.Reason) {
        // These reasons end without a popup.
        case None:
        case LessonAlreadyInProgress:
        case InvalidLessonInfo:
            return;
        case LessonUnavailableByOrder:
            return tell("Lesson Unavailable", "Finish the previous lesson to start this one.");
        case LessonsModuleBlocked:
            return tell("Module is blocked", blockedModuleMessage(info.RequiredCompleteModules));
        case LessonComingSoon:
            return tell("Coming soon", "We’re still working on this lesson. It will be worth the wait!");
        case NoHearts:
            return PopupController->Open(Popups::NotEnoughHearts,
                                         LessonController->IsInLesson() ? Mode::InTheMiddleOfLesson : Mode::StartingLesson);
    }
}

void LessonStartHandleFailCommand::Execute(const std::exception_ptr& error) {
    const QString title = isConnectionFailure(error) ? "No internet connection" : "Oops!\nSomething went wrong";
    auto message = GenericPopupData::New(title, "Please try again later.").SetYesLabel("To Lessons Screen");
    // Whichever button closes the popup, the run is released. Retain is called while the callback
    // is built, so the run is held before Execute returns.
    message.OnClose({this, [run = Retain()](GenericPopupButton) { run.Release(); }});
    PopupController->Open(Popups::Generic, message);
}

void LessonNextStepHandleCancelCommand::Execute(LessonNextStepCancelReason) {
    constexpr auto portrait = DeviceScreenOrientation::Portrait;
    // The turn to portrait is asked for before the popup opens, and skipped when the device is
    // already there.
    if (DeviceController->DeviceScreenOrientation() != portrait) DeviceController->SetAvailableOrientations(portrait);
    PopupController->Open(Popups::NotEnoughHearts, NotEnoughHeartsPopupMode::InTheMiddleOfLesson, ui::PopupBehavior::OpenOnTop);
}

GenericPopupData LessonStepFailCommand::UnknownErrorMessage() {
    return GenericPopupData::New("Oops... Something went wrong", "Unknown error has happened.").SetYesLabel("Exit Lesson");
}

void LessonStepFailCommand::Tell(GenericPopupData message, std::optional<GenericPopupButton> retryButton) {
    // Remembers which step failed, so that the callback can tell whether it is still the current
    // one.
    const auto failed = LessonController->CurrentStepRuntime();
    if (!failed) return; // the lesson was left meanwhile
    auto onClose = [this, run = Retain(), failed, retryButton](GenericPopupButton button) {
        // Released before the check below: the chain must go on even if the lesson was left or has
        // moved on while the popup stood open.
        run.Release();
        if (LessonController->CurrentStepRuntime() != failed) return;
        // An empty retryButton equals no button, so a message without a retry quits the lesson
        // however it is closed.
        if (button == retryButton)
            LessonController->AnswerStep(failed->AnswerObject());
        else
            LessonController->Quit();
    };
    PopupController->Open(Popups::Generic, message.OnClose({this, onClose}));
}

void LessonAnswerStepHandleFailCommand::Execute(const std::exception_ptr& error) {
    // Only a lost connection offers another try; after any other error the one way on is out of
    // the lesson.
    if (!isConnectionFailure(error)) return Tell(UnknownErrorMessage());
    const auto message = GenericPopupData::New("No Internet Connection", "Please check your connections and try again.")
                             .SetButtons(GenericPopupButton::Yes | GenericPopupButton::No)
                             .SetYesLabel("Try Again")
                             .SetNoLabel("Exit Lesson");
    Tell(message, GenericPopupButton::Yes);
}

void LessonNextStepHandleFailCommand::Execute(const std::exception_ptr& error) {
    if (!isConnectionFailure(error)) return Tell(UnknownErrorMessage());
    // No retry button is passed here, so even a lost connection ends in Quit, and the text points
    // the user to resuming the lesson instead.
    Tell(GenericPopupData::New("No Internet Connection", "Please check your internet connection and try resuming the lesson.")
             .SetYesLabel("Exit Lesson"));
}
}
