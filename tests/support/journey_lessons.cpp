/*
 * Reads lessons from the content's JSON files and plays them through the app's screens.
 * PressLesson remembers the lesson, and the step number on the screen then picks the current step
 * from it. Play looks up the player for the step's type and completes its result, PlayStep presses
 * on and deals with a second try, and PlayUpTo and PlayToTheEnd repeat that. The players come from
 * other files, which enter them in a shared map during static initialisation.
 */
#include "tests/support/journey_lessons.h"
#include <QDir>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include "tests/support/offers.h"

std::vector<ContentLesson> lessonsIn(const QString& contentFolder) {
    // The map sorts the modules, so lessons come out in order of priority. Active modules need
    // different priorities, as a later file replaces an earlier one with the same.
    std::map<int, QJsonObject> modules; // by priority
    for (const auto& entry : QDir(contentFolder + "/curriculum").entryInfoList({"*.json"})) {
        QFile file(entry.filePath());
        if (!file.open(QFile::ReadOnly)) throw std::runtime_error("cannot read " + entry.filePath().toStdString());
        // A file that is no valid JSON gives an empty object, which has no active status and is
        // passed over.
        const auto module = QJsonDocument::fromJson(file.readAll()).object();
        if (module["moduleStatus"] == "ACTIVE") modules[module["priority"].toInt()] = module;
    }
    std::vector<ContentLesson> lessons;
    for (const auto& [priority, module] : modules) {
        // Must match the card's name on the screen, as PressLesson searches by it; IsTest also
        // relies on the type standing in front, as in "TEST: Memory (7)".
        const auto card = QString("%1: %2 (%3)").arg(module["moduleType"].toString(), module["title"].toString()).arg(module["id"].toInt());
        QList<int> modulesToFinish;
        for (const QJsonValue blocker : module["blockedBy"].toArray()) modulesToFinish << blocker["id"].toInt();
        for (const QJsonValue lesson : module["lessons"].toArray()) {
            if (lesson["lessonStatus"] != "ACTIVE") continue;
            lessons.push_back({records::fromJson<records::Lesson>(lesson), module["userTitle"].toString(), card, modulesToFinish,
                               records::fromJson<std::vector<records::LessonStep>>(lesson["steps"])});
        }
    }
    return lessons;
}

const std::vector<ContentLesson>& course() {
    // Read once and kept until the program ends, so pointers and references to these lessons stay
    // valid.
    static const auto lessons = lessonsIn(QUORVIA_CONTENT);
    return lessons;
}

const std::vector<ContentLesson>& contentLessons() {
    static const auto lessons = lessonsIn(QUORVIA_SOURCES "/tests/content");
    return lessons;
}

const ContentLesson& contentLesson(const QString& title) {
    // With equal titles the first in order of priority is taken.
    for (const auto& lesson : contentLessons())
        if (lesson.info.UserTitle == title) return lesson;
    throw std::runtime_error("the content has no lesson " + title.toStdString());
}

static auto& stepPlayers() {
    // A static inside a function is made at its first use. The tables in other files are built in
    // no fixed order among files, and would otherwise meet a map that does not exist yet.
    static std::map<records::LessonStepType, StepPlayers::Player> players;
    return players;
}

// Inserting keeps what is there, so a type entered twice stays with its first player.
StepPlayers::StepPlayers(std::initializer_list<std::pair<const records::LessonStepType, Player>> players) { stepPlayers().insert(players); }

void LessonJourney::PressLesson(const QString& title) { PressLesson(contentLesson(title)); }

void LessonJourney::PressLesson(const ContentLesson& pressed) {
    // Only the address is kept, so the lesson must outlive its use by the journey.
    lesson = &pressed;
    if (lesson->info.LessonType == records::LessonType::Palace) { // the introduction stands among the palaces
        Press("buttonMindPalaces");
        return Press("MemoryPalacesScreen > start");
    }
    const auto inCard = lesson->card + " > ";
    WaitFor(lesson->card);
    for (const auto* button : {"buttonPreTest", "buttonPostTest", "buttonSingleLesson"})
        if (Sees(inCard + button)) return Press(inCard + button);
    // The lesson's own button lies in the folded part of the card, which is opened only when it is
    // not open already.
    if (!Property(inCard + "expandableToggle", "on").toBool()) Press(inCard + lesson->moduleTitle);
    Press(inCard + lesson->info.UserTitle);
}

