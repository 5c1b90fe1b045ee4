#include <gmock/gmock.h>
#include "tests/support/server_content.h"
#include "tests/support/server_load.h"

namespace backend::test {
namespace {

std::string FaultsOf(const ServerOptions& options) {
    try {
        const LocalServer server(options);
        return {};
    } catch (const StartException& failure) { return failure.what(); }
}

TEST(ContentCheck, TheProjectsOwnPassesAndCanBePlayedToItsEnd) {
    const QTemporaryDir data;
    const LocalServer server({.dataFolder = data.path()});
    EXPECT_EQ(Learn(server, std::numeric_limits<int>::max()).errors, 0);
    const QMap<int, StoredAttempt> attempts = server.Accounts().at(0).attempts;
    EXPECT_FALSE(attempts.isEmpty());
    for (const StoredAttempt& attempt : attempts) EXPECT_EQ(attempt.completedTimes, 1);
}

TEST(ContentCheck, NamesFilePlaceAndFault) {
    struct Slip {
        const char* file;
        const char* from;
        const char* to;
        const char* said;
    };
    const char* message = R"("MESSAGE", "maxScore": 9, "data": {"messageText": "Hello"})";
    const Slip slips[] = {
        {"curriculum/a.json", R"(, "lessons": [])", "", "lessons: is missing"},
        {"curriculum/a.json", "HIDDEN", "HIDEN", "moduleStatus: "},
        {"curriculum/a.json", R"({"id": 1})", R"({"id": 8})", "blockedBy: there is no other module 8"},
        {"curriculum/b.json", R"("id": 1, "priority")", R"("id": 2, "priority")", "id: wants a number above 0 that no other module"},
        {"curriculum/b.json", R"("id": 12)", R"("id": 11)", "lessons[1].id: "},
        {"curriculum/b.json", R"("id": 12)", R"("id": 12, "moduleId": 2)", "lessons[0].moduleId: "},
        {"curriculum/b.json", "COMING_SOON", "ACTIVE", "lessons[0].steps: "},
        {"curriculum/b.json", "COMING_SOON", "HIDDEN", "lessons[0].lessonStatus: a hidden lesson"},
        {"curriculum/b.json", R"("priority": 3)", R"("blockedBy": [{"id": 2}])", "blockedBy: module 2 is itself blocked by this one"},
        {"curriculum/b.json", R"("id": 12)", R"("id": 12, "lociBonus": 2147483647)", "lessons[0].lociBonus: wants a number from 0"},
        {"curriculum/b.json", R"("maxScore": 4)", R"("maxScore": 2147483647)", "lessons[1].steps[2].maxScore: wants a number from 0"},
        {"curriculum/b.json", R"("maxScore": 4)", R"("maxScore": 100000)", "lessons[1].steps[2].maxScore: makes the lesson's sum"},
        {"curriculum/b.json", R"("Hello"})", R"("Hello")", "is not JSON"},
        {"curriculum/b.json", R"("imageUrl": "media/owl)", R"("imageUrl": "media/fox)", "imageUrl: there is no file media/fox.png"},
        {"curriculum/b.json", "messageText", "mesageText", "lessons[1].steps[0].data.mesageText: is not a known key"},
        {"curriculum/b.json", message,
         R"("MEMORY_PALACE", "data": {"memoryPalaceName": "hut", "memoryPalaceGameMode": "INTRO_TUTORIAL", "memoryPalaceRoomsAliases": ["a"]})",
         "lessons[1].steps[0].data.memoryPalaceName: there is no palace hut"},
        {"curriculum/b.json", "MESSAGE", "SCORE", "lessons[1].steps[0].stepType: "},
        {"curriculum/b.json", R"("id": 3)", R"("id": 2)", "lessons[1].steps[2].id: "},
        {"curriculum/b.json", "true", "false", "lessons[1].steps[1].data.multipleChoiceImageOptions: has no right option"},
        {"curriculum/b.json", message, R"("VIDEO", "data": {"videoUrl": "7"})", "lessons[1].steps[0].data.videoUrl: there is no video 7"},
        {"curriculum/b.json", message, R"("BINARY_DIGITS", "data": {"binaryDigitsAnswer": "012"})",
         "lessons[1].steps[0].data.binaryDigitsAnswer"},
        {"curriculum/b.json", message, R"("FLASH_CARDS", "data": {"flashCardsOptions": [{"id": 2}]})",
         "lessons[1].steps[0].data.flashCardsOptions[0].id"},
        {"configuration.json", R"("m": 5)", R"("m": null)", "q.m: wants a whole number"},
        {"configuration.json", R"("i": {})", R"("f": {"v": "token"})", "f.v: is a secret"},
        {"configuration.json", R"("i": {})", R"("m": {"i": {"e": true, "m": 1}})", "m.i.m: wants a module with exactly one lesson"},
        {"configuration.json", R"("i": {})", R"("m": {"i": {"e": true, "p": 1, "a": "hall"}})", "m.i.a: palace 1 has no such room"},
        {"configuration.json", R"("i": {})", R"("m": {"p": [{"a": "p", "r": [{"a": "a#b"}]}]})", "m.p[0].r[0].a: wants a name"},
        {"configuration.json", R"("i": {})", R"("m": {"p": [{"a": "p", "r": [{"a": "r", "e": [{"a": "x"}, {"a": "x"}]}]}]})",
         "m.p[0].r[0].e[1].a"},
        {"configuration.json", R"("i": {})", R"("m": {"p": [{"a": "p", "r": [{"a": "r", "b": 7}]}]})",
         "m.p[0].r[0].b: there is no other room 7"},
        {"configuration.json", R"("i": {})", R"("g": {"a": 32, "b": [{"a": 1, "b": 5}]})",
         "g.b: Milestone (id: D0) must have TimeWindowTransfer"},
    };
    for (const Slip& slip : slips) {
        const Folders folders;
        folders.Edit(slip.file, slip.from, slip.to);
        EXPECT_THAT(FaultsOf(folders.Options()), testing::HasSubstr(std::string(slip.file) + ": " + slip.said));
    }
}

TEST(ContentCheck, RefusesAPlaceThatItsMapLacks) {
    const std::pair<const char*, const char*> cases[] = {
        {R"(["Asia"], "geographyItemType": "Country")", "geographyRegionOptions: names no region that has a map"},
        {R"(["USA"], "geographyItemType": "Country")", "geographyItemCountries: must not be empty"},
        {R"(["USA"], "geographyItemType": "Country", "geographyWithPicturesMode": true)", "geographyWithPicturesMode"},
        {R"(["USA"], "geographyItemType": "Country", "geographyItemCountries": [{"id": 6}, {"id": 70}])",
         "geographyItemCountries[1].id: the region's map has no 70"},
        {R"(["USA"], "geographyItemType": "Country", "geographyItemCountries": [{"id": 6}, {"id": 6}])",
         "geographyItemCountries[0].id: is there twice"},
        {R"(["USA"], "geographyItemType": "City", "geographyItemCities": [{"id": 6}])", "geographyItemCities[0].id"},
        {R"(["USA"], "geographyItemType": "City", "geographyItemCities": [{"id": 70}])", "geographyItemCities[0].country_id"},
    };
    for (const auto& [data, said] : cases) {
        const Folders folders;
        folders.Write("maps/atlas.json",
                      R"([{"region": "USA", "width": 9, "height": 9, "countries": [{"id": 6}], "cities": [{"id": 70}]}])");
        folders.Edit("curriculum/b.json", "MESSAGE", "GEOGRAPHY");
        folders.Edit("curriculum/b.json", R"("messageText": "Hello")", QByteArray(R"("geographyRegionOptions": )") + data);
        EXPECT_THAT(FaultsOf(folders.Options()), testing::HasSubstr(std::string("steps[0].data.") + said));
    }
}

TEST(ContentCheck, GoesOnAfterAFault) {
    const Folders folders;
    folders.Edit("curriculum/b.json", "maxScore", "points");
    QFile::remove(folders.Path("configuration.json"));
    EXPECT_THAT(FaultsOf(folders.Options()), testing::ContainsRegex(R"(steps\[0\].*steps\[2\].*configuration.json: cannot be read)"));
}

TEST(ContentCheck, CanComeWithTheFirstRequestForLessons) {
    const Folders folders;
    folders.Edit("curriculum/b.json", "messageText", "mesageText");
    ServerOptions options = folders.Options();
    options.readsLessonsLate = true;
    const LocalServer server(options);
    Client app(server);
    app.Identity("signUp");
    EXPECT_EQ(app.Get("/curriculum/data").status, 500);
    folders.Edit("curriculum/b.json", "mesageText", "messageText");
    EXPECT_EQ(app.Get("/curriculum/data")["modules"].toArray().size(), 2);
    EXPECT_EQ(app.Lesson("start", Folders::LessonId).status, 200);

    folders.Edit("configuration.json", R"("i": {})", R"("f": {"v": "token"})");
    options.dataFolder += "/next";
    EXPECT_THAT(FaultsOf(options), testing::HasSubstr("configuration.json: f.v: is a secret"));
}

}
}
