/*
 * Drives pagers, page dots, a recycling list, an auto-scrolling view and a slider through
 * templates opened in the fixture. Most of the checks need time to run on: Pass() or Frames() lets
 * tweens and scrolling advance before positions and signals are read. Signals are noted as text
 * and compared through Heard(), which also empties the record, so a leftover signal would spoil
 * the next comparison.
 */
#include "tests/support/kit_fixture.h"
#include "ui/reuse_children.h"
#include "ui/widgets/auto_scroll_component.h"
#include "ui/widgets/pager_component.h"
#include "ui/widgets/recycling_list.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace ui {
struct Scrolling : KitTest {
    QString TemplateName(const QString& text) { return Template("import Kit\n" + text).remove(".qml"); }

    PagerComponent& OpenPager(int pages, const QString& beside = {}) {
        Open("PagerComponent { id: pager; name: 'pager'; width: 1000; height: 1000; arrows: true }\n" + beside);
        auto& pager = Get<PagerComponent>("pager");
        auto tab = TemplateName("Pressable {}");
        for (int i = 0; i < pages; ++i) pager.AddTab(makeChild(pager.Item(), tab));
        // Listening starts only after the first page is set and has settled, so the signals of
        // this preparation are not in what a test hears.
        pager.SwitchTabImmediately(0);
        Pass(0.02);
        NoteValue(pager.TabChanged, "changed");
        NoteValue(pager.OnTabSwitched, "switched");
        return pager;
    }

    static double LeftOfActiveTab(const PagerComponent& pager) { return pager.Tabs().at(pager.ActiveTab())->CanvasRect().left(); }
};

TEST_F(Scrolling, ASwipeTurnsOnePageOrNone) {
    auto& pager = OpenPager(3);
    // Each row starts from the tab where the row before ended. Dragging right on tab 0 or left on
    // tab 2 stays put, 150 of 1000 is too short to turn, and 480 still turns only one page.
    for (auto [by, tab] : {std::pair(400, 0), {-150, 0}, {-400, 1}, {-480, 2}, {-400, 2}, {400, 1}}) {
        user.Drag("pager", {by, 0});
        EXPECT_TRUE(pager.IsSwitching());
        // A drag during the switch must not count: after the first -400 the pager is on its way to
        // 1, and this one would otherwise lead on to 2.
        user.Drag("pager", {-400, 0});
        Pass(0.5);
        EXPECT_THAT(Heard(), ElementsAre("changed " + std::to_string(tab), "switched " + std::to_string(tab))) << by;
        EXPECT_NEAR(LeftOfActiveTab(pager), 0, 1) << by;
    }
}

TEST_F(Scrolling, APagersArrowsAndTimeFollowTheWayToGo) {
    auto& pager = OpenPager(3);
    EXPECT_FALSE(user.Find("left"));
    // Neither the page already shown nor index 3 of three pages may start a switch, so only the
    // call for 2 is heard.
    pager.SwitchTab(0);
    pager.SwitchTab(3);
    pager.SwitchTab(2);
    // Two pages take longer than one: the switch is still under way at 0.75 seconds and over by
    // 0.85, while the single page back below is given only 0.5.
    Pass(0.75);
    EXPECT_THAT(Heard(), ElementsAre("changed 2"));
    Pass(0.1);
    EXPECT_THAT(Heard(), ElementsAre("switched 2"));
    EXPECT_FALSE(user.Find("right"));
    user.Press("left");
    Pass(0.5);
    EXPECT_EQ(pager.ActiveTab(), 1);

    pager.Item().SetSize({600, 800});
    EXPECT_NEAR(LeftOfActiveTab(pager), 0, 1);
    EXPECT_EQ(pager.Tabs()[1]->Size(), QSizeF(600, 800 - 132)) << "above the arrows";
}

