/*
 * Runs the app in a display of its own with managed windows, at several sizes and scales, and
 * checks that a lesson, a film and a palace fit whole into the window. The fixture prepares the
 * content and the environment before the app starts. The test then walks from page to page, polls
 * the app for a layout fault on each, and compares the window's place with those it noted earlier.
 */
#include <QDeadlineTimer>
#include <QJsonArray>
#include <QThread>
#include "tests/support/journey_films_and_words.h"
#include "tests/support/journey_palace_step.h"
#include "tests/support/own_content.h"
#include "tests/support/own_display.h"
#include "tests/support/patience.h"

namespace {
// The pixels are those of the display, before scaling: 1920 x 1080 at 1.5 leaves the app 1280 x
// 720 to lay itself out in.
struct Screen {
    QSize pixels;
    double scale;
    // GoogleTest finds this by argument lookup and uses it to print the parameter, as in "1920 x
    // 1080 at 150 %".
    friend void PrintTo(const Screen& screen, std::ostream* out) {
        *out << screen.pixels.width() << " x " << screen.pixels.height() << " at " << screen.scale * 100 << " %";
    }
};

// Read twice, once into the content the app is given and once into the steps the test plays, so
// the two cannot drift apart.
constexpr auto steps = R"([
    {"id": 1, "stepType": "SIMPLE_INPUT", "maxScore": 1, "data": {
        "simpleInputQuestion": "Who runs?", "simpleInputAnswer": "fox", "simpleInputValidationMode": "FULL_STRING_LIGHT",
        "simpleInputRepresentationMode": "TEXT"}},
    {"id": 2, "stepType": "VIDEO", "data": {"videoUrl": "1001"}}])";

// The lesson that stands by itself in the list asks for a word and shows a film.
struct EveryWindow : OwnContent, LessonJourney, testing::WithParamInterface<Screen> {
    // The content base is built first, as bases are in the order they are declared, so its folder
    // is there for the journey. The scale is added after display.For, whose result replaces the
    // whole environment.
    EveryWindow() : OwnContent(ChangeLesson), LessonJourney(Folder()), display(GetParam().pixels) {
        display.ManageWindows();
        environment = display.For(environment);
        environment.insert("QT_SCALE_FACTOR", QString::number(GetParam().scale));
        own.steps = records::fromJsonText<std::vector<records::LessonStep>>(steps);
        lesson = &own;
    }

    static void ChangeLesson(Modules& modules, QJsonObject&) {
        for (auto& [id, module] : modules) {
            if (module["userTitle"] != "Make it last") continue;
            // toObject gives a copy, so the changed lesson has to be put back into the module; it
            // becomes the module's sole lesson.
            auto single = module["lessons"][0].toObject();
            single["steps"] = QJsonDocument::fromJson(steps).array();
            single["lessonType"] = "Regular";
            module["lessons"] = QJsonArray{single};
        }
    }

    void Treat(const QString& how) { Ask("window", how); }
    void LookAwayAndBack() {
        Treat("look away");
        Treat("look back");
    }
    QJsonArray Place() { return Ask("window-place").toArray(); }

    // A desktop does nothing at once.
    void ExpectItWhole(const QString& where) {
        Settle();
        QString fault;
        // Asks until no fault is left or patience runs out. The last fault is the one reported,
        // and the failure does not stop the walk.
        for (const QDeadlineTimer end(patienceMs); !end.hasExpired(); QThread::msleep(20)) {
            fault = Ask("window-fault").toString();
            if (fault.isEmpty()) return;
            Frames(1);
        }
        ADD_FAILURE() << where.toStdString() << ": " << fault.toStdString();
    }

    ContentLesson own;
    OwnDisplay display;
    TownHouseWalk walk{*this};
};

TEST_P(EveryWindow, HoldsALessonAFilmAndAPalaceWhole) {
    StartAsGuest();
    SetFrameRate(15);
    ExpectItWhole("the list");
    const auto place = Place();
    Treat("maximise");
    ExpectItWhole("the list, maximised");
    const auto maximised = Place();

    Press("buttonSingleLesson");
    WaitFor("header > steps");
    ExpectItWhole("the question");
    Key(Qt::Key_F);
    Key(Qt::Key_O);
    // The focus goes and returns in the middle of "fox". The answer comes out right only if the X
    // still reaches the input.
    LookAwayAndBack();
    Key(Qt::Key_X);
    Key(Qt::Key_Return);
    CloseTutorialPopups();
    EXPECT_TRUE(Sees("Well done!"));
    Key(Qt::Key_Return);

    waitForTheFilm(*this);
    ExpectItWhole("the film");
    Press("portrait");
    ExpectItWhole("the upright film");
    waitForTheFilm(*this);
    tapTheTimeline(*this, 1);
    WaitFor("rewind");
    Press("main"); // wherever the film has it
    PlayToTheEnd();
    LeaveResult();
    // Neither the upright film nor the way back may have moved or resized the maximised window.
    EXPECT_EQ(Place(), maximised);

    walk.Enter();
    LookAwayAndBack();
    ExpectItWhole("the palace");
    // Restored inside the palace, the window has to return to the place noted before it was
    // maximised, which the last line checks.
    Treat("restore");
    ExpectItWhole("the palace in the window's own size");
    Press("MindPalaceHUD > menu");
    Press("Exit palace");
    WaitFor("MemoryPalacesScreen");
    ExpectItWhole("the palaces");
    EXPECT_EQ(Place(), place) << "it stands where it stood";
}

INSTANTIATE_TEST_SUITE_P(Of, EveryWindow, testing::Values(Screen{{1366, 768}, 1}, Screen{{1920, 1080}, 1}, Screen{{1920, 1080}, 1.5}));
}
