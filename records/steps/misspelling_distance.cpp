#include "records/steps/misspelling_distance.h"
#include <algorithm>
#include <numeric>
#include <vector>

namespace records {
int MisspellingDistance::LevenshteinDistance(QStringView source, QStringView target) {
    // One row of the table is enough: a cell needs only its neighbours above, to the left and between the two.
    std::vector<int> row(target.size() + 1);
    std::iota(row.begin(), row.end(), 0);
    for (const QChar unit : source) {
        int aboveLeft = row[0]++;
        for (qsizetype column = 1; column <= target.size(); ++column) {
            const int above = row[column];
            row[column] = std::min({above + 1, row[column - 1] + 1, aboveLeft + (unit == target[column - 1] ? 0 : 1)});
            aboveLeft = above;
        }
    }
    return row.back();
}

bool MisspellingDistance::IsStringsEqual(QStringView source, QStringView target, int allowance) {
    if (allowance == AllowanceByLength) allowance = target.size() <= StringLengthMin ? 0 : target.size() < StringLengthMax ? 1 : 2;
    if (std::abs(source.size() - target.size()) > allowance) return false;
    return LevenshteinDistance(source, target) <= allowance;
}
}
