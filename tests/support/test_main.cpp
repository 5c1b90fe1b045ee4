/*
 * Runs the tests within a QGuiApplication, but creates none when the tests are only to be listed.
 */
#include <gmock/gmock.h>
#include <QGuiApplication>

int main(int argc, char** argv) {
    testing::InitGoogleMock(&argc, argv);
    if (testing::GTEST_FLAG(list_tests)) return RUN_ALL_TESTS();
    QGuiApplication app(argc, argv);
    return RUN_ALL_TESTS();
}
