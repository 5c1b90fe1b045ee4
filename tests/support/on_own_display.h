#pragma once
#include <gtest/gtest.h>
#include "tests/support/own_display.h"

// A test that wants the picture begins with `if (ranOnOwnDisplay()) return;`: the rest of it runs in a second process.
inline bool ranOnOwnDisplay() {
    if (OwnDisplay::IsHere()) return false;
    const auto* test = testing::UnitTest::GetInstance()->current_test_info();
    const auto [succeeded, printed] = OwnDisplay::RunAgain({QString("--gtest_filter=%1.%2").arg(test->test_suite_name(), test->name())});
    EXPECT_TRUE(succeeded && printed.contains("PASSED  ] 1 test")) << printed.toStdString();
    return true;
}
