#include <QJsonDocument>
#include "tests/support/journey_lessons.h"

using namespace std::chrono_literals;
using testing::ElementsAre;

struct FirstRun : LessonJourney {
    static QJsonObject Json(const QByteArray& text) { return QJsonDocument::fromJson(text).object(); }

    // `patch` turns on what the test wants to meet.
    void Open(const QByteArray& patch, backend::Switches switches = {}) {
        switches.configurationPatch = Json(patch);
        Switch(switches);
        Start();
        SetFrameRate(15);
    }

    void Reopen() {
        Kill();
        Start();
        SetFrameRate(15);
    }

    void GoThroughThePages() {
        for (int page = 0; page < 3; ++page) Drag("pager", {-600, 0});
        Press("Get started");
    }

    void AnswerTheQuiz() {
        Press("Start");
        Press("Names");
        Press("buttonContinue");
        Press("option#3");
        Press("buttonContinue");
        for (const char* text : {"Ada", "ada@example.org"}) {
            Type("input", text);
            Press("buttonContinue");
        }
        Press("Let’s go");
    }

    static QByteArray TourEndingWith(int action) {
        return R"("u": {"e": true, "s": [{"t": 1, "i": "Hello", "b": [{"l": "End", "a": )" + QByteArray::number(action) + "}]}]}";
    }

    // With a quiz that asks more than the app's own does.
    const QByteArray everything = R"({"o": {"e": true}, "u": {"e": true}, "b": {"a": 1, "s": [
        {"t": 1, "h": "Let’s get to know you", "l": "Start", "u": "media/brain.webp", "b": true},
        {"t": 3, "h": "What would you like to remember?", "b": true, "c": true, "o": [{"t": "Names"}, {"t": "Numbers"}, {"t": "Lists"}]},
        {"t": 4, "h": "How is your memory today?", "b": true, "c": true, "u": "media/brain.webp",
         "e": [{"a": "media/worried.webp"}, {"a": "media/unsure.webp"}, {"a": "media/neutral.webp"}, {"a": "media/smile.webp"}]},
        {"t": 10, "h": "Choose your look", "b": true, "c": true, "to": [{"b": "Like my phone"}, {"b": "Dark", "d": 2}]},
        {"t": 5, "h": "What shall we call you?", "b": true, "c": true, "j": 1},
        {"t": 5, "h": "And your e-mail?", "b": true, "c": true, "j": 2},
        {"t": 8, "h": "Nice to meet you, {0}!", "b": true, "c": true, "l": "Let’s go", "m": [{"i": 1, "t": "Wishes"}, {"i": 3, "t": "Look"}]}
    ]}})";
};

TEST_F(FirstRun, LeadsFromThePagesOverQuizSignUpAndTourToTheLessonsOnce) {
    Open(everything);
    WaitFor("Memory is a skill");
    Pictures("onboarding-1");
    for (int page = 0; page < 3; ++page) Press(QString("page#%1 > Continue").arg(page));
    Pictures("onboarding-4");
    Press("Get started");

    WaitFor("Start");
    Pictures("quiz-content");
    Press("Start");
    Press("Names");
    Press("Lists");
    Pictures("quiz-several");
    Press("buttonContinue");
    Pictures("quiz-scale");
    Press("option#3");
    Pictures("quiz-theme");
    Press("buttonContinue");
    Type("input", " Ada ");
    Pictures("quiz-input");
    Key(Qt::Key_Return);
    Type("input", "ada@example.org");
    Press("buttonContinue");
    EXPECT_THAT(Texts("containerContents"), testing::IsSupersetOf({"Nice to meet you, Ada!", "Names", "Lists", "Like my phone"}));
    Pictures("quiz-summary");
    Press("Let’s go");

    WaitFor("LoginScreen");
    EXPECT_FALSE(Sees("back"));
    Press("buttonSignUp");
    Type("inputPassword", "secret1");
    Press("SignUpScreen > buttonSignUp");
    WaitFor("Show me");
    EXPECT_FALSE(Sees("back") || Sees("progress"));
    for (int page = 1; page <= 5; ++page) {
        Pictures(QString("tour-%1").arg(page));
        Press(page == 1 ? "Show me" : page < 5 ? "Next" : "Start with a lesson");
    }
    ReachLessonsList();
    ASSERT_EQ(server.Accounts().size(), 1);
    EXPECT_EQ(server.Accounts()[0].email, "ada@example.org");
    EXPECT_EQ(server.Accounts()[0].displayName, "Ada");

    Reopen();
    ReachLessonsList();
}

