/*
 * Checks midnights, interval texts, colours, device names and picture sizes against worked values.
 * Many inputs lie just on either side of a rule's edge, so a small change to a pattern or a
 * rounding shows up here. The midnight test sets the clock's zone before it converts anything,
 * since the results depend on it.
 */
#include <QImage>
#include "services/utils/color_extensions.h"
#include "services/utils/date_time_utils.h"
#include "services/utils/devices_utils.h"
#include "services/utils/image_resizer.h"
#include "services/utils/string_utils.h"
#include "tests/support/stage_fixture.h"

namespace services::utils_test {

using Utilities = FreshTest;

TEST_F(Utilities, FindTheNextLocalMidnight) {
    auto utc = [](const char* text) { return QDateTime::fromString(text + QString("Z"), Qt::ISODate); };
    Clock::SetZone(QTimeZone("Europe/Berlin"));
    // Berlin is two hours ahead in July, so this is 23:30 local time and midnight is half an hour
    // off.
    EXPECT_EQ(DateTimeUtils::GetUpcomingMidnightUtcFromUtc(utc("2025-07-01T21:30")), utc("2025-07-01T22:00"));
    // Exactly at local midnight the answer is the following one, a full day later.
    EXPECT_EQ(DateTimeUtils::GetUpcomingMidnightUtcFromUtc(utc("2025-07-01T22:00")), utc("2025-07-02T22:00"));
    EXPECT_EQ(DateTimeUtils::GetUpcomingMidnightUtcFromLocal(utc("2025-07-01T23:00").toTimeZone(Clock::Zone())), utc("2025-07-02T22:00"));
    // The clocks change during this day; the offset of its beginning counts.
    EXPECT_EQ(DateTimeUtils::GetUpcomingMidnightUtcFromUtc(utc("2025-03-30T00:30")), utc("2025-03-30T23:00"));
}

TEST_F(Utilities, WriteTexts) {
    const std::pair<int, QString> intervals[] = {{0, "0 seconds"},
                                                 {45, "45 seconds"},
                                                 {120, "2 minutes"},
                                                 {3600, "1 hours 0 minutes"},
                                                 {86400, "1 days 0 seconds"},
                                                 {90061, "1 days 1 hours 1 minutes 1 seconds"}};
    for (auto& [seconds, text] : intervals) EXPECT_EQ(StringUtils::SecondsToIntervalString(seconds), text);
    // Both spaces become underscores before the digits and "!" are dropped, hence the double
    // underscore.
    EXPECT_EQ(StringUtils::ToLowerUnderscore("Lesson 12 Done!"), "lesson__done");
}

TEST_F(Utilities, ReadColours) {
    EXPECT_EQ(ColorExtensions::ToColor("#FF8000"), Color::FromRgb(0xFF8000));
    EXPECT_EQ(ColorExtensions::ToColor("#abc"), Color::FromRgb(0xAABBCC));
    // Trimming comes before the length test, so the line break does not hide the short form.
    EXPECT_EQ(ColorExtensions::ToColor("#abc\n"), Color::FromRgb(0xAABBCC));
    for (auto* text : {"FF8000", "0xff8000", "#FF8000FF"}) EXPECT_EQ(ColorExtensions::ToColor(text), Color::FromRgb(0xFF8000)) << text;
    EXPECT_EQ(ColorExtensions::ToColor("#FF800080"), Color::FromRgb(0xFF8000, 128 / 255.));
    // The short form needs its "#" and exactly three digits, and only one prefix is allowed.
    for (auto* text : {"", "#abcd", "#ggg", "abc", "violet", "0x#FF8000"}) EXPECT_EQ(ColorExtensions::ToColor(text), Color()) << text;
}

TEST_F(Utilities, KnowAPixel7) {
    for (auto* name : {"Google Pixel 7", "google PIXEL 7 Pro"}) EXPECT_TRUE(DevicesUtils::IsGooglePixel7(name)) << name;
    // In the last name the first 7 belongs to 17, so the separate 7 after it does not count.
    for (auto* name : {"Google Pixel 17", "Google Pixel 70", "Pixel 7", "Google Pixel 6", "Google Pixel 17 7"})
        EXPECT_FALSE(DevicesUtils::IsGooglePixel7(name)) << name;
}

TEST_F(Utilities, FitAPictureIntoABox) {
    auto fitted = [](int width, int height) {
        return ImageResizer::ScaleImageToSize(Image(QImage(width, height, QImage::Format_RGB32)), 512, 512).Size();
    };
    EXPECT_EQ(fitted(2000, 1000), QSize(512, 256));
    EXPECT_EQ(fitted(32, 64), QSize(256, 512));
    // A quarter of one pixel truncates to 0 and is raised to 1.
    EXPECT_EQ(fitted(2048, 1), QSize(512, 1));
}
}
