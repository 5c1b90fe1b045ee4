#include "tests/support/journey_lessons.h"
#include <QDir>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

using enum records::LessonStepType;

static std::vector<ContentLesson> readContentLessons() {
    std::map<int, QJsonObject> modules; // by priority
    for (const auto& entry : QDir(QUORVIA_CONTENT "/curriculum").entryInfoList({"*.json"})) {
        QFile file(entry.filePath());
        if (!file.open(QFile::ReadOnly)) throw std::runtime_error("cannot read " + entry.filePath().toStdString());
        const auto module = QJsonDocument::fromJson(file.readAll()).object();
        if (module["moduleStatus"] == "ACTIVE") modules[module["priority"].toInt()] = module;
    }
    std::vector<ContentLesson> lessons;
    for (const auto& [priority, module] : modules) {
        const auto card = QString("%1: %2 (%3)").arg(module["moduleType"].toString(), module["title"].toString()).arg(module["id"].toInt());
        for (const QJsonValue lesson : module["lessons"].toArray()) {
            if (lesson["lessonStatus"] != "ACTIVE") continue;
            lessons.push_back({records::fromJson<records::Lesson>(lesson), module["userTitle"].toString(), card,
                               records::fromJson<std::vector<records::LessonStep>>(lesson["steps"])});
        }
    }
    return lessons;
}

const std::vector<ContentLesson>& contentLessons() {
    static const auto lessons = readContentLessons();
    return lessons;
}

const ContentLesson& contentLesson(const QString& title) {
    for (const auto& lesson : contentLessons())
        if (lesson.info.UserTitle == title) return lesson;
    throw std::runtime_error("the content has no lesson " + title.toStdString());
}

void LessonJourney::StartAsGuest() {
    Start();
    Press("Play as a guest");
    WaitFor("MicroLessonsScreen");
    Settle();
}

void LessonJourney::PressLesson(const QString& title) {
    lesson = &contentLesson(title);
    const auto inCard = lesson->card + " > ";
    WaitFor(lesson->card);
    for (const auto* button : {"buttonPreTest", "buttonPostTest", "buttonSingleLesson"})
        if (Sees(inCard + button)) return Press(inCard + button);
    if (!Property(inCard + "expandableToggle", "on").toBool()) Press(inCard + lesson->moduleTitle);
    Press(inCard + title);
}

void LessonJourney::OpenLesson(const QString& title) {
    PressLesson(title);
    WaitFor("header > steps");
    Settle();
}

QJsonValue LessonJourney::Enter(Answer answer) {
    const auto& step = Step();
    std::vector<bool> isCorrect;
    switch (step.StepType) {
        case MESSAGE:
        case WORDS_LIST:
        case GALLERY:
        case COLLECTION_IMAGE:
            return true;
        case EXPANDABLE_LIST:
            for (int i = 0; Sees(QString("item#%1").arg(i)); ++i) Press(QString("item#%1 > title").arg(i));
            return true;
        case MULTIPLE_CHOICE_TEXT:
            for (const auto& option : records::fromJson<records::LessonStepDataMultipleChoice>(step.data).multipleChoiceTextOptions)
                isCorrect.push_back(option.multipleChoiceTextOptionIsCorrect);
            return Choose(isCorrect, answer);
        case MULTIPLE_CHOICE_IMAGE:
            for (const auto& option : records::fromJson<records::LessonStepDataMultipleChoiceImages>(step.data).multipleChoiceImageOptions)
                isCorrect.push_back(option.multipleChoiceImageOptionIsCorrect);
            return Choose(isCorrect, answer);
        case SIMPLE_INPUT: {
            const auto right = records::fromJson<records::LessonStepDataSimpleInput>(step.data).simpleInputAnswer;
            const QString typed = answer == Answer::Right ? right : "no idea";
            Ask("type", Sees("answer") ? "answer" : "maskedAnswer", typed);
            Ask("key", {}, int(Qt::Key_Return));
            return typed;
        }
        default:
            throw std::runtime_error("no journey knows how to answer step " + std::to_string(step.Id));
    }
}

// The wrong choice is the first wrong option, alone.
QJsonValue LessonJourney::Choose(std::vector<bool> isCorrect, Answer answer) {
    const int firstWrong = int(std::find(isCorrect.begin(), isCorrect.end(), false) - isCorrect.begin());
    QJsonArray chosen;
    for (int i = 0; i < int(isCorrect.size()); ++i) {
        const auto option = QString("option#%1").arg(i);
        const bool wanted = answer == Answer::Right ? bool(isCorrect[i]) : i == firstWrong;
        if (Property(option, "on").toBool() != wanted) Tap(option);
        if (wanted) chosen.append(i);
    }
    return chosen;
}

QJsonValue LessonJourney::PlayStep(Answer answer) {
    const auto given = Enter(answer);
    Press("main");
    CloseTutorialPopups();
    if (!Sees("statement > button")) return given;
    const bool triesAgain = Sees("statement > Try Again");
    Press("statement > button");
    if (triesAgain && answer == Answer::Right) throw std::runtime_error("the right answer was not taken");
    return triesAgain ? PlayStep() : given;
}

void LessonJourney::PlayUpTo(int stepNumber) {
    for (int left = stepNumber - StepNumber(); left > 0; --left) PlayStep();
}

void LessonJourney::PlayToTheEnd() {
    if (IsOnAStep()) PlayUpTo(int(lesson->steps.size()) + 1);
    if (Sees("StreakScreen")) Press("StreakScreen > main");
    WaitFor("LessonCompleteScreen");
    Settle();
    CloseTutorialPopups();
}

void LessonJourney::LeaveResult() {
    if (!Sees("Go to menu")) Press("Continue");
    Press("Go to menu");
    WaitFor("MicroLessonsScreen");
}

void LessonJourney::CloseTutorialPopups() {
    if (Sees("Mind your hearts") || Sees("Your first Loci")) Press("Got it");
}

void LessonJourney::PassSeconds(int seconds) {
    while (seconds-- > 0) Pass(std::chrono::seconds(1));
    Settle();
}
