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
    Press("I have an account"); // the app's own copy of the configuration has the first run on
    WaitFor("LoginScreen");
}

TEST_F(FirstStart, BringsItsOwnServerWhenNoCloudIsSet) {
    for (auto& name : server.Settings().Environment().keys()) environment.remove(name);
    Start();
    Press("I have an account"); // that server has the first run on
    Press("Play as a guest");
    Press("GuidedTourScreen > Skip");
    ReachLessonsList();
    Quit();

    Start();
    ReachLessonsList();
    EXPECT_THAT(server.Accounts(), testing::IsEmpty());
}
