/*
 * Turns enumeration numbers into names and back by scanning a table in which an empty name marks a
 * number without one. A number without a name becomes its digits, but reading accepts names only,
 * so those digits are refused.
 */
#include "records/enum_names.h"
#include <QStringList>
#include "records/record.h"

namespace records {
namespace {
QLatin1StringView textOf(const EnumName& entry) { return {entry.name.data(), qsizetype(entry.name.size())}; }
}

QString nameOf(int value, EnumNames names) {
    for (const EnumName& entry : names)
        if (entry.value == value && !entry.name.empty()) return textOf(entry);
    return QString::number(value);
}

int valueNamed(const QString& name, EnumNames names, const char* key) {
    for (const EnumName& entry : names)
        if (!entry.name.empty() && name.compare(textOf(entry), Qt::CaseInsensitive) == 0) return entry.value;

    QStringList known;
    for (const EnumName& entry : names)
        if (!entry.name.empty()) known.append(textOf(entry));
    // Both texts go into one arg call, so a "%1" within the received name is not replaced in turn.
    throw RecordException(QString("wants one of %1, got \"%2\"").arg(known.join(", "), name), key);
}
}