void LessonJourney::OpenLesson(const ContentLesson& opened) {
    PressLesson(opened);
    WaitFor("header > steps");
    Settle();
}

PlayedStep LessonJourney::Play(Answer answer) {
    const auto& step = Step();
    WaitUntilGone("loading > content");
    const auto player = stepPlayers().find(step.StepType);
    // A step of a kind without a player ends the journey with its id rather than being skipped.
    if (player == stepPlayers().end()) throw std::runtime_error("no journey knows how to answer step " + std::to_string(step.Id));
    auto played = player->second(*this, step, answer);
    // Information steps and those in lite mode cost nothing, so even a wrong answer there has the
    // full score and no lost heart.
    const bool errs = answer == Answer::Wrong && !step.IsInfoStep() && !step.InLiteMode;
    // Only what the player left open is filled in; a score of 0 that it set itself stays.
    if (!played.score) played.score = errs ? 0 : step.maxScore;
    if (!played.heartsLost) played.heartsLost = errs ? 1 : 0;
    return played;
}

PlayedStep LessonJourney::PlayStep(Answer answer) {
    const auto played = Play(answer);
    if (!played.hasGoneOn) Press("main");
    CloseTutorialPopups();
    if (!Sees("statement > button")) return played;
    // Has to be read before the button is pressed, since the press closes the sheet.
    const bool triesAgain = Sees("statement > Try Again");
    Press("statement > button");
    if (triesAgain && answer == Answer::Right) throw std::runtime_error("the right answer was not taken");
    // The second try is a right one, and if that is refused too the line above throws, so this
    // goes no deeper than one more call. The result is that of the second try.
    return triesAgain ? PlayStep() : played;
}

void LessonJourney::GoOn() {
    CloseTutorialPopups();
    Press("statement > button");
    WaitUntilGone("loading > content");
}

void LessonJourney::PlayUpTo(int stepNumber) {
    // The count is taken once at the start: from step 2 up to 5 three steps are played, and none
    // when it is already there or beyond.
    for (int left = stepNumber - StepNumber(); left > 0; --left) PlayStep();
}

void LessonJourney::PlayToTheEnd() {
    // One past the last step plays all that are left: with 8 steps and the sixth on the screen,
    // three. When no step is up, it goes straight to the screens that follow.
    if (IsOnAStep()) PlayUpTo(int(lesson->steps.size()) + 1);
    if (Sees("StreakScreen")) Press("StreakScreen > main");
    WaitFor(lesson->IsTest() ? "TestComplete" : "LessonCompleteScreen");
    Settle();
    CloseTutorialPopups();
}

void LessonJourney::LeaveResult() {
    if (Sees("TestComplete")) {
        Press("next");
        if (Sees("TestComparison")) Press("next");
    } else {
        // Some results have a page before the one with the way to the menu.
        if (!Sees("Go to menu")) Press("Continue");
        Press("Go to menu");
        // Offers can cover the main screen, so they are declined before its button is pressed.
        if (!Sees("MicroLessonsScreen") && Sees("buttonMicroLessons")) {
            declineOffers(*this);
            Press("buttonMicroLessons");
        }
    }
    ReachLessonsList();
}

void LessonJourney::CloseTutorialPopups() {
    // Does nothing when neither popup is up, so it can be called after any press.
    if (Sees("Mind your hearts") || Sees("Your first Loci")) Press("Got it");
}

void LessonJourney::PassSeconds(int seconds) {
    while (seconds-- > 0) Pass(std::chrono::seconds(1));
    Settle();
}
