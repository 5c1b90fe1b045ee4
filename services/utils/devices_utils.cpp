/*
 * Matches two words in any letter case, and requires the first 7 to have no digit beside it.
 */
#include "services/utils/devices_utils.h"
#include <QRegularExpression>

namespace services {

bool DevicesUtils::IsGooglePixel7(const QString& name) {
    static const QRegularExpression firstSevenStandsAlone("^[^7]*(?<!\\d)7(?!\\d)");
    return name.contains("google", Qt::CaseInsensitive) && name.contains("pixel", Qt::CaseInsensitive) &&
           name.contains(firstSevenStandsAlone);
}
}
