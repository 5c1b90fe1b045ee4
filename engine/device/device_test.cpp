/*
 * Checks that the device's profile, the window's surface and the canvas follow one another, and
 * that calls, links, faults and the stored id arrive where they belong. The tests of size and turn
 * change one side, through the device or by resizing the surface, let frames run, and read the
 * other side; Hold does this for the orientation. The expected canvas sizes follow from the 1125
 * by 2436 units that must stay visible.
 */
#include <QLibrary>
#include <future>
#include "engine/canvas/frame_pace.h"
#include "engine/device/further_starts.h"
#include "tests/support/on_own_display.h"
#include "tests/support/patience.h"
#include "tests/support/stage_fixture.h"

using testing::ElementsAre;

namespace device_test {
using Turn = DeviceScreenOrientation;
struct DeviceWindow : StageTest {
    QSize Canvas() { return dynamic_cast<Panel&>(*stage.Top()).Size().toSize(); }
    void Hold(DeviceOrientation how) {
        device.Change([&](DeviceProfile& p) { p.orientation = how; });
        Frames();
    }
    std::shared_ptr<Object> owner = Make<Object>();
};

TEST_F(DeviceWindow, WindowCanvasAndTemplatesFollowTheProfile) {
    auto& probe = dynamic_cast<Panel&>(templates.Make(Template(R"(Panel {
        property string facts: [Device.tablet, Device.landscape, Device.safeTop, Device.safeBottom, Device.safeLeft, Device.keyboardHeight].join()
    })"),
                                                      *stage.Top()));
    auto facts = [&] { return dynamic_cast<QObject&>(probe).property("facts").toString(); };
    EXPECT_EQ(Canvas(), QSize(1125, 2436));
    // Top 132 and bottom 60 come from the portrait safe area; held sideways, the left side gets
    // the 132 and the top 0.
    EXPECT_EQ(facts(), "false,false,132,60,0,0");

    Hold(DeviceOrientation::LandscapeRight);
    EXPECT_EQ(window.Surface().size(), QSize(812, 375));
    EXPECT_EQ(Canvas(), QSize(2436, 1125));
    EXPECT_EQ(facts(), "false,true,0,60,132,0");

