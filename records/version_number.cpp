/*
 * Turns a dotted version text into four numbers, compares versions by them and prints them again.
 */
#include "records/version_number.h"
#include <QStringList>
#include <tuple>

namespace records {
void VersionNumber::UpdateFromString(const QString& text, bool useLastNumberAsBuildNumber) {
    QStringList pieces = text.split('.');
    if (pieces.size() == 3) pieces.insert(useLastNumberAsBuildNumber ? 2 : 3, "0");
    if (pieces.size() != 4) throw RecordException("Something is wrong with the version");
    Major = fromJson<int>(pieces[0]);
    Minor = fromJson<int>(pieces[1]);
    Patch = fromJson<int>(pieces[2]);
    Build = fromJson<int>(pieces[3]);
}

bool VersionNumber::operator>=(const VersionNumber& other) const {
    return std::tie(Major, Minor, Patch, Build) >= std::tie(other.Major, other.Minor, other.Patch, other.Build);
}

QString VersionNumber::ToString() const { return QString("%1.%2.%3.%4").arg(Major).arg(Minor).arg(Patch).arg(Build); }

void VersionNumber::Members(Fields& f) { f("api", ApiString); }
}
