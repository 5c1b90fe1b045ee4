/*
 * Checks the rules of recalling a deck on bare CardRecall objects, and the drawing and touch of
 * maps and cell grids in a window. The card tests write hands as text, such as 5H 9C, and read
 * back which codes and suits a place may still take. The drawing tests grab the window and look at
 * pixels, so a frame has to be painted before they judge. The atlas test presses the spot of every
 * place in a region and listens for the id that comes back.
 */
#include "lesson_screens/view/geography/map_component.h"
#include "lesson_screens/view/playing_cards/card_recall.h"
#include "tests/support/kit_fixture.h"

namespace lesson_screens {
namespace {

// Empty parts are skipped, so an empty text gives no cards at all, and a trailing space adds none.
std::vector<PlayingCard> cardsOf(const QString& texts) {
    std::vector<PlayingCard> cards;
    for (const auto& text : texts.split(' ', Qt::SkipEmptyParts)) cards.push_back(PlayingCard::FromText(text));
    return cards;
}

// Lists the codes a place can still take, then a space, then the suits, as in "25 HS". Both are
// counted from 1, and a suit's letter is the last one in the text of a card that has only that
// suit.
std::string keysLeft(const CardRecall& recall, int place) {
    QString keys;
    for (int code = 1; code <= codesCount; ++code)
        if (recall.IsAvailable(place, CardCode(code))) keys += PlayingCardAssets::GetCodeText(CardCode(code));
    keys += ' ';
    for (int suit = 1; suit <= suitsCount; ++suit)
        if (recall.IsAvailable(place, Suit(suit))) keys += PlayingCard{Suit(suit)}.Text().back();
    return keys.toStdString();
}

// Text that cannot be read still gives a card: an unknown suit becomes clubs and an unknown code a
// king, so the empty text is KC. In the recall, places 0 and 1 are both passed over. Place 1 reads
// as KS, but place 0, where KS is the right card, has to read as nothing.
TEST(RecallADeckRules, AnyTextIsACard) {
    const std::pair<const char*, const char*> cases[] = {{"10D", "10D"}, {"AH", "AH"}, {"QS", "QS"},
                                                         {"JX", "JC"},   {"1H", "KH"}, {"", "KC"}};
    for (const auto& [read, written] : cases) EXPECT_EQ(PlayingCard::FromText(read).Text(), written);
    CardRecall recall(cardsOf("KS QS KS"), false);
    recall.Enter(2, PlayingCard::FromText("KS"));
    EXPECT_EQ(recall.Text(0), "") << "an empty place must not earn the point";
    EXPECT_EQ(recall.Text(1), "KS");
    EXPECT_EQ(recall.Text(2), "KS");
}

// With false the choice is a whole deck, with true only the cards of the sequence. After 9C and 5H
// are entered from 5H 9C 5S 2H 2S, what remains is 5S 2H 2S, hence "25 HS". Holding hearts then
// leaves only the 2, as the 5 of hearts is gone.
TEST(RecallADeckRules, WhatIsUsedUpCannotBeChosen) {
    struct Case {
        bool fromSequence;
        const char* entered; // before the place in question
        PlayingCard held;
        const char* left;
    };
    const Case cases[] = {
        {false, "AH", {}, "A2345678910JQK HDCS"},
        {false, "AH", {.CardCode = CardCode::Ace}, "A2345678910JQK DCS"},
        {false, "AH", {.Suit = Suit::Hearts}, "2345678910JQK HDCS"},
        {false, "AH AD AC AS", {}, "2345678910JQK HDCS"},
        {true, "", {}, "259 HCS"},
        {true, "", {.CardCode = CardCode::Five}, "259 HS"},
        {true, "9C 5H", {}, "25 HS"},
        {true, "9C 5H", {.Suit = Suit::Hearts}, "2 HS"},
    };
    for (const auto& [fromSequence, entered, held, left] : cases) {
        CardRecall recall(cardsOf("5H 9C 5S 2H 2S"), fromSequence);
        int place = 0;
        for (const auto card : cardsOf(entered)) recall.Enter(place++, card);
        // The half-chosen card goes into the place in question itself. It narrows the other half
        // of that card, but must not count as used up there.
        recall.Enter(place, held);
        EXPECT_EQ(keysLeft(recall, place), left) << entered;
    }
}

// The sequence has 53 cards, so places 0 to 51 share one deck and place 52 begins another. The ace
// of hearts at place 0 therefore blocks hearts for an ace at 51, but not at 52. Drawn from the
// sequence, place 52 can only be that deck's single card, AH.
TEST(RecallADeckRules, EachFiftyTwoPlacesAreADeckOfTheirOwn) {
    CardRecall recall(cardsOf(QString("2C ").repeated(52) + "AH"), false);
    recall.Enter(0, PlayingCard::FromText("AH"));
    for (const int place : {51, 52}) {
        recall.Enter(place, {.CardCode = CardCode::Ace});
        EXPECT_EQ(recall.IsAvailable(place, Suit::Hearts), place == 52);
    }
    EXPECT_EQ(keysLeft(CardRecall(cardsOf(QString("2C ").repeated(52) + "AH"), true), 52), "A H");
}

// Both fives are red, so either red suit will do as the answer. The nine is of clubs, yet black is
// reported as spades. The twos have both colours, and a whole deck has both for any code, so these
// give none.
TEST(RecallADeckRules, ACodeTakesTheOnlyColourItCanHave) {
    const CardRecall recall(cardsOf("5H 5D 9C 2H 2S"), true);
    EXPECT_TRUE(isRed(recall.GeneralColor(CardCode::Five)));
    EXPECT_EQ(recall.GeneralColor(CardCode::Nine), Suit::Spades);
    EXPECT_EQ(recall.GeneralColor(CardCode::Two), Suit::None);
    EXPECT_EQ(CardRecall(cardsOf("5H"), false).GeneralColor(CardCode::Five), Suit::None);
}

using FindItOnTheMapDrawing = KitTest;

// Everything is white, so any seam left by repainting shows up as a pixel of another shade. The
// shape's edges and the zoom are fractional on purpose, to make them fall between pixels.
TEST_F(FindItOnTheMapDrawing, AShapeThatChangesLeavesNoLinesAroundIt) {
    Open({});
    auto& map = dynamic_cast<ShapeMap&>(templates.Make(Template(R"(import Engine
        ShapeMap { width: 1125; height: 2400; colors: ({ ground: "white", border: "white", Default: "white", Clicked: "white" }) })"),
                                                       *page));
    map.SetShapes({3000, 3000}, {{.rings = {QPolygonF(QRectF(1400.3, 1400.3, 200.5, 200.5))}, .look = "Default"}});
    map.MoveSheet({1500, 1500}, 1.37);
    window.Surface().grabWindow(); // a frame, which starts the painting
    AnswerRequests();
    map.SetLook(0, "Clicked");
    const QImage shown = window.Surface().grabWindow();
    // Images of different size or format never compare equal, so the white one takes both from the
    // picture.
    QImage white(shown.size(), shown.format());
    white.fill(Qt::white);
    const QRect middle = shown.rect().marginsRemoved(QMargins(9, 9, 9, 90));
    EXPECT_TRUE(shown.copy(middle) == white.copy(middle));
}

// A lone cell keeps its square corners, while a diagonal staircase must not show the corner of its
// steps. The probe sits in the middle cell: with 3 per side it is at 0.5 + 1/6 - 0.008, about
// 0.659 across, and as far from the top as that is from the right edge.
TEST_F(FindItOnTheMapDrawing, ABoxHasItsCornersAndASlopeOfCellsNoStairs) {
    Open({});
    auto& grid = dynamic_cast<CellGrid&>(
        templates.Make(Template("import Engine\nCellGrid { width: 900; height: 900; colors: ({ Chosen: 'black' }) }"), *page));
    // Just inside the upper right corner of the cell in the middle, where its outline would be.
    const auto isCornerDrawn = [&](int cellsPerSide, const std::vector<QPoint>& cells) {
        grid.SetGrid(cellsPerSide, 15);
        grid.SetOutlines({{cells, "Chosen"}});
        Frames();
        const double half = 0.5 / cellsPerSide, inside = 0.008;
        return window.Surface().grabWindow().pixelColor(PointOf(grid, {0.5 + half - inside, 0.5 - half + inside})) == Qt::black;
    };
    EXPECT_TRUE(isCornerDrawn(3, {{2, 2}}));
    // A triangle of 45 cells whose diagonal runs through the middle cell 5, 5, so the probed
    // corner belongs to a step.
    std::vector<QPoint> stairs;
    for (int row = 1; row <= 9; ++row)
        for (int column = 1; column <= row; ++column) stairs.emplace_back(row, column);
    EXPECT_FALSE(isCornerDrawn(9, stairs));
}

struct FindItOnTheMapAtlas : KitTest {
    // With all of them asked for at once, at the closest zoom.
    void ExpectAllCanBeHit(const records::AtlasRegion& region, records::Mode mode) {
        const auto& places = mode == records::Mode::City ? region.cities : region.countries;
        records::LessonStepDataGeography step{.Mode = mode, .IsPictures = true, .Regions = {region.region}};
        for (const auto& place : places) {
            step.Countries.push_back({place.id});
            step.Cities.push_back({place.id});
        }
        auto& node =
            templates.Make(Template("import Engine\nShapeMap { view: 'lesson_screens::MapComponent'; width: 1125; height: 1200 }"), *page);
        auto& map = *node.Get<MapComponent>();
        map.EnableRegion(RegionMap::Read(step));
        int hit = 0;
        map.OnOptionClick.Add({owner.get(), [&](ButtonBase* option) { hit = option->place.id; }});
        for (const auto& place : places) {
            // The sheet has to move before FromSheet is asked, since the point in the window
            // depends on where the sheet lies.
            map.Item().MoveSheet({place.x, place.y}, 4);
            const QPointF at = map.Item().FromSheet({place.x, place.y});
            map.Item().Press(at);
            map.Item().Lift(at);
            // Taking the id out resets it to 0, so a press that hits nothing cannot pass with the
            // id of the place before.
            EXPECT_EQ(std::exchange(hit, 0), place.id) << place.name.toStdString();
        }
        // The click handler refers to a local of this call, so the map should not live on after
        // it.
        node.Destroy();
    }
};

TEST_F(FindItOnTheMapAtlas, EveryCountryAndCityOfEveryRegionCanBeHit) {
    Storage::SetFolders({.data = files.filePath("data"), .resources = QUORVIA_SOURCES "/content"});
    Corvane::Get<IMediationBinder>()->Bind<MapComponent>();
    Open({});
    const auto atlas = records::Atlas::FromText(Storage::ReadResource(records::Atlas::File).value());
    // Guards the loop below, which would pass without checking anything if no region had been
    // read.
    EXPECT_EQ(atlas.regions.size(), 6);
    for (const auto& region : atlas.regions)
        for (const auto mode : {records::Mode::Country, records::Mode::City}) ExpectAllCanBeHit(region, mode);
}
}
}
