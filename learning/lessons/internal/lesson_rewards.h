#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/loci/loci_controller.h"
#include "learning/streaks/streak_controller.h"

namespace learning {

// Sees to it that a lesson's bonus and its streak day are paid exactly once, whatever becomes of the reply that closes its run.
class LessonRewards final : public Object {
public:
    // These are about the current lesson: at its start or resume, before a step of an open run is left, and when the next has come.
    void Begin();
    void NoteIfClosing();
    void PayIfClosed(); // its streak day comes with its screen
    bool IsStreakDayDue() const { return isStreakDayDue; }

    bool HasUnpaid() const { return UserDataController->IsLoaded() && !Closing().All().empty(); }
    // The noted runs that the attempts show as complete.
    void PayLate();

private:
    void PostConstruct() override;
    void OnAttemptUpdated(const records::LessonAttempt& attempt);
    bool ExtendStreakLate(const accounts::UserClosingLesson& note);
    accounts::UserClosingLessons& Closing() const { return UserDataController->LoadedData().ClosingLessons; }

    Inject<IEventMap> EventMap{this};
    Inject<ILessonController> LessonController{this};
    Inject<ILociController> LociController{this};
    Inject<IStreakController> StreakController{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    qint64 begunAt = 0;
    std::optional<qint64> serverAhead; // seconds, as this run's replies have shown
    bool isStreakDayDue = true;
};
}
