#pragma once
#include "records/steps/films_and_words.h"

namespace lesson_screens {

// A typed date, judged part by part.
struct DateAnswer {
    DateAnswer(const records::LessonStepDataDate& step, const QString& dayText, int monthIndex, const QString& yearText);

    QString text; // yyyy-MM-dd, for the server
    bool dayIsCorrect = false, monthIsCorrect = false, yearIsCorrect = false;
    bool IsCorrect() const { return dayIsCorrect && monthIsCorrect && yearIsCorrect; }
};
}
