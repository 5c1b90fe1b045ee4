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
    EXPECT_EQ(Canvas(), QSize(5400, 2436)) << "an upright picture keeps its whole height";
    window.Surface().resize(375, 812);
    Frames();

    device.AllowOrientations(Turn::LandscapeLeft | Turn::LandscapeRight);
    EXPECT_EQ(device.Profile().screenOrientation, Turn::LandscapeLeft);
    Hold(DeviceOrientation::LandscapeRight);
    Hold(DeviceOrientation::Portrait);
    EXPECT_EQ(device.Profile().screenOrientation, Turn::LandscapeRight);
    device.AllowOrientations(Turn::Portrait | Turn::LandscapeRight);
    Frames();
    EXPECT_EQ(window.Surface().size(), QSize(375, 812));
}

TEST_F(DeviceWindow, ATemplatesFaultReachesTheConsole) {
    templates.Make(Template("Panel { width: nothing.there }"), *stage.Top());
    EXPECT_THAT(errors, ElementsAre(testing::HasSubstr("nothing is not defined")));
}

TEST_F(DeviceWindow, ADamagedIdIsReplacedByOneThatLasts) {
    for (const QByteArray& damaged : {QByteArray(32, '\0'), QByteArray("abc"), QByteArray(32, '.'), QByteArray(100'000, 'a')}) {
        Storage::Write(Storage::DataPath("device-id"), damaged);
        auto id = device.Id();
        EXPECT_THAT(id.toStdString(), testing::MatchesRegex("[0-9a-f]{32}"));
        EXPECT_EQ(device.Id(), id);
    }
}
}
