/*
 * Declares plain records for step contents, each a set of public members with a Members that lists
 * them by key. Numbers start at 0, flags at false, texts as null strings and lists empty, so a
 * record that nothing has filled still has defined values. The option records stand before the
 * contents that hold them in a vector. Two names are aliases of other records and not types of
 * their own, so they cannot have a different layout, Members or overload.
 */
#pragma once
#include "records/record.h"

// Content that the protocol knows and that no type of step uses.
namespace records {
struct LessonStepDataMessage {
    QString messageText;
    QString messageTitle;

    void Members(Fields& f);
};

struct ConnectOption {
    QString connectOptionTextLeft;
    QString connectOptionTextRight;

    void Members(Fields& f);
};

struct LessonStepDataConnect {
    // Each element pairs one left text with one right text, so the two sides cannot differ in
    // length.
    std::vector<ConnectOption> connectOptions;
    QString connectPrompt;
    QString connectQuestion;
    QString connectAnswerText;

    void Members(Fields& f);
};

struct MultipleChoiceFeedbackOption {
    QString multipleChoiceFeedbackOptionText;

    void Members(Fields& f);
};

struct LessonStepDataFeedbackMultipleChoice {
    std::vector<MultipleChoiceFeedbackOption> multipleChoiceFeedbackOptions;
    QString multipleChoiceFeedbackPrompt;
    QString multipleChoiceFeedbackQuestion;

    void Members(Fields& f);
};

struct LessonStepDataResult {
    // All three are fractional numbers, unlike the whole length of LessonStepDataStreak and
    // waitTime of LessonStepDataWait.
    double score = 0;
    double maxScore = 0;
    double time = 0;

    void Members(Fields& f);
};

using LessonStepDataScore = LessonStepDataResult;

struct LessonStepDataStreak {
    int length = 0;

    void Members(Fields& f);
};

struct LessonStepDataWait {
    QString waitText;
    int waitTime = 0;

    void Members(Fields& f);
};

struct CompareTestResultsAttempts {
    int id = 0;
    // A double holds whole numbers exactly up to 9007199254740992, far beyond the 2147483647 of a
    // 32-bit int. Here and in userId that leaves room for large ids, while id itself is an int.
    double lessonId = 0;
    double maxScore = 0;
    double progressMultiplier = 0;
    double rawScore = 0;
    double score = 0;
    double streakBonus = 0;
    double time = 0;
    double userId = 0;

    void Members(Fields& f);
};

struct ChatAnswerOption {
    bool chatAnswerOptionIsCorrect = false;
    QString chatAnswerOptionText;

    void Members(Fields& f);
};

struct ChatQuestionOption {
    QString chatQuestionText;

    void Members(Fields& f);
};

struct RevealOption {
    QString revealOptionText;
    QString revealOptionTitle;

    void Members(Fields& f);
};

struct SelectInOrderOption {
    QString selectInOrderOptionImageUrl;

    void Members(Fields& f);
};

struct SentenceConstructionOptions {
    bool sentenceConstructionOptionIsExceed = false;
    QString sentenceConstructionOptionText;

    void Members(Fields& f);
};

// SentenceConstructionMissingWord is an alias of this type, so a member added here appears in
// both.
struct SentenceConstructionExcessWord {
    QString sentenceConstructionOptionText;

    void Members(Fields& f);
};

using SentenceConstructionMissingWord = SentenceConstructionExcessWord;

struct MissingWordsExcessWord {
    QString excessWordsOptionText;

    void Members(Fields& f);
};

struct MissingWordsMissingWord {
    bool missingWordsOptionIsHidden = false;
    QString missingWordsOptionText;

    void Members(Fields& f);
};

struct RandomWordsInputOption {
    QString randomWordsInputOptionText;

    void Members(Fields& f);
};
}
