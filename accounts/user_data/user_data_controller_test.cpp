#include "accounts/user_data/user_data_controller.h"
#include <QJsonArray>
#include <QJsonObject>
#include <random>
#include "accounts/account/account_controller.h"
#include "accounts/account/account_module.h"
#include "accounts/auth/auth_controller.h"
#include "accounts/auth/auth_module.h"
#include "accounts/user_data/internal/user_data_journal.h"
#include "accounts/user_data/user_data_module.h"
#include "accounts/user_data/user_data_serializer.h"
#include "engine/cloud/documents/documents.h"
#include "services/validation/validation_module.h"
#include "tests/support/cloud_fixture.h"
#include "tests/support/config_fixture.h"
#include "tests/support/scripted_server.h"

namespace accounts {
namespace {
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

const backend::Switches documentsOffline{.offline = {"/documents"}};
const backend::Switches documentsHeld{.slow = {"/documents"}, .delay = 1h};

// Ada has signed up, and her document is loaded: 20 loci, none of them stored.
class UserDocument : public WithCloud<ConfigTest> {
protected:
    UserDocument() {
        Logging.ForceAll = true;
        Logging.PrintLevel = LogLevel::All;
        StartApp();
        SignUp(ada);
        Load();
    }

    ~UserDocument() override { EXPECT_THAT(printed, testing::Each(testing::Not(testing::HasSubstr("eyJ")))); } // as every token begins

    void StartApp() {
        Stop();
        Start<services::ConfigModule, services::ValidationModule, AuthModule, UserDataModule, AccountModule>();
        Configure(R"({"q":{"d":5,"l":20}})");
        Note(UserDataEvent::LoadSuccess, "loaded");
        Note(UserDataEvent::LoadFail, "not loaded:");
        Note(UserDataEvent::Unloaded, "unloaded");
        Note(UserDataEvent::DeleteSuccess, "deleted");
        Note(UserDataEvent::DeleteFail, "not deleted:");
    }

    void Restart() {
        StartApp();
        Auth().LogInSilently();
        Rest();
    }

    void Rest() {
        for (int round = 0; round < 2; ++round) {
            AnswerRequests();
            Frames(4, 0.1);
        }
    }

    void SignUp(const QString& email) {
        Auth().SignUp(AuthMethod::EmailPassword, email, "analytical");
        Rest();
    }

    void LogIn(const QString& email) {
        Auth().LogIn(AuthMethod::EmailPassword, email, "analytical");
        Rest();
    }

    void LogOut() {
        Auth().LogOut();
        FramesUntil([] { return !Auth().IsAuthenticated(); });
        Controller().Unload();
        Rest();
    }

    void Load() {
        heard.clear();
        Controller().Load();
        Rest();
        ASSERT_THAT(Heard(), ElementsAre("loaded"));
    }

    void Save() {
        Controller().Save();
        Rest();
    }

    // As another device of the signed-in user does.
    void StoreElsewhere(const DocumentFields& fields) {
        const IDocuments::Address document{"users", Auth().User()->UserId, Auth().User()->AccessToken};
        const IDocuments::OnFail failed{owner.get(), [](const DocumentException& error) { ADD_FAILURE() << error.what(); }};
        auto write = [=, this](const StoredDocument& stored) {
            Get<IDocuments>()->Write(document, fields, stored.version, {owner.get(), [](const QString&) {}}, failed);
        };
        Get<IDocuments>()->Read(document, {owner.get(), write}, failed);
        Rest();
    }

    QMap<QString, QString> Stored(const QString& email = ada) {
        for (const auto& account : server.Accounts())
            if (account.email == email) return account.document;
        throw std::runtime_error("no such account");
    }

    std::optional<int> StoredLoci(const QString& email = ada) {
        if (!Stored(email).contains("account")) return std::nullopt;
        return UserDataSerializer::Deserialize<UserAccount>(Stored(email)["account"]).Loci();
    }