TEST_F(FirstRun, HasAWayBackFromLogInAndQuizAndOffersAgainWhatAKillLeftUnfinished) {
    Open(everything);
    Press("I have an account");
    Press("LoginScreen > back");
    GoThroughThePages();
    Press("QuizScreen > back");
    Press("Get started");
    Press("Start");

    Reopen();
    WaitFor("AppOnboardingScreen");
    GoThroughThePages();
    AnswerTheQuiz();
    WaitFor("LoginScreen");

    Reopen();
    Press("Play as a guest");
    Press("Show me");
    Back();
    EXPECT_TRUE(Sees("Next")) << "the tour has no back key";
    Press("back");
    EXPECT_TRUE(Sees("Show me"));

    Reopen();
    Press("Skip");
    ReachLessonsList();
}

TEST_F(FirstRun, EnterPressesTheMainButtonOfPagesStepsAndTour) {
    Open(R"({"o": {"e": true}, "b": {"a": 1, "s": [{"t": 1, "h": "Hello"}, {"t": 5, "j": 1}, {"t": 1}]}, "u": {"e": true}})");
    const auto enter = [this](int times) {
        while (times-- > 0) Key(Qt::Key_Return);
    };
    WaitFor("AppOnboardingScreen");
    enter(4);
    WaitFor("Hello");
    enter(2);
    EXPECT_TRUE(Sees("input")) << "it is empty";
    Type("input", "Ada");
    enter(2);
    Press("Play as a guest");
    WaitFor("Show me");
    enter(4);
    EXPECT_TRUE(Sees("Step inside"));
}

TEST_F(FirstRun, WhoQuitsTheLessonThatTheTourBeganIsNotAskedToResumeIt) {
    Open(R"({"u": {"e": true}})");
    Press("Play as a guest");
    WaitFor("Show me");
    while (!Sees("Step inside")) Key(Qt::Key_Return);
    Press("Step inside");
    Press("Continue");
    WaitFor("Swipe the screen to look around");
    WaitUntilGone("LessonMemoryPalace > info");
    Press("MindPalaceHUD > menu");
    Press("Exit lesson");
    if (Sees("GenericPopup")) Press("yes");
    WaitFor("MemoryPalacesScreen");
    Settle();
    EXPECT_FALSE(Sees("LessonResumePopup"));
}

TEST_F(FirstRun, TheQuizNamesANewGoogleAccount) {
    Open(R"({"b": {"a": 1, "s": [{"t": 5, "j": 1, "b": true}]}, "o": {"e": true, "s": []}})");
    WaitFor("QuizScreen");
    EXPECT_FALSE(Sees("back")) << "there were no pages to go back to";
    Type("input", "Countess");
    Press("Continue");
    Press("buttonSignInGoogle");
    Type("ProviderPanel > inputEmail", "ada@example.org");
    Press("buttonAccept");
    ReachLessonsList();
    EXPECT_EQ(server.Accounts().at(0).displayName, "Countess");
}

TEST_F(FirstRun, AnAutomaticGuestWhoCannotSignInGetsTheLogIn) {
    Open(R"({"o": {"e": true}, "f": {"ga": true}})", {.failing = {"/identity"}});
    WaitFor("AppOnboardingScreen");
    GoThroughThePages();
    WaitFor("LoginScreen");
    EXPECT_FALSE(Sees("back"));
}

TEST_F(FirstRun, GoesOnWithoutPicturesThatAreMissing) {
    Open(everything, {.failing = {"/media"}});
    WaitFor("AppOnboardingScreen");
    GoThroughThePages();
    AnswerTheQuiz();
    Press("Play as a guest");
    Press("Show me");
    Pictures("tour-without-pictures");
    EXPECT_TRUE(Sees("A finished lesson earns loci coins."));
}

