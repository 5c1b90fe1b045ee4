/*
 * Two checks that pick up a lesson left unfinished, both starting from ownInterruption. A timer
 * step is resumed at once, while the other check asks through a popup and holds its chain until
 * the user has chosen. Without a usable record both let the chain go on.
 */
#include "learning/lessons/interruption_commands.h"
#include "learning/lessons/lesson_resume_popup_data.h"

namespace learning {
namespace {

// The device's note survives a log-out, so without an attempt it is another user's.
std::optional<records::LessonInterruptionInfo> ownInterruption(ILessonController& lessons, const Logger& log) {
    const auto info = lessons.GetInterruptedLessonInfo();
    if (!info) {
        log.Debug("No lesson interruption info found");
        return std::nullopt;
    }
    if (!lessons.GetAttempt(info->LessonID)) {
        log.Warn("No attempt found for the interrupted lesson {0}", info->LessonID);
        return std::nullopt;
    }
    return info;
}
}

void CheckTimerLessonWasInterruptedCommand::Execute() {
    const auto info = ownInterruption(*LessonController, Log);
    if (!info) return;
    if (info->StepType != records::LessonStepType::TIMER) return Log.Debug("Not a timer step");
    LessonController->Resume(LessonController->GetLesson(info->LessonID, info->ModuleID), LessonStartContext::AppEntering);
    // Resume can be refused, and then no lesson is current and the chain continues.
    if (LessonController->IsInLesson()) Break();
}

void CheckLessonWasInterruptedCommand::Execute() {
    const auto info = ownInterruption(*LessonController, Log);
    if (!info) return;
    auto onResult = [this, run = Retain()](LessonResumeResult result) {
        // Any result but Cancel ends the chain; declining clears the record first, so it is not
        // offered again.
        if (result != LessonResumeResult::Cancel) return run.Break();
        LessonController->ClearInterruptedLessonInfo();
        run.Release();
    };
    PopupController->Open(ui::Popups::LessonResume, {*info, ContextOf(info->ModuleID), Callback<LessonResumeResult>(this, onResult)});
}

LessonStartContext CheckLessonWasInterruptedCommand::ContextOf(int moduleId) const {
    const auto& intro = ConfigController->Config().MemoryPalaces.LessonIntro;
    // With the intro enabled for module 7, a lesson of module 7 returns to the palaces, and one of
    // module 8 to the micro lessons.
    return intro.Enabled && intro.ModuleId == moduleId ? LessonStartContext::MemoryPalacesList : LessonStartContext::MicroLessonsList;
}
}
