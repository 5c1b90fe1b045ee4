#include "learning/lessons/internal/lesson_rewards.h"
#include "engine/device/clock.h"

namespace learning {
namespace {

// Our request never arrived, and the user has finished that run on another device, which has paid.
bool wasClosedElsewhere(const accounts::UserClosingLesson& note, const records::LessonAttempt& attempt) {
    constexpr int longestRequestSeconds = 300;
    return attempt.StartedTimes == note.Run && attempt.TimeUpdatedAt.isValid() &&
           attempt.TimeUpdatedAt.toSecsSinceEpoch() > note.LeftAtOnServer + longestRequestSeconds;
}
}

void LessonRewards::PostConstruct() { EventMap->Map(LessonEvent::AttemptUpdated, this, &LessonRewards::OnAttemptUpdated); }

// The window may have stood open since yesterday.
void LessonRewards::Begin() {
    begunAt = Clock::Now().toSecsSinceEpoch();
    serverAhead.reset();
    isStreakDayDue = true;
    StreakController->ForceUpdateStats();
}

void LessonRewards::OnAttemptUpdated(const records::LessonAttempt& attempt) {
    const qint64 ahead = Clock::Now().secsTo(attempt.TimeUpdatedAt);
    serverAhead = std::max(ahead, serverAhead.value_or(ahead));
    PayLate();
}

void LessonRewards::NoteIfClosing() {
    if (!LessonController->CheckIsOnTheLastStep()) return;
    const records::Lesson& lesson = *LessonController->CurrentLesson();
    const int run = LessonController->CurrentLessonAttempt()->StartedTimes;
    const qint64 now = Clock::Now().toSecsSinceEpoch();
    Closing().Put({lesson.Id, run, run == 1 ? lesson.LociBonus : 0, begunAt, now, now + serverAhead.value_or(0)});
    UserDataController->Save(); // on the disk before the request leaves
}

// Without a note it was closed on another device.
void LessonRewards::PayIfClosed() {
    const auto attempt = LessonController->CurrentLessonAttempt();
    if (!attempt->IsFinished()) return;
    const auto note = Closing().Take(LessonController->CurrentLesson()->Id);
    isStreakDayDue = note && !wasClosedElsewhere(*note, *attempt);
    if (!isStreakDayDue) return;
    if (note->Bonus > 0) LociController->AddLoci(note->Bonus);
    // For want of this very lesson, perhaps. Then it has had its day.
    if (StreakController->CurrentStreakDayIsLost()) isStreakDayDue = !ExtendStreakLate(*note);
}

// Nothing is saved between the taking of a note and the last of its payments.
void LessonRewards::PayLate() {
    if (!HasUnpaid()) return;
    const records::Lesson* current = LessonController->CurrentLesson();
    for (const auto notes = Closing().All(); const auto& note : notes) {
        const auto attempt = LessonController->GetAttempt(note.LessonId);
        if (!attempt || attempt->CompletedTimes < note.Run) continue;
        if (current && current->Id == note.LessonId && attempt->IsFinished()) continue; // PayIfClosed is about to
        Closing().Take(note.LessonId);
        if (!wasClosedElsewhere(note, *attempt)) {
            if (note.Bonus > 0) LociController->AddLoci(note.Bonus);
            ExtendStreakLate(note);
        }
        UserDataController->Save();
    }
}

// As if the reply had come: for the day on which the lesson began, or else for that on which it ended.
bool LessonRewards::ExtendStreakLate(const accounts::UserClosingLesson& note) {
    if (!StreakController->Enabled()) return false;
    for (const qint64 time : {note.BegunAt, note.LeftAt})
        if (StreakController->ExtendLate(accounts::StreakAction::LessonComplete, QDateTime::fromSecsSinceEpoch(time, Qt::UTC))) return true;
    return false;
}
}