TEST_F(Scrolling, APagerKeepsItsPageWhenAnotherGoesAndNeverLosesTheFirst) {
    auto& pager = OpenPager(4);
    pager.SwitchTabImmediately(3);
    auto* last = pager.Tabs()[3];
    // Removing a page before the active one moves it from index 3 to 2, so the test compares the
    // page itself and not its number.
    pager.DestroyTab(1);
    Pass(1);
    EXPECT_EQ(pager.Tabs().at(pager.ActiveTab()), last);
    EXPECT_NEAR(LeftOfActiveTab(pager), 0, 1);
    // Three pages are left, so the third call meets the only remaining one and must leave it.
    for (int i = 0; i < 3; ++i) pager.DestroyLastTab();
    Pass(1);
    EXPECT_EQ(pager.Tabs().size(), 1u);
    EXPECT_EQ(pager.ActiveTab(), 0);
    Heard();
    user.Drag("pager", {-400, 0});
    EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(Scrolling, TheActiveOneOfManyDotsStaysInView) {
    auto& pager = OpenPager(20, R"(ContainerWithScalableDots { objectName: "scalable"; pager: pager }
                                   FlexibleDotsContainer { objectName: "flexible"; pager: pager; width: 300 })");
    for (int tab : {0, 19, 10, 9, 5}) {
        pager.SwitchTabImmediately(tab);
        Pass(0.3);
        for (auto* name : {"scalable", "flexible"}) {
            auto& frame = user.Get(name);
            // The frame's first child holds the dots, in the order of the tabs.
            auto* dot = frame.childItems()[0]->childItems()[tab];
            auto shown = dot->mapRectToItem(&frame, dot->boundingRect());
            EXPECT_TRUE(frame.boundingRect().adjusted(-1, -1, 1, 1).contains(shown)) << name << tab;
            // Equal widths after mapping mean that the active dot is shown unscaled.
            EXPECT_NEAR(shown.width(), dot->width(), 0.1) << name << tab;
        }
    }
}

TEST_F(Scrolling, AListOfAThousandRowsMakesCellsForThoseInSight) {
    Open("RecyclingList { name: 'list'; width: 1000; height: 1000; spacing: 20; after: 0; lookAhead: 0 }");
    auto& list = Get<RecyclingList>("list");
    std::vector<RecyclingList::Row> rows(1000, {TemplateName("Label {}"), 280});
    rows[501] = {TemplateName("Link {}"), 100};
    auto fill = [](Panel& cell, int index) { cell.SetProperty("text", QString::number(index)); };
    Note(list.OnCellCreated, "made");
    list.ReloadData(rows, fill);
    // A row of 280 and a gap of 20 make steps of 300, so rows start at 0, 300, 600 and 900; the
    // fifth would start at 1200, out of sight.
    EXPECT_THAT(user.Texts(), ElementsAre("0", "1", "2", "3"));

    list.JumpToDataIndex(501, 0.3, 0.5);
    Pass(0.4);
    EXPECT_FALSE(list.IsTweening());
    // Row 501 is 100 high and centred, from 450 to 550. Row 499 then ends at 130 and 503 starts at
    // 870, both partly in sight, while 498 ends at -170 and 504 starts at 1170.
    EXPECT_THAT(user.Texts(), testing::UnorderedElementsAre("499", "500", "501", "502", "503"));
    EXPECT_EQ(std::pair(list.StartDataIndex(), list.EndDataIndex()), std::pair(499, 503));
    EXPECT_NEAR(dynamic_cast<Button&>(*list.CellAt(501)).CanvasRect().center().y(), 500, 1);
    // The count covers the first load and the whole jump, so cells must be reused on the way past
    // some five hundred rows.
    EXPECT_LE(Heard().size(), 6u);

    rows.resize(2);
    // Two rows are only 580 high, so even with 5000 asked for, both must be in sight.
    list.ReloadData(rows, fill, 5000);
    EXPECT_THAT(user.Texts(), testing::UnorderedElementsAre("0", "1"));
    list.ReloadData({}, fill);
    EXPECT_THAT(user.Texts(), IsEmpty());
}

TEST_F(Scrolling, AViewFollowsAnItemNearItsEdgeUntilItEnds) {
    Open(
        R"(AutoScrollComponent { name: "list"; width: 1000; height: 2000; after: 0; accelerationCurve: Easing.Linear; Item { width: 1; height: 3000 } }
            Panel { name: "item"; y: 1000 })");
    auto& list = Get<AutoScrollComponent>("list");
    auto& item = Get<Panel>("item");
    Note(list.OnScrollStarted, "started");
    Note(list.OnScrollEnded, "ended");
    list.SetObservingTransform(&item);
    Pass(0.1);
    EXPECT_FALSE(list.IsScrolling());
    item.SetPosition({0, 1800});
    Pass(1);
    // The content can scroll 1000, and half speed covers 500 in a second. The end is thus reached
    // after two seconds, within the further 1.1 below.
    EXPECT_NEAR(list.Item().ScrollPosition(), 500, 1) << "half way into the zone: half the speed";
    Pass(1.1);
    EXPECT_THAT(Heard(), ElementsAre("started", "ended"));

    item.SetPosition({0, 100});
    list.SetObservingTransform(&item);
    list.Item().SetProperty("instantReaction", false);
    // Without instant reaction, being near the top edge is not enough: the move from 100 to 110
    // leads away from it and does not scroll, the move back to 100 does.
    for (auto [y, scrolls] : {std::pair(110, false), {100, true}}) {
        item.SetPosition({0, double(y)});
        Frames();
        EXPECT_EQ(list.IsScrolling(), scrolls);
    }
    // The observed item may go away in the middle of a scroll, which must then end.
    item.Destroy();
    Frames(2);
    EXPECT_FALSE(list.IsScrolling());
}

TEST_F(Scrolling, ASliderAndItsScrollViewFollowEachOther) {
    Open(R"(ScrollView { id: list; name: "list"; width: 1000; height: 1000; after: 0; Item { width: 1; height: 3000 } }
            SliderForScrollRectComponent { name: "slider"; y: 1200; width: 900; scrollRect: list })");
    auto& list = Get<ScrollView>("list");
    EXPECT_EQ(list.ScrollPosition(), 0);
    user.Press("slider");
    EXPECT_NEAR(list.ScrollPosition(), 1000, 10);
    list.SetScrollPosition(500);
    // The slider counts down from 1 at the top: with 2000 to scroll, 1 - 500 / 2000 is 0.75.
    EXPECT_EQ(Get<Slider>("slider").Value(), 0.75);
}
}
