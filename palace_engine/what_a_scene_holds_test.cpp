#include "engine/sound/audio_source.h"
#include "tests/support/palace_fixture.h"

using namespace palace_engine;
using testing::ElementsAre;

namespace {
struct WhatASceneHolds : SmallPalaceTest {
    // The length of the clip that a thing plays; 0 while it is silent.
    static double Sounding(const QString& thing) {
        const auto& source = *Visitor::Get(thing).Get<AudioSource>();
        return source.IsPlaying() ? source.Clip().Length() : 0;
    }
};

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

TEST_F(WhatASceneHolds, ADoorSoundsWhenItSwingsOpenAndAnItemWhenItIsPlaced) {
    for (int id = 100; const auto* name : {"Door to study", "Door to den", "key"}) {
        auto& node = palace.Named(name);
        node.id = id++;
        node.audioSource = {.clip = "ding.wav"};
        (node.item ? node.item->audioSourceItemPlaced : node.doorAnimation->openDoorSoundSource) = node.id;
    }
    Enter(Small(ModeInfo(Mode::Exploration).SetStartRoom("study"), {"study"}));
    EXPECT_EQ(Sounding("Door to study") + Sounding("key"), 0) << "one stood open from the start, the other is only on show";
    Engine().UnlockRoom("den");
    EXPECT_EQ(Sounding("Door to den"), 0.25);

    Engine().SwitchMode(ModeInfo(Mode::SingleRoom).SetStartRoom("study"));
    PlaceAll(1, {"1"});
    EXPECT_EQ(Sounding("key"), 0.25);
}

TEST_F(WhatASceneHolds, AThingSoundsItsClipsInTurnWhenItIsTouchedAndAClickPlaysADoorsSounds) {
    using records::scene::Action;
    auto chimes = SmallPalace::Volume("Chimes", {1, 0, -1}, {0.2f, 2, 0.2f});
    chimes.id = 100;
    chimes.audioSource.emplace();
    chimes.itemSound = {100, {"ding.wav", "music.wav"}};
    auto knocker = SmallPalace::Volume("Knocker", {-0.9f, 1.4f, 1.7f}, {0.3f, 0.3f, 0.3f}, records::scene::InteractableLayer);
    knocker.clickable.emplace().onClick.push_back({5, Action::PlayCloseSound});
    auto& bell = palace.Named("Bell");
    bell.audioSource.emplace();
    bell.doorSound = {5, "ding.wav", "music.wav"};
    bell.clickable->onClick[0].action = Action::PlayOpenSound;
    palace.top.children.insert(palace.top.children.end(), {chimes, knocker});
    Enter(Small());

    visitor.Tap("Bell");
    EXPECT_EQ(Sounding("Bell"), 0.25);
    visitor.Tap("Knocker");
    EXPECT_EQ(Sounding("Bell"), 1);

    std::vector<double> sounded;
    for (const double pause : {0., 0.3, 0., 1.}) {
        PutAt(Middle(0));
        Pass(pause);
        PutAt({1, 0, -1});
        sounded.push_back(Sounding("Chimes"));
    }
    EXPECT_THAT(sounded, ElementsAre(0.25, 1, 1, 0.25)) << "a touch while it sounds counts for nothing";
}

TEST_F(WhatASceneHolds, ASourceOfSoundKeepsTheStagesTimeAndWaitsDuringAPause) {
    const auto source = Make<AudioSource>();
    source->OnEnd.Add({owner.get(), [&] { heard.push_back("end"); }});
    source->Play(AudioClip(std::vector<qint16>(8000), 1, 8000));
    Frames(1, 0.25);
    audio.SetPaused(true);
    Frames(1, 5);
    EXPECT_EQ(source->AudibleVolume(), 0);
    audio.SetPaused(false);
    source->SetLoop(true);
    Frames(1, 1.25);
    EXPECT_EQ(source->Position(), 0.5);
    source->SetLoop(false);
    Frames(3, 0.5);
    EXPECT_THAT(Heard(), ElementsAre("end"));
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(WhatASceneHolds, ASceneBringsItsOwnPlayerMarkersAndUprightSigns) {
    auto marker = SmallPalace::Volume("Flag", {}, {0.4f, 0.4f, 0.4f}, records::scene::InteractableLayer);
    marker.id = 100;
    marker.active = false;
    marker.spotMarker = {101, 102, 103, "#FFFFFF", "#FF0000", true};
    marker.children = {{.name = "Number", .id = 101, .label = {{.color = "#000000"}}},
                       {.name = "Cloth", .id = 102, .sprite = {{"picture.png", 0.3f, 0.3f}}},
                       {.name = "Streamer", .id = 103}};
    palace.top.children.push_back(marker);
    palace.top.children.push_back(
        {.name = "Hero", .id = 104, .position = {1, 0, 1}, .rotation = {0, 90, 0}, .children = {{.name = "Cape"}}});
    palace.top.palace->spotMarkerSurface = 100;
    palace.top.palace->player = 104;
    palace.Named("pear spot").itemSpot->spotType = int(ItemSpotType::Wall);
    palace.Named("den").children.back().roomSign->isVertical = true;
    Note(Events::RecreateSingleRoomComplete, "complete");

    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("den")));
    EXPECT_TRUE(Visitor::Find("Player > Cape"));
    EXPECT_NEAR(Heading(), 0, 0.01);
    EXPECT_EQ(Visitor::Get("den > Sign").look.text, "2\n \nD\nE\nN");
    EXPECT_GT(Visitor::Get("den > Sign").look.size.height(), 4 * Visitor::Get("study > Sign").look.size.height());
    EXPECT_TRUE(Visitor::Find("pear spot > Marker")) << "for walls it has none of its own";
    EXPECT_FALSE(Visitor::Find("Streamer"));
    Engine().SetSpotHintsVisible(true);
    EXPECT_TRUE(Visitor::Find("apple spot > Flag > Streamer"));

    visitor.WalkTo(Middle(2));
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
    EXPECT_TRUE(Visitor::Find("attic > tray > cup holder > cup > Picture"));
}
}
