/*
 * Plays the steps that are read, opened, chosen from or answered with a word. The table at the end
 * picks the player by step type; those with a question take the right answer from the step's data.
 * Both kinds of multiple choice go through the template choose, which is told by a member pointer
 * where an option keeps whether it is correct.
 */
#include <QJsonArray>
#include "records/steps/reading_and_choices.h"
#include "tests/support/journey_lessons.h"

namespace {
using namespace records;
using enum LessonStepType;

PlayedStep justRead(LessonJourney&, const LessonStep&, Answer) { return {true}; }

PlayedStep openEveryItem(LessonJourney& journey, const LessonStep&, Answer) {
    // Goes on until no item with the next number is in sight, so an empty list is left at once.
    for (int i = 0; journey.Sees(QString("item#%1").arg(i)); ++i) journey.Press(QString("item#%1 > title").arg(i));
    return {true};
}

// The wrong choice is the first wrong option, alone.
template <class Option>
PlayedStep choose(LessonJourney& journey, const std::vector<Option>& options, bool Option::*isCorrect, Answer answer) {
    // If no option is wrong, this is the number of options, which matches none, and nothing is
    // chosen.
    const int firstWrong = int(std::ranges::find(options, false, isCorrect) - options.begin());
    QJsonArray chosen;
    for (int i = 0; i < int(options.size()); ++i) {
        const auto option = QString("option#%1").arg(i);
        const bool wanted = answer == Answer::Right ? options[i].*isCorrect : i == firstWrong;
        // A tap turns an option over, so just those in the wrong state are tapped. If option 1 is
        // still on from a wrong try and 0 is right, both are tapped and [0] is returned.
        if (journey.Property(option, "on").toBool() != wanted) journey.Tap(option);
        if (wanted) chosen.append(i);
    }
    return {chosen};
}

PlayedStep chooseText(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto data = fromJson<LessonStepDataMultipleChoice>(step.data);
    return choose(journey, data.multipleChoiceTextOptions, &MultipleChoiceTextOption::multipleChoiceTextOptionIsCorrect, answer);
}

PlayedStep choosePicture(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto data = fromJson<LessonStepDataMultipleChoiceImages>(step.data);
    return choose(journey, data.multipleChoiceImageOptions, &MultipleChoiceImageOption::multipleChoiceImageOptionIsCorrect, answer);
}

PlayedStep typeAWord(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const QString typed = answer == Answer::Right ? fromJson<LessonStepDataSimpleInput>(step.data).simpleInputAnswer : "no idea";
    // The step shows its field under one of two names; without the plain one, the masked one is
    // taken.
    journey.Ask("type", journey.Sees("answer") ? "answer" : "maskedAnswer", typed);
    return {typed};
}

const StepPlayers players{
    {MESSAGE, justRead},
    {WORDS_LIST, justRead},
    {GALLERY, justRead},
    {COLLECTION_IMAGE, justRead},
    {EXPANDABLE_LIST, openEveryItem},
    {MULTIPLE_CHOICE_TEXT, chooseText},
    {MULTIPLE_CHOICE_IMAGE, choosePicture},
    {SIMPLE_INPUT, typeAWord},
};
}
