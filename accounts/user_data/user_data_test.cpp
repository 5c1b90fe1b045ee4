#include "accounts/user_data/user_data.h"
#include "accounts/auth/auth_user.h"
#include "accounts/user_data/user_data_serializer.h"
#include "engine/format.h"
#include "records/config/config.h"
#include "services/settings/settings.h"
#include "services/utils/string_extensions.h"
#include "tests/support/stage_fixture.h"

namespace accounts {
namespace {
using services::PegList;
using services::StringExtensions;
using testing::ElementsAre;
using testing::IsEmpty;
using Texts = std::map<QString, QString>;
constexpr auto room = TransferType::MemoryPalaceRoom;

// Every member of every node.
const Texts fullDocument{
    {"account", R"({"verified":true,"verification_timestamp":1,"verification_message_timestamp":2,"hearts":3,"hearts_timestamp":4000000000,
                    "loci":5,"lociSpent":6,"current_frame":1,"frames":[1],"premium":{"until":7}})"},
    {"devices", R"({"devices":[{"id":"a","model":"M","os":"O","ram":8,"notifications_token":"t","app_version":"1.0","is_editor":true}]})"},
    {"palaces", R"({"infos":[{"PalaceId":2,"UnlockedRoomsAliases":["hall"],"Notes":{"vase":"blue"}}]})"},
    {"peg_list", R"({"items":{"7":"cow"},"items000":{"123":"denim"}})"},
    {"rate_app", R"({"rate_timestamp":10,"reward_timestamp":11,"reward_loci":12})"},
    {"streaks", R"({"a":[{"a":1,"b":100,"c":200,"e":1,"f":2,"g":5},{"a":2,"b":300,"c":400,"e":2,"h":9,"i":1}],"b":2,"c":1,"d":9,"e":3})"},
    {"transfer", R"({"a":[{"a":32,"b":"2#hall","c":8,"d":50,"e":{"D7":10,"D1140":20}}]})"},
    {"tutorials", R"({"i":[{"i":100,"s":20,"t":60}]})"},
    {"device:closing_lessons", R"({"lessons":[{"lesson":1,"run":2,"bonus":3,"begun_at":4,"left_at":5,"left_at_on_server":6}]})"},
};

class UserDataNodes : public StageTest {
protected:
    static UserData Read(const Texts& fields, const AuthUser* user = nullptr) { return UserData::FromDictionary(fields, nullptr, user); }
    static QString JsonOf(const UserDataNode& node) { return records::printJson(node.ToJson()); }

    static std::vector<const UserDataNode*> NodesOf(UserData& data) {
        return std::apply([](auto&... nodes) { return std::vector<const UserDataNode*>{&nodes...}; }, data.Nodes());
    }

    static QString DirtyKeys(UserData& data) {
        QStringList keys;
        for (const UserDataNode* node : data.GetDirtyNodes()) keys << node->DtoKey();
        return keys.join(' ');
    }

