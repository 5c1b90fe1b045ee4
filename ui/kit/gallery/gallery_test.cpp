/*
 * Draws the sheets of the kit's gallery and guards the kit's colours and completeness. Each sheet
 * is built per device, put into its states by words in its items' names, and pictured in both
 * themes. A text search then checks that each piece of the kit is used somewhere, and a contrast
 * calculation checks that inks can be read on their grounds.
 */
#include <QColor>
#include <QRegularExpression>
#include <cmath>
#include <map>
#include "engine/canvas/appearance.h"
#include "tests/support/kit_fixture.h"
#include "ui/reuse_children.h"
#include "ui/widgets/note_input_field.h"
#include "ui/widgets/pager_component.h"
#include "ui/widgets/recycling_list.h"

namespace ui {
// Read from the source tree, so a new sheet needs no resource entry, only a name in the list of
// values below.
static const QDir gallery(QUORVIA_SOURCES "/ui/kit/gallery");

// Every piece of the kit in its states, as pictures in build/pictures/gallery.
struct Gallery : KitTest, testing::WithParamInterface<const char*> {
    // What a template cannot say of an item stands in its name.
    void Arrange(SceneNode& node) {
        // Words are matched whole and may be combined: "many pages" gives 30 pages, "pages" alone
        // 3. A word on the wrong kind of item makes the reference cast throw, which fails the
        // test.
        auto words = node.Name().split(' ');
        if (words.contains("held")) dynamic_cast<TouchArea&>(node).Press({});
        if (words.contains("focused")) dynamic_cast<QQuickItem&>(node).forceActiveFocus();
        if (words.contains("noted")) node.Get<NoteInputField>()->Initialize("The fox plays the trumpet");
        if (words.contains("selected")) dynamic_cast<InputField&>(node).Select();
        if (words.contains("chosen")) dynamic_cast<DropDown&>(node).SetIndex(0);
        if (words.contains("opened")) dynamic_cast<DropDown&>(node).SetOpen(true);
        if (words.contains("pages")) AddPages(*node.Get<PagerComponent>(), words.contains("many") ? 30 : 3);
        // Far more rows than fit on a screen, each 150 high and numbered by the same function as
        // the pages.
        if (words.contains("rows")) node.Get<RecyclingList>()->ReloadData({1000, {gallery.filePath("Cell"), 150}}, Number);
        for (auto* child : node.Children()) Arrange(*child);
    }

    // Opens the pager in the middle, so there are pages on both sides: of 3 pages index 1 is
    // shown, labelled "2"; of 30 index 15, labelled "16".
    static void AddPages(PagerComponent& pager, int count) {
        for (int i = 0; i < count; ++i) {
            pager.AddTab(makeChild(pager.Item(), gallery.filePath("Cell")));
            // The tab just added is the last one, so it takes the number of this round.
            Number(*pager.Tabs().back(), i);
        }
        pager.SwitchTabImmediately(count / 2);
    }

    static void Number(Panel& cell, int index) { cell.SetProperty("text", QString::number(index + 1)); }
};

// Makes four pictures of a sheet: "Buttons" gives Buttons-phone-light, Buttons-phone-dark and the
// same two for the tablet.
TEST_P(Gallery, IsPictured) {
    for (bool tablet : {false, true}) {
        // The device changes before the sheet is made, so the sheet is built for it from the
        // start.
        device.Change([&](DeviceProfile& p) { p = tablet ? DeviceProfile::Tablet() : DeviceProfile::Phone(); });
        auto& sheet = dynamic_cast<Panel&>(templates.Make(gallery.filePath(GetParam()) + ".qml", *stage.Top()));
        // Keyboard focus needs an active window; without one the "focused" items would not look
        // it.
        ASSERT_TRUE(QTest::qWaitForWindowActive(&window.Surface(), patienceMs));
        sheet.LayOut();
        Arrange(sheet);
        Pass(0.3);
        // Both themes are pictured on the same sheet, so its colours must follow a switch while it
        // is up.
        for (bool dark : {false, true}) {
            Appearance::SetDark(dark);
            user.Picture(QString("gallery/%1-%2-%3").arg(GetParam(), tablet ? "tablet" : "phone", dark ? "dark" : "light"));
        }
        // The old sheet goes, and frames run, before the next device is set.
        sheet.Destroy();
        Frames();
    }
}

// Each value is both the name of a QML file and the end of a test name, so it may hold only
// letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Kit, Gallery,
                         testing::Values("Buttons", "Fields", "Editing", "OpenList", "Choices", "Displays", "Lists", "Rows", "Popup",
                                         "HangingPopup"),
                         [](auto& sheet) { return sheet.param; });

