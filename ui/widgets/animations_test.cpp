/*
 * Checks the widgets' animations by letting frames or time pass and comparing offset, rotation,
 * scale, alpha and signals with worked values. Most cases also check how an animation stops,
 * because a widget must come back to its own rest and not stay in mid-swing.
 */
#include "tests/support/kit_fixture.h"
#include "ui/widgets/arrow_animation.h"
#include "ui/widgets/image_animator.h"
#include "ui/widgets/tween_animation.h"

namespace ui {
using Animations = KitTest;

TEST_F(Animations, AWiggleSwingsBothWaysAroundItsRest) {
    Open("Panel { name: 'thing'; scale: 2; rotation: 5 }");
    auto& thing = Get<Panel>("thing");
    TweenAnimation animation(thing, {.duration = 1, .angle = 10, .horizontalMovement = 30, .scaling = 1.5, .loopsCount = 2});
    animation.Trigger();
    Frames(); // starts it
    // The rows are steps, not times since the start. Rotation swings by 10 around 5, so between -5
    // and 15. The last step ends at 1.25 seconds, a quarter into the second loop, and so repeats
    // the first row.
    for (auto [seconds, x, rotation, scale] :
         {std::tuple(0.25, -30., -5., 2.75), {0.25, 15, 10, 3}, {0.25, 30, 15, 2.25}, {0.5, -30, -5, 2.75}}) {
        Frames(1, seconds);
        EXPECT_EQ(thing.Offset(), QPointF(x, 0));
        EXPECT_NEAR(thing.Rotation(), rotation, 1e-6);
        EXPECT_NEAR(thing.Scale(), scale, 1e-6);
    }
    // Stopped inside the second loop, the panel must return to the scale and rotation of its
    // template, and the time after that must not move it again.
    animation.SetInitialState();
    Pass(0.1);
    EXPECT_EQ(std::tuple(thing.Offset(), thing.Rotation(), thing.Scale()), std::tuple(QPointF(), 5., 2.));
}

TEST_F(Animations, AShakeInTheMiddleOfABounceStillEndsAtRest) {
    Open("Panel { name: 'thing' }");
    auto& thing = Get<Panel>("thing");
    bounce(thing);
    Pass(0.1);
    // Makes sure that the bounce is still under way when the shake starts.
    EXPECT_GT(thing.Scale(), 1);
    shake(thing);
    Pass(0.05);
    EXPECT_NE(thing.Offset().x(), 0);
    Pass(1);
    EXPECT_EQ(std::pair(thing.Offset(), thing.Scale()), std::pair(QPointF(), 1.));
}

TEST_F(Animations, EndlessOnesRunOnlyWhileTheyAreSeen) {
    Open(R"(Panel { id: a; name: "blinks"; BlinkingAnimationComponent { image: a } }
            Panel { id: b; name: "pulses"; PulsingAnimationComponent { image: b } }
            Panel { id: c; name: "spins"; LoadingAnimation { image: c } })");
    Pass(1.5);
    EXPECT_NEAR(Get<Panel>("blinks").Alpha(), 0, 0.15);
    EXPECT_NEAR(Get<Panel>("pulses").Scale(), 4, 0.2);
    EXPECT_NEAR(Get<Panel>("spins").Rotation(), 270, 10);
    // Hiding the page must stop all three: the rotation holds its value and nothing is left
    // running.
    page->SetActive(false);
    Pass(0.3);
    EXPECT_NEAR(Get<Panel>("spins").Rotation(), 270, 10);
    EXPECT_FALSE(animations.isRunning());
}

TEST_F(Animations, AnArrowPausesWigglesAgainAndStopsAtRest) {
    Open("ArrowAnimation { name: 'arrow'; duration: 1; loopsCount: 1; verticalMovement: 20; hideWhenNotAnimated: true }");
    auto& arrow = Get<ArrowAnimation>("arrow");
    // The steps add up to 0.25, 1.25 and 3.25 seconds. One round is a wiggle of 1 and a pause of
    // 2, so the second falls in the pause and the third a quarter into the next wiggle.
    for (auto [seconds, y] : {std::pair(0.25, -20), {1, 0}, {2, -20}}) {
        Pass(seconds);
        EXPECT_NEAR(arrow.Item().Offset().y(), y, 1);
    }
    arrow.StopAnimation();
    EXPECT_EQ(arrow.Item().Offset(), QPointF());
    EXPECT_FALSE(arrow.Enabled());
    // The arrow was hidden by stopping, so playing has to show it again and begin from rest.
    arrow.PlayAnimation();
    Pass(0.25);
    EXPECT_NEAR(arrow.Item().Offset().y(), -20, 1);
}

TEST_F(Animations, PicturesFollowOneAnotherAndALongFrameStillEndsOnTheLast) {
    using testing::ElementsAre;
    Open("ImageAnimator { name: 'film'; sprites: ['fox', 'key', 'brain', 'coin']; framesPerSecond: 4 }");
    auto& film = Get<ImageAnimator>("film");
    NoteValue(film.OnFrameChanged, "frame");
    Note(film.OnComplete, "complete");
    // At 4 pictures a second 0.75 leads straight to frame 3, without reports for those skipped.
    // The next quarter completes the round and starts over at 0.
    Frames(1, 0.75);
    Frames(1, 0.25);
    EXPECT_THAT(Heard(), ElementsAre("frame 3", "complete", "frame 0"));

    film.Item().SetProperty("loop", false);
    // Each of these frames is longer than the whole film, yet the end is told just once and the
    // last picture stays.
    Frames(2, 2);
    EXPECT_THAT(Heard(), ElementsAre("frame 3", "complete"));
    EXPECT_EQ(film.Item().Property("art"), "coin");
    film.Reverse = true;
    film.Play();
    Frames(1, 0.25);
    EXPECT_THAT(Heard(), ElementsAre("frame 2"));
}
}
