#include "records/record.h"
#include <QDateTime>
#include <QHash>
#include <QJsonObject>
#include <map>
#include "records/config/config_transfer.h"
#include "tests/support/fault_of.h"

namespace records {
namespace {
enum class Size { Small, Large };

struct Leaf {
    int number = 0;
    int doubled = -1;

    void Members(Fields& f) { f("n", number); }
    void Complete() { doubled = 2 * number; }
};

struct Tree {
    bool flag = false;
    int count = 0;
    qint64 wide = 0;
    float share = 0;
    Size size{};
    QString text;
    QDateTime when;
    std::optional<int> maybe;
    Leaf leaf;
    std::shared_ptr<Leaf> shared;
    std::vector<Leaf> leaves;
    std::map<int, QString> words;
    QHash<TransferMilestoneId, int> rewards;
    int leafSeen = -1;

    void Members(Fields& f) {
        f("flag", flag);
        f("count", count);
        f("wide", wide);
        f("share", share);
        f("size", size);
        f("text", text);
        f("when", when);
        f("maybe", maybe);
        f("leaf", leaf);
        f("shared", shared);
        f("leaves", leaves);
        f("words", words);
        f("rewards", rewards, Field::OmitEmpty);
    }
    void Complete() { leafSeen = leaf.doubled; }
};

struct Purse {
    int id = 0, coins = 0, most = 0;
    QString label;
    std::map<QString, QString> notes;
    void Members(Fields& f) {
        f("id", id, Merge::Key);
        f("coins", coins, Merge::Sum);
        f("most", most, Merge::Largest);
        f("label", label);
        f("notes", notes, Field::OmitEmpty);
    }
};

struct Purses {
    std::vector<Purse> all;
    std::vector<int> seen;
    void Members(Fields& f) {
        f("all", all);
        f("seen", seen, Field::OmitEmpty);
    }
};

TEST(Record, TwoSidesChangesAreMergedByEachMembersRule) {
    const struct {
        const char *base, *older, *newer, *merged;
    } cases[] = {
        {R"({"all":[{"id":1,"coins":5}]})", R"({"all":[{"id":1,"coins":7}]})", R"({"all":[{"id":1,"coins":7}]})",
         R"({"all":[{"id":1,"coins":9}]})"},
        {R"({"all":[{"id":1,"coins":5}]})", R"({"all":[{"id":1}]})", R"({"all":[{"id":1}]})", R"({"all":[{"id":1,"coins":-5}]})"},
        {R"({"all":[{"id":1,"most":5,"label":"a"}]})", R"({"all":[{"id":1,"most":9,"label":"b"}]})",
         R"({"all":[{"id":1,"most":7,"label":"c"}]})", R"({"all":[{"id":1,"most":9,"label":"c"}]})"},
        {R"({"all":[{"id":1},{"id":2}]})", R"({"all":[{"id":1},{"id":2,"coins":1},{"id":3}]})", R"({"all":[{"id":4},{"id":1,"coins":1}]})",
         R"({"all":[{"id":4},{"id":1,"coins":1},{"id":3}]})"},
        {R"({"all":[{"id":1,"notes":{"x":"1","y":"1"}}]})", R"({"all":[{"id":1,"notes":{"y":"2","z":"2"}}]})",
         R"({"all":[{"id":1,"notes":{"x":"1","y":"3"}}]})", R"({"all":[{"id":1,"notes":{"y":"3","z":"2"}}]})"},
        {R"({"all":[],"seen":[1,2]})", R"({"all":[],"seen":[2,3]})", R"({"all":[],"seen":[1,2,4]})", R"({"all":[],"seen":[2,4,3]})"},
    };
    for (auto& c : cases) {
        const auto read = [](const char* text) { return fromJsonText<Purses>(text); };
        EXPECT_EQ(toJson(merge(read(c.base), read(c.older), read(c.newer))), parseJson(c.merged)) << c.merged;
    }
}

TEST(Record, EveryKindOfMemberComesBackAsItWas) {
    const QString json = R"({"count":-3,"flag":true,"leaf":{"n":1},"leaves":[{},{"n":2}],"maybe":0,"rewards":{"77":1,"D1140":5,"D7":0},)"
                         R"("share":0.1,"shared":{"n":4},"size":9,"text":"","when":"2024-02-29T10:00:00.250Z","wide":9007199254740993,)"
                         R"("words":{"0":"sauce","12":"tün"}})";
    const auto tree = fromJsonText<Tree>(json);
    EXPECT_EQ(tree.rewards.value(TransferMilestoneId::D1140), 5);
    EXPECT_EQ(tree.shared->doubled, 8);
    EXPECT_EQ(tree.leafSeen, 2);
    EXPECT_EQ(toJsonText(tree), json);
    EXPECT_EQ(toJsonText(fromJsonText<Tree>(printJson(toJson(tree), true))), json);
}

TEST(Record, AbsentAndNullAreLeftOutAndInnerRecordsStillComplete) {
    for (const char* json :
         {"{}", R"({"text":null,"when":null,"maybe":null,"leaf":null,"shared":null,"leaves":null,"words":null,"new":1})"}) {
        const auto tree = fromJsonText<Tree>(json);
        EXPECT_TRUE(tree.text.isNull());
        EXPECT_EQ(tree.leafSeen, 0);
        EXPECT_EQ(toJsonText(tree), R"({"leaf":{},"leaves":[],"words":{}})");
    }
}

TEST(Record, AFaultNamesItsPlace) {
    const std::pair<const char*, const char*> cases[] = {
        {"[]", "wants an object, got []"},
        {"", "is not JSON"},
        {"{},{}", "is not JSON"},
        {"{\n\"count\": 1,\n}", "in line 3"},
        {R"({"count":null})", "count: wants a whole number, got null"},
        {R"({"count":1.5})", "count: wants a whole number, got 1.5"},
        {R"({"count":2147483648})", "count: wants a whole number of 32 bits"},
        {R"({"wide":1e30})", "wide: wants a whole number"},
        {R"({"share":"nan"})", "share: wants a number"},
        {R"({"flag":null})", "flag: wants true or false"},
        {R"({"size":null})", "size: wants a whole number"},
        {R"({"text":{}})", "text: wants a text"},
        {R"({"when":"2023-02-29"})", "when: wants a date"},
        {R"({"leaves":3})", "leaves: wants a list, got 3"},
        {R"({"leaves":[{},{"n":"x"}]})", "leaves[1].n: wants a whole number, got \"x\""},
        {R"({"words":{"one":"x"}})", "words.one: wants a whole number"},
        {R"({"rewards":{"D2":1}})", "rewards.D2: wants one of None, D0, D1, D3"},
    };
    for (const auto& [json, fault] : cases) EXPECT_THAT(faultOf<Tree>(json), testing::HasSubstr(fault)) << json;
    EXPECT_EQ(faultOf<Tree>(R"({"leaves":[{"m":1}]})", UnknownKeys::Refuse), "leaves[0].m: is not a known key");
}

TEST(Record, ScalarsConvertWhereNothingIsLost) {
    const auto tree = fromJsonText<Tree>(R"({"count":"12","wide":3.0,"share":"0.5","flag":"True","text":42})");
    EXPECT_EQ(std::tuple(tree.count, tree.wide, tree.share, tree.flag, tree.text), std::tuple(12, 3, 0.5f, true, "42"));
}

TEST(Record, ADateKeepsTheDayAsWritten) {
    for (const char* text : {"1969-07-20", "1969-07-20T23:30:00", "1969-07-20T00:00:00.000Z", "1969-07-20T23:30:00-05:00"}) {
        const auto when = fromJson<QDateTime>(toJson(fromJson<QDateTime>(text)));
        EXPECT_EQ(when.date(), QDate(1969, 7, 20)) << text;
        EXPECT_NE(when.timeSpec(), Qt::LocalTime) << text;
    }
}

struct Preset {
    bool on = true;
    QString name = "preset";

    void Members(Fields& f) {
        f("on", on);
        f("name", name);
    }
};

TEST(Record, FalseAndAbsentAreWrittenWhereANewRecordHoldsSomethingElse) {
    EXPECT_TRUE(fromJsonText<Preset>("{}").on);
    const auto back = fromJson<Preset>(toJson(Preset{false, {}}));
    EXPECT_FALSE(back.on);
    EXPECT_TRUE(back.name.isNull());
}

struct Keeper {
    int hearts = 0;
    QJsonObject others;

    void Members(Fields& f) {
        f("hearts", hearts);
        f.KeepUnknown(others);
    }
};

TEST(Record, UnknownMembersCanBeCarriedThrough) {
    auto keeper = fromJsonText<Keeper>(R"({"hearts":3,"later":{"a":[0,null]},"zero":0})");
    keeper.hearts = 0;
    EXPECT_EQ(toJsonText(keeper), R"({"later":{"a":[0,null]},"zero":0})");
}
}
}