    device.Change([](DeviceProfile& p) { p = DeviceProfile::Tablet(); });
    device.Change([](DeviceProfile& p) { p.keyboardHeight = 700; });
    Frames();
    EXPECT_EQ(window.Surface().size(), QSize(768, 1024));
    EXPECT_EQ(Canvas(), QSize(1827, 2436));
    EXPECT_EQ(facts(), "true,false,60,48,0,700");
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(DeviceWindow, ThePictureTurnsOnlyWhereItMay) {
    device.AllowOrientations(Turn::Portrait);
    window.Surface().resize(900, 406);
    Frames();
    EXPECT_EQ(device.Profile().orientation, DeviceOrientation::LandscapeLeft);
    // The scale is the smaller of 900 / 1125 and 406 / 2436, that is 1/6, and 900 points make 5400
    // units.
    EXPECT_EQ(Canvas(), QSize(5400, 2436)) << "an upright picture keeps its whole height";
    window.Surface().resize(375, 812);
    Frames();

    device.AllowOrientations(Turn::LandscapeLeft | Turn::LandscapeRight);
    // The device is held Portrait, which is no longer allowed, and neither is the present turn, so
    // the first allowed one in the table is taken.
    EXPECT_EQ(device.Profile().screenOrientation, Turn::LandscapeLeft);
    Hold(DeviceOrientation::LandscapeRight);
    Hold(DeviceOrientation::Portrait);
    EXPECT_EQ(device.Profile().screenOrientation, Turn::LandscapeRight);
    device.AllowOrientations(Turn::Portrait | Turn::LandscapeRight);
    Frames();
    EXPECT_EQ(window.Surface().size(), QSize(375, 812));
}

TEST_F(DeviceWindow, ASizeThatTheAppHasNotGivenItStays) {
    const QSize own(375, 812), maximised(1366, 728);
    // Returns the size after the frames, since the device may answer a resize with another size.
    const auto becomes = [&](QSize size) {
        window.Surface().resize(size);
        Frames();
        return window.Surface().size();
    };
    const auto turns = [&](DeviceScreenOrientation to) {
        device.AllowOrientations(to);
        Frames();
        return window.Surface().size();
    };
    turns(Turn::Portrait);
    EXPECT_EQ(becomes(maximised), maximised);
    EXPECT_EQ(turns(Turn::LandscapeLeft), maximised);
    EXPECT_EQ(Canvas().width(), 2436);
    EXPECT_EQ(turns(Turn::Portrait), maximised);
    EXPECT_EQ(Canvas().height(), 2436);

    EXPECT_EQ(becomes(own), own);
    EXPECT_EQ(device.Profile().orientation, DeviceOrientation::Portrait);
    EXPECT_EQ(turns(Turn::LandscapeLeft), own.transposed());
    // The own shape is now 812 by 375, still held Portrait; the last step restores it, and the
    // upright picture then turns it to 375 by 812.
    EXPECT_EQ(becomes(maximised), maximised);
    EXPECT_EQ(turns(Turn::Portrait), maximised);
    EXPECT_EQ(becomes(own.transposed()), own) << "restored, it turns as the picture has meanwhile";
}

TEST_F(DeviceWindow, MovesEvenlyAfterADesktopThatHasGoneOnDrawingItMinimised) {
    FramePace pace(window.Surface(), nullptr);
    pace.Start();
    int steps = 0;
    stage.OnFrameEnd.Add({owner.get(), [&] { ++steps; }});
    const auto draw = [this] {
        QEvent frame(QEvent::UpdateRequest);
        QCoreApplication::sendEvent(&window.Surface(), &frame);
    };
    window.Surface().setWindowStates(Qt::WindowMinimized);
    // sendEvent delivers at once, so the steps can be counted straight after. Twenty requests
    // while minimised must yield none, and the first one afterwards a single step, with nothing
    // made up for.
    for (int i = 0; i < 20; ++i) draw();
    EXPECT_EQ(steps, 0);
    window.Surface().setWindowStates(Qt::WindowNoState);
    draw();
    EXPECT_EQ(steps, 1);
}

TEST_F(DeviceWindow, AScreenWithLittleRoomGetsTheSameDeviceDrawnSmaller) {
    device.Change([](DeviceProfile& p) { p = DeviceProfile::Tablet(); });
    window.FitScreen();
    EXPECT_LT(window.Surface().height(), window.Surface().screen()->availableSize().height());
    EXPECT_TRUE(device.Profile().HasTabletScreen());
    // A smaller window in whole points cannot always keep 3 to 4 exactly, hence the 4 units of
    // tolerance.
    EXPECT_NEAR(Canvas().width(), 1827, 4);
}

TEST_F(DeviceWindow, AFurtherStartHandsItsLinkToTheOneThatRuns) {
    QStringList heard;
    device.OnCall.Add({owner.get(), [&] { heard << "called"; }});
    device.OnDeepLink.Add({owner.get(), [&](const QString& link) { heard << link; }});
    const auto handOver = [&](const QString& link) {
        // HandOver blocks until it is answered, and the answer comes from this thread's event
        // loop, so it runs on a thread of its own while frames go on here.
        auto done = std::async(std::launch::async, FurtherStarts::HandOver, link);
        FramesUntil([&] { return done.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
        return done.get();
    };
    EXPECT_FALSE(handOver("none runs"));
    std::optional<FurtherStarts> running(std::in_place);
    EXPECT_TRUE(handOver("quorvia://lesson/ü"));
    EXPECT_TRUE(handOver(""));
    running.reset();
    EXPECT_FALSE(handOver("it has ended"));
    // The empty link adds a call but no link, and the two refused ones leave nothing.
    EXPECT_THAT(heard, ElementsAre("called", "quorvia://lesson/ü", "called"));
}

// An X server without a desktop refuses old requests for the keys, as desktops do.
TEST_F(DeviceWindow, ACallBringsItToTheFrontThoughTheUserHasBeenElsewhere) {
    if (ranOnOwnDisplay()) return;
    auto& surface = window.Surface();
    window.Show();
    ASSERT_TRUE(QTest::qWaitForWindowExposed(&surface, patienceMs));
    surface.requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&surface, patienceMs));

    QTest::qWait(20);
    QLibrary xcb("xcb", 1);
    const auto setFocus = reinterpret_cast<unsigned (*)(void*, uint8_t, uint32_t, uint32_t)>(xcb.resolve("xcb_set_input_focus"));
    const auto flush = reinterpret_cast<int (*)(void*)>(xcb.resolve("xcb_flush"));
    auto* connection = qApp->nativeInterface<QNativeInterface::QX11Application>()->connection();
    // To X, focus 1 means the root window of the screen that the pointer is on, and time 0 means
    // the present.
    constexpr int theRoot = 1, now = 0;
    setFocus(connection, 0, theRoot, now);
    // xcb only queues the request; without the flush it might not be sent, and the wait below
    // would run out.
    flush(connection);
    ASSERT_TRUE(QTest::qWaitFor([&] { return !surface.isActive(); }, patienceMs));

    // Again, since a busy display may have told the new time too late for the first.
    EXPECT_TRUE(QTest::qWaitFor(
        [&] {
            device.Call();
            return QTest::qWaitForWindowActive(&surface, 1000);
        },
        patienceMs));
}

TEST_F(DeviceWindow, ATemplatesFaultReachesTheConsole) {
    templates.Make(Template("Panel { width: nothing.there }"), *stage.Top());
    EXPECT_THAT(errors, ElementsAre(testing::HasSubstr("nothing is not defined")));
}

TEST_F(DeviceWindow, ADamagedIdIsReplacedByOneThatLasts) {
    // Two have the right length but no hex digits, one is too short, and one is all hex digits but
    // far too long. The second call to Id reads what the first has written.
    for (const QByteArray& damaged : {QByteArray(32, '\0'), QByteArray("abc"), QByteArray(32, '.'), QByteArray(100'000, 'a')}) {
        Storage::Write(Storage::DataPath("device-id"), damaged);
        auto id = device.Id();
        EXPECT_THAT(id.toStdString(), testing::MatchesRegex("[0-9a-f]{32}"));
        EXPECT_EQ(device.Id(), id);
    }
}
}
