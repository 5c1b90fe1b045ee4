#pragma once
#include <QStringList>
#include "records/steps/step_data.h"

// The one judgement of what a learner typed, so that the marks on the screen and the server's score agree.
// White space around a typed text never counts.
namespace records {
bool judgeSimpleInput(const LessonStepDataSimpleInput& step, const QString& typed);

// A whole or decimal number, with a point in place of a comma; none for any other text. "3.50" is not "3.5".
std::optional<QString> numberIn(const QString& typed);
bool judgeNumber(const LessonStepDataNumbers& step, const QString& typed);

struct AddressVerdict {
    bool city = false;
    bool state = false;
    bool zip = false;
    bool streetName = false;
    bool streetNumber = false;
    bool isRight = false; // every part that the step's format asks for
};
AddressVerdict judgeAddress(const LessonStepDataAddress& step, const LessonStepDataAnswerAddress& typed);

// One result for each option of the step: the input's own position where it matches an item, and -1 where it does not or is missing.
// An option lists its wordings with commas; the first allows for slips, the others must be typed as they are, in any letter case.
std::vector<int> judgeReorderInput(const ReorderInputData& step, const QStringList& typed);
}
