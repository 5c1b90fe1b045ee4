#pragma once
#include <QString>

namespace services {

struct StringUtils {
    // "Lesson 2 Done" becomes "lesson__done".
    static QString ToLowerUnderscore(const QString& text);
    // "1 hours 0 minutes", "2 minutes 5 seconds".
    static QString SecondsToIntervalString(qint64 seconds);
};
}
