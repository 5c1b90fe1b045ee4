#pragma once
#include "records/record.h"

namespace records {
// "1.2.3" or "1.2.3.4". A text that is neither is a RecordException.
struct VersionNumber {
    QString ApiString; // only this travels, and only reading sets it
    int Major = 0;
    int Minor = 0;
    int Patch = 0;
    int Build = 0;

    VersionNumber() = default;
    VersionNumber(const QString& text, bool useLastNumberAsBuildNumber) { UpdateFromString(text, useLastNumberAsBuildNumber); }
    VersionNumber(int major, int minor, int patch, int build) : Major(major), Minor(minor), Patch(patch), Build(build) {}

    // The flag says what the last of three numbers is: the build, or the patch.
    void UpdateFromString(const QString& text, bool useLastNumberAsBuildNumber);
    bool operator>=(const VersionNumber& other) const;
    QString ToString() const;

    void Members(Fields& f);
    void Complete() { UpdateFromString(ApiString, false); }
};
}
