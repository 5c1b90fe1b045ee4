#include "lesson_screens/view/date/date_answer.h"

namespace lesson_screens {

DateAnswer::DateAnswer(const records::LessonStepDataDate& step, const QString& dayText, int monthIndex, const QString& yearText) {
    const QDate right = step.dateAnswer.date();
    const bool hasYear = step.Mode != records::DateStepMode::MonthDay;
    bool isDay = false, isYear = false;
    const int day = dayText.toInt(&isDay), month = monthIndex + 1, year = yearText.toInt(&isYear);
    dayIsCorrect = isDay && day == right.day();
    monthIsCorrect = month == right.month();
    yearIsCorrect = !hasYear || (isYear && year == right.year());

    // What is missing counts as 1. A date without a year lies in the first year that has it.
    const auto inYear = [&](int number) { return QDate(std::max(0, number), std::max(1, month), isDay ? day : 1); };
    QDate date = inYear(hasYear && isYear ? year : 1);
    if (!hasYear && !date.isValid()) date = inYear(4);
    if (!date.isValid()) date = {1, 1, 1};
    const bool readsAsRight = date.day() == right.day() && date.month() == right.month() && (!hasYear || date.year() == right.year());
    if (IsCorrect() || !readsAsRight) text = date.toString("yyyy-MM-dd"); // those ones must not earn the points
}
}