TEST_F(FirstRun, GivesUpOnPicturesThatNeverCome) {
    Open(R"({"b": {"a": 1, "s": [{"t": 1, "u": "media/fox.webp"}]}})", {.slow = {"/media"}, .delay = 60min});
    WaitUntil("the configuration", [&] { return Sees("SplashScreen") || Sees("Continue"); });
    for (int round = 0; round < 200 && !Sees("Continue"); ++round) {
        Frames(20);
        Pass(10s);
    }
    Tap("Continue"); // the request still hangs
    WaitFor("LoginScreen");
    Switch({});
}

TEST_F(FirstRun, TheQuizMayComeAfterTheIntroductoryLessonInstead) {
    Open('{' + TourEndingWith(5) + R"(, "b": {"a": 2, "s": [{"t": 1, "l": "That is all"}]}, "m": {"i": {"m": 1}}})");
    Press("Play as a guest");
    Press("End");
    WaitFor("header > steps");
    lesson = &contentLesson("Think in pictures");
    PlayToTheEnd();
    if (!Sees("Go to menu")) Press("Continue");
    Press("Go to menu");
    Press("That is all");
    WaitUntilGone("QuizScreen");
    EXPECT_TRUE(Sees("MemoryPalacesScreen") || Sees("MicroLessonsScreen"));
}

struct FirstRunTourEnding : FirstRun, testing::WithParamInterface<std::tuple<int, const char*, const char*>> {};

TEST_P(FirstRunTourEnding, LeadsOn) {
    const auto [action, morePatch, screen] = GetParam();
    Open('{' + TourEndingWith(action) + morePatch + '}');
    Press("Play as a guest");
    Press("End");
    WaitFor(screen);
    EXPECT_FALSE(Sees("GuidedTourScreen"));
}

// Other modules stand in for the palaces' introduction: 1 can be started, 3 is refused because it is locked.
INSTANTIATE_TEST_SUITE_P(Each, FirstRunTourEnding,
                         testing::Values(std::tuple(1, "", "MicroLessonsScreen"), std::tuple(4, "", "MemoryPalacesScreen"),
                                         std::tuple(5, R"(, "m": {"i": {"m": 1}})", "header > steps"),
                                         std::tuple(5, R"(, "m": {"i": {"m": 3}})", "MemoryPalacesScreen"),
                                         std::tuple(5, R"(, "m": {"i": {"e": false}})", "MemoryPalacesScreen")),
                         [](const auto& info) { return std::to_string(info.index); });

struct QuizSteps : FirstRun {
    void OpenQuiz(const QByteArray& steps) {
        Open(R"({"b": {"a": 1, "s": [)" + steps + "]}}");
        WaitFor("QuizScreen");
    }

    bool CanContinue() { return Property("buttonContinue", "interactable").toBool(); }
};

TEST_F(QuizSteps, SeveralChoicesAndTextsComeBackAsAnsweredAndOneChoiceDoesNot) {
    OpenQuiz(R"({"t": 2, "h": "One", "o": [{"t": "Tea", "a": "hot", "e": {"a": "media/teapot.webp"}}, {"t": "Milk"}]},
                {"t": 3, "b": true, "c": true, "o": [{"t": "Red", "a": "like a rose"}, {"t": "Green"}, {"t": "Blue"}]},
                {"t": 5, "b": true, "j": 2},
                {"t": 8, "b": true, "h": "{{Hi}} {0}{", "m": [{"i": 0, "t": "Drink"}, {"i": 2, "t": "Typed"}, {"i": 1, "t": "Colours"}]})");
    Pictures("quiz-one");
    Press("Tea");
    EXPECT_EQ(Text("textCounter"), "2/4");
    EXPECT_FALSE(Sees("like a rose")) << "only a single choice says more";
    Press("Green");
    Press("Green");
    EXPECT_FALSE(CanContinue());
    Press("Blue");
    Press("Red");
    Press("Continue");

    EXPECT_FALSE(CanContinue());
    for (const auto& [text, error] : {std::pair{"  ", "Enter an email"}, {"ada@", "Invalid email"}}) {
        Type("input", text);
        Press("Continue");
        EXPECT_TRUE(Sees(error));
        EXPECT_FALSE(CanContinue());
    }
    Type("input", "ada@example.org");
    EXPECT_FALSE(Sees("Invalid email"));
    Press("Continue");
    EXPECT_THAT(Texts("containerContents"), ElementsAre("{Hi} {", "Drink", "Tea", "Colours", "Red", "Blue", "Continue"));

    Back();
    EXPECT_EQ(Property("input", "text"), "ada@example.org");
    EXPECT_TRUE(CanContinue());
    Press("back");
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Property(QString("option#%1").arg(i), "on").toBool(), i != 1) << i;
    Back();
    EXPECT_FALSE(Property("option#0", "on").toBool());
    Back();
    EXPECT_TRUE(Sees("One"));
}

