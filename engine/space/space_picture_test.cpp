/*
 * Builds a small space in a shown window and compares single pixels of the still with expected
 * colours, each read after Frames() so that the picture has followed the nodes. The run is made at
 * half and at full render scale, so a space is also opened after another was closed.
 */
#include "engine/space/space_picture.h"
#include <QPainter>
#include "engine/space/space.h"
#include "engine/space/space_camera.h"
#include "tests/support/on_own_display.h"
#include "tests/support/patience.h"
#include "tests/support/stage_fixture.h"

namespace {
struct PictureOfTheSpace : StageTest {
    // A camera at the origin, and four metres before it a wall that is red on the left and blue on the right.
    SpaceNode& OpenSpace() {
        auto& top = Space::Open().Node();
        SpaceNode::New(&top, "eye").Add<SpaceCamera>();
        Mesh wall;
        // x grows to the left in the camera's view, so side 9 is the red half. The two triangles
        // wind opposite ways, so one of them is seen from its back.
        for (float side : {9, -9})
            for (auto [x, y] : {std::pair(0.f, -9.f), {0.f, 9.f}, {side, 0.f}}) {
                wall.indices.push_back(wall.vertices.size());
                wall.vertices.push_back({{x, y, 4}, {float(side > 0), 0, float(side < 0)}});
            }
        SpaceNode::New(&top, "wall").look.mesh = std::make_shared<Mesh>(wall);
        return top;
    }

    // Two metres high: green above, clear below.
    static SpaceNode& AddCard(SpaceNode& top, Vector3 at) {
        QImage picture(16, 16, QImage::Format_ARGB32);
        picture.fill(Qt::transparent);
        QPainter(&picture).fillRect(0, 0, 16, 8, Qt::green);
        auto& card = SpaceNode::New(&top, "card");
        card.localPosition = at;
        card.look = {.size = {2, 2}, .picture = Image(picture), .turnsToCamera = true};
        return card;
    }

    std::string ColorAt(double across, double down) {
        Frames();
        const QImage seen = SpacePicture::Still().Pixels();
        return seen.isNull() ? "nothing" : seen.pixelColor(across * seen.width(), down * seen.height()).name().toStdString();
    }
};

TEST_F(PictureOfTheSpace, FollowsTheNodesAndGoesWithTheSpace) {
    if (ranOnOwnDisplay()) return;
    window.Show();
    ASSERT_TRUE(QTest::qWaitForWindowExposed(&window.Surface(), patienceMs));
    // Taken before there is a space; at the end the drawing's item must be gone again.
    const auto items = window.Surface().contentItem()->childItems();
    for (double renderScale : {0.5, 1.}) {
        SpaceQuality::renderScale = renderScale;
        auto& top = OpenSpace();
        EXPECT_EQ(ColorAt(0.05, 0.5), "#ff0000");
        EXPECT_EQ(ColorAt(0.95, 0.9), "#0000ff");

        auto& card = AddCard(top, {0, 0, 3});
        // The view is about 2.8 high at distance 3, so 0.42 down lies 0.22 above the middle, in
        // the green half, and 0.58 as far below, where the clear half lets the wall through.
        EXPECT_EQ(ColorAt(0.4, 0.42), "#00ff00");
        EXPECT_EQ(ColorAt(0.4, 0.58), "#ff0000");
        card.SetActive(false);
        EXPECT_EQ(ColorAt(0.4, 0.42), "#ff0000");
        card.SetActive(true);
        card.look.tint = {1, 0.6, 1, 1};
        // 0.6 * 255 = 153, which is 99 in hex.
        EXPECT_EQ(ColorAt(0.4, 0.42), "#009900");
        card.look.tint = {1, 1, 1, 0.2};
        // A fifth of green over four fifths of red: 0.2 * 255 = 51 (33) and 0.8 * 255 = 204 (cc).
        EXPECT_EQ(ColorAt(0.4, 0.42), "#cc3300");
        card.look.tint = {};
        // Behind the wall at 4, so only inFront can bring it back.
        card.localPosition.z = 5;
        EXPECT_EQ(ColorAt(0.4, 0.42), "#ff0000");
        card.look.inFront = true;
        EXPECT_EQ(ColorAt(0.4, 0.42), "#00ff00");

        // One that is gone again before it was ever drawn, while its picture is kept.
        auto& fleeting = AddCard(top, {0, 0, 2});
        stage.Step(0);
        fleeting.SetActive(false);
        stage.Step(0);
        EXPECT_EQ(ColorAt(0.4, 0.58), "#ff0000");

        Space::Close();
        EXPECT_EQ(ColorAt(0.5, 0.5), "nothing");
        EXPECT_EQ(window.Surface().contentItem()->childItems(), items);
    }
}
}
