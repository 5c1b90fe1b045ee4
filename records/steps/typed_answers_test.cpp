/*
 * Pins down which typed answers count as right, with a table of cases for each judge and for the
 * distance beneath them. Most rows sit at a border, where one more slip, another letter case or a
 * different order turns the result. The loops print the typed text or address when a row fails,
 * except for the distances. The limits on slips belong to IsStringsEqual, so a change there shows
 * up in several of these tests.
 */
#include "records/steps/typed_answers.h"
#include "records/steps/misspelling_distance.h"
#include "tests/support/fault_of.h"

namespace records {
namespace {
// The apple counts as 2, since it takes two UTF-16 units. "ab" to "ba" is 2 as well, because
// swapped letters are two changes, and "Cafe" to "café" counts the capital and the accent.
TEST(TypedAnswers, DistanceCountsUtf16Units) {
    const std::tuple<QString, QString, int> cases[] = {{"same", "same", 0}, {"", "apple", 5},    {"apple", "", 5}, {"kitten", "sitting", 3},
                                                       {"ab", "ba", 2},     {"Cafe", "café", 2}, {"a🍎", "a", 2}};
    for (const auto& [source, target, distance] : cases) EXPECT_EQ(MisspellingDistance::LevenshteinDistance(source, target), distance);
    // The third argument sets the allowance directly: with 1, "ax" passes for "ox", which the
    // length of "ox" alone would not allow.
    EXPECT_TRUE(MisspellingDistance::IsStringsEqual(u"ax", u"ox", 1));
    EXPECT_FALSE(MisspellingDistance::IsStringsEqual(u"elephnt", u"elephant", 0));
}

TEST(TypedAnswers, ASimpleInputAllowsSlipsByTheLengthOfItsAnswer) {
    struct Case {
        const char* answer;
        const char* typed;
        bool light;
        bool strict;
    };
    const Case cases[] = {{"cat", " cat ", true, true},
                          {" ox ", "ox", true, true},
                          {"cat", "Cat", true, false},
                          {"cat", "ca", true, false},
                          {"cat", "cub", false, false},
                          {"ox", "ax", false, false},
                          {"Öl", "öL", true, false},
                          {"", " ", false, false},
                          {"elephant", "elefant", true, false},
                          {"elephant", "elfnt", false, false},
                          {"café", "cafe\u0301", true, true},
                          {"e\u0301te\u0301", "Été", true, false}};
    for (const Case& c : cases) {
        // One step serves both modes, so the two expectations differ by the mode alone.
        LessonStepDataSimpleInput step{.simpleInputAnswer = c.answer, .ValidationMode = SimpleInputStepValidationMode::FULL_STRING_LIGHT};
        EXPECT_EQ(judgeSimpleInput(step, c.typed), c.light) << c.typed;
        step.ValidationMode = SimpleInputStepValidationMode::FULL_STRING_STRICT;
        EXPECT_EQ(judgeSimpleInput(step, c.typed), c.strict) << c.typed;
    }
}

TEST(TypedAnswers, ANumberIsComparedAsItIsWrittenButForItsComma) {
    // The stored answer may also carry a comma or a space, as both sides go through numberIn.
    for (const char* kept : {"3.5", " 3,5"}) {
        const LessonStepDataNumbers step{.numberAnswer = kept};
        for (const char* right : {"3.5", " 3,5 "}) EXPECT_TRUE(judgeNumber(step, right)) << right;
        // "3.50", "+3.5" and "03.5" have the same value as the answer but are written differently,
        // and that makes them wrong.
        for (const char* wrong : {"3.50", "+3.5", "03.5", ""}) EXPECT_FALSE(judgeNumber(step, wrong)) << wrong;
    }
    for (const char* valid : {"12", "-3", "+0.5", ",5"}) EXPECT_TRUE(numberIn(valid)) << valid;
    for (const char* invalid : {"", "1.", "1,000.5", "1e3", "1 2"}) EXPECT_FALSE(numberIn(invalid)) << invalid;
}

TEST(TypedAnswers, AnAddressIsJudgedPartByPart) {
    LessonStepDataAddress step{.Format = AddressFormat::STREET_NUMBER_STREET_NAME_CITY_US_STATE,
                               .addressCity = "Rome",
                               .addressUSState = "Georgia",
                               .addressStreetName = "Fifth Avenue",
                               .addressStreetNumber = "12B",
                               .addressAlternativeNumericStreetName = "5th Avenue"};
    // Four texts are state, city, street name and street number; the three used further down are
    // state, city and ZIP code. "5th Avenu." passes through the alternative name and "6th Avenue"
    // fails on its first word. "Ro" fails because two typed letters allow no slip, however long
    // the city's name is.
    const std::pair<LessonStepDataAnswerAddress, bool> cases[] = {
        {{"Georgia", "roma ", "Fith Avenue", "12-b"}, true}, {{"Georgia", "Rome", "5th Avenu.", "#12B"}, true},
        {{"Georgia", "Rome", "6th Avenue", "12B"}, false},   {{"Georgia", "Rome", "Fifth  Avenue", "12B"}, false},
        {{"Georgia", "Ro", "Fifth Avenue", "12B"}, false},   {{"georgia", "Rome", "Fifth Avenue", "12B"}, false},
        {{"Georgia", "Rome", "Fifth Avenue", "12"}, false},
    };
    for (const auto& [typed, isRight] : cases) EXPECT_EQ(judgeAddress(step, typed).isRight, isRight) << toJsonText(typed).toStdString();

    step.Format = AddressFormat::CITY_US_STATE_ZIP;
    EXPECT_FALSE(judgeAddress(step, {"Georgia", "Rome", ""}).zip) << "the step has no ZIP code";
    step.addressZip = "30161";
    EXPECT_TRUE(judgeAddress(step, {"Georgia", "Rome", "30-161"}).isRight);
    // A ZIP code forgives no slip, and the wrong one leaves the marks for city and state as they
    // were.
    const AddressVerdict verdict = judgeAddress(step, {"Georgia", "Rome", "30162"});
    EXPECT_TRUE(verdict.city && verdict.state && !verdict.zip && !verdict.isRight);
}

TEST(TypedAnswers, EachItemOfAListTakesOneInput) {
    using enum ReorderInputOrderMode;
    // Results are listed by typed position, one for each option, so surplus inputs such as "more"
    // have none and missing ones give -1.
    struct Case {
        ReorderInputOrderMode mode;
        std::vector<ReorderInputOption> options;
        QStringList typed;
        std::vector<int> results;
    };
    // In the strict "elephant" rows "pachyderm" passes as another wording, "elefant" as a slip in
    // the main one, and "pachiderm" fails as a slip in another wording. With "car" typed twice,
    // both count, since "cat" accepts "car" as a slip; "dog" typed twice counts once, since "cat"
    // does not accept it. The rows with "door" need an option to give its input up.
    const Case cases[] = {
        {Strict, {{"cat"}, {"dog"}}, {"Dog", "cat"}, {-1, -1}},
        {Strict, {{"cat"}, {"dog"}}, {" cat", "Dog", "more"}, {0, 1}},
        {Strict, {{"cat"}, {"dog"}}, {"cat"}, {0, -1}},
        {Strict,
         {{"elephant, Pachyderm"}, {"elephant, pachyderm"}, {"elephant, pachyderm"}},
         {"pachyderm", "elefant", "pachiderm"},
         {0, 1, -1}},
        {Any, {{"cat"}, {"dog"}}, {"Dog", "cat"}, {0, 1}},
        {Any, {{"cat"}, {"dog"}}, {"dog", "dog"}, {0, -1}},
        {Any, {{"car"}, {"cat"}}, {"car", "car"}, {0, 1}},
        {Any, {{"sofa, couch"}, {"ox"}}, {"couch", "sofa"}, {-1, 1}},
        {Any, {{"kangaroo, a kangaroo"}, {"trumpet, the trumpet"}}, {"the trumpte", "a kangeroo"}, {0, 1}},
        {Any, {{"the bell, bell, a bell"}}, {"ball"}, {-1}},
        {Any, {{"the bell, bell, a bell"}}, {"a ball"}, {-1}},
        {Any, {{"door"}, {"dog"}}, {"dog", "door"}, {0, 1}},
        {Any, {{"door"}, {"dog"}}, {"dog", ""}, {0, -1}},
    };
    for (const Case& c : cases)
        EXPECT_EQ(judgeReorderInput({.options = c.options, .OrderMode = c.mode}, c.typed), c.results) << c.typed.join('|').toStdString();
}
}
}
