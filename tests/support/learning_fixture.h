/*
 * Starts the curriculum and the lesson runtime for a test, with hearts kept in a plain counter and
 * the user's data bound to DataInMemory. StartLearning has to come first, because the getters
 * fetch their controllers from the modules that it starts. From then on a test acts through those
 * controllers or through Run, and Rest plays frames and answers requests until the consequences
 * have come in.
 */
#pragma once
#include "accounts/account/account_module.h"
#include "engine/scene/background.h"
#include "engine/web/web.h"
#include "learning/curriculum/curriculum_commands.h"
#include "learning/curriculum/lessons_states_module.h"
#include "learning/curriculum/modules_module.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/lesson_module.h"
#include "learning/loci/loci_module.h"
#include "learning/streaks/streak_module.h"
#include "services/server/server_module.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"
#include "services/storage/storage_module.h"
#include "tests/support/config_fixture.h"
#include "tests/support/data_in_memory.h"

namespace learning::test {

struct PlainHearts final : Object, IHeartsController {
    // Changes only when a test or one of the calls below changes it, with no limit either way:
    // AddHearts(2) on 5 gives 7, and IsMaxHearts still says yes because it compares with >=.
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

struct Surroundings final : Module {
    void PostConstruct() override {
        InjectionBinder->Bind<IHeartsController, PlainHearts>();
        InjectionBinder->Bind<accounts::IUserDataController, DataInMemory>();
        AddModule<accounts::AccountModule>();
        AddModule<LociModule>();
        AddModule<StreakModule>();
    }
};

// The curriculum and the lesson runtime, with hearts that the test sets and stand-ins for all screens.
class LearningTest : public ConfigTest {
protected:
    template <class... MoreModules> void StartLearning() {
        Start<services::ConfigModule, services::ServerModule, services::StorageModule, Surroundings, LessonModule, LessonsStatesModule,
              ModulesModule, MoreModules...>();
        Configure("{}");
        settings()->Initialize(services::Settings::All);
        settings()->LoadUserSettings("1");
        Get<accounts::IUserDataController>()->Load();
    }

    static auto lessons() { return Get<ILessonController>(); }
    static auto modules() { return Get<IModulesController>(); }
    static auto states() { return Get<ILessonsStatesController>(); }
    // The return type is written out because StartLearning, further up, calls this: a deduced type
    // cannot be used before the body that it is deduced from.
    static std::shared_ptr<services::ISettingsController> settings() { return Get<services::ISettingsController>(); }

    // Lesson 31 stands in module 3.
    static const records::Lesson* LessonOf(int id) { return lessons()->GetLesson(id, id / 10); }
    // The address goes into the JSON as it is, so it must not contain quotes or backslashes.
    void UseServer(const QString& url) { Configure(QString(R"({"e": {"s": "%1"}})").arg(url)); }

    // Until every request is answered and nothing moves: two seconds after the last one, whenever that is.
    void Rest() {
        for (int still = 0; still < 20; ++still) {
            // Asked before the answers are given, so the frame in which a request is answered
            // still counts as busy. The loop then raises 0 to 1: that frame and 19 quiet ones make
            // the 20 of 0.1 seconds.
            if (Web::InFlight() + Background::InFlight() > 0) still = 0;
            AnswerRequests();
            Frames(1, 0.1);
        }
    }

    template <class C> void Run() {
        // Without the class name in front, this would call itself without end.
        ConfigTest::Run<C>();
        Rest();
    }
};
}
