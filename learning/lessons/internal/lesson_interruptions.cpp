/*
 * Keeps a single JSON note in the preferences about the lesson under way. Update overwrites it as
 * new steps come and drops it at the score step. Read parses it and lets FaultOf compare it with
 * the curriculum and the attempts; a note that no longer fits is deleted, so the caller gets a
 * usable note or nothing.
 */
#include "learning/lessons/internal/lesson_interruptions.h"
#include "engine/files/preferences.h"

namespace learning {
namespace {

std::optional<records::LessonInterruptionInfo> parseInterruption(const QString& text) {
    try {
        return records::fromJsonText<std::optional<records::LessonInterruptionInfo>>(text);
    } catch (const records::RecordException&) { return std::nullopt; }
}
}

void LessonInterruptions::Update(const records::Lesson& lesson, const records::LessonStep& newest, int stepsCount) {
    // The step at index 0 writes nothing, and a note from before stays as it is.
    if (newest.Index == 0) return;
    if (newest.StepType == records::LessonStepType::SCORE) return Clear();
    const auto text = records::toJsonText(records::LessonInterruptionInfo::FromLesson(lesson, newest, stepsCount));
    Preferences::SetString(LessonInterruptionInfoKey, text);
    Log.Debug("Lesson interruption info saved");
}

std::optional<records::LessonInterruptionInfo> LessonInterruptions::Read() {
    if (!Preferences::HasKey(LessonInterruptionInfoKey)) return std::nullopt;
    const auto info = parseInterruption(Preferences::GetString(LessonInterruptionInfoKey));
    // Text that could not be parsed arrives here as nullopt, so it is logged and deleted just like
    // a stale note.
    if (const char* fault = FaultOf(info)) {
        Log.Warn(fault);
        Clear();
        return std::nullopt;
    }
    return info;
}

void LessonInterruptions::Clear() {
    Log.Debug("Lesson interruption info cleaned");
    Preferences::DeleteKey(LessonInterruptionInfoKey);
}

const char* LessonInterruptions::FaultOf(const std::optional<records::LessonInterruptionInfo>& info) const {
    if (!info) return "Lesson interruption info invalid";
    const auto* module = ModulesController->GetModuleInfo(info->ModuleID);
    if (!module) return "Lesson interruption info module not found";
    if (!module->GetLesson(info->LessonID)) return "Lesson interruption info lesson not found";
    const auto attempt = Attempts->Get(info->LessonID);
    // With no attempt on record nothing contradicts the note, so it stands.
    if (!attempt) return nullptr;
    if (attempt->StepIndex <= 0) return "Lesson attempt has step index of 0";
    // The last reply never came, or the lesson was finished on another device: there is nothing to resume.
    if (attempt->IsFinished()) return "Lesson attempt is already complete";
    return nullptr;
}
}
