#include "records/palace_scene/scene.h"
#include "records/palace_scene/mesh.h"
#include "tests/support/fault_of.h"

namespace records::scene {
namespace {
TEST(PalaceScene, ComesBackAsItWasWritten) {
    Node top{.name = "Palace", .palace = Palace{}};
    top.children.push_back({.name = "Owl", .active = false, .position = {1, 0, -2}, .item = Item{.id = 10101, .isRandomizable = false}});
    const Node back = readScene(writeScene(top));
    ASSERT_TRUE(back.palace && back.children.at(0).item);
    EXPECT_FALSE(back.children[0].active || back.children[0].item->isRandomizable || back.room);
    EXPECT_EQ(back.children[0].position, (Triple{1, 0, -2}));
    EXPECT_EQ(back.children[0].scale, (Triple{1, 1, 1}));
}

TEST(PalaceScene, RefusesWhatTheEngineCouldNotStandOn) {
    const std::pair<const char*, const char*> cases[] = {
        {R"("id":1,"children":[{"name":"A","id":1}])", "A: has the id of another node"},
        {R"("roomSign":{"textElement":4})", "A: names a node that is not there"},
        {R"("id":4,"roomSign":{"textElement":4})", "A: names a node that lacks the component wanted"},
        {R"("room":{},"boxCollider":{"size":{"x":1,"y":1,"z":1}})", "A: wants a trigger box"},
        {R"("position":{"x":1e30})", "A: has a number out of its range"},
        {R"("animation":{"keys":[{"time":2},{"time":1}]})", "A: has a number out of its range"},
        {R"("id":4,"item":{"accessory":4})", "A: has a holder without a spot"},
        {R"("item":{"id":7},"children":[{"name":"Shelf","itemSpot":{"originalItem":8,"spotType":1}},
             {"name":"B","item":{"id":8},"children":[{"itemSpot":{"originalItem":7,"spotType":1}}]}])",
         "A: stands on a spot of its own"},
        {R"("id":4,"item":{"id":7,"accessory":4},"children":[{"itemSpot":{"originalItem":7,"spotType":1,"isAccessory":true}}])",
         "A: stands on a spot of its own"},
        {R"j("clickable":{"onClick":[{"action":"system()"}]})j", "clickable.onClick[0].action"},
    };
    for (auto [fields, fault] : cases)
        EXPECT_THAT([fields = fields] { readScene(QByteArray(R"({"name":"A",)") + fields + '}'); },
                    testing::ThrowsMessage<RecordException>(testing::HasSubstr(fault)));
}

TEST(PalaceScene, AMeshIsCheckedWhenRead) {
    const Mesh whole{{{{0, 0, 0}}, {{1, 0, 0}, {2, 0.5f, 0}, {1, 0.25f}}, {{0, 1, 0}}}, {0, 1, 2}};
    const Mesh back = Mesh::Read(whole.Write());
    EXPECT_EQ(back.indices, whole.indices);
    EXPECT_EQ(back.corners[1].at, whole.corners[1].at);
    EXPECT_NEAR(back.corners[1].color[0], 2, 1e-3);
    EXPECT_NEAR(back.corners[1].uv[1], 0.25, 1e-3);

    Mesh pointsOut = whole, nowhere = whole;
    pointsOut.indices[2] = 3;
    nowhere.corners[0].at[1] = NAN;
    for (const QByteArray& file : {pointsOut.Write(), nowhere.Write(), Mesh().Write(), whole.Write().chopped(1), QByteArray("QVM1")})
        EXPECT_THROW(Mesh::Read(file), RecordException);
}
}
}
