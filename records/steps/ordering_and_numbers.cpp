/*
 * Ties the keys of matching, ordering and number steps to their fields. A step passes its list of
 * options as one field, and the option type has a Members of its own for the keys inside an item.
 * Numeric answers go through as text and aren't checked here. The typed ordering step alone needs
 * Complete after Members, to settle its order mode.
 */
#include "records/steps/ordering_and_numbers.h"

namespace records {
void DragToMatchOption::Members(Fields& f) {
    f("dragToMatchOptionImageUrl", dragToMatchOptionImageUrl);
    f("dragToMatchOptionTitle", dragToMatchOptionTitle);
}

void LessonStepDataDragToMatch::Members(Fields& f) {
    f("dragToMatchPrompt", dragToMatchPrompt);
    f("dragToMatchQuestion", dragToMatchQuestion);
    f("dragToMatchOptions", dragToMatchOptions);
    // The two closing texts have "Image" in their keys, while the prompt, question and options
    // above don't. Keep the mixture, as the keys must match the records.
    f("dragToMatchImageAnswerText", dragToMatchImageAnswerText);
    f("dragToMatchImageWrongAnswerText", dragToMatchImageWrongAnswerText);
}

// One record holds both halves of a pair, so the right match is given by the record itself and
// needs no index or id.
void DragToMatchTextOption::Members(Fields& f) {
    f("dragToMatchTextOptionTextTop", dragToMatchTextOptionTextTop);
    f("dragToMatchTextOptionTextBottom", dragToMatchTextOptionTextBottom);
}

void LessonStepDataDragToMatchText::Members(Fields& f) {
    f("dragToMatchTextPrompt", dragToMatchTextPrompt);
    f("dragToMatchTextQuestion", dragToMatchTextQuestion);
    f("dragToMatchTextOptions", dragToMatchTextOptions);
    f("dragToMatchTextAnswerText", dragToMatchTextAnswerText);
    f("dragToMatchTextWrongAnswerText", dragToMatchTextWrongAnswerText);
}

void ReorderOption::Members(Fields& f) { f("reorderTextOptionText", reorderTextOptionText); }

void LessonStepDataReorder::Members(Fields& f) {
    f("reorderTextPrompt", reorderTextPrompt);
    f("reorderTextQuestion", reorderTextQuestion);
    f("reorderTextOptions", reorderTextOptions);
    f("reorderTextAnswerText", reorderTextAnswerText);
    f("reorderTextWrongAnswerText", reorderTextWrongAnswerText);
}

// Here the field names are short and the key carries the whole prefix; the text ordering step
// above uses the key as the field name.
void ReorderInputOption::Members(Fields& f) { f("reorderInputOptionText", text); }

void ReorderInputData::Members(Fields& f) {
    f("reorderInputPrompt", prompt);
    f("reorderInputQuestion", question);
    // Fills the raw lower-case orderMode. OrderMode, which differs in its first letter alone, has
    // no key and comes from Complete.
    f("reorderInputOrderMode", orderMode);
    f("reorderInputOptions", options);
    f("reorderInputAnswerText", answerText);
    f("reorderInputWrongAnswerText", wrongAnswerText);
}

// The test is exact: "ANY" frees the order, while "any", empty text or a missing mode falls back
// to Strict without an error.
void ReorderInputData::Complete() { OrderMode = orderMode == u"ANY" ? ReorderInputOrderMode::Any : ReorderInputOrderMode::Strict; }

void LessonStepDataNumbers::Members(Fields& f) {
    f("numberPrompt", numberPrompt);
    f("numberQuestion", numberQuestion);
    // The answer is a string, so its written form survives: "007" doesn't turn into 7.
    f("numberAnswer", numberAnswer);
    f("numberText", numberText);
    f("numberAnswerText", numberAnswerText);
    f("numberWrongAnswerText", numberWrongAnswerText);
}

void LessonStepDataBinaryDigits::Members(Fields& f) {
    f("binaryDigitsQuestion", binaryDigitsQuestion);
    f("binaryDigitsPrompt", binaryDigitsPrompt);
    // Also text, which matters more here, since leading zeros are part of a row of digits.
    f("binaryDigitsAnswer", binaryDigitsAnswer);
    f("binaryDigitsAnswerText", binaryDigitsAnswerText);
    f("binaryDigitsWrongAnswerText", binaryDigitsWrongAnswerText);
}

// The keys begin with numberAdvanced, though the struct's name has the two words the other way
// round.
void LessonStepDataAdvancedNumber::Members(Fields& f) {
    f("numberAdvancedQuestion", numberAdvancedQuestion);
    f("numberAdvancedPrompt", numberAdvancedPrompt);
    f("numberAdvancedAnswer", numberAdvancedAnswer);
    f("numberAdvancedAnswerText", numberAdvancedAnswerText);
    f("numberAdvancedWrongAnswerText", numberAdvancedWrongAnswerText);
}
}
