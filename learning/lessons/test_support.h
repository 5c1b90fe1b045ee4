/*
 * Runs the real curriculum and lesson modules on top of hearts, loci and a streak that are plain
 * numbers in memory. A test calls StartLearning first, since the getters look up what the modules
 * have bound. It can then set the public fields of the plain controllers, point the app at a
 * server with UseServer and run a command with Run. Run ends in Rest, so the answers to the
 * command's requests are in before the test goes on.
 */
#pragma once
#include "app/server/server_module.h"
#include "app/storage/storage_module.h"
#include "engine/web.h"
#include "learning/curriculum/curriculum_commands.h"
#include "learning/curriculum/lessons_states_module.h"
#include "learning/curriculum/modules_module.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/lesson_module.h"
#include "learning/loci/loci_controller.h"
#include "learning/streaks/streak_controller.h"
#include "tests/support/config_fixture.h"
#include "ui/settings/settings.h"
#include "ui/settings/settings_controller.h"

namespace learning::test {

// Nothing grows with time here, and the count is not held in its range: taking 7 from 5 leaves -2,
// and adding can go above 5, which still counts as full.
struct PlainHearts final : Object, IHeartsController {
    int count = 5;

    int Hearts() const override { return count; }
    int HeartsMax() const override { return 5; }
    qint64 HeartSecondsLeft() const override { return -1; }
    bool IsNormalizationInProgress() const override { return false; }
    bool IsMaxHearts() const override { return count >= HeartsMax(); }
    void AddHearts(int more) override { count += more; }
    void SetMaxHearts() override { count = HeartsMax(); }
    void DeductHearts(int fewer) override { count -= fewer; }
};

// Unlike the app's controller it neither refuses nor announces anything: taking 3 from 0 leaves
// -3. Code that has to check the balance first must do so with HasEnoughLoci.
struct PlainLoci final : Object, ILociController {
    int count = 0;

    int Loci() const override { return count; }
    int LociSpent() const override { return 0; }
    void AddLoci(int amount) override { count += amount; }
    void DeductLoci(int amount) override { count -= amount; }
    void ResetLociSpent() override {}
};

// Like the real one, it learns of a new day only when its stats are updated.
struct PlainStreak final : Object, IStreakController {
    bool isEnabled = false;
    // A test moves today; dayOfStats follows only in ForceUpdateStats, and the questions below are
    // answered from dayOfStats.
    int today = 1, dayOfStats = 1;
    std::vector<int> daysExtended;

    bool Enabled() const override { return isEnabled; }
    int CurrentStreakDay() const override { return int(daysExtended.size()); }
    bool CurrentStreakDayExtended() const override { return !daysExtended.empty() && daysExtended.back() == dayOfStats; }
    // One day without practice is needed. With the last practice on day 1, the streak is open on
    // day 2, as 1 < 1 is false, and lost on day 3, as 1 < 2.
    bool CurrentStreakDayIsLost() const override { return !daysExtended.empty() && daysExtended.back() < dayOfStats - 1; }
    void ForceUpdateStats() override { dayOfStats = today; }

    void Extend(accounts::StreakAction) override {
        // The practice goes to the day of the stats, and only then do they move on. With today at
        // 2 and the stats at 1, day 1 is noted and day 2 is left open. A second call on the same
        // day adds a second entry.
        daysExtended.push_back(dayOfStats);
        ForceUpdateStats();
        Corvane::Get<IEventDispatcher>()->Dispatch(StreakEvent::ExtendSuccess, {});
    }

    void Initialize() override {}
    void Repair() override {}
    void ConfirmLose() override {}
    void Reset() override {}
    void Unload() override {}
    int GetCurrentStreakRepairPrice() const override { return 0; }
    int GetCurrentStreakReward() const override { return 0; }
    int GetStreakReward(int) const override { return 0; }
    std::vector<StreakTimelineDayInfo> GetTimelineInfos() const override { return {}; }
    void ShiftTime(int, int) override {}
    TimeShift GetShiftTime() const override { return {}; }
    void ResetShiftTime() override {}
};

struct PlainMechanicsModule final : Module {
    void PostConstruct() override {
        InjectionBinder->Bind<IHeartsController, PlainHearts>();
        InjectionBinder->Bind<ILociController, PlainLoci>();
        InjectionBinder->Bind<IStreakController, PlainStreak>();
    }
};

// The curriculum and the lesson runtime, with mechanics that the test sets and stand-ins for all screens.
class LearningTest : public ConfigTest {
protected:
    // Further modules start after the ones listed here, with an empty configuration until the test
    // sets its own.
    template <class... MoreModules> void StartLearning() {
        Start<app::ConfigModule, app::ServerModule, app::StorageModule, PlainMechanicsModule, LessonModule, LessonsStatesModule,
              ModulesModule, MoreModules...>();
        Configure("{}");
        settings()->Initialize(ui::Settings::All);
        settings()->LoadUserSettings("1");
    }

    static auto lessons() { return Get<ILessonController>(); }
    static auto modules() { return Get<IModulesController>(); }
    static auto states() { return Get<ILessonsStatesController>(); }
    static std::shared_ptr<ui::ISettingsController> settings() { return Get<ui::ISettingsController>(); }

    // Lesson 31 stands in module 3.
    static const records::Lesson* LessonOf(int id) { return lessons()->GetLesson(id, id / 10); }
    void UseServer(const QString& url) { Configure(QString(R"({"e": {"s": "%1"}})").arg(url)); }

    // Until every request is answered and nothing moves.
    void Rest() {
        // At least one round runs even with nothing in flight, as a request may only be sent in
        // one of the frames. An answer can lead to another request, so the loop asks again after
        // each round.
        do {
            AnswerRequests();
            Frames(20, 0.1);
        } while (Web::InFlight() > 0);
    }

    // Its end is heard as "done", "broke" or "failed" and the error.
    template <class C> void Run() {
        // The three notes are made at the first run only; made again, they would report each later
        // end twice.
        if (!std::exchange(hearsEnds, true)) {
            Note(Done, "done");
            Note(Broke, "broke");
            Note(Failed, "failed");
        }
        Get<ICommandBinder>()->Flow().template To<C>().OnComplete(Done).OnBreak(Broke).OnFail(Failed).Execute();
        Rest();
    }

private:
    static constexpr Event<> Done{"Done"}, Broke{"Broke"};
    static constexpr Event<std::exception_ptr> Failed{"Failed"};
    bool hearsEnds = false;
};
}