// Gathers the QML of the gallery and of the kit itself, since a piece also counts as pictured when
// another piece is built from it.
TEST(GalleryOfTheKit, LeavesNoPieceOut) {
    QDir kit(gallery.filePath(".."));
    QString text;
    for (auto& info : gallery.entryInfoList({"*.qml"}) + kit.entryInfoList({"*.qml"})) {
        QFile file(info.filePath());
        ASSERT_TRUE(file.open(QFile::ReadOnly));
        // Comments go first, so a piece merely mentioned in one does not count as used. This is
        // done file by file, so a comment at the end of one cannot swallow the start of the next.
        text += QString::fromUtf8(file.readAll()).remove(QRegularExpression("//.*"));
    }
    // A use is the name followed by " {" or a dot, with no letter, digit or dot before it. For a
    // piece called Button, "Button {" counts and "RoundButton {" does not.
    for (auto& piece : kit.entryInfoList({"*.qml"}))
        EXPECT_TRUE(text.contains(QRegularExpression("(?<![.\\w])" + piece.baseName() + "( \\{|\\.)"))) << piece.fileName().toStdString();
}

// Relative luminance as WCAG defines it: channels are made linear, then weighted by how bright
// they look. The weights add up to 1, so black gives 0 and white 1.
static double luminanceOf(const QColor& color) {
    const auto linear = [](double part) { return part <= 0.03928 ? part / 12.92 : std::pow((part + 0.055) / 1.055, 2.4); };
    return 0.2126 * linear(color.redF()) + 0.7152 * linear(color.greenF()) + 0.0722 * linear(color.blueF());
}

// Contrast ratio from 1 for equal colours to 21 for black on white. A translucent ink is first
// laid over its ground: black at half strength on white shows as mid grey and reaches only about
// 4.
static double contrastOf(const QColor& ink, const QColor& ground) {
    const auto part = ink.alphaF();
    const auto over = [part](double above, double below) { return part * above + (1 - part) * below; };
    const auto shown =
        QColor::fromRgbF(over(ink.redF(), ground.redF()), over(ink.greenF(), ground.greenF()), over(ink.blueF(), ground.blueF()));
    // The braces matter: minmax over a list returns values, whereas with two arguments it would
    // return references to temporaries that are already gone.
    const auto [dark, light] = std::minmax({luminanceOf(shown), luminanceOf(ground)});
    return (light + 0.05) / (dark + 0.05);
}

struct ColoursOfTheKit : KitTest {
    static void ExpectToStandOut(const QObject& colours, const std::map<std::string, std::vector<std::string>>& groundsOf) {
        // A name that is no property of the theme is reported here by that name.
        const auto color = [&](const std::string& name) {
            const auto found = colours.property(name.c_str());
            EXPECT_TRUE(found.isValid()) << name;
            return found.value<QColor>();
        };
        // 4.5 is the least contrast WCAG level AA asks of text in normal size.
        for (const auto& [ink, grounds] : groundsOf)
            for (const auto& ground : grounds) EXPECT_GE(contrastOf(color(ink), color(ground)), 4.5) << ink << " on " << ground;
    }
};

// Holds both themes side by side as objects, so the app's own theme need not be switched. The
// tables are kept by hand: a new pair of ink and ground is checked only once it is entered here.
TEST_F(ColoursOfTheKit, EveryTextStandsOutFromItsGroundInBothThemes) {
    Open(
        "Panel { name: 'themes'; property var light: ThemeColors {} property var dark: ThemeColors { dark: true } property var look: Look "
        "}");
    const auto colours = [this](const char* name) { return Get<Panel>("themes").Property(name).value<QObject*>(); };
    for (const auto* theme : {"light", "dark"}) {
        SCOPED_TRACE(theme);
        ExpectToStandOut(*colours(theme), {{"ink", {"ground", "card", "line", "actSoft", "rewardSoft", "rightSoft", "wrongSoft"}},
                                           {"quiet", {"ground", "card", "line", "actSoft"}},
                                           {"actText", {"ground", "card", "actSoft"}},
                                           {"rewardText", {"ground", "card", "actSoft", "rewardSoft"}},
                                           {"rightText", {"card", "rightSoft"}},
                                           {"wrongText", {"ground", "card", "wrongSoft"}}});
    }
    // These colours do not come in a light and a dark set, so one pass is enough.
    ExpectToStandOut(*colours("look"), {{"snow", {"act", "wrongEdge", "night", "dusk", "violet"}},
                                        {"snowQuiet", {"act", "night", "dusk", "violet"}},
                                        {"snowEdge", {"night"}},
                                        {"inkOnSnow", {"snow", "reward", "right", "wrong", "sky"}},
                                        {"actOnSnow", {"snow"}},
                                        {"redOnSnow", {"snow"}},
                                        {"quietOnSnow", {"snow"}}});
}
}
