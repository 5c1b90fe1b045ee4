/*
 * Tests how modules, lessons, attempts and the states derived from them behave together. Most
 * tests load a small list, change something and read the controllers; the later ones run the
 * commands or fetch pictures from a scripted server. Follow and Note collect what is signalled,
 * and Heard hands it over and starts afresh, so the order and number of signals are checked too.
 */
#include "tests/support/learning_fixture.h"
#include "tests/support/scripted_server.h"

namespace learning {
namespace {
using records::LessonAttempt;
using records::LessonStatus;
using records::ModuleStatus;
using records::ModuleType;
using testing::ElementsAre;
using testing::HasSubstr;

// Module 3 has the lessons 31, 32, …, one for each bonus.
records::ModuleInfo moduleOf(int id, std::vector<int> bonuses, std::vector<records::ModuleBlockedByInfo> blockedBy = {}) {
    records::ModuleInfo module{.id = id, .alias = QString("m%1").arg(id), .blockedBy = std::move(blockedBy)};
    // The size is read before the lesson is added: in module 3 the first gets 3 * 10 + 0 + 1 = 31.
    // An eleventh would get 41 and clash with module 4, so keep to ten.
    for (int bonus : bonuses)
        module.lessons.push_back({.Id = id * 10 + int(module.lessons.size()) + 1, .ModuleId = id, .LociBonus = bonus});
    return module;
}

// By default the step is the last of 10; a test that wants a lesson under way passes a lower one,
// such as 3 for 0.3.
LessonAttempt attemptOf(int lessonId, int started, int completed, int stepIndex = 10, int version = 1) {
    return {.lessonId = lessonId,
            .StepIndex = stepIndex,
            .StepsCount = 10,
            .StartedTimes = started,
            .CompletedTimes = completed,
            .Version = version};
}

std::vector<int> idsOf(const ModuleInfos& modules) {
    std::vector<int> ids;
    for (auto* module : modules) ids.push_back(module->id);
    return ids;
}

std::vector<int> idsOf(const Lessons& lessons) {
    std::vector<int> ids;
    for (auto* lesson : lessons) ids.push_back(lesson->Id);
    return ids;
}

class CurriculumTest : public test::LearningTest {
protected:
    CurriculumTest() { StartLearning(); }

    // Modules go first, because the arrival of the attempts builds the states from the modules
    // visible by then. An empty list of attempts is passed on for the same reason.
    void Load(std::vector<records::ModuleInfo> list, const std::vector<LessonAttempt>& attempts = {}) {
        modules()->Load(std::move(list));
        lessons()->AddAttempts(attempts);
    }

    void Complete(int lessonId) { lessons()->UpdateAttempt(attemptOf(lessonId, 1, 1)); }
    void SetDevMode(bool on) { settings()->Set(services::Settings::LessonsDevMode, on); }
    const records::ModuleInfo& ModuleOf(int id) { return *modules()->GetModuleInfo(id); }
    // The shared pointer is gone when this returns, so the reference lasts as long as the
    // controller keeps the state. A test that unloads or loads again should hold the pointer
    // itself.
    const LessonState& StateOf(int lessonId) { return *states()->TryGetLessonState(lessonId); }

