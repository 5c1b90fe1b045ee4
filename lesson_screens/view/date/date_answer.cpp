/*
 * Judges a typed date and builds its text for the server. Each part is read and compared by
 * itself, then the parts are joined into a calendar date with gaps filled in. The text stays empty
 * when that filled-in date would look right although the typed one was not.
 */
#include "lesson_screens/view/date/date_answer.h"
#include "engine_layer/logger.h"

namespace lesson_screens {

static Logger dateLog() { return LogProvider::GetLog("LessonDateScreenView", LogLevel::Warning); }

static std::optional<int> readDatePart(const char* part, const QString& text) {
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    if (isNumber) return number;
    dateLog().Warn("InputDateIsCorrect: {0} parsing went wrong '{1}' is not a number!", part, text);
    return std::nullopt;
}

static bool datePartIsCorrect(const char* part, std::optional<int> number, int right, std::optional<int> most = {}) {
    if (!number) return false;
    // The range only decides what is logged; the verdict is the comparison below.
    if (most && (*number < 1 || *number > *most))
        dateLog().Warn("InputDateIsCorrect: {0} is out of range!", part);
    else
        dateLog().Debug("InputDateIsCorrect: {0} {1}", part, number);
    return number == right;
}

DateAnswer::DateAnswer(const records::LessonStepDataDate& step, const QString& dayText, int monthIndex, const QString& yearText) {
    const QDate right = step.dateAnswer.date();
    const bool hasYear = step.Mode != records::DateStepMode::MonthDay;
    const auto day = readDatePart("day", dayText), year = hasYear ? readDatePart("year", yearText) : std::nullopt;
    // No choice is index -1, so month 0, which never equals a real month.
    const int month = monthIndex + 1;
    dayIsCorrect = datePartIsCorrect("day", day, right.day(), 31);
    monthIsCorrect = datePartIsCorrect("month", month, right.month(), 12);
    yearIsCorrect = !hasYear || datePartIsCorrect("year", year, right.year());

    // What is missing counts as 1. A date without a year lies in the first year that has it.
    const auto inYear = [&](int number) { return QDate(std::max(0, number), std::max(1, month), day.value_or(1)); };
    QDate date = inYear(year.value_or(1));
    // 29 February does not exist in year 1 but does in year 4, a leap year.
    if (!hasYear && !date.isValid()) date = inYear(4);
    if (!date.isValid()) {
        dateLog().Warn("InputDateIsCorrect: Date forming exception's been caught {0}!", "the calendar has no such day");
        // 31 February or year 0 ends up here.
        date = {1, 1, 1};
    }
    // With 1 March as the answer, an empty day is filled in as 1 and reads as right, yet
    // dayIsCorrect is false, so no text is set.
    const bool readsAsRight = date.day() == right.day() && date.month() == right.month() && (!hasYear || date.year() == right.year());
    if (IsCorrect() || !readsAsRight) text = date.toString("yyyy-MM-dd"); // those ones must not earn the points
}
}
