#include "tests/support/journey.h"

using FirstStart = Journey;

TEST_F(FirstStart, GoesFromTheLaunchPictureOverTheSplashToTheLogIn) {
    Switch({.slow = {"/user/cid"}, .delay = std::chrono::minutes(10), .configurationForm = backend::Switches::ConfigurationForm::Packed});
    Start();
    EXPECT_TRUE(Sees("LaunchPicture")) << "before the first step";
    Pictures("launch");

    WaitFor("SplashScreen");
    EXPECT_FALSE(Sees("LaunchPicture"));
    EXPECT_TRUE(Sees("Quorvia"));

    Switch({});
    WaitFor("LoginScreen");
    EXPECT_FALSE(Sees("SplashScreen"));
}

TEST_F(FirstStart, WhatItHasLearnedLetsTheSecondStartDoWithoutANetwork) {
    Start();
    WaitFor("LoginScreen");
    Quit();

    Switch({.offline = {"/"}});
    Start();
    WaitFor("LoginScreen");
}

TEST_F(FirstStart, BringsItsOwnServerWhenNoCloudIsSet) {
    for (auto& name : server.Settings().Environment().keys()) environment.remove(name);
    StartAsGuest();
    Quit();

    Start();
    ReachLessonsList();
    EXPECT_THAT(server.Accounts(), testing::IsEmpty());
}
