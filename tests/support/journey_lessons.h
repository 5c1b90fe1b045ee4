#pragma once
#include "records/lessons/curriculum.h"
#include "records/lessons/lesson_step.h"
#include "tests/support/journey.h"

// A lesson as the content's own files have it.
struct ContentLesson {
    records::Lesson info;
    QString moduleTitle;
    QString card;               // its module's name in the list
    QList<int> modulesToFinish; // before it opens
    std::vector<records::LessonStep> steps;

    bool IsTest() const { return card.startsWith("TEST:"); }
};

// Those that can be played, in an order in which each is open once those before it are complete.
std::vector<ContentLesson> lessonsIn(const QString& contentFolder);
const std::vector<ContentLesson>& course();         // of the app's own content
const std::vector<ContentLesson>& contentLessons(); // of tests/content
const ContentLesson& contentLesson(const QString& title);

class LessonJourney;
enum class Answer { Right, Wrong };

// What a journey has done in a step, and what the app must make of it.
struct PlayedStep {
    QJsonValue answer;             // as the server gets it
    std::optional<int> score;      // by default all for a right answer, and nothing for a wrong one
    std::optional<int> heartsLost; // by default one for a wrong answer
    int lociEarned = 0;            // beside the lesson's own
    bool hasGoneOn = false;        // the step went on without the main button
};

// How journeys play some kinds of step: all that it asks, short of the last press on the main button.
// Each family has one of these, in its own journey_*.cpp.
struct StepPlayers {
    using Player = PlayedStep (*)(LessonJourney& journey, const records::LessonStep& step, Answer answer);
    StepPlayers(std::initializer_list<std::pair<const records::LessonStepType, Player>> players);
};

// A journey that plays lessons. It reads from the screen which step is up, so it can go on after a restart of the app.
class LessonJourney : public Journey {
public:
    using Journey::Journey;

    void PressLesson(const QString& title); // in the list, whatever comes of it
    void PressLesson(const ContentLesson& pressed);
    void OpenLesson(const QString& title) { OpenLesson(contentLesson(title)); }
    void OpenLesson(const ContentLesson& opened); // and waits for its step

    // Of the lesson that was last pressed.
    backend::StoredAttempt Stored() { return server.Accounts().first().attempts.value(lesson->info.Id); }
    QJsonValue Sent(int stepId) { return Stored().answers.value(stepId, QJsonValue::Undefined); }
    int Hearts() { return Text("header > hearts").toInt(); }
    int StepNumber() { return Text("header > steps").section(' ', 1).section('/', 0, 0).toInt(); } // from 1
    const records::LessonStep& Step() { return lesson->steps.at(StepNumber() - 1); }
    bool IsOnAStep() { return Sees("header > steps"); }

    // Does what the step asks, short of the main button. Returns the answer that the server should get.
    QJsonValue Enter(Answer answer) { return Play(answer).answer; }
    // Enters it and presses on to whatever comes next. In a tutorial step a wrong try is followed by a right one.
    // What it returns has its score and its hearts.
    PlayedStep PlayStep(Answer answer = Answer::Right);
    void GoOn(); // from the sheet that explains an answer, until the next step is filled
    void PlayUpTo(int stepNumber);
    void PlayToTheEnd(); // rightly, and through the streak's screen to the result
    void LeaveResult();  // back to the list
    void CloseTutorialPopups();

    void PassSeconds(int seconds); // one at a time, as a step's timer counts them

    const ContentLesson* lesson = nullptr;

private:
    PlayedStep Play(Answer answer);
};
