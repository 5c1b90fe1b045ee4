/*
 * Checks what is heard in a visit by the clip that each source is playing. The small palace's data
 * is altered first and then entered; after that, doors, placements, touches and clicks set the
 * sources off, and Sounding reads the outcome as a length. The lengths tell the clips apart: 0.25
 * seconds for ding.wav, 1 for music.wav, 0 for silence.
 */
#include "engine/sound/audio_source.h"
#include "tests/support/palace_fixture.h"

using namespace palace_engine;
using testing::ElementsAre;

namespace {
struct PalaceSound : SmallPalaceTest {
    // The length of the clip that a thing plays; 0 while it is silent.
    static double Sounding(const QString& thing) {
        const auto& source = *Visitor::Get(thing).Get<AudioSource>();
        return source.IsPlaying() ? source.Clip().Length() : 0;
    }
};

TEST_F(PalaceSound, ADoorSoundsWhenItSwingsOpenAndAnItemWhenItIsPlaced) {
    // The ids run 100, 101, 102, and each node names its own id as the source to play: the key
    // through its item, a door through its animation.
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

TEST_F(PalaceSound, AThingSoundsItsClipsInTurnWhenItIsTouchedAndAClickPlaysADoorsSounds) {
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
    palace.Add(chimes);
    palace.Add(knocker);
    Enter(Small());

    visitor.Tap("Bell");
    EXPECT_EQ(Sounding("Bell"), 0.25);
    visitor.Tap("Knocker");
    EXPECT_EQ(Sounding("Bell"), 1);

    std::vector<double> sounded;
    // The second touch comes after the 0.25 seconds of the first clip and starts the next one. The
    // third falls within that clip's 1 second and changes nothing; the fourth, a second later,
    // finds it over and begins the row anew.
    for (const double pause : {0., 0.3, 0., 1.}) {
        PutAt(Middle(0));
        Pass(pause);
        PutAt({1, 0, -1});
        sounded.push_back(Sounding("Chimes"));
    }
    EXPECT_THAT(sounded, ElementsAre(0.25, 1, 1, 0.25)) << "a touch while it sounds counts for nothing";
}

TEST_F(PalaceSound, ASourceOfSoundKeepsTheStagesTimeAndWaitsDuringAPause) {
    const auto source = Make<AudioSource>();
    source->OnEnd.Add({owner.get(), [&] { heard.push_back("end"); }});
    source->Play(AudioClip(std::vector<qint16>(8000), 1, 8000));
    Frames(1, 0.25);
    audio.SetPaused(true);
    Frames(1, 5);
    EXPECT_EQ(source->AudibleVolume(), 0);
    audio.SetPaused(false);
    source->SetLoop(true);
    // The clip is 8000 samples at 8000 a second, so 1 second long. It has played 0.25, the 5
    // seconds in the pause do not count, and 1.25 more make 1.5, which the loop turns into 0.5.
    Frames(1, 1.25);
    EXPECT_EQ(source->Position(), 0.5);
    source->SetLoop(false);
    Frames(3, 0.5);
    EXPECT_THAT(Heard(), ElementsAre("end"));
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(PalaceSound, OtherMusicPlaysWhileItemsWaitThroughThePalacesOwnMixer) {
    const AudioClip puzzle(std::vector<qint16>(800, 2), 1, 8000);
    Engine().SetPuzzleMusic(puzzle);
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("den")).SetAudioSettings(true, false));
    const auto& music = *Visitor::Get("Music").Get<AudioSource>();
    Pass(1.1);
    EXPECT_EQ(music.Clip(), puzzle);
    EXPECT_EQ(music.AudibleVolume(), 1);

    Engine().InstantModeComplete();
    Pass(0.3);
    EXPECT_LT(music.Volume(), 0.5);
    Pass(0.9);
    // The palace's own clip lasts 1 second, the puzzle's 800 samples only 0.1.
    EXPECT_EQ(music.Clip().Length(), 1);
    Engine().OverrideDefaultVolume(0.5);
    EXPECT_NEAR(music.AudibleVolume(), 0.01, 1e-6);
    Engine().SetMusicEnabled(false);
    Engine().ResetDefaultVolume();
    EXPECT_EQ(music.AudibleVolume(), 0);
}
}
