/*
 * Opens small pages of markup and checks what widgets that only display something put on the
 * screen. A test opens a page, fetches a widget by its name, drives it through its C++ methods,
 * then reads back the texts in sight or the properties that the page has received. Time moves only
 * where a test asks for it with Pass or Frames, so animations can be caught halfway.
 */
#include "tests/support/kit_fixture.h"
#include "tests/support/late_media.h"
#include "ui/widgets/guided_tour_progress_bar.h"
#include "ui/widgets/lesson_hearts_component.h"
#include "ui/widgets/radial_progress_bar_component.h"
#include "ui/widgets/remote_picture.h"
#include "ui/widgets/runtime_image_theme_updater.h"
#include "ui/widgets/tag_component.h"
#include "ui/widgets/text_with_text_theme_updater.h"

using testing::ElementsAre;

namespace ui {
using Displays = KitTest;

TEST_F(Displays, ARingShowsWholePercentsAndNothingForWhatIsNoNumber) {
    Open("RadialProgressBarComponent { name: 'ring' }");
    auto& ring = Get<RadialProgressBarComponent>("ring");
    // The fill stands 0.001 above the value, while the text is cut to whole percents and never
    // rounded up: 0.999 fills the ring but still says 99%. In doubles 0.29 * 100 falls just below
    // 29, so plain truncation would show 28%. NAN counts as 0 and gets no extra fill.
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
    // The second animation starts from where the first one stands: halfway to 1 is 0.5, and half
    // of the way from there to 0.7 is 0.6. The replaced animation stays silent, so one "done" is
    // heard and not two.
    animate(0.7);
    Pass(0.5);
    EXPECT_NEAR(ring.Percentage(), 0.6, 0.02);
    Pass(0.6);
    EXPECT_THAT(user.Texts(), ElementsAre("70%"));
    EXPECT_THAT(Heard(), ElementsAre("done"));

    animate(1);
    // Heard() hands over what was noted and empties the list, so this "done" is a new one. A
    // target that is no number ends the running animation and reports at once, without waiting for
    // the second to pass. The later look at the percentage proves that nothing still climbs
    // towards 1.
    animate(NAN);
    EXPECT_THAT(Heard(), ElementsAre("done"));
    Pass(1.1);
    EXPECT_EQ(ring.Percentage(), 0);
}

TEST_F(Displays, AToursProgressShowsItsTimeUntilItIsComplete) {
    Open("GuidedTourProgressBar { name: 'bar' }");
    auto& bar = Get<GuidedTourProgressBar>("bar");
    bar.Init(4);
    // Steps count from 1 and the property from 0, so step 2 gives 1. With four dots 0 and 5 are
    // out of range and leave that value alone.
    for (int step : {2, 0, 5}) bar.SetCurrentStep(step);
    EXPECT_EQ(bar.Item().Property("current"), 1);
    for (auto [minutes, text] : {std::pair(0, ""), {1, "~ 1 min"}, {5, "~ 5 mins"}}) {
        bar.SetTime(minutes);
        EXPECT_EQ(user.Texts().join(""), text);
    }
    bar.SetState(GuidedTourProgressBarState::Complete);
    EXPECT_TRUE(user.Texts().isEmpty());
    // The minutes outlive the Complete state: going back to Ongoing shows the last 5 without
    // another SetTime.
    bar.SetState(GuidedTourProgressBarState::Ongoing);
    EXPECT_THAT(user.Texts(), ElementsAre("~ 5 mins"));
}

TEST_F(Displays, TheHeartFillsInTheTimeThatOneTakes) {
    Open("LessonHeartsComponent { name: 'hearts' }");
    auto& hearts = Get<LessonHeartsComponent>("hearts");
    // The fill is the part of the period that has passed, 1 - left / period, held within 0 and 1:
    // 900 of 3600 seconds left gives 0.75, and 7200 of 3600 gives 0 instead of -1. Nothing left
    // means full, even with a period of 0, where the division would give no number.
    for (auto [left, period, fill] :
         {std::tuple(-1, 3600, 1.), {7200, 3600, 0}, {3600, 3600, 0}, {900, 3600, 0.75}, {150, 600, 0.75}, {0, 0, 1}}) {
        hearts.UpdateTimer(left, period);
        hearts.SetAmount(3, false);
        EXPECT_EQ(hearts.Item().Property("fill"), fill);
    }
    hearts.SetAmount(5, true);
    EXPECT_EQ(hearts.Item().Property("fill"), 1.);
    EXPECT_THAT(user.Texts(), ElementsAre("5"));
}

TEST_F(Displays, OnlyWebAndMailLinksAreOpened) {
    Open("RichTextLinkHandler { name: 'terms'; y: 300 }");
    // Only the first and second link may reach openedUrls. The blank, the local file, the store
    // scheme and the bare word must be dropped without a trace, as the expected list is exact.
    for (QString link : {"https://example.org/terms", "mailto:a@example.org", " ", "file:///etc/passwd", "market://details", "ls"}) {
        Get<Label>("terms").SetText(QString("<a href='%1'>Terms</a>").arg(link));
        user.Press("terms");
    }
    EXPECT_THAT(openedUrls, ElementsAre("https://example.org/terms", "mailto:a@example.org"));
}

TEST_F(Displays, OnlyOurOwnTagsAreTagsInARichLabel) {
    Open("Label { name: 'text'; rich: true }");
    // Text that merely looks like markup must come out letter by letter, and an img tag stays
    // text, so that it cannot load a picture. In the last case b, i and a are taken as tags and
    // vanish from the shown text, &lt; becomes a single <, the bare & survives and the line break
    // is kept.
    const std::pair<QString, QString> cases[] = {{"x<y holds, and y>x", "x<y holds, and y>x"},
                                                 {"<img src='http://127.0.0.1:1/a.png'>", "<img src='http://127.0.0.1:1/a.png'>"},
                                                 {"<b>R&D</b> <i>&lt;</i>\n<a href='https://example.org'>more</a>", "R&D &lt;\nmore"}};
    for (const auto& [text, shown] : cases) {
        Get<Label>("text").SetText(text);
        EXPECT_THAT(user.Texts(), ElementsAre(shown));
    }
}

TEST_F(Displays, AHeadingLeavesNoWordAloneOnItsLastLine) {
    // Each case gives the text, the line expected to be the widest, and the number of lines.
    // Filling the first line greedily could leave "pictures" alone below "Your memory loves"; the
    // break has to come before "loves" instead.
    const std::tuple<QString, QString, int> cases[] = {
        {"Your memory loves pictures", "loves pictures", 2},
        {"A nudge at the right moment", "A nudge at the", 2},
        {"Looking back: what is at the last of the ten places in your home?", "Looking back: what is", 3}};
    for (const auto& [text, widestLine, lines] : cases) {
        // The Txt holds the expected line on its own in the same kind, so its implicit width is
        // the measure for the heading and no pixel numbers depend on the font.
        Open(QString("Label { kind: 'heading'; width: 1017; text: '%1' } Txt { kind: 'heading'; text: '%2' }").arg(text, widestLine));
        const auto& heading = user.Get(text);
        EXPECT_NEAR(heading.property("contentWidth").toDouble(), user.Get(widestLine).implicitWidth(), 3) << text.toStdString();
        EXPECT_EQ(heading.property("lineCount"), lines);
    }
}

TEST_F(Displays, ACentredTextFollowsItsWidthWithoutALoop) {
    // The second text is 88 letters without a space, so it offers no place to break between words
    // when the width gets small.
    for (const QString& text : {QString("A nudge at the right moment"), QString("Taumatawhakatangihanga").repeated(4)}) {
        Open(QString("Label { name: 'text'; align: Text.AlignHCenter; text: '%1' }").arg(text));
        EXPECT_EQ(user.Get(text).property("lineCount"), 1) << "it has all the room that it needs";
        // The widths go down and up again, with frames in between, so that the layout has to
        // settle after both shrinking and growing.
        for (const int width : {1000, 500, 200, 700, 2000}) {
            Get<Label>("text").SetProperty("width", width);
            Frames();
        }
    }
}

TEST_F(Displays, TextsPicturesAndTagsFollowTheThemeUnlessItIsOverridden) {
    Open(R"(TextWithTextThemeUpdater { name: "both" } TextWithTextThemeUpdater { name: "one" } RuntimeImageThemeUpdater { name: "picture" }
            TagComponent { name: "follows" } TagComponent { name: "light" } TagComponent { name: "dark" })");
    auto colorOf = [&](const char* tag) { return Get<Label>(tag).Property("color").toString(); };
    // The two pictures differ in size, so comparing them tells which one is shown.
    Image light(QImage(1, 1, QImage::Format_RGB32)), dark(QImage(2, 2, QImage::Format_RGB32));
    Get<TextWithTextThemeUpdater>("both").SetTexts("day", "night");
    // An empty text for one theme falls back to the other, so "owl" is expected in both.
    Get<TextWithTextThemeUpdater>("one").SetTexts("", "owl");
    // Mind the order: SetData takes the dark picture first, while SetTexts takes the light text
    // first.
    Get<RuntimeImageThemeUpdater>("picture").SetData(dark, light);
    Get<TagComponent>("light").OverrideTheme(ThemeType::Light);
    Get<TagComponent>("dark").OverrideTheme(ThemeType::Dark);
    EXPECT_THAT(user.Texts(), ElementsAre("day", "owl"));
    EXPECT_EQ(colorOf("follows"), colorOf("light"));

    Theme::SetTheme(ThemeType::Dark);
    EXPECT_THAT(user.Texts(), ElementsAre("night", "owl"));
    EXPECT_TRUE(Get<Picture>("picture").GetImage() == dark);
    EXPECT_EQ(colorOf("follows"), colorOf("dark"));
    EXPECT_NE(colorOf("light"), colorOf("dark"));
    // The theme is set through a static call and not on this page, so it is put back to Light,
    // which the checks before the change rely on. A failed EXPECT does not end the test, so this
    // line is still reached.
    Theme::SetTheme(ThemeType::Light);
}

TEST_F(Displays, APictureThatFailedIsAskedForAgainWhenItIsNextSeen) {
    const auto media = std::make_shared<LateMedia>();
    Corvane::Get<IInjectionBinder>()->BindValue<services::IStorageController>(media);
    Open("Picture { name: 'preview'; view: 'ui::RemotePicture'; property string status }");
    auto& preview = Get<RemotePicture>("preview");
    preview.Show("a");
    media->Fail<Image>();
    EXPECT_EQ(preview.Item().Property("status"), "failed");
    preview.SetActive(false);
    preview.SetActive(true);
    // The first request has already failed, so this image can reach the picture only if becoming
    // active again has sent a new one.
    media->Arrive(Image(QImage(1, 1, QImage::Format_RGB32)));
    EXPECT_EQ(preview.Item().Property("status"), "shown");
}

TEST_F(Displays, AFittedTextKeepsToItsLimits) {
    Open("RichTextSizeFitter { name: 'text'; widthMin: 100; widthMax: 300; text: 'a' }");
    auto& label = Get<Label>("text");
    // A single letter is narrower than widthMin, so the width is 100 and the height is that of one
    // line. The longer text stops at widthMax and has to wrap, which makes it more than twice as
    // high.
    auto line = label.Size();
    EXPECT_EQ(line.width(), 100);
    label.SetText("a text that needs several lines");
    EXPECT_EQ(label.Size().width(), 300);
    EXPECT_GT(label.Size().height(), 2 * line.height());
}
}