    const qint64 now = Clock::Now().toSecsSinceEpoch();
};

TEST_F(UserDataNodes, ComeBackAsTheyWereStoredInEitherForm) {
    Texts packed;
    for (const auto& [key, text] : fullDocument) packed[key] = StringExtensions::Compress(text);
    for (const Texts& document : {fullDocument, packed}) {
        UserData data = Read(document);
        EXPECT_FALSE(data.CheckHasDirtyNodes());
        for (const UserDataNode* node : NodesOf(data))
            EXPECT_EQ(JsonOf(*node), records::printJson(records::parseJson(fullDocument.at(node->DtoKey()))));
        EXPECT_THAT(data.Streaks.StreakEntries(), ElementsAre(UserStreakEntry::ActionEntry(1, 100, 200, StreakAction::Recreate, 5),
                                                              UserStreakEntry::RepairEntry(2, 300, 400, 9, 1)));
        EXPECT_EQ(data.Transfer.Transfers()[0].Rewards.at(TransferMilestoneId::D7), 10);
    }
}

TEST_F(UserDataNodes, StartFromTheConfigurationWhereNothingIsStored) {
    records::Config config;
    config.Resources.HeartsDefault = 5;
    config.Resources.LociDefault = 20;
    AuthUser user;
    user.EmailVerified = true;
    for (QString nothing : {"", " \n", "null"}) {
        UserData data = UserData::FromDictionary({{"account", nothing}, {"peg_list", nothing}}, &config, &user);
        EXPECT_EQ(JsonOf(data.Account),
                  Format(R"({{"frames":[],"hearts":5,"loci":20,"verification_timestamp":{0},"verified":true}})", now));
        EXPECT_EQ(JsonOf(data.PegList), R"({"items":{},"items000":{}})");
        EXPECT_FALSE(data.CheckHasDirtyNodes());
        data.PegList.OverrideWord(PegList::None, 1, "tie");
        EXPECT_EQ(DirtyKeys(data), "peg_list");
    }
    EXPECT_EQ(UserData::FromDictionary({{"account", R"({"frames":null})"}}, &config, nullptr).Account.Hearts(), 0);
}

TEST_F(UserDataNodes, OlderDocumentsAreBroughtUpToDate) {
    const QString oldAccount = R"({"palaces_infos":[{"PalaceId":2,"Notes":{"vase":"blue"}}]})";
    UserData moved = Read({{"account", oldAccount}});
    EXPECT_EQ(DirtyKeys(moved), "account palaces");
    EXPECT_EQ(JsonOf(moved.Account), R"({"frames":[]})");
    EXPECT_EQ(moved.Palaces.Infos().at(0).Notes.at("vase"), "blue");
    for (QString palaces : {"{}", "unreadable"}) {
        UserData kept = Read({{"account", oldAccount}, {"palaces", palaces}});
        EXPECT_EQ(DirtyKeys(kept), "");
        EXPECT_THAT(kept.Palaces.Infos(), IsEmpty());
    }

    AuthUser user;
    user.EmailVerified = true;
    UserData verified = Read({{"account", "{}"}}, &user);
    EXPECT_EQ(DirtyKeys(verified), "account");
    EXPECT_EQ(verified.Account.VerificationTimestamp(), now);
    EXPECT_FALSE(Read({{"account", R"({"verification_message_timestamp":5})"}}, &user).Account.Verified());
}

TEST_F(UserDataNodes, WhatCannotBeReadIsNeverWrittenOver) {
    QByteArray boastful = QByteArray::fromBase64(StringExtensions::Compress("{}").toLatin1());
    boastful[3] = 0x7f;
    for (QString text : {QString("?!"), QString("{oops}"), QString("[]"), QString(R"({"b":"many","loci":"many"})"),
                         StringExtensions::Compress("plain"), QString(boastful.toBase64())}) {
        SCOPED_TRACE(text.toStdString());
        EXPECT_ANY_THROW(Read({{"account", text}}));
        UserData data = Read({{"streaks", text}});
        data.Streaks.UpdateMaxStreak(1);
        data.Account.LociAdd(1);
        EXPECT_EQ(DirtyKeys(data), "account");
    }
}

TEST_F(UserDataNodes, ArePackedUnlessThatIsLongerInUtf16Units) {
    bool metEqualLengths = false;
    for (int letters = 0; letters < 200; ++letters) {
        UserPegList node;
        node.OverrideWord(PegList::_00_99, 1, QString(letters, u'語'));
        const QString json = JsonOf(node);
        const QString packed = StringExtensions::Compress(json);
        metEqualLengths |= json.size() == packed.size();
        const QString text = UserDataSerializer::Serialize(node);
        ASSERT_EQ(text, json.size() < packed.size() ? json : packed);
        ASSERT_EQ(UserDataSerializer::Deserialize<UserPegList>(text).Items00(), node.Items00());
    }
    EXPECT_TRUE(metEqualLengths);
}

// Each on the full document: the node that becomes dirty and a piece of its JSON, or nothing when all must stay as it is.
TEST_F(UserDataNodes, OperationsMarkExactlyWhatTheyChange) {
    using D = UserData&;
    using enum TransferMilestoneId;
    struct Case {
        void (*change)(D);
        QString dirty = "";
        QString piece = "";
    };
    const Case cases[] = {
        {[](D d) { d.Account.SetVerified(); }},
        {[](D d) { d.Account.UpdateLastVerificationMessageTimestamp(); }, "account", R"("verification_message_timestamp":NOW)"},
        {[](D d) { d.Account.ChangeHearts(3, 99); }},
        {[](D d) { d.Account.ChangeHearts(2, 99); }, "account", R"("hearts":2,"hearts_timestamp":99)"},
        {[](D d) { d.Account.LociAdd(4); }, "account", R"("loci":9,"lociSpent":6)"},
        {[](D d) { d.Account.LociSpend(7); }, "account", R"("loci":-2,"lociSpent":13)"},
        {[](D d) { d.Account.ResetLociSpent(); }, "account", R"("loci":5,"premium")"},
        {[](D d) { d.Account.AddFrame(UserProfileFrame::Founder, true); }},
        {[](D d) { d.Account.AddFrame(UserProfileFrame::None, false); }, "account", R"("current_frame":1,"frames":[1,0])"},
        {[](D d) { d.Devices.AddDeviceInfo(UserDeviceInfo::Current("a", "u", "2", false)); }},
        {[](D d) { d.Devices.AddDeviceInfo(UserDeviceInfo::Current("b", {}, "2", false)); }, "devices",
         R"("id":"b","model":"Generic Phone")"},
        {[](D d) { d.Devices.TryGetDeviceInfoById("a")->TryUpdateNotificationsToken(" "); }},
        {[](D d) { d.Devices.TryGetDeviceInfoById("a")->TryUpdateAppVersion("1.0"); }},
        {[](D d) { d.Devices.TryGetDeviceInfoByModel("M")->TryUpdateDeviceInfo(); }, "devices", R"("ram":6144)"},
        {[](D d) { d.Devices.RemoveDuplicatedModels("M"); }},
        {[](D d) { d.Palaces.AddUnlockedRoomAlias(2, "hall"); }},
        {[](D d) { d.Palaces.AddUnlockedRoomAlias(3, "hall"); }, "palaces", R"("PalaceId":3,"UnlockedRoomsAliases":["hall"])"},
        {[](D d) { d.Palaces.ClearUnlockedRoomsAliases(); }, "palaces", R"("UnlockedRoomsAliases":[])"},
        {[](D d) { d.Palaces.UpdateNote(2, "vase", " blue\n"); }},
        {[](D d) { d.Palaces.UpdateNote(2, "lamp", " "); }},
        {[](D d) { d.Palaces.UpdateNote(2, "vase", " red "); }, "palaces", R"({"vase":"red"})"},
        {[](D d) { d.Palaces.UpdateNote(2, "vase", " "); }, "palaces", R"("Notes":{})"},
        {[](D d) { d.Palaces.ClearNotes(); }, "palaces", R"("Notes":{})"},
        {[](D d) { d.PegList.OverrideWord(PegList::None, 7, "cow"); }},
        {[](D d) { d.PegList.OverrideWord(PegList::_000_999, 7, "cow"); }, "peg_list", R"("123":"denim","7":"cow")"},
        {[](D d) { d.PegList.TryResetWord(PegList::_000_999, 7); }},
        {[](D d) { d.PegList.TryResetWord(PegList::_00_99, 7); }, "peg_list", R"("items":{})"},
        {[](D d) { d.PegList.TryReset(PegList::_000_999); }, "peg_list", R"("cow"},"items000":{})"},
        {[](D d) { d.RateApp.RegisterRateApp(); }, "rate_app", R"("rate_timestamp":NOW)"},
        {[](D d) { d.RateApp.RegisterRateAppReward(30); }, "rate_app", R"("reward_loci":30,"reward_timestamp":NOW)"},
        {[](D d) { d.RateApp.Reset(); }, "rate_app", "{}"},
        {[](D d) { EXPECT_ANY_THROW(d.Streaks.AddStreakEntry({.Timestamp = 299})); }},
        {[](D d) { d.Streaks.AddStreakEntry({.Timestamp = 300}); }, "streaks", R"({"b":300}])"},
        {[](D d) { d.Streaks.ResetStreakEntries(); }, "streaks", R"("a":[])"},
        {[](D d) { EXPECT_ANY_THROW(d.Streaks.UpdateMaxStreak(2)); }},
        {[](D d) { d.Streaks.RegisterRepair(4); }, "streaks", R"("c":2,"d":13)"},
        {[](D d) { d.Streaks.RegisterStreakLoss(); }, "streaks", R"("e":4})"},
        {[](D d) { d.Streaks.ResetRepairs(); }, "streaks", R"(],"b":2,"e":3})"},
        {[](D d) { d.Streaks.ResetStats(); }, "streaks", "]}"},
        {[](D d) { EXPECT_ANY_THROW(d.Transfer.AddTransfer(UserTransferInfo::New(room, "2#hall", D0, 1))); }},
        {[](D d) { d.Transfer.AddTransfer(UserTransferInfo::New(TransferType::Lesson, "2#hall", D0, 1)); }, "transfer", R"({"a":1,)"},
        {[](D d) { d.Transfer.SetTransferMilestone(room, "2#hall", D7, 50); }},
        {[](D d) { d.Transfer.SetTransferMilestone(room, "2#hall", D16, 51); }, "transfer", R"("c":17,"d":51)"},
        {[](D d) { EXPECT_ANY_THROW(d.Transfer.SetTransferMilestone(room, "2#attic", D7, 50)); }},
        {[](D d) { d.Transfer.SetTransferRewardClaimed(room, "2#hall", D7, 10); }},
        {[](D d) { d.Transfer.SetTransferRewardClaimed(room, "2#hall", D1, 0); }, "transfer", R"("D1":0)"},
        {[](D d) { EXPECT_ANY_THROW(d.Transfer.SetTransferRewardClaimed(room, "2#attic", D7, 1)); }},
        {[](D d) { d.Transfer.TryClear(); }, "transfer", R"({"a":[]})"},
        {[](D d) { d.Tutorials.SetState(TutorialId::Hearts, TutorialState::Complete); }},
        {[](D d) { d.Tutorials.SetState(TutorialId::Hearts, TutorialState::Skipped); }, "tutorials", R"([{"i":100,"s":30,"t":NOW}])"},
        {[](D d) { d.Tutorials.SetState(TutorialId::Loci, TutorialState::Started); }, "tutorials", R"(60},{"i":101,"s":10,"t":NOW}])"},
        {[](D d) { d.Tutorials.ResetState(TutorialId::Loci); }},
        {[](D d) { d.Tutorials.ResetState(TutorialId::Hearts); }, "tutorials", "[]"},
    };
    UserData before = Read(fullDocument);
    for (const Case& one : cases) {
        SCOPED_TRACE(&one - cases);
        UserData data = before;
        one.change(data);
        EXPECT_EQ(DirtyKeys(data), one.dirty);
        for (std::size_t i = 0; i < NodesOf(data).size(); ++i) {
            const UserDataNode& node = *NodesOf(data)[i];
            if (node.IsDirty())
                EXPECT_THAT(JsonOf(node).replace(QString::number(now), "NOW").toStdString(), testing::HasSubstr(one.piece.toStdString()));
            else
                EXPECT_EQ(JsonOf(node), JsonOf(*NodesOf(before)[i]));
        }
    }
}

TEST_F(UserDataNodes, RemovingChangedDevicesLeavesTheNodeUnsaved) {
    UserDevices devices;
    for (QString id : {"a", "b", "c"}) devices.AddDeviceInfo(UserDeviceInfo::Current(id, {}, "1", false));
    devices.TryGetDeviceInfoById("a")->TryUpdateIsEditor(true);
    devices.ResetDirty();
    EXPECT_FALSE(devices.IsDirty());
    devices.RemoveDuplicatedModels("Generic Phone");
    EXPECT_TRUE(devices.IsDirty());
    EXPECT_THAT(devices.Devices(), ElementsAre(testing::Property(&UserDeviceInfo::Id, "c")));
}

TEST(UserTransferId, NamesOnePalaceAndOneRoom) {
    const auto ids = UserTransferInfo::TryGetRoomIds(UserTransferInfo::GetTransferId(12, "hall"));
    ASSERT_TRUE(ids);
    EXPECT_EQ(ids->palaceId, 12);
    EXPECT_EQ(ids->roomAlias, "hall");
    for (QString id : {"", "12", "12#a#b", "x#hall"}) EXPECT_FALSE(UserTransferInfo::TryGetRoomIds(id)) << id.toStdString();
}
}
}
