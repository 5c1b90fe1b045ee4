/*
 * Turns text into lower-case names of letters and underscores, and seconds into a readable
 * interval.
 */
#include "services/utils/string_utils.h"
#include <QRegularExpression>
#include "engine/format.h"

namespace services {

QString StringUtils::ToLowerUnderscore(const QString& text) {
    static const QRegularExpression others("[^a-zA-Z_]");
    return text.toLower().replace(u' ', u'_').remove(others);
}

QString StringUtils::SecondsToIntervalString(qint64 total) {
    const qint64 days = total / 86400;
    const qint64 hours = total / 3600 % 24;
    const qint64 minutes = total / 60 % 60;
    const qint64 seconds = total % 60;
    QStringList parts;
    if (days > 0) parts << Format("{0} days", days);
    if (hours > 0) parts << Format("{0} hours", hours);
    // Minutes follow hours even when zero: 3600 gives "1 hours 0 minutes".
    if (hours > 0 || minutes > 0) parts << Format("{0} minutes", minutes);
    // Zero seconds appear only without hours and minutes, so 0 still yields text and 86400 gives
    // "1 days 0 seconds".
    if (seconds > 0 || (hours == 0 && minutes == 0)) parts << Format("{0} seconds", seconds);
    return parts.join(u' ');
}
}
