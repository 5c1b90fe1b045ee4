/*
 * Compares texts made by Format with the wanted ones in a single table: values of several types,
 * number and date styles, and braces that must stay as they are.
 */
#include "engine/format.h"
#include <gtest/gtest.h>
#include <QDateTime>
#include <QUrl>
#include <memory>
#include <optional>

namespace format_test {
// Suit(9) has no name here and therefore shows as its number.
enum class Suit { Hearts = 1 };
// Written in three passes: the pointer, then the Card through its ToString, then the std::string
// which that returns.
struct Card {
    std::string ToString() const { return "ace"; }
};

TEST(Format, FillsPlaceholdersAndSurvivesBadOnes) {
    // In UTC, so that the machine's time zone changes nothing.
    const QDateTime moment({2024, 12, 31}, {23, 59, 7}, Qt::UTC);
    const std::pair<QString, const char*> cases[] = {
        {Format("{1} {0} {1}", "a", QString("ü")), "ü a ü"},
        {Format("{0} {1} {2} {3}", true, Suit::Hearts, Suit(9), 'x'), "True Hearts 9 x"},
        {Format("{0} {1} {2}", 0.25, 0.1f, 12.), "0.25 0.1 12"},
        {Format("{0:D2} {1:D2} {2:00} {3:D3}", 3, 123, 7.5, -4), "03 123 08 -004"},
        {Format("{0:0.00} {0:F1} {0:0} {1:0.##} {2:F2} {3:0}", 2.5, 1.5, 3, -0.2), "2.50 2.5 3 1.5 3.00 0"},
        {Format("{0:MM.dd.yyyy HH.mm.ss}|{0:MMM d HH:mm}", moment), "12.31.2024 23.59.07|Dec 31 23:59"},
        {Format("{0}|{1}|{2}|{3}", std::make_shared<Card>(), std::optional<int>(), std::optional(4), QUrl("a:b")), "ace||4|a:b"},
        {Format("{0} {1}", std::runtime_error("bad"), std::make_exception_ptr(std::logic_error("worse"))), "bad worse"},
        {Format("{{0}} {{{0}}}", 1), "{0} {1}"},
        {Format("{ {} {x} {1} {-1} {99999999999} } {0", 1), "{ {} {x} {1} {-1} {99999999999} } {0"},
        {Format("{\"n\": {0} }", 1), "{\"n\": 1 }"},
        {Format("{0} {1}", "{1}", "%1"), "{1} %1"},
    };
    for (auto& [made, wanted] : cases) EXPECT_EQ(made.toStdString(), wanted);
}
}