    static QFileInfoList Journals() { return QDir(Storage::DataPath("Journal")).entryInfoList(QDir::Files); }
    static QString JournalPath() { return Journals().at(0).filePath(); }
    static IAuthController& Auth() { return *Get<IAuthController>(); }
    static IUserDataController& Controller() { return *Get<IUserDataController>(); }
    static UserData& Data() { return *Controller().Data(); }

    static inline const QString ada = "ada@example.org", bob = "bob@example.org";
};

TEST_F(UserDocument, IsSavedWheneverTheUserLeavesAndOnlyWhenChanged) {
    EXPECT_EQ(Data().Account.Hearts(), 5);
    Controller().Save();
    EXPECT_EQ(Web::InFlight(), 0u);

    Data().Account.LociAdd(1);
    Get<IEventDispatcher>()->Dispatch(::AppEvent::Pause, false);
    Rest();
    EXPECT_THAT(Stored(), IsEmpty());
    device.Focus(false);
    Rest();
    EXPECT_EQ(StoredLoci(), 21);
    EXPECT_FALSE(Data().CheckHasDirtyNodes());

    Data().Account.LociAdd(1);
    device.Pause(true);
    Rest();
    EXPECT_EQ(StoredLoci(), 22);

    Data().Account.LociAdd(1);
    Get<IAppController>()->Restart();
    Rest();
    EXPECT_FALSE(Corvane::IsRunning());
    EXPECT_EQ(StoredLoci(), 23);

    Restart();
    Load();
    Data().Account.LociAdd(1);
    Pass(2h); // the token has expired
    LogOut();
    EXPECT_EQ(StoredLoci(), 24);

    LogIn(ada);
    Load();
    Data().Account.LociAdd(1);
    Pass(2h);
    device.Quit();
    Rest();
    EXPECT_EQ(StoredLoci(), 25);
    EXPECT_THAT(Journals(), IsEmpty());
}

TEST_F(UserDocument, AWriteLeavesTheFieldsThatItDoesNotCarry) {
    StoreElsewhere({{"streaks", R"({"b":9})"}, {"later", "kept"}});
    Data().Account.LociAdd(1);
    Save();
    EXPECT_THAT(Stored().keys(),
                ElementsAre("account", "later", "streaks", testing::Property(&QString::toStdString, testing::StartsWith("write_"))));
    EXPECT_EQ(Stored()["streaks"], R"({"b":9})");
}

TEST_F(UserDocument, AChangeDuringAWriteStaysUnsavedAndOnDisk) {
    Data().Account.LociAdd(1);
    Data().RateApp.RegisterRateApp();
    Controller().Save();
    Data().Account.LociAdd(1);
    Rest();
    EXPECT_EQ(StoredLoci(), 21);
    EXPECT_THAT(Data().GetDirtyNodes(), ElementsAre(&Data().Account));

    StoreElsewhere({{"rate_app", "{}"}}); // what has been confirmed is not written again
    Restart();
    Load();
    EXPECT_EQ(Data().Account.Loci(), 22);
    EXPECT_FALSE(Data().RateApp.Rated());
}

TEST_F(UserDocument, ALoadWaitsForWhatTheContextBeforeHasLeft) {
    Switch(documentsHeld);
    Data().Account.LociAdd(1);
    Controller().Save();
    Data().Account.LociAdd(1);
    StartApp();
    Auth().LogInSilently();
    FramesUntil([] { return Auth().IsAuthenticated(); });
    Controller().Load();
    Switch({});
    Rest();
    EXPECT_EQ(Data().Account.Loci(), 22);
    EXPECT_EQ(StoredLoci(), 22);
}

// A crash may cut the journal at any byte.
TEST_F(UserDocument, TheChangesOfAFrameAreOnDiskAtItsEndAllOrNone) {
    for (double part : {0., 0.01, 0.5, 0.99, 1.}) {
        LogOut();
        SignUp(QString("ada%1@example.org").arg(part));
        Load();
        Data().Account.LociAdd(1);
        Frames();
        const QString path = JournalPath();
        const qint64 firstFrame = QFileInfo(path).size();
        Data().Account.LociSpend(10);
        Data().Streaks.RegisterRepair(10);
        Frames();
        const QByteArray whole = Storage::Read(path).value();
        Frames(3);
        EXPECT_EQ(Storage::Read(path), whole);
        EXPECT_FALSE(QFile::permissions(path) & (QFile::ReadGroup | QFile::ReadOther));

        Stop();
        Storage::Write(path, whole.first(firstFrame + qint64(part * double(whole.size() - firstFrame))));
        Restart();
        Load();
        EXPECT_EQ(Data().Account.Loci(), part == 1 ? 11 : 21) << part;
        EXPECT_EQ(Data().Streaks.RepairsCount(), part == 1 ? 1 : 0) << part;
    }
}

TEST_F(UserDocument, TheJournalDoesNotGrowWithoutEnd) {
    QByteArray noise(60'000, 0);
    std::ranges::generate(noise, std::mt19937());
    Data().Account.LociAdd(1);
    for (int edit = 0; edit < 30; ++edit) {
        Data().Palaces.UpdateNote(1, "vase", noise.toBase64() + QString::number(edit));
        Frames();
    }
    EXPECT_LT(QFileInfo(JournalPath()).size(), 1'200'000);
    Restart();
    Load();
    EXPECT_EQ(Data().Account.Loci(), 21);
    EXPECT_TRUE(Data().Palaces.Infos().at(0).Notes.at("vase").endsWith("29"));

    for (int run = 0; run < 30; ++run) UserDataJournal("offline").Keep({{"palaces", noise.toBase64() + QString::number(run)}});
    EXPECT_LT(QFileInfo(JournalPath()).size(), 1'200'000);
}

TEST_F(UserDocument, AFailedSaveArrivesByItselfOnceTheNetworkIsBack) {
    for (const backend::Switches& trouble : {documentsOffline, {.failing = {"/documents"}}, {.lostReplies = {"/documents"}}}) {
        Switch(trouble);
        Data().Account.LociAdd(1);
        Save();
        EXPECT_TRUE(Data().Account.IsDirty());
        Frames(1, 60);
        Rest();
        Switch({});
        Pass(2h);
        Frames(1, 60);
        Rest();
        EXPECT_EQ(StoredLoci(), Data().Account.Loci());
        EXPECT_THAT(Journals(), IsEmpty());
    }
}

TEST_F(UserDocument, ALogOutWithoutNetworkIsSavedAtTheNextStartOrTheNextSignIn) {
    Data().Account.LociAdd(1);
    Switch(documentsOffline);
    LogOut();
    Switch({});
    Restart();
    EXPECT_EQ(StoredLoci(), 21);

    LogIn(ada);
    Load();
    Data().Account.LociAdd(1);
    Pass(2h);
    Switch({.offline = {"/"}});
    LogOut();
    Switch({});
    Restart();
    EXPECT_EQ(StoredLoci(), 21);
    EXPECT_FALSE(Storage::Read(JournalPath())->contains("eyJ")) << "a token that has been refused is of no more use";

    SignUp(bob);
    Load();
    EXPECT_EQ(Data().Account.Loci(), 20);
    LogOut();
    LogIn(ada);
    Load();
    EXPECT_EQ(StoredLoci(), 22);
    EXPECT_THAT(Stored(bob), IsEmpty());
}

TEST_F(UserDocument, ALogOutOnALineThatHangsLosesNothingAndLeavesNothingToTheNextUser) {
    Data().Account.LociAdd(1);
    Pass(2h);
    Switch({.slow = {"/token"}, .delay = 1h});
    Auth().LogOut();
    Frames(50, 0.1);
    Controller().Unload();
    Switch({}); // now the refresh is answered
    SignUp(bob);
    Load();
    EXPECT_EQ(Data().Account.Loci(), 20);
    EXPECT_THAT(Stored(bob), IsEmpty());
    LogOut();
    LogIn(ada);
    Load();
    EXPECT_EQ(StoredLoci(), 21);
}

TEST_F(UserDocument, WhatWasLeftHereIsJoinedWithWhatAnotherDeviceHasWrittenSince) {
    StoreElsewhere({{"streaks", "{}"}});
    int loci = 0;
    for (bool logsOut : {false, true}) {
        SCOPED_TRACE(logsOut);
        Restart();
        Load();
        Data().Account.LociAdd(1);
        Data().Streaks.RegisterStreakLoss();
        const int losses = Data().Streaks.StreaksLost();
        Frames();
        StoreElsewhere({{"account", QString(R"({"loci":%1})").arg(loci += 500)}});
        if (logsOut) {
            Switch(documentsOffline);
            LogOut();
            Switch({});
        }
        Restart();
        if (!logsOut) {
            Load();
            EXPECT_EQ(Data().Account.Loci(), loci + 1);
        }
        EXPECT_EQ(StoredLoci(), loci + 1);
        EXPECT_EQ(UserDataSerializer::Deserialize<UserStreaks>(Stored()["streaks"]).StreaksLost(), losses);
        EXPECT_THAT(Journals(), IsEmpty());
    }
}

TEST_F(UserDocument, WhatAnotherDeviceTakesBackIsGoneHereToo) {
    Data().Palaces.UpdateNote(1, "vase", "blue");
    Save();
    const QString first = Stored()["palaces"];
    Data().Palaces.UpdateNote(1, "lamp", "red");
    Save();
    StoreElsewhere({{"palaces", first}});
    Controller().Refresh();
    Rest();
    EXPECT_FALSE(Data().Palaces.Infos().at(0).Notes.contains("lamp"));
}

TEST_F(UserDocument, WhatWasDoneWithoutNetworkStaysBesideWhatAnotherDeviceDid) {
    Data().Account.LociAdd(1);
    Data().Streaks.AddStreakEntry(UserStreakEntry::ActionEntry(6, 100, 200, StreakAction::Recreate, 5));
    Save();
    Switch(documentsOffline);
    Data().Palaces.AddUnlockedRoomAlias(1, "kitchen");
    Data().Account.LociSpend(10);
    Data().Streaks.ResetStreakEntries(); // from the old copy the streak looked lost
    Save();
    Switch({});
    StoreElsewhere({{"palaces", R"({"infos":[{"PalaceId":1,"Notes":{"vase":"blue"}}]})"},
                    {"streaks", R"({"a":[{"a":6,"b":100,"c":200,"e":1,"f":2,"g":5},{"a":7,"b":300,"c":400,"e":1,"f":2,"g":5}]})"}});
    Controller().Refresh();
    Rest();
    Save();
    EXPECT_EQ(StoredLoci(), 11);
    const UserPalaceInfo& palace = Data().Palaces.Infos().at(0);
    EXPECT_THAT(palace.UnlockedRoomsAliases, ElementsAre("kitchen"));
    EXPECT_EQ(palace.Notes.at("vase"), "blue");
    EXPECT_EQ(Data().Streaks.StreakEntries().back().StreakDay, 7);
}

TEST_F(UserDocument, OfANoteThatTwoDevicesHaveChangedTheNewerStays) {
    for (bool oursIsNewer : {false, true}) {
        Data().Palaces.UpdateNote(1, "vase", "both know this");
        Save();
        if (!oursIsNewer) Data().Palaces.UpdateNote(1, "vase", "ours");
        Frames();
        Pass(1min);
        StoreElsewhere({{"palaces", R"({"infos":[{"PalaceId":1,"Notes":{"vase":"theirs"}}]})"}});
        Pass(1min);
        if (oursIsNewer) Data().Palaces.UpdateNote(1, "vase", "ours");
        Save();
        EXPECT_EQ(Data().Palaces.Infos().at(0).Notes.at("vase"), oursIsNewer ? "ours" : "theirs");
    }
}

TEST_F(UserDocument, WhatTwoDevicesHavePaidForIsPaidOnce) {
    Data().Account.LociAdd(1);
    Data().Streaks.AddStreakEntry(UserStreakEntry::ActionEntry(6, 100, 200, StreakAction::Recreate, 5));
    Save();
    Data().Streaks.AddStreakEntry(UserStreakEntry::RepairEntry(6, 300, 400, 9, 1));
    Data().Account.LociSpend(9);
    StoreElsewhere({{"account", R"({"loci":12,"lociSpent":9})"},
                    {"streaks", R"({"a":[{"a":6,"b":100,"c":200,"e":1,"f":2,"g":5},{"a":6,"b":301,"c":400,"e":2,"h":9,"i":1}]})"}});
    Save();
    EXPECT_EQ(StoredLoci(), 12);
    EXPECT_EQ(Data().Account.LociSpent(), 9);
    EXPECT_EQ(Data().Streaks.StreakEntries().size(), 2u);
}

TEST_F(UserDocument, HeartsAndTheirTimeComeFromWhoeverChangedThemLast) {
    for (const qint64 theirTime : {99, 100, 101}) {
        Data().Account.ChangeHearts(5, 50);
        Data().Account.LociAdd(1);
        Save();
        Data().Account.ChangeHearts(4, 100); // without network
        Frames();
        Pass(1min);
        StoreElsewhere({{"account", Format(R"({"hearts":5,"hearts_timestamp":{0}})", theirTime)}}); // grown back
        Save();
        EXPECT_EQ(Data().Account.Hearts(), theirTime > 100 ? 5 : 4);
        EXPECT_EQ(Data().Account.HeartsChangedTimestamp(), std::max<qint64>(theirTime, 100));
    }
}

TEST_F(UserDocument, AStreakThatTwoDevicesHaveSeenLostIsLostOnceAndKeepsItsPay) {
    Data().Streaks.AddStreakEntry(UserStreakEntry::ActionEntry(6, 100, 200, StreakAction::Recreate, 5));
    Data().Account.LociAdd(5);
    Save();
    Data().Streaks.ResetStreakEntries();
    Data().Streaks.RegisterStreakLoss();
    Data().Account.LociAdd(1);
    StoreElsewhere({{"account", R"({"loci":27})"}, {"streaks", R"({"a":[],"e":1})"}});
    Save();
    EXPECT_EQ(StoredLoci(), 28);
    EXPECT_EQ(Data().Streaks.StreaksLost(), 1);
}

// Its lines were changes; "known" had the fingerprints of the texts that the device had seen in the cloud.
TEST_F(UserDocument, AJournalOfAnEarlierVersionCountsUnlessAnotherDeviceHasWrittenSince) {
    const QString account = R"({"hearts":5,"loci":%1})";
    const QString path = Storage::DataPath("Journal/" + Auth().User()->UserId + ".jsonl");
    for (bool hasWrittenSince : {false, true}) {
        StoreElsewhere({{"account", account.arg(30)}});
        Stop();
        const QString seen = hasWrittenSince ? "AAAAAAAAAAAA" : "i+Zloepf7P2h";
        Storage::Write(path, "\n" +
                                 records::printJson(QJsonObject{{"fields", QJsonObject{{"account", account.arg(33)}, {"rate_app", "{}"}}},
                                                                {"token", ""},
                                                                {"known", QJsonArray{seen}}})
                                     .toUtf8() +
                                 "\n" + R"({"fields":{"rate_app":null}})" + "\n" + R"({"fields":{"acc)");
        Restart();
        Load();
        EXPECT_EQ(StoredLoci(), hasWrittenSince ? 30 : 33);
        EXPECT_THAT(Journals(), IsEmpty());
    }
}

TEST_F(UserDocument, ItsOwnEarlierWriteIsNotTakenForAnotherDevices) {
    for (const backend::Switches& network : {backend::Switches{}, {.lostReplies = {"/documents"}}}) {
        Switch(network);
        Data().Account.LociAdd(1);
        Save();
        Data().Account.LociAdd(1);
        const int loci = Data().Account.Loci();
        Switch({});
        Restart();
        Load();
        EXPECT_EQ(StoredLoci(), loci);
    }
}

TEST_F(UserDocument, WhatTheDiskHasRefusedIsWrittenWithTheNextChange) {
    const QString obstacle = Storage::DataPath("Journal");
    Storage::Write(obstacle, "in the way");
    Data().Account.LociAdd(1);
    Frames();
    EXPECT_THAT(std::exchange(errors, {}), testing::SizeIs(1));
    QFile::remove(obstacle);
    Data().RateApp.RegisterRateApp();
    Restart();
    Load();
    EXPECT_EQ(Data().Account.Loci(), 21);
}

TEST_F(UserDocument, AWriteThatIsRefusedDoesNotLockTheUserOut) {
    StoreElsewhere({{"later", QString((1 << 20) - 50, u'x')}}); // the document is full
    Data().Account.LociAdd(1);
    Restart();
    Load();
    EXPECT_EQ(Data().Account.Loci(), 21);
    EXPECT_EQ(StoredLoci(), std::nullopt);
    StoreElsewhere({{"later", "less"}});
    Data().Account.LociAdd(1);
    Save();
    EXPECT_EQ(StoredLoci(), 22);
}

TEST_F(UserDocument, NeverGoesToAnotherUserWhoSignsInOverTheSession) {
    Data().Account.LociAdd(1);
    SignUp(bob);
    EXPECT_EQ(StoredLoci(), 21);
    Data().Account.LociAdd(1);
    Save();
    EXPECT_THAT(Stored(bob), IsEmpty());
}

// As when a film's token has been refused.
TEST_F(UserDocument, StartsAsConfiguredWhileTheConfigurationIsFetchedAnew) {
    LogOut();
    SignUp(bob);
    SetResource("vantrel-config-settings", R"({"source":"remote"})");
    Switch({.slow = {"/configuration"}, .delay = 1h});
    Get<services::IConfigController>()->Load();
    Controller().Load();
    FramesUntil([] { return Controller().IsLoaded(); });
    EXPECT_EQ(Data().Account.Loci(), 20);
    Switch({});
    Rest();
}

TEST_F(UserDocument, EveryLoadEndsInOneEvent) {
    Controller().Load();
    EXPECT_THAT(Heard(), ElementsAre("not loaded: User data already loaded"));
    Controller().Unload();
    Controller().Unload();
    EXPECT_THAT(Heard(), ElementsAre("unloaded"));

    Controller().Load();
    Load(); // joins the first

    Controller().Unload();
    Controller().Load();
    LogOut();
    Controller().Load();
    EXPECT_THAT(Heard(), ElementsAre("unloaded", "not loaded: User not authenticated", "not loaded: User not authenticated"));
}

TEST_F(UserDocument, IsStillSavedAfterAListenersFault) {
    for (const Event<>* event : {&UserDataEvent::Refreshed, &AuthEvent::RefreshAccessTokenStart, &AuthEvent::RefreshAccessTokenComplete})
        Get<IEventDispatcher>()->AddListener(*event, {owner.get(), [] { throw std::runtime_error("deaf"); }});
    Pass(2h); // the token has expired
    Controller().Refresh();
    Rest();
    EXPECT_THAT(std::exchange(errors, {}), testing::SizeIs(3));
    Data().Account.LociAdd(1);
    Save();
    EXPECT_EQ(StoredLoci(), 21);
}

TEST_F(UserDocument, AnAccountThatCannotBeReadFailsTheLoadAndAnOldOneIsSavedAnew) {
    Controller().Unload();
    StoreElsewhere({{"account", "{oops}"}});
    Controller().Load();
    Rest();
    EXPECT_THAT(Heard(), ElementsAre("unloaded", testing::StartsWith("not loaded")));
    EXPECT_FALSE(Controller().IsLoaded());

    StoreElsewhere({{"account", R"({"palaces_infos":[{"PalaceId":2}]})"}, {"streaks", "{oops}"}});
    Load();
    EXPECT_TRUE(Stored()["palaces"].contains(R"("PalaceId":2)"));
    Data().Streaks.UpdateMaxStreak(1);
    Save();
    Restart();
    Load();
    EXPECT_EQ(Stored()["streaks"], "{oops}");
}

TEST_F(UserDocument, OnlyTheDatabaseItselfIsBelieved) {
    ScriptedServer other;
    CloudSettings settings = Cloud::Settings();
    settings.documentsUrl = other.Url();
    Cloud::Use(settings);
    Data().Account.LociAdd(1);
    Controller().Unload();
    for (auto [status, body] : {std::pair(200, "<html>Welcome to our network</html>"), {404, "Not here"}, {403, "{}"}}) {
        other.Answer(status, body);
        Controller().Load();
        Rest();
        EXPECT_FALSE(Controller().IsLoaded()) << body;
        EXPECT_EQ(Journals().size(), 1) << body;
    }
    other.Answer(200, R"({"name":"n","fields":{"account":{"integerValue":"7"},"streaks":{"nullValue":null}}})");
    Load();
    EXPECT_EQ(Data().Account.Hearts(), 5);
}

TEST_F(UserDocument, AProxysRefusalIsNotTheFateOfAWriteWhoseReplyWasLost) {
    const CloudSettings cloud = Cloud::Settings();
    Switch({.lostReplies = {"/documents"}});
    Data().Account.LociAdd(1);
    Save();
    Switch({});

    ScriptedServer proxy;
    proxy.Answer(403, "<html>Please pay for your room</html>");
    CloudSettings throughProxy = cloud;
    throughProxy.documentsUrl = proxy.Url();
    Cloud::Use(throughProxy);
    Save();
    ASSERT_FALSE(proxy.requests.empty());

    Cloud::Use(cloud);
    Data().Account.LociAdd(1);
    Save();
    EXPECT_EQ(Data().Account.Loci(), 22);
    EXPECT_EQ(StoredLoci(), 22);
}

TEST_F(UserDocument, NothingBringsADeletedOneBack) {
    Data().Account.LociAdd(1);
    Controller().Save();
    Data().Account.LociAdd(1);
    Controller().Delete();
    Controller().Save();
    Rest();
    EXPECT_THAT(Heard(), ElementsAre("deleted"));
    Data().Account.LociAdd(1);
    Frames(1, 60);
    LogOut();
    EXPECT_THAT(Journals(), IsEmpty());
    Restart();
    LogIn(ada);
    Load();
    EXPECT_THAT(Stored(), IsEmpty());

    Data().Account.LociAdd(1);
    Save();
    EXPECT_EQ(StoredLoci(), 21);
}

TEST_F(UserDocument, AFailedDeleteLosesNothing) {
    Data().Account.LociAdd(1);
    Switch(documentsOffline);
    Controller().Delete();
    Rest();
    EXPECT_THAT(Heard(), ElementsAre(testing::StartsWith("not deleted")));
    EXPECT_EQ(Journals().size(), 1);
    Switch({});
    Save();
    EXPECT_EQ(StoredLoci(), 21);

    Controller().Unload();
    Controller().Delete();
    EXPECT_THAT(Heard(), ElementsAre("unloaded", "not deleted: User data not loaded"));
}

TEST_F(UserDocument, TheAccountIsThereForWhoeverHearsOfTheLoadAndTellsOfANewFrame) {
    std::vector<bool> found;
    auto look = [&] { found.push_back(Get<IAccountController>()->IsLoaded()); };
    Get<IEventDispatcher>()->AddListener(UserDataEvent::Unloaded, {owner.get(), look});
    Get<IEventDispatcher>()->AddListener(UserDataEvent::LoadSuccess, {owner.get(), look});
    Note(AccountEvent::FrameChanged, "frame");
    IAccountController& account = *Get<IAccountController>();
    Controller().Unload();
    account.AddProfileFrame(UserProfileFrame::Founder, true);
    Load();
    EXPECT_THAT(found, ElementsAre(false, true));

    account.AddProfileFrame(UserProfileFrame::Founder, false);
    EXPECT_THAT(Heard(), IsEmpty());
    account.AddProfileFrame(UserProfileFrame::Founder, true);
    account.AddProfileFrame(UserProfileFrame::Founder, true);
    EXPECT_THAT(Heard(), ElementsAre("frame Founder"));
    EXPECT_THAT(Data().Account.Frames(), ElementsAre(UserProfileFrame::Founder));
}
}
}