    void Follow(Signal<>& signal, const std::string& word) {
        signal.Add({owner.get(), [this, word] { heard.push_back(word); }});
    }
};

TEST_F(CurriculumTest, LessonsAreSortedAndNumberedOnceSoThatTheFirstShownIsTheOpenOne) {
    auto module = moduleOf(1, {0, 0, 0, 0});
    const int priorities[] = {3, 1, 2, 1};
    // Lessons 11 to 14 get 3, 1, 2 and 1, which gives the order 12, 14, 13, 11: equal priorities
    // stay as delivered.
    for (int i = 0; i < 4; ++i) module.lessons[i].Priority = priorities[i];
    module.Complete(); // numbered as delivered
    Load({module});

    EXPECT_THAT(idsOf(modules()->GetVisibleLessons()), ElementsAre(12, 14, 13, 11));
    // Delivered first but sorted last, so its number is the place after sorting.
    EXPECT_EQ(LessonOf(11)->Number, 4);
    EXPECT_TRUE(StateOf(12).isNearestAvailable);
    EXPECT_EQ(StateOf(11).reason, LessonUnavailableReason::PreviousIsNotComplete);
    EXPECT_EQ(modules()->TryGetNextLessonInModule(*LessonOf(14)), LessonOf(13));
    EXPECT_EQ(modules()->TryGetNextLessonInModule(*LessonOf(11)), nullptr);
}

TEST_F(CurriculumTest, StatusesDecideWhatIsVisibleActiveAndBlockingExceptForDevelopers) {
    std::vector list{moduleOf(1, {0, 0, 0}, {{2}, {99}}), moduleOf(2, {0}), moduleOf(3, {0}), moduleOf(4, {0}, {{1}})};
    list[0].lessons[1].LessonStatus = LessonStatus::HIDDEN;
    list[0].lessons[2].LessonStatus = LessonStatus::COMING_SOON;
    list[1].ModuleStatus = ModuleStatus::COMING_SOON;
    list[2].ModuleStatus = ModuleStatus::DELETED;
    Load(list);

    EXPECT_THAT(idsOf(modules()->GetVisibleModules()), ElementsAre(1, 2, 4));
    EXPECT_THAT(idsOf(modules()->GetActiveModules()), ElementsAre(1, 4));
    // Module 1 is open although it names two blockers: 2 is not active yet and 99 does not exist.
    // Module 4 waits for 1, which is active and not complete.
    EXPECT_THAT(idsOf(modules()->GetAvailableModules()), ElementsAre(1));
    EXPECT_THAT(idsOf(modules()->GetVisibleLessons()), ElementsAre(11, 13, 21, 41));
    // The answer follows the order of the list and not of the question, and it includes the
    // deleted module 3.
    EXPECT_THAT(idsOf(modules()->GetModuleInfos(std::vector{3, 1})), ElementsAre(1, 3));
    EXPECT_THAT(idsOf(modules()->GetModuleInfos(std::vector<QString>{"m4", "m2"})), ElementsAre(2, 4));
    EXPECT_EQ(lessons()->CheckLessonActive(*LessonOf(41)).reason, LessonUnavailableReason::ModuleIsBlocked);

    SetDevMode(true);
    // Developers see the hidden lesson 12 and the lesson of the deleted module too.
    EXPECT_THAT(idsOf(modules()->GetVisibleLessons()), ElementsAre(11, 12, 13, 21, 31, 41));
    EXPECT_THAT(idsOf(modules()->GetAvailableModules()), ElementsAre(2, 3)); // 2 is active now, and blocks
    // Module 4 is still blocked, as the line above shows, yet a developer may start its lesson.
    EXPECT_TRUE(lessons()->CheckLessonActive(*LessonOf(41)));
}

TEST_F(CurriculumTest, TheNextModuleIsTheOpenOneWithTheLowestPriority) {
    std::vector list{moduleOf(1, {0}), moduleOf(2, {0}), moduleOf(3, {0}), moduleOf(4, {0}, {{2}}), moduleOf(5, {0}), moduleOf(6, {0})};
    const int priorities[] = {5, 5, 4, 0, 2, 1};
    for (int i = 0; i < 6; ++i) list[i].priority = priorities[i];
    list[4].ModuleType = list[5].ModuleType = ModuleType::TEST;
    Load(list);

    std::vector<int> order;
    // Completing the single lesson of the module found makes the next turn find another one, until
    // none is left and null ends the loop.
    while (const auto* next = modules()->TryGetNextAvailableModule()) {
        order.push_back(next->id);
        Complete(modules()->GetModuleFirstUncompletedLesson(*next)->Id);
    }
    // Module 3 has the lowest open priority, 4. Modules 1 and 2 tie at 5 and go in list order, and
    // 4, though its priority is 0, has to wait for 2. The test modules 5 and 6 stay out unless
    // their type is asked for.
    EXPECT_THAT(order, ElementsAre(3, 1, 2, 4));
    EXPECT_EQ(modules()->GetModuleFirstUncompletedLesson(ModuleOf(1)), nullptr);
    // By priority 6 comes before 5, 1 against 2, while the first test module is 5, which stands
    // earlier in the list.
    EXPECT_EQ(modules()->TryGetNextAvailableModule(ModuleType::TEST)->id, 6);
    EXPECT_EQ(modules()->GetFirstTestModule()->id, 5);
    EXPECT_FALSE(modules()->IsPreTest(ModuleOf(5)));
    EXPECT_TRUE(modules()->IsPreTest(ModuleOf(6)));
    EXPECT_FALSE(modules()->IsPreTest(ModuleOf(4)));
}

TEST_F(CurriculumTest, AnAttemptTellsCompletionAndProgress) {
    // Complete and half done do not exclude each other: 3 starts, 2 completions and step 5 of 10
    // make a complete lesson with progress 0.5. Step 0 is not half done yet. The version matters
    // as well: with 1 start and step 3, version 1 gives 0.3, version 2 counts as nothing and
    // version 0 as complete.
    const struct {
        LessonAttempt attempt;
        bool isComplete, isHalfDone;
        float progress;
    } cases[] = {
        {attemptOf(11, 1, 0, 3), false, true, 0.3f},  {attemptOf(11, 1, 0, 0), false, false, 0},
        {attemptOf(11, 1, 0, 3, 2), false, false, 0}, {attemptOf(11, 1, 0, 3, 0), true, false, 1},
        {attemptOf(11, 1, 1), true, false, 1},        {attemptOf(11, 3, 2, 5), true, true, 0.5f},
    };
    for (auto& [attempt, isComplete, isHalfDone, progress] : cases) {
        SCOPED_TRACE(records::toJsonText(attempt).toStdString());
        // Both attempts are for lesson 11. If the first one counted, the rows that expect an
        // incomplete lesson would fail.
        Load({moduleOf(1, {0, 0})}, {attemptOf(11, 9, 9), attempt}); // the later one counts
        EXPECT_EQ(StateOf(11).isComplete, isComplete);
        EXPECT_EQ(StateOf(11).progress01, progress);
        EXPECT_EQ(StateOf(11).isNearestAvailable, !isComplete);
        // Lesson 12 waits for 11, so it is active exactly when 11 is complete.
        EXPECT_EQ(StateOf(12).isActive, isComplete);
        EXPECT_EQ(lessons()->CheckLessonStartedButNotComplete(*LessonOf(11)), isHalfDone);
        EXPECT_EQ(lessons()->GetCompletedLessonsCount(), int(isComplete));
    }
}

TEST_F(CurriculumTest, StatisticsAddUp) {
    std::vector attempts{attemptOf(11, 1, 1), attemptOf(12, 1, 1), attemptOf(13, 1, 0, 2)};
    for (auto& attempt : attempts) {
        attempt.Score = 2;
        attempt.ScoreMax = 5;
    }
    Load({moduleOf(1, {10, 0, 5})}, attempts);

    // Lessons 11 and 12 are complete and bring 10 + 0 loci; the 5 of lesson 13 count towards the
    // total alone.
    EXPECT_EQ(*states()->TryGetModuleState(1), (ModuleData{.lociGained = 10, .lociTotal = 15, .lessonsComplete = 2, .lessonsTotal = 3}));
    // Scores are summed over the unfinished attempt too: 3 * 2 = 6 of 3 * 5 = 15.
    EXPECT_EQ(lessons()->GetLessonsStatistics().gainedScore, 6);
    EXPECT_EQ(lessons()->GetLessonsStatistics().maxScore, 15);
}

TEST_F(CurriculumTest, AStepTouchesOneLessonAndACompletionAllThatItOpens) {
    Load({moduleOf(1, {0, 0}), moduleOf(2, {0}, {{1}}), moduleOf(3, {0}, {{2}, {4}}), moduleOf(4, {}, {{3}})}); // 3 and 4 form a cycle
    for (int id : {11, 12, 21, 31}) Follow(StateOf(id).OnUpdate, std::to_string(id));
    for (int id : {1, 2, 3}) Follow(states()->TryGetModuleState(id)->OnUpdate, "module " + std::to_string(id));

    lessons()->UpdateAttempt(attemptOf(11, 1, 0, 3));
    // The same attempt again changes no data, so lesson 11 is heard once.
    lessons()->UpdateAttempt(attemptOf(11, 1, 0, 3));
    EXPECT_THAT(Heard(), ElementsAre("11"));
    Complete(11);
    // Module 2 is looked at as well, but with lesson 12 still to do nothing changes there, and it
    // stays silent.
    EXPECT_THAT(Heard(), ElementsAre("11", "12", "module 1"));
    Complete(12);
    EXPECT_THAT(Heard(), ElementsAre("12", "module 1", "21"));
    Complete(21);
    // The refresh goes from module 2 to 3, from 3 to 4 and back to 3, where it has to stop. Lesson
    // 31 opens although 4 is among its blockers: that module has no lessons.
    EXPECT_THAT(Heard(), ElementsAre("21", "module 2", "31"));
    EXPECT_TRUE(StateOf(31).isNearestAvailable);
}

TEST_F(CurriculumTest, FullRefreshesKeepTheStatesAndSaySoOnce) {
    std::vector list{moduleOf(1, {0}), moduleOf(2, {0})};
    list[1].ModuleStatus = ModuleStatus::HIDDEN;
    Load(list, {attemptOf(11, 1, 1)});
    // Held across the refreshes, to show that they update this same object and do not replace it.
    const auto state = states()->TryGetLessonState(11);
    Follow(state->OnUpdate, "11");
    Note(LessonsStatesEvent::Updated, "updated");
    EXPECT_EQ(states()->TryGetModuleState(2), nullptr);

    settings()->Set(services::Settings::LessonsOrderDevMode, true);
    SetDevMode(true);
    SetDevMode(true);
    // Three settings are written and one refresh follows: the first is another setting, and the
    // last repeats the value already in use. Lesson 11 itself is silent, as a full refresh speaks
    // through the one event.
    EXPECT_THAT(Heard(), ElementsAre("updated"));
    EXPECT_NE(states()->TryGetLessonState(21), nullptr);

    lessons()->ResetAttempts();
    EXPECT_THAT(Heard(), ElementsAre("updated"));
    EXPECT_FALSE(state->isComplete);

    // The states go first. The reset of the attempts in the second command then finds nothing
    // built, so no "updated" is heard.
    Run<LessonsStatesUnloadCommand>();
    Run<CurriculumDataUnloadCommand>();
    EXPECT_THAT(Heard(), ElementsAre("done", "done"));
    EXPECT_EQ(states()->TryGetLessonState(11), nullptr);
    EXPECT_FALSE(modules()->IsLoaded());
}

TEST_F(CurriculumTest, ThePalaceIntroductionIsTheFirstLessonOfItsModule) {
    Load({moduleOf(1, {0, 0}), moduleOf(2, {})});
    // A lesson comes out only with "e" true and an "m" that names a module with lessons: module 2
    // is empty and 3 is not in the list.
    const std::pair<const char*, const records::Lesson*> cases[] = {{R"("e": true, "m": 1)", LessonOf(11)},
                                                                    {R"("m": 1)", nullptr},
                                                                    {R"("e": true, "m": 2)", nullptr},
                                                                    {R"("e": true, "m": 3)", nullptr}};
    for (auto [intro, lesson] : cases) {
        Configure(QString(R"({"m": {"i": {%1}}})").arg(intro));
        EXPECT_EQ(lessons()->GetLessonMemoryPalacesIntro(), lesson) << intro;
    }
}

TEST_F(CurriculumTest, PicturesOfTheCardsArePreloaded) {
    ScriptedServer host;
    host.Answer(404);
    std::vector list{moduleOf(1, {}), moduleOf(2, {}), moduleOf(3, {}), moduleOf(4, {})};
    for (auto& module : list) module.imageUrl = QString("%1/%2.png").arg(host.Url()).arg(module.id);
    // Modules 2, 3 and 4 drop out for a reason each: 2 is named in the configuration below, 3 is
    // hidden and 4 has a blank address. That leaves the one request for 1.
    list[2].ModuleStatus = ModuleStatus::HIDDEN;
    list[3].imageUrl = " ";
    Configure(R"({"m": {"i": {"m": 2}}})");
    Load(list);

    modules()->LoadAssets();
    AnswerRequests();
    ASSERT_EQ(host.requests.size(), 1);
    EXPECT_EQ(host.requests[0].line, "GET /1.png");
}

TEST_F(CurriculumTest, ALoadThatBringsNoRecordFailsAndChangesNothing) {
    ScriptedServer server;
    UseServer(server.Url());
    Note(LessonEvent::AttemptsLoaded, "attempts");
    // A 200 with an empty body, "null" or "{}" has to fail just as a 500 does. A dropped
    // connection gets a message of its own.
    for (auto [status, body] : {std::pair{200, ""}, {200, "null"}, {200, "{}"}, {500, ""}, {ScriptedServer::HangUp, ""}}) {
        server.Answer(status, body);
        Run<CurriculumLoadDataCommand>();
        const auto* why = status == ScriptedServer::HangUp ? "No internet connection" : "Curriculum data loading error. Result:";
        EXPECT_THAT(Heard(), ElementsAre(HasSubstr(why))) << status << body;
        EXPECT_FALSE(modules()->IsLoaded());
    }

    server.Answer(200, records::toJsonText(records::CurriculumData{{moduleOf(1, {0})}, {attemptOf(11, 1, 1)}}).toUtf8());
    Run<CurriculumLoadDataCommand>();
    // The attempts are announced before the command is released, so the next step of a chain finds
    // them in place.
    EXPECT_THAT(Heard(), ElementsAre("attempts", "done"));
    EXPECT_TRUE(StateOf(11).isComplete);

    server.Answer(500);
    Run<LessonsDataDeleteCommand>();
    EXPECT_THAT(Heard(), ElementsAre("failed: Cannot delete lessons data!"));
    // The refused deletion leaves the one attempt loaded above.
    EXPECT_EQ(lessons()->AttemptsCount(), 1);

    server.Answer(200);
    Run<LessonsDataDeleteCommand>();
    EXPECT_EQ(server.requests.back().line, "DELETE /curriculum/delete-lessons-data");
    EXPECT_FALSE(StateOf(11).isComplete);
}
}
}
