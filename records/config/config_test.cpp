/*
 * Checks how configuration records come out of JSON and go back into it, and how the lookups on
 * them choose a value. The tests build their records from short literals and share no state. The
 * first one pins the text of a whole default configuration, so a new section changes what it must
 * expect. The last covers version numbers.
 */
#include "records/config/config.h"
#include "records/version_number.h"
#include "tests/support/fault_of.h"

namespace records {
namespace {
TEST(ConfigRecords, AnEmptyConfigurationHasEverySectionWithItsDefaults) {
    // A null section counts as absent and gets its defaults, whereas the null for a plain bool
    // further down is refused.
    const auto config = ConfigNode::FromJson<Config>(R"({"e":null,"q":{"d":0,"m":5}})");
    EXPECT_EQ(config.Metadata.CreationDate, QDateTime::fromSecsSinceEpoch(0));
    EXPECT_EQ(config.Resources.ToJson(), R"({"m":5})");
    // Keys come out sorted, not in the order of Members, and members at 0 or false are left out.
    // The 1.5 under "m" is there because Complete runs for an absent section too.
    EXPECT_EQ(config.ToJson(), R"({"b":{"s":[]},"d":{"d":[]},"e":{},"f":{},"g":{"b":[],"c":{"c":[]},"d":{},"e":[]},"i":{},)"
                               R"("k":{"b":{"a":{},"b":{}},"c":{},"d":[],"e":[]},"m":{"i":{},"p":[],"s":1.5,"v":{}},"o":{"s":[]},)"
                               R"("q":{"m":5},"r":{},"t":{},"u":{"s":[]}})");
    EXPECT_EQ(faultOf<Config>(R"({"e":{"n":null}})"), "e.n: wants true or false, got null");
    EXPECT_EQ(fromJsonText<ConfigMemoryPalaces>(R"({"s":-2})").DefaultObservationTimeScaleFactor, 1.5);
    EXPECT_EQ(fromJsonText<ConfigMemoryPalaces>(R"({"s":0.5})").DefaultObservationTimeScaleFactor, 0.5);
}

TEST(ConfigRecords, PairsArePickedByPlatform) {
    const auto info = fromJsonText<ConfigAppInfo>(R"({"e":"ios","d":"android"})");
    EXPECT_EQ(info.GetVersionDescription(), "android");
    EXPECT_EQ(info.GetVersionDescription(Platform::Ios), "ios");
    EXPECT_THAT([&] { info.GetVersionDescription(Platform::Desktop); },
                testing::ThrowsMessage<std::runtime_error>("Unsupported platform: Desktop"));
}

TEST(ConfigRecords, RewardsByDayAndBySizeOfRoom) {
    const auto week = fromJsonText<StreakWeekRewards>(R"({"a":1,"g":7})");
    EXPECT_EQ(week[0], 1);
    EXPECT_EQ(week[6], 7);
    EXPECT_THROW(week[7], std::out_of_range);
    EXPECT_THROW(week[-1], std::out_of_range);

    const auto milestone = fromJsonText<TransferMilestoneData>(R"({"f":1,"g":2,"h":3,"i":4})");
    // The pairs sit on the edges of the bands: 5 still earns the first reward, 6 the second, and
    // 21 none.
    for (const auto& [loci, reward] : {std::pair{5, 1}, {6, 2}, {10, 2}, {11, 3}, {15, 3}, {16, 4}, {20, 4}, {21, 0}})
        EXPECT_EQ(milestone.GetRoomLociReward(loci), reward) << loci;
}

TEST(ConfigRecords, APalaceOwnsItsRoomsAndChoosesItsBundle) {
    auto palace = fromJsonText<MemoryPalaceData>(R"({"i":3,"a":"x","t":"Library","au":"usual","av":2,"r":[{"e":[{},{},{}]}]})");
    // Reading the palace also gives its id to the rooms, whose JSON holds none.
    EXPECT_EQ(palace.Rooms[0].PalaceId, 3);
    EXPECT_EQ(palace.Rooms[0].Price(), 3);
    EXPECT_EQ(palace.GetAssetBundleUrl(true), "usual");
    EXPECT_EQ(palace.GetAssetBundleVersion(true), 2);
    EXPECT_FALSE(palace.CheckDevVersion());

    // An empty URL counts as set, unlike a null one, so it wins over the usual bundle.
    palace.AndroidBundleUrlDev = "";
    palace.AndroidBundleVersionDev = -1;
    EXPECT_EQ(palace.GetAssetBundleUrl(true), "");
    EXPECT_EQ(palace.GetAssetBundleUrl(false), "usual");
    EXPECT_EQ(palace.GetAssetBundleVersion(true), -1);
    EXPECT_TRUE(palace.CheckDevVersion());

    // PrepareCopy edits the palace itself: the checks after it look at the same object, now
    // without an alias and with the new id in its rooms.
    EXPECT_EQ(palace.PrepareCopy(7).Title, "Library (Copy)");
    EXPECT_TRUE(palace.Alias.isNull());
    EXPECT_EQ(palace.Rooms[0].PalaceId, 7);
}

TEST(ConfigRecords, AQuizStepFillsInItsAlignments) {
    const auto step = fromJsonText<QuizStepData>(R"({"t":6,"y":1,"o":[{},{"l":2}],"to":[{}],"a":{"t":"ios"},"f":{"t":"android"}})");
    EXPECT_EQ(step.VideoResolution, VideoResolution::_16x9);
    EXPECT_EQ(step.HeadingAlignment, TextAlignment::Center);
    EXPECT_EQ(step.SubheadingAlignment, TextAlignment::Left);
    EXPECT_EQ(step.SelectOptions[0].AdditionalTextAlignment, TextAlignment::Left);
    EXPECT_EQ(step.SelectOptions[1].AdditionalTextAlignment, TextAlignment::Center);
    EXPECT_EQ(step.ThemeSelectOptions[0].AdditionalTextAlignment, TextAlignment::Right);
    // Reviews falls back on BuildPlatform, so this expects a build for which the Android section
    // is picked.
    EXPECT_EQ(step.Reviews().Title, "android");
}

TEST(VersionNumbers, AreReadFromThreeOrFourNumbersAndOrdered) {
    EXPECT_EQ(VersionNumber("1.2.3", false).ToString(), "1.2.3.0");
    // With true, the last of three numbers goes to the fourth place and the third becomes 0; four
    // numbers fill the places in order.
    EXPECT_EQ(VersionNumber("1.2.3", true).ToString(), "1.2.0.3");
    EXPECT_EQ(VersionNumber("1. 2 .+3.4", true).ToString(), "1.2.3.4");
    EXPECT_EQ(fromJsonText<VersionNumber>(R"({"api":"4.5.6"})").ToString(), "4.5.6.0");
    for (const char* text : {"", "1.2", "1.2.3.4.5"})
        EXPECT_THAT([&] { VersionNumber(text, false); }, testing::ThrowsMessage<RecordException>("Something is wrong with the version"));
    // 2147483648 is one more than a 32-bit int can hold.
    for (const char* text : {"1..3", "1.x.3", "1.2.2147483648"}) EXPECT_THROW(VersionNumber(text, false), RecordException) << text;

    // Places are compared as numbers from the left, so 10 beats 9 whatever follows.
    EXPECT_TRUE(VersionNumber(1, 10, 0, 0) >= VersionNumber(1, 9, 9, 9));
    EXPECT_TRUE(VersionNumber(1, 2, 3, 4) >= VersionNumber(1, 2, 3, 4));
    EXPECT_FALSE(VersionNumber(1, 2, 3, 3) >= VersionNumber(1, 2, 3, 4));
}
}
}
