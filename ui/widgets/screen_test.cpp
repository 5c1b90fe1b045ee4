/*
 * Checks how platform, size and orientation decide the interface type, the change signals and the
 * safe area. The tests alter the fixture's device profile, then read TorvikUI, the recorded
 * signals or a panel opened from a template. Heard() hands over what came since it was last asked,
 * so changes and checks must keep their order.
 */
#include "tests/support/kit_fixture.h"
#include "ui/widgets/torvik_ui.h"

using testing::ElementsAre;

namespace ui {
using ScreenShape = KitTest;

TEST_F(ScreenShape, TheInterfaceTypeFollowsPlatformSizeAndShape) {
    using enum InterfaceType;
    using Platform = DevicePlatform;
    auto become = [&](Platform platform, QSize size) {
        device.Change([&](DeviceProfile& p) {
            p.platform = platform;
            p.size = size;
            p.dpi = 300; // a hundred points an inch
        });
    };
    // Sizes are in points: 330 by 560 is 3.3 by 5.6 inches, a diagonal of 6.5. No two rows share a
    // width, so the resolution changes with each and a failure message tells which row it was.
    for (auto [platform, size, type] : {std::tuple(Platform::Android, QSize(330, 560), Phone),
                                        {Platform::Android, {420, 560}, Tablet}, // 7 inches exactly
                                        {Platform::iOS, {360, 720}, Phone},      // 8 inches, but too long
                                        {Platform::Linux, {361, 720}, Desktop},
                                        {Platform::PS5, {362, 720}, InterfaceType::Console}}) {
        become(platform, size);
        EXPECT_EQ(TorvikUI::CurrentInterfaceType(), type) << size.width();
    }
    become(Platform::Unknown, {363, 720});
    EXPECT_THAT(std::exchange(errors, {}), ElementsAre(testing::HasSubstr("Unknown interface type. Platform: Unknown")));
}

TEST_F(ScreenShape, ChangesAreToldInOneOrder) {
    // Listeners are added in the reverse of the expected order, so the order heard cannot come
    // from the order of listening.
    Note(TorvikUI::OnSomethingChanged, "something");
    Note(TorvikUI::OnInterfaceTypeChanged, "type");
    Note(TorvikUI::OnScreenResolutionChanged, "resolution");
    Note(TorvikUI::OnDeviceOrientationChanged, "orientation");
    // Dark mode alone must add nothing to the list expected below.
    device.Change([](DeviceProfile& p) { p.darkMode = true; });
    device.Change([](DeviceProfile& p) { p = DeviceProfile::Tablet(); });
    EXPECT_THAT(Heard(), ElementsAre("resolution", "type", "something"));
    // A turned tablet is still a tablet, so "type" is not told again.
    device.Change([](DeviceProfile& p) { p.orientation = DeviceOrientation::LandscapeLeft; });
    EXPECT_THAT(Heard(), ElementsAre("orientation", "resolution", "something"));
    EXPECT_EQ(TorvikUI::DeviceOrientation(), InterfaceOrientation::LandscapeLeft);
}

TEST_F(ScreenShape, TheSafeAreaFollowsTheDevice) {
    Open(R"(SafeArea {
        name: "safe"
        topSide { apply: true; applicableOffsetPixels: 10; unapplicableOffsetPixels: 40 }
        leftSide { apply: true; applicableOffsetPercentage: 0.25 }
    })");
    auto& area = Get<Panel>("safe");
    // In portrait the top inset of 132 gets the 10 pixels added, which makes 142. The left side
    // has no inset and no fallback offset, so it stays at 0.
    EXPECT_EQ(area.CanvasRect(), QRectF(0, 142, 1125, 2436 - 142));
    device.Change([](DeviceProfile& p) { p.orientation = DeviceOrientation::LandscapeLeft; });
    // Turned, the inset is on the left: 132 plus a quarter of 2436 gives 741. The top has none now
    // and takes its unapplicable offset, 40.
    EXPECT_EQ(area.Position(), QPointF(132 + 2436 / 4, 40));
    area.SetProperty("fits", false);
    EXPECT_EQ(area.Position(), QPointF());
}
}
