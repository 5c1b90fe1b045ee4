#pragma once
#include <QStringView>

// How far a typed text is from the expected one. Counts UTF-16 units, and letter case matters.
namespace records::MisspellingDistance {
inline constexpr int StringLengthMin = 2; // a target up to this long allows no slip
inline constexpr int StringLengthMax = 4; // from this length on it allows two; in between, one
inline constexpr int AllowanceByLength = -1;

int LevenshteinDistance(QStringView source, QStringView target);
bool IsStringsEqual(QStringView source, QStringView target, int allowance = AllowanceByLength);
}