TEST_F(QuizSteps, VideosCanBeLeftUnseenAndALoaderTurnsItsReviewsAndMovesOnByItself) {
    OpenQuiz(R"({"t": 6, "h": "Watch", "v": "1001", "n": "media/fox-on-piano.webp", "z": 2},
                {"t": 7, "h": "Meet Kate", "x": 1, "v": "1001", "n": "media/melanie.webp", "p": ["See it", "Link it", "Keep it"], "l": "On"},
                {"t": 9, "h": "Wait", "d": 6, "q": "#6C4DF6", "w": "#B3A2FF", "r": true, "g": 2,
                 "f": {"t": "A store", "u": "media/owl.webp", "r": [{"r": 4.5, "t": "First"}, {"r": 3, "t": "Second"}]}},
                {"t": 1, "h": "Done", "c": true})");
    Pictures("quiz-video");
    Press("Continue");
    EXPECT_TRUE(Sees("Keep it"));
    Pictures("quiz-presenter");
    Tap("On");
    const auto waitForReview = [this](int place) {
        WaitUntil("a review", [&] { return Sees("pager") && Property("pager", "activeTab") == place; });
    };
    waitForReview(0);
    EXPECT_FALSE(Sees("progress"));
    waitForReview(1);
    Frames(5); // until it has slid in
    Pictures("quiz-loader");
    waitForReview(0); // after the last comes the first
    WaitFor("Done");
    EXPECT_EQ(Text("textCounter"), "3/3");
}

TEST_F(QuizSteps, AThemeAppliesAtOnceAndThePermissionIsAskedOnlyWhileUndecided) {
    SetNotificationsPermission(PermissionStatus::NotRequested);
    OpenQuiz(R"({"t": 10, "to": [{"b": "Auto"}, {"b": "Dark", "d": 2}]},
                {"t": 2, "i": 1, "b": true, "o": [{"t": "Daily"}]}, {"t": 2, "i": 1, "o": [{"t": "Weekly"}]})");
    const QVariant light = Property("QuizScreen", "color");
    Press("Dark");
    EXPECT_NE(Property("QuizScreen", "color"), light);
    Press("Continue");
    Back();
    EXPECT_TRUE(Property("option#1", "on").toBool());
    Press("Continue");

    Press("Daily");
    EXPECT_FALSE(Sees("Weekly"));
    Press("Allow notifications");
    Press("systemDeny");
    Press("Weekly");
    WaitFor("LoginScreen");
}

TEST_F(QuizSteps, BackWaitsForASlideAndDropsThePicturesOfAStepThatWasLeft) {
    const QByteArray patch = R"({"b": {"a": 1, "s": [{"t": 1, "h": "One"}, {"t": 1, "h": "Two", "b": true},
                                                     {"t": 1, "h": "Three", "b": true, "u": "media/fox.webp"}]}})";
    Open(patch, {.failing = {"/media"}});
    Tap("Continue");
    Ask("key", {}, int(Qt::Key_Escape));
    Settle();
    EXPECT_THAT(Texts("containerContents"), ElementsAre("Two", "Continue"));

    Switch({.slow = {"/media"}, .delay = 10min, .configurationPatch = Json(patch)});
    Tap("Continue");
    WaitFor("loadingOverlay");
    Ask("key", {}, int(Qt::Key_Escape));
    WaitUntilGone("loadingOverlay");
    Switch({.configurationPatch = Json(patch)});
    Settle();
    EXPECT_THAT(Texts("containerContents"), ElementsAre("Two", "Continue"));
}
