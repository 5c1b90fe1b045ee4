/*
 * Holds the data of steps where pairs are matched, items are put in order, or a number is typed.
 * Each step struct has its prompt, its question and the two texts for a right and a wrong answer,
 * and adds either a list of options or an expected answer. The position in a list can carry
 * meaning, so the vectors aren't just sets. One struct has a derived field and with it a Complete.
 */
#pragma once
#include "records/record.h"

// Pairs to match, lists to order or to type, and numbers.
namespace records {
struct DragToMatchOption {
    QString dragToMatchOptionImageUrl;
    QString dragToMatchOptionTitle;

    void Members(Fields& f);
};

// DRAG_TO_MATCH_IMAGE
struct LessonStepDataDragToMatch {
    QString dragToMatchPrompt;
    QString dragToMatchQuestion;
    std::vector<DragToMatchOption> dragToMatchOptions;
    QString dragToMatchImageAnswerText;
    QString dragToMatchImageWrongAnswerText;

    void Members(Fields& f);
};

// The top and bottom texts belong together; shuffle the halves for display elsewhere, not in these
// records.
struct DragToMatchTextOption {
    QString dragToMatchTextOptionTextTop;
    QString dragToMatchTextOptionTextBottom;

    void Members(Fields& f);
};

struct LessonStepDataDragToMatchText {
    QString dragToMatchTextPrompt;
    QString dragToMatchTextQuestion;
    std::vector<DragToMatchTextOption> dragToMatchTextOptions;
    QString dragToMatchTextAnswerText;
    QString dragToMatchTextWrongAnswerText;

    void Members(Fields& f);
};

struct ReorderOption {
    QString reorderTextOptionText;

    void Members(Fields& f);
};

// REORDER_TEXT
struct LessonStepDataReorder {
    QString reorderTextPrompt;
    QString reorderTextQuestion;
    // The order of this vector is the solution. Shuffle a copy, or the right answer is lost.
    std::vector<ReorderOption> reorderTextOptions; // in the right order
    QString reorderTextAnswerText;
    QString reorderTextWrongAnswerText;

    void Members(Fields& f);
};

// Strict comes first, so a value-initialized mode is Strict, the same as the fallback in Complete.
enum class ReorderInputOrderMode { Strict, Any };

struct ReorderInputOption {
    QString text; // the accepted wordings of one item, with commas between them

    void Members(Fields& f);
};

struct ReorderInputData {
    QString prompt;
    QString question;
    QString orderMode; // "ANY" frees the order
    std::vector<ReorderInputOption> options;
    QString answerText;
    QString wrongAnswerText;
    // Derived from orderMode by Complete. Code that compares answers should use this one and not
    // the text.
    ReorderInputOrderMode OrderMode{};

    void Members(Fields& f);
    void Complete();
};

struct LessonStepDataNumbers {
    QString numberPrompt;
    QString numberQuestion;
    // Kept as text, so compare it as text or convert it with a check for failure.
    QString numberAnswer;
    QString numberText;
    QString numberAnswerText;
    QString numberWrongAnswerText;

    void Members(Fields& f);
};

struct LessonStepDataBinaryDigits {
    QString binaryDigitsQuestion;
    QString binaryDigitsPrompt;
    // Must stay a string: "0101" read as a number would lose its first zero, and a long row would
    // overflow an int.
    QString binaryDigitsAnswer;
    QString binaryDigitsAnswerText;
    QString binaryDigitsWrongAnswerText;

    void Members(Fields& f);
};

struct LessonStepDataAdvancedNumber {
    QString numberAdvancedQuestion;
    QString numberAdvancedPrompt;
    QString numberAdvancedAnswer;
    QString numberAdvancedAnswerText;
    QString numberAdvancedWrongAnswerText;

    void Members(Fields& f);
};
}
