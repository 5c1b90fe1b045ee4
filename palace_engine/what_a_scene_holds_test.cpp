/*
 * Checks what a visit makes of the data in a scene: effects wired to a click, the scene's own
 * player, markers and signs, and the items on their spots. Changes to the palace are made before
 * Enter(), so that the visit is built with them. Results are looked up by paths such as "Bell >
 * Card", which also shows under which parent a thing has ended up.
 */
#include "tests/support/palace_fixture.h"

using namespace palace_engine;
using testing::ElementsAre;

namespace {
using WhatASceneHolds = SmallPalaceTest;

// Counted from the tap, the particle is there at 0.2 seconds and gone at 0.6, when the card is
// half transparent. The ghost comes after that, and by 1.2 the bell is back at its height of 1.4.
TEST_F(WhatASceneHolds, AClickPlaysWhatTheSceneHasWiredToIt) {
    Enter(Small());
    visitor.Tap("Bell");
    Pass(0.2);
    EXPECT_TRUE(Visitor::Find("Bell > Particle"));
    EXPECT_GT(Visitor::Get("Bell").localPosition.y, 1.45);
    Pass(0.4);
    EXPECT_FALSE(Visitor::Find("Bell > Particle"));
    EXPECT_FALSE(Visitor::Find("Ghost"));
    EXPECT_EQ(Visitor::Get("Bell > Card").look.tint.a, 0.5);
    Pass(0.6);
    EXPECT_TRUE(Visitor::Find("Ghost"));
    EXPECT_NEAR(Visitor::Get("Bell").localPosition.y, 1.4, 1e-6);
}

TEST_F(WhatASceneHolds, ASceneBringsItsOwnPlayerMarkersAndUprightSigns) {
    auto marker = SmallPalace::Volume("Flag", {}, {0.4f, 0.4f, 0.4f}, records::scene::InteractableLayer);
    marker.id = 100;
    marker.active = false;
    // The three numbers are the ids of the children below, which is how the marker finds its
    // parts. The second colour is the one the cloth takes when the marker is selected.
    marker.spotMarker = {101, 102, 103, "#FFFFFF", "#FF0000", true};
    marker.children = {{.name = "Number", .id = 101, .label = {{.color = "#000000"}}},
                       {.name = "Cloth", .id = 102, .sprite = {{"picture.png", 0.3f, 0.3f}}},
                       {.name = "Streamer", .id = 103}};
    palace.Add(marker);
    palace.Add({.name = "Hero", .id = 104, .position = {1, 0, 1}, .rotation = {0, 90, 0}, .children = {{.name = "Cape"}}});
    palace.top.palace->spotMarkerSurface = 100;
    palace.top.palace->player = 104;
    palace.Named("pear spot").itemSpot->spotType = int(ItemSpotType::Wall);
    palace.Named("den").children.back().roomSign->isVertical = true;
    Note(Events::RecreateSingleRoomComplete, "complete");

    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("den")));
    EXPECT_TRUE(Visitor::Find("Player > Cape"));
    // The hero was turned by 90 degrees in the scene, but the entrance decides the heading.
    EXPECT_NEAR(Heading(), 0, 0.01);
    // The sign that otherwise reads "2. DEN" gets one character to a line and loses its dot, which
    // makes five lines, the blank one included.
    EXPECT_EQ(Visitor::Get("den > Sign").look.text, "2\n \nD\nE\nN");
    EXPECT_GT(Visitor::Get("den > Sign").look.size.height(), 4 * Visitor::Get("study > Sign").look.size.height());
    EXPECT_TRUE(Visitor::Find("pear spot > Marker")) << "for walls it has none of its own";
    EXPECT_FALSE(Visitor::Find("Streamer"));
    Engine().SetSpotHintsVisible(true);
    EXPECT_TRUE(Visitor::Find("apple spot > Flag > Streamer"));

    visitor.WalkTo(Middle(2));
    // The tap has to come first, as it fills tapped with the marker to be selected.
    visitor.Tap("apple spot > Flag");
    Engine().SetMarkerSelected(tapped, true);
    EXPECT_EQ(Visitor::Get("Flag > Cloth > Card").look.tint, Color::FromRgb(0xFF0000));
    EXPECT_THAT(Markers("den"), ElementsAre("1", "2"));
    Place("apple spot > Flag");
    Place("pear spot > Circle");
    EXPECT_THAT(Heard(), ElementsAre("complete den"));
}

TEST_F(WhatASceneHolds, RandomizingSwapsItemsOfOneSizeAndASecondSpotGetsACopy) {
    palace.Named("hat spot").itemSpot->originalItem = 10101; // a second tray
    std::set<QString> onKeySpot;
    // Chance decides each visit, so it enters again until two different items have been seen on
    // the key spot. Forty visits are the limit, in case nothing is ever swapped.
    for (int visit = 0; visit < 40 && onKeySpot.size() < 2; ++visit) {
        Enter(Small().RandomizeItems());
        for (const auto* item : {"key", "apple", "pear"})
            if (Visitor::Find(QString("key spot > ") + item)) onKeySpot.insert(item);
        EXPECT_TRUE(Visitor::Find("bird spot > bird"));
        Leave();
    }
    EXPECT_EQ(onKeySpot.size(), 2);

    Enter(Small().SetAllRoomsUnlocked());
    visitor.WalkTo(Middle(2));
    EXPECT_TRUE(Visitor::Find("study > tray > cup holder > cup"));
    // The second tray is a full copy down to the cup's picture, and the study still has its own.
    EXPECT_TRUE(Visitor::Find("attic > tray > cup holder > cup > Picture"));
}
}
