#pragma once
#include <QDateTime>
#include "records/record.h"

namespace records {
enum class LessonStepType {
    NONE,
    CATEGORISE,
    COLLECTION_IMAGE,
    DATE,
    DRAG_TO_MATCH_IMAGE,
    DRAG_TO_MATCH_TEXT,
    EXPANDABLE_LIST,
    FEEDBACK_INPUT,
    GALLERY,
    MULTIPLE_CHOICE_IMAGE,
    MULTIPLE_CHOICE_TEXT,
    NUMBER,
    REORDER_TEXT,
    REORDER_INPUT,
    VIDEO,
    MESSAGE,
    RANDOM_WORDS_TEXT,
    SCORE,
    STREAK,
    COMPARE_TEST_RESULTS,
    WORDS_LIST,
    GEOGRAPHY,
    TIMER,
    SIMPLE_INPUT,
    ADDRESS,
    BINARY_DIGITS,
    NUMBER_ADVANCED,
    FLASH_CARDS,
    IMAGE_MAP,
    PLAYING_CARDS,
    MEMORY_PALACE
};
enum class LessonStepTimeoutBehavior { None, DeductHeart, AutoContinue };

struct LessonStep {
    int Id = 0;
    LessonStepType StepType{};
    QString stepStatus;
    QString title;
    int TimeLimit = 0; // seconds; 0 or less: no timer
    QString timeoutBehavior;
    int maxScore = 0;
    QDateTime timeCreatedAt;
    QDateTime timeUpdatedAt;
    bool InLiteMode = false; // a tutorial step: no hearts shown, none lost
    bool SkipCorrectStatement = false;
    QJsonValue data;                             // the content: one of the records of step_data.h, by StepType
    LessonStepTimeoutBehavior TimeoutBehavior{}; // what timeoutBehavior names; without one, a timer costs a heart
    int Index = 0;                               // in the lesson, from 0
    int Number = 0;                              // the same from 1

    void SetIndex(int index);
    bool HasTimer() const { return TimeLimit > 0; }
    // There is no answer to check.
    bool IsInfoStep() const;
    // The content as compact JSON; "null" when there is none.
    QString DataRaw() const { return printJson(data); }

    void Members(Fields& f);
    void Complete();
};
}
