#pragma once
#include "records/curriculum.h"
#include "records/step_data.h"
#include "tests/support/journey.h"

// A lesson as the content's own files have it.
struct ContentLesson {
    records::Lesson info;
    QString moduleTitle;
    QString card; // its module's name in the list
    std::vector<records::LessonStep> steps;
};

// Those that can be played, in an order in which each is open once those before it are complete.
const std::vector<ContentLesson>& contentLessons();
const ContentLesson& contentLesson(const QString& title);

// A journey that plays lessons. It reads from the screen which step is up, so it can go on after a restart of the app.
class LessonJourney : public Journey {
protected:
    using Journey::Journey;
    enum class Answer { Right, Wrong };

    void StartAsGuest();                    // and waits for the list
    void PressLesson(const QString& title); // in the list, whatever comes of it
    void OpenLesson(const QString& title);  // and waits for its step

    // Of the lesson that was last pressed.
    int StepNumber() { return Text("header > steps").section(' ', 1).section('/', 0, 0).toInt(); } // from 1
    const records::LessonStep& Step() { return lesson->steps.at(StepNumber() - 1); }
    bool IsOnAStep() { return Sees("header > steps"); }

    // Does what the step asks, short of the main button. Returns the answer that the server should get.
    QJsonValue Enter(Answer answer);
    // Enters it and presses on to whatever comes next. In a tutorial step a wrong try is followed by a right one.
    QJsonValue PlayStep(Answer answer = Answer::Right);
    void PlayUpTo(int stepNumber);
    void PlayToTheEnd(); // rightly, and through the streak's screen to the result
    void LeaveResult();  // back to the list
    void CloseTutorialPopups();

    void PassSeconds(int seconds); // one at a time, as a step's timer counts them

    const ContentLesson* lesson = nullptr;

private:
    QJsonValue Choose(std::vector<bool> isCorrect, Answer answer);
};
