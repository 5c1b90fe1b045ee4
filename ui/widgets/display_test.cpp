#include "tests/support/kit_fixture.h"
#include "ui/widgets/lesson_hearts_component.h"
#include "ui/widgets/radial_progress_bar_component.h"
#include "ui/widgets/tag_component.h"

using testing::ElementsAre;

namespace ui {
using Displays = KitTest;

TEST_F(Displays, ARingShowsWholePercentsAndNothingForWhatIsNoNumber) {
    Open("RadialProgressBarComponent { name: 'ring' }");
    auto& ring = Get<RadialProgressBarComponent>("ring");
    for (auto [value, fill, text] : {std::tuple(0.5, 0.501, "50%"), {0.29, 0.291, "29%"}, {0.999, 1, "99%"}, {NAN, 0, "0%"}}) {
        ring.SetPercentageImmediate(value);
        EXPECT_NEAR(ring.Item().Value(), fill, 1e-9);
        EXPECT_THAT(user.Texts(), ElementsAre(text));
    }
}

TEST_F(Displays, ARingsNewValueReplacesTheAnimationThatRuns) {
    Open("RadialProgressBarComponent { name: 'ring' }");
    auto& ring = Get<RadialProgressBarComponent>("ring");
    auto animate = [&](double to) { ring.SetPercentageAnimate(to, 1, QEasingCurve::Linear, [=, this] { heard.push_back("done"); }); };
    animate(1);
    Pass(0.5);
    animate(0.7);
    Pass(0.5);
    EXPECT_NEAR(ring.Percentage(), 0.6, 0.02);
    Pass(0.6);
    EXPECT_THAT(user.Texts(), ElementsAre("70%"));
    EXPECT_THAT(Heard(), ElementsAre("done"));

    animate(1);
    animate(NAN);
    EXPECT_THAT(Heard(), ElementsAre("done"));
    Pass(1.1);
    EXPECT_EQ(ring.Percentage(), 0);
}

TEST_F(Displays, TheHeartFillsOverAnHour) {
    Open("LessonHeartsComponent { name: 'hearts' }");
    auto& hearts = Get<LessonHeartsComponent>("hearts");
    for (auto [left, fill] : {std::pair(-1, 1.), {7200, 0}, {3600, 0}, {900, 0.75}}) {
        hearts.UpdateTimer(left);
        hearts.SetAmount(3, false);
        EXPECT_EQ(hearts.Item().Property("fill"), fill);
    }
    hearts.SetAmount(5, true);
    EXPECT_EQ(hearts.Item().Property("fill"), 1.);
    EXPECT_THAT(user.Texts(), ElementsAre("5"));
}

TEST_F(Displays, OnlyWebAndMailLinksAreOpened) {
    Open("RichTextLinkHandler { name: 'terms'; y: 300 }");
    for (QString link : {"https://example.org/terms", "mailto:a@example.org", " ", "file:///etc/passwd", "market://details", "ls"}) {
        Get<Label>("terms").SetText(QString("<a href='%1'>Terms</a>").arg(link));
        user.Press("terms");
    }
    EXPECT_THAT(openedUrls, ElementsAre("https://example.org/terms", "mailto:a@example.org"));
}

TEST_F(Displays, AColourIsTweenedToItsEnd) {
    Open("TagComponent { name: 'tag' }");
    auto& tag = Get<TagComponent>("tag").SetBackgroundColor({0, 0, 0, 0}).Item();
    tag.Tint("background", Color::FromRgb(0xFF8000), 1).Ease(QEasingCurve::Linear);
    Pass(0.5);
    EXPECT_NEAR(tag.GetColor("background").a, 0.5, 0.03);
    Pass(0.6);
    EXPECT_EQ(tag.GetColor("background").Name(), "#ffff8000");
}
}
