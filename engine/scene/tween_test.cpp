/*
 * Plays tweens on a panel frame by frame and checks the values they set and the order in which
 * their callbacks are heard. Tests start tweens through To, Fade or Sequence, let time pass with
 * After or Frames, and compare the words that Says has collected. Heard empties that list, so each
 * check sees only what came since the last.
 */
#include "tests/support/stage_fixture.h"

using testing::ElementsAre;

namespace tween_test {
struct Tweening : StageTest {
    // Linear, so that the expected values are plain fractions of the way.
    Tween To(double to, double seconds) {
        return Tween::To(
                   panel, seconds, [this] { return value; }, [this](double v) { value = v; }, to)
            .Ease(QEasingCurve::Linear);
    }
    auto Says(std::string word) {
        return [this, word] { heard.push_back(word); };
    }
    // The first frame only starts a tween.
    double After(double seconds) {
        // This frame uses up the step that a new tween spends at its start; a tween already
        // running is not moved by it.
        Frames(1, 0);
        Frames(1, seconds);
        return std::round(value * 1000) / 1000;
    }
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }
    Panel& panel = Panel::New(*stage.Top(), "panel");
    double value = 0;
    std::vector<std::string> heard;
};

TEST_F(Tweening, EasesOutAndTellsOfEachMoment) {
    auto tween = panel.Fade(0, 1).Delay(1).OnStep(Says("step")).OnComplete(Says("complete")).OnEnd(Says("end"));
    After(0.5);
    EXPECT_THAT(Heard(), ElementsAre());
    Frames(1, 1);
    // At 1.5 with a delay of 1, half the time is gone. Out-quad makes that 0.75, so the alpha has
    // fallen from 1 to 0.25.
    EXPECT_DOUBLE_EQ(panel.Alpha(), 0.25);
    Frames(2, 0.5);
    EXPECT_THAT(Heard(), ElementsAre("step", "step", "complete", "end"));
    EXPECT_FALSE(tween.IsActive());
}

TEST_F(Tweening, NothingCompletesInsideTheCallThatStartsIt) {
    To(1, 0).OnComplete(Says("complete"));
    EXPECT_THAT(Heard(), ElementsAre());
    Frames();
    EXPECT_THAT(Heard(), ElementsAre("complete"));
    EXPECT_EQ(value, 1);
}

TEST_F(Tweening, ASequenceRunsItsPartsInTurnAndSideBySide) {
    auto nested = Tween::Sequence(panel).AppendInterval(0.1).Append(To(0, 0.2)).AppendCallback(Says("last"));
    auto all = Tween::Sequence(panel);
    all.Append(To(10, 0.1)).Join(panel.Fade(0, 0.7)).AppendCallback(Says("middle")).Append(nested).OnComplete(Says("complete"));
    // The first part ends at 0.1, the fade at 0.7, where "middle" is told and nested starts; the
    // whole takes 1. The checks fall at 0.05, 0.75 and 0.9. At 0.9 nested is at 0.2, halfway from
    // 10 to 0.
    EXPECT_EQ(After(0.05), 5);
    EXPECT_EQ(After(0.7), 10);
    EXPECT_EQ(panel.Alpha(), 0);
    EXPECT_EQ(After(0.15), 5);
    EXPECT_EQ(After(60), 0);
    EXPECT_THAT(Heard(), ElementsAre("middle", "last", "complete"));
    EXPECT_FALSE(nested.IsActive());
}

// A chain takes as long as its parts, whatever the frames; but a stall skips none of them.
TEST_F(Tweening, WhatBeginsAsAnotherEndsBeginsWhereThatEnded) {
    const auto begin = [this] { To(1, 0.1).OnComplete([this] { To(2, 0.1).OnComplete(Says("complete")); }); };
    begin();
    Frames(1, 0);
    // The first tween completes in the seventh frame, at 0.112, and the second begins at 0.012.
    // Five frames later that is at 0.092, still short of 0.1; the thirteenth frame completes it.
    Frames(12, 0.016);
    EXPECT_THAT(Heard(), ElementsAre());
    Frames(1, 0.016);
    EXPECT_THAT(Heard(), ElementsAre("complete"));

    begin();
    Frames(1, 0);
    Frames(1, 10);
    Frames(1, 0.05);
    // Of the 9.9 left over only 1/60 is carried on; with 0.05 more, two thirds of the way from 1
    // to 2 are done.
    EXPECT_NEAR(value, 1.667, 0.001);
    Frames(1, 1);
}

TEST_F(Tweening, Repeats) {
    Tween::Sequence(panel).AppendCallback(Says("round")).Append(To(10, 1)).Append(To(30, 1)).Loops(2);
    EXPECT_EQ(After(1.5), 20);
    // At 2.5 the second round is at 0.5, and its first part runs from 0 again, not from 30.
    EXPECT_EQ(After(1), 5);
    EXPECT_THAT(Heard(), ElementsAre("round", "round"));
    EXPECT_EQ(After(2), 30);

    auto endless = Tween::Sequence(panel).Append(To(40, 1)).AppendCallback(Says("round")).Loops(-1);
    EXPECT_EQ(After(1.25), 32.5);
    // Many rounds are skipped, yet "round" is heard just once more: only the round under way is
    // finished.
    EXPECT_EQ(After(86401), 32.5);
    EXPECT_THAT(Heard(), ElementsAre("round", "round"));
    // Asking for completion does not move an endless tween, but it ends all the same.
    endless.Kill(true);
    EXPECT_EQ(stage.tweens.Count(), 0u);
}

TEST_F(Tweening, EndsWhenKilledOrWhenItsNodeIsDisabled) {
    To(1, 1).OnComplete(Says("complete")).OnEnd(Says("end")).Kill();
    EXPECT_THAT(Heard(), ElementsAre("end"));
    EXPECT_EQ(After(2), 0);
    To(2, 1);
    stage.tweens.Kill(panel, true);
    EXPECT_EQ(value, 2);

    auto& child = Panel::New(panel, "child");
    child.Fade(0, 1).OnComplete(Says("complete"));
    // The child's own flag stays on; it is the parent's disabling that completes its tween.
    panel.SetActive(false);
    EXPECT_EQ(child.Alpha(), 0);
    EXPECT_THAT(Heard(), ElementsAre("complete"));
}

TEST_F(Tweening, ACallbackMayKillItsOwnSequence) {
    auto all = Tween::Sequence(panel);
    // The callback holds a handle of the sequence that holds the callback. It runs at 0, before
    // the next part has moved, so value stays 0.
    all.AppendCallback([all]() mutable { all.Kill(); }).Append(To(1, 1)).OnComplete(Says("complete"));
    EXPECT_EQ(After(5), 0);
    EXPECT_THAT(Heard(), ElementsAre());
}

TEST_F(Tweening, NothingIsCalledOfWhatIsGone) {
    auto owner = Make<Object>();
    auto& other = Panel::New(*stage.Top(), "other");
    Tween::Sequence(panel).Append(other.Fade(0, 1).OnComplete(Says("part"))).OnComplete({owner.get(), Says("owned")});
    other.Destroy();
    other.Fade(0, 1).OnEnd(Says("late"));
    owner = nullptr;
    After(2);
    EXPECT_THAT(Heard(), ElementsAre());

    Tween none;
    none.Ease(QEasingCurve::Linear).Loops(2).AppendInterval(1).AppendCallback(Says("never")).Append(none).OnEnd(Says("never")).Kill(true);
    Tween::Sequence(panel).Append(none);
    After(1);
    EXPECT_THAT(Heard(), ElementsAre());
    EXPECT_THAT(errors, ElementsAre());
}
}
