/*
 * Pairs each member of the spare step contents with the key it goes by, one Members for each
 * record. Fields is handed the key as text together with the member, and here the two are spelled
 * alike throughout. The key is still a text of its own: renaming a member leaves the key as it
 * was, and the compiler does not notice when the two drift apart. Records that hold a list name
 * only the list, and the keys of its elements stand in the element's own Members.
 */
#include "records/steps/spare_step_data.h"

namespace records {
void LessonStepDataMessage::Members(Fields& f) {
    f("messageText", messageText);
    f("messageTitle", messageTitle);
}

void ConnectOption::Members(Fields& f) {
    f("connectOptionTextLeft", connectOptionTextLeft);
    f("connectOptionTextRight", connectOptionTextRight);
}

void LessonStepDataConnect::Members(Fields& f) {
    // The elements are ConnectOption records, so the keys of the left and right texts come from
    // ConnectOption::Members.
    f("connectOptions", connectOptions);
    f("connectPrompt", connectPrompt);
    f("connectQuestion", connectQuestion);
    f("connectAnswerText", connectAnswerText);
}

void MultipleChoiceFeedbackOption::Members(Fields& f) { f("multipleChoiceFeedbackOptionText", multipleChoiceFeedbackOptionText); }

void LessonStepDataFeedbackMultipleChoice::Members(Fields& f) {
    f("multipleChoiceFeedbackOptions", multipleChoiceFeedbackOptions);
    f("multipleChoiceFeedbackPrompt", multipleChoiceFeedbackPrompt);
    f("multipleChoiceFeedbackQuestion", multipleChoiceFeedbackQuestion);
}

// LessonStepDataScore is an alias of this record, so a key added or changed here changes for both
// names.
void LessonStepDataResult::Members(Fields& f) {
    f("score", score);
    f("maxScore", maxScore);
    f("time", time);
}

void LessonStepDataStreak::Members(Fields& f) { f("length", length); }

void LessonStepDataWait::Members(Fields& f) {
    f("waitText", waitText);
    f("waitTime", waitTime);
}

void CompareTestResultsAttempts::Members(Fields& f) {
    f("id", id);
    f("lessonId", lessonId);
    f("maxScore", maxScore);
    f("progressMultiplier", progressMultiplier);
    f("rawScore", rawScore);
    f("score", score);
    f("streakBonus", streakBonus);
    f("time", time);
    f("userId", userId);
}

void ChatAnswerOption::Members(Fields& f) {
    f("chatAnswerOptionIsCorrect", chatAnswerOptionIsCorrect);
    f("chatAnswerOptionText", chatAnswerOptionText);
}

void ChatQuestionOption::Members(Fields& f) { f("chatQuestionText", chatQuestionText); }

void RevealOption::Members(Fields& f) {
    f("revealOptionText", revealOptionText);
    f("revealOptionTitle", revealOptionTitle);
}

void SelectInOrderOption::Members(Fields& f) { f("selectInOrderOptionImageUrl", selectInOrderOptionImageUrl); }

// Shares the key of its text with SentenceConstructionExcessWord, which has no flag beside it.
void SentenceConstructionOptions::Members(Fields& f) {
    f("sentenceConstructionOptionIsExceed", sentenceConstructionOptionIsExceed);
    f("sentenceConstructionOptionText", sentenceConstructionOptionText);
}

// Serves SentenceConstructionMissingWord too, as that is the same type under a second name.
void SentenceConstructionExcessWord::Members(Fields& f) { f("sentenceConstructionOptionText", sentenceConstructionOptionText); }

void MissingWordsExcessWord::Members(Fields& f) { f("excessWordsOptionText", excessWordsOptionText); }

void MissingWordsMissingWord::Members(Fields& f) {
    f("missingWordsOptionIsHidden", missingWordsOptionIsHidden);
    f("missingWordsOptionText", missingWordsOptionText);
}

void RandomWordsInputOption::Members(Fields& f) { f("randomWordsInputOptionText", randomWordsInputOptionText); }
}
