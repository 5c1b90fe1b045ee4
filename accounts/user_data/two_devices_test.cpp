#include <random>
#include <set>
#include "accounts/auth/auth_method.h"
#include "accounts/user_data/internal/user_data_controller.h"
#include "accounts/user_data/internal/user_data_repository.h"
#include "accounts/user_data/user_data_serializer.h"
#include "services/settings/settings.h"
#include "tests/support/seeds.h"
#include "tests/support/stage_fixture.h"

namespace accounts {
namespace {

constexpr int firstLoci = 20, roomPrice = 3;

struct SignedIn final : IAuthController {
    AuthUser user;
    const AuthMethodBase* Method() const override { return &AuthMethod::Guest; }
    const AuthUser* User() const override { return &user; }
    AuthType Type() const override { return AuthType::Active; }
    bool CheckMethodAvailable(const AuthMethodBase&) const override { return true; }
    bool CheckGuestModeWasUsedOnThisDevice() const override { return true; }
    QString TryGetUserFacebookId() const override { return {}; }
    void LogInSilently() override {}
    void LogIn(const AuthMethod&) override {}
    void LogIn(const AuthMethodWithPassword&, const QString&, const QString&) override {}
    void SignUp(const AuthMethod&) override {}
    void SignUp(const AuthMethodWithPassword&, const QString&, const QString&) override {}
    void LogOut() override {}
    void LogInAndLink(const AuthMethod&) override {}
    void LogInAndLink(const AuthMethodWithPassword&, const QString&, const QString&) override {}
    void ResetLinkingCredentials() override {}
    void GetAccessToken(const Callback<QString>& onComplete) override { onComplete(user.AccessToken); }
    void RefreshAccessToken(bool, bool) override {}
    bool CheckVerificationAvailable() override { return false; }
    bool CheckVerificationMessageSendingAvailable(qint64&) override { return false; }
    void SendVerificationMessage() override {}
    void RefreshUserVerifiedStatus() override {}
    void ReAuthenticate(const AuthMethodWithPassword&, const QString&, const QString&) override {}
    void ResetCredentials(const AuthMethod&) override {}
    void ResetCredentials(const AuthMethodWithPassword&, const QString&) override {}
    void UpdateEmail(const AuthMethodWithPassword&, const QString&) override {}
    void UpdateProfile() override {}
    void RefreshProfile() override {}
    bool TryChangeProfileName(const QString&, bool, services::ValidationFailReason&) override { return false; }
    bool TryChangeProfileAvatarUrl(const QString&, bool, services::ValidationFailReason&) override { return false; }
    void RestoreProfileName(const QString&) override {}
};

struct Prices final : services::IConfigController {
    Prices() {
        config.Resources.HeartsDefault = 5;
        config.Resources.LociDefault = firstLoci;
        for (int palace : {1, 2}) {
            config.MemoryPalaces.Palaces.push_back({.Id = palace});
            for (int room = 0; room < 8; ++room)
                config.MemoryPalaces.Palaces.back().Rooms.push_back(
                    {.Alias = QString("room%1").arg(room), .Items = std::vector<records::MemoryPalaceItem>(roomPrice)});
        }
    }
    records::Config config;
    bool IsLoading() const override { return false; }
    bool IsLoaded() const override { return true; }
    const records::Config& Config() const override { return config; }
    bool IsFallbackConfig() const override { return false; }
    void Load() override {}
};

struct InFront final : IAppController {
    QString folder;
    const QString& PersistentDataPath() const override { return folder; }
    QString Version() const override { return "1"; }
    bool IsPaused() const override { return false; }
    bool IsFocused() const override { return true; }
    void Restart() override {}
};

struct Timers final : IAsyncResolver {
    std::vector<Callback<>> due;
    void Resolve(const Callback<>& action, bool) override { due.push_back(action); }
    CallId DelayedCall(const Callback<>& callback, double) override { return due.push_back(callback), 1; }
    CallId IntervalCall(const Callback<>&, double) override { return DefaultCallId; }
    bool CancelCall(CallId& id) override { return id = DefaultCallId, false; }
    void ResolveWhen(std::function<bool()>, std::function<void()>) override {}
};

// The database's side of the conditions that a write carries.
struct CloudDocument {
    StoredDocument stored;
    int writes = 0;

    bool Write(const DocumentFields& fields, const QString& version) {
        if (version != stored.version) return false;
        for (const auto& [name, text] : fields) stored.fields[name] = text;
        stored.version = Clock::Now().toString("yyyy-MM-ddThh:mm:ss.") + QString("%1Z").arg(++writes, 6, 10, QChar('0'));
        return true;
    }
};

// A device's line to the cloud. What becomes of each request is decided when the test lets the line move.
struct Line final : Object, IDocuments {
    enum class Fate { Answered, Lost, NeverSent, Late };
    struct Request {
        std::function<std::function<void()>()> carryOut; // gives what is to be answered
        OnFail onFail;
    };
    explicit Line(CloudDocument& cloud) : cloud(cloud) {}

    void Read(const Address&, const OnRead& onRead, const OnFail& onFail) override {
        waiting.push_back({[onRead, &cloud = cloud] { return [onRead, stored = cloud.stored] { onRead(stored); }; }, onFail});
    }
    void Write(const Address&, const DocumentFields& fields, const QString& version, const OnWritten& onWritten,
               const OnFail& onFail) override {
        auto write = [=, &cloud = cloud]() -> std::function<void()> {
            if (!cloud.Write(fields, version)) return [=] { onFail({DocumentException::Reason::Changed, "changed"}); };
            return [=, now = cloud.stored.version] { onWritten(now); };
        };
        waiting.push_back({write, onFail});
    }
    void Delete(const Address&, const OnDone&, const OnFail&) override {}

    void Move(Fate fate, std::vector<std::function<void()>>& late) {
        if (waiting.empty()) return;
        const Request request = waiting.front();
        waiting.erase(waiting.begin());
        std::function<void()> answer = [=] { request.onFail({DocumentException::Reason::Unavailable, "no answer"}); };
        if (fate == Fate::Answered) answer = request.carryOut();
        if (fate == Fate::Lost) request.carryOut();
        if (fate == Fate::Late) late.push_back([=] { request.carryOut(); });
        answer();
    }

    CloudDocument& cloud;
    std::vector<Request> waiting;
};

// One running app on its own disk.
struct App {
    App(CloudDocument& cloud) : line(Make<Line>(cloud)) {
        auto auth = std::make_shared<SignedIn>();
        auth->user.UserId = "ada";
        auth->user.AccessToken = "token";
        binder.BindProvider<IEventMap>([this](Object&) { return std::make_shared<IEventMap>(dispatcher, nullptr); });
        binder.BindValue<IAuthController>(auth);
        binder.BindValue<services::IConfigController>(std::make_shared<Prices>());
        binder.BindValue<IAsyncResolver>(timers);
        binder.BindValue<IAppController>(std::make_shared<InFront>());
        binder.BindValue<IDocuments>(line);
        binder.Bind<IUserDataRepository, UserDataRepository>();
        binder.Bind<IUserDataController, UserDataController>();
        controller = binder.Get<IUserDataController>();
        controller->Load();
    }

    std::shared_ptr<IEventDispatcher> dispatcher = std::make_shared<IEventDispatcher>();
    std::shared_ptr<Timers> timers = std::make_shared<Timers>();
    std::shared_ptr<Line> line;
    IInjectionBinder binder;
    std::shared_ptr<IUserDataController> controller;
};

struct Device {
    QString folder;
    int hoursAhead; // of UTC, where it stands
    std::unique_ptr<App> app;
    std::set<QString> rooms; // that it has ever shown as open
};

class TwoDevices : public StageTest, public testing::WithParamInterface<int> {
protected:
    using Fate = Line::Fate;
    static constexpr int dayReward = 5, recallReward = 2, rateReward = 30;

    TwoDevices() {
        Logging.PrintLevel = LogLevel::None;
        for (int i = 0; i < 2 + GetParam() % 3; ++i)
            devices.push_back({files.filePath("device" + QString::number(i)), QList{0, 9, -5, 13}[i]});
    }

    int Roll(int sides) { return int(random() % sides); }

    static void UseDisk(const Device& device) { Storage::SetFolders({.data = device.folder}); }

    // A kill leaves the disk as it is, perhaps with half a line more.
    void Kill(Device& device) {
        const QString path = device.folder + "/Journal/ada.jsonl";
        const auto onDisk = Storage::Read(path);
        device.app.reset();
        QFile::remove(path);
        if (!onDisk) return;
        const QByteArray line = onDisk->mid(onDisk->lastIndexOf('\n'));
        Storage::Write(path, *onDisk + line.left(Roll(2) * Roll(int(line.size()))));
    }

    static std::vector<UserDataNode*> NodesOf(UserData& data) {
        return std::apply([](auto&... nodes) { return std::vector<UserDataNode*>{&nodes...}; }, data.Nodes());
    }

    void EndFrame() { stage.Step(0.02); }

    // A value that others may change, too: unique, and known by what its writer saw before.
    QString NewText(const QString& key, const QString& seen) {
        replaced[key].insert(seen);
        return Roll(4) ? QString("text %1").arg(++texts) : QString();
    }

    void DoSomething(UserData& data, int hoursAhead) {
        const QString room = QString("room%1").arg(Roll(8)), item = QString("item%1").arg(Roll(6));
        const int palace = 1 + Roll(2);
        const auto info = std::ranges::find(data.Palaces.Infos(), palace, &UserPalaceInfo::PalaceId);
        const bool isKnown = info != data.Palaces.Infos().end();
        switch (Roll(8)) {
            case 0: {
                const int bonus = 1 + Roll(3);
                data.Account.LociAdd(bonus);
                loci += bonus;
                break;
            }
            case 1:
                if ((isKnown && std::ranges::count(info->UnlockedRoomsAliases, room)) || data.Account.Loci() < roomPrice) break;
                data.Palaces.AddUnlockedRoomAlias(palace, room);
                data.Account.LociSpend(roomPrice);
                roomsPaid.insert(QString("%1 %2").arg(palace).arg(room));
                break;
            case 2: {
                const QString seen = isKnown && info->Notes.contains(item) ? info->Notes.at(item) : QString();
                const QString key = QString("%1 %2").arg(palace).arg(item), text = NewText(key, seen);
                data.Palaces.UpdateNote(palace, item, text);
                break;
            }
            case 3: {
                const int peg = Roll(5);
                const auto& words = data.PegList.Items00();
                const QString text = NewText("peg" + QString::number(peg), words.contains(peg) ? words.at(peg) : QString());
                text.isEmpty() ? void(data.PegList.TryResetWord(services::PegList::_00_99, peg))
                               : data.PegList.OverrideWord(services::PegList::_00_99, peg, text);
                break;
            }
            case 4: {
                const auto& days = data.Streaks.StreakEntries();
                const qint64 now = Clock::Now().toSecsSinceEpoch(), aheadOfUtc = 3600 * hoursAhead;
                const qint64 midnight = ((now + aheadOfUtc) / 86400 + 1) * 86400 - aheadOfUtc;
                const int day = days.empty() ? 1 : days.back().StreakDay + 1;
                const auto entry = UserStreakEntry::ActionEntry(day, now, midnight, StreakAction::LessonComplete, dayReward);
                if (!days.empty() && days.back().Day() >= entry.Day()) break;
                data.Streaks.AddStreakEntry(entry);
                if (day > data.Streaks.MaxStreak()) data.Streaks.UpdateMaxStreak(day);
                data.Account.LociAdd(dayReward);
                daysPaid.insert(entry.Day());
                break;
            }
            case 5: {
                const QString id = UserTransferInfo::GetTransferId(palace, room);
                constexpr auto type = TransferType::MemoryPalaceRoom;
                const auto milestone = Roll(2) ? TransferMilestoneId::D0 : TransferMilestoneId::D1;
                const auto* known = data.Transfer.Find(type, id);
                if (known && known->Rewards.contains(milestone)) break;
                if (!known) data.Transfer.AddTransfer(UserTransferInfo::New(type, id, milestone, Clock::Now().toSecsSinceEpoch()));
                data.Transfer.SetTransferRewardClaimed(type, id, milestone, recallReward);
                data.Account.LociAdd(recallReward);
                recallsPaid.insert({id, milestone});
                break;
            }
            case 6:
                if (data.RateApp.Rewarded()) break;
                data.RateApp.RegisterRateAppReward(rateReward);
                data.Account.LociAdd(rateReward);
                isRatePaid = true;
                break;
            case 7:
                data.Tutorials.SetState(Roll(2) ? TutorialId::Hearts : TutorialId::Loci,
                                        Roll(2) ? TutorialState::Started : TutorialState::Complete);
        }
    }

    void ExpectRoomsToStay(Device& device) {
        if (!device.app || !device.app->controller->Data()) return;
        std::set<QString> rooms;
        for (const auto& info : device.app->controller->Data()->Palaces.Infos())
            for (const auto& alias : info.UnlockedRoomsAliases) rooms.insert(QString("%1 %2").arg(info.PalaceId).arg(alias));
        for (const QString& room : device.rooms) ASSERT_TRUE(rooms.contains(room)) << room.toStdString() << " was open here";
        device.rooms = rooms;
    }

    void Live(int moments) {
        while (moments-- > 0) {
            Device& device = devices[Roll(int(devices.size()))];
            UseDisk(device);
            if (!device.app) {
                if (Roll(3) == 0) device.app = std::make_unique<App>(cloud);
                continue;
            }
            IUserDataController& controller = *device.app->controller;
            if (!controller.Data() && device.app->line->waiting.empty()) controller.Load(); // the last try has failed
            const int what = Roll(32);
            if (what < 7 && controller.Data()) {
                for (int changes = 1 + Roll(3); changes > 0; --changes) DoSomething(*controller.Data(), device.hoursAhead);
            } else if (what < 11) {
                controller.Save();
            } else if (what < 12) {
                controller.Refresh();
            } else if (what < 13) {
                EndFrame();
                Kill(device);
            } else if (what < 14) {
                for (const auto& call : std::exchange(device.app->timers->due, {})) call();
            } else if (what < 15 && !late.empty()) {
                const auto arrives = late.begin() + Roll(int(late.size()));
                (*arrives)();
                late.erase(arrives);
            } else if (what < 16 && Roll(4) == 0) {
                Clock::SetNow(Clock::Now().addSecs(3600 * (1 + Roll(30))));
            } else {
                constexpr Fate fates[] = {Fate::Answered, Fate::Answered, Fate::Answered, Fate::Lost, Fate::NeverSent, Fate::Late};
                device.app->line->Move(fates[Roll(6)], late);
            }
            ASSERT_NO_FATAL_FAILURE(ExpectRoomsToStay(device));
            if (Roll(3)) EndFrame(); // else an answer may come in the frame of a change
        }
    }

    // The network is back, and everybody looks at their devices, several times.
    void ComeTogether() {
        for (int round = 0; round < 3; ++round) {
            for (Device& device : devices) {
                UseDisk(device);
                if (!device.app) device.app = std::make_unique<App>(cloud);
                auto& app = *device.app;
                const auto rest = [&] {
                    for (int turn = 0; turn < 40; ++turn) {
                        app.line->Move(Fate::Answered, late);
                        EndFrame();
                    }
                };
                rest();
                if (!app.controller->Data()) app.controller->Load();
                rest();
                ASSERT_TRUE(app.controller->Data());
                for (const auto& call : std::exchange(app.timers->due, {})) call();
                app.controller->Save();
                rest();
                app.controller->Refresh();
                rest();
            }
        }
    }

    std::vector<Device> devices;
    CloudDocument cloud;
    std::vector<std::function<void()>> late;
    std::mt19937 random{unsigned(GetParam())};

    int loci = firstLoci, texts = 0;
    bool isRatePaid = false;
    std::set<QString> roomsPaid;
    std::set<qint64> daysPaid;
    std::set<std::pair<QString, TransferMilestoneId>> recallsPaid;
    std::map<QString, std::set<QString>> replaced;
};

TEST_P(TwoDevices, LoseNothingAndCountNothingTwice) {
    SCOPED_TRACE("seed " + std::to_string(GetParam()));
    ASSERT_NO_FATAL_FAILURE(Live(600));
    ASSERT_NO_FATAL_FAILURE(ComeTogether());
    const int writes = cloud.writes;
    ASSERT_NO_FATAL_FAILURE(ComeTogether());
    EXPECT_EQ(cloud.writes, writes) << "who has nothing to say writes nothing";

    const Prices prices;
    const UserData stored = UserData::FromDictionary(cloud.stored.fields, &prices.config, nullptr);
    for (Device& device : devices) {
        UserData& data = *device.app->controller->Data();
        UserData copy = stored;
        for (std::size_t i = 0; i < NodesOf(data).size(); ++i)
            EXPECT_EQ(records::printJson(NodesOf(data)[i]->ToJson()), records::printJson(NodesOf(copy)[i]->ToJson()));
        EXPECT_TRUE(QDir(device.folder + "/Journal").isEmpty());
        ExpectRoomsToStay(device);
    }
    const int claimed = int(daysPaid.size()) * dayReward + int(recallsPaid.size()) * recallReward + isRatePaid * rateReward -
                        int(roomsPaid.size()) * roomPrice;
    EXPECT_EQ(stored.Account.Loci(), loci + claimed);
    EXPECT_EQ(stored.Account.LociSpent(), int(roomsPaid.size()) * roomPrice);
    EXPECT_EQ(stored.Streaks.StreakEntries().size(), daysPaid.size());
    for (const auto& info : stored.Palaces.Infos())
        for (const auto& [item, text] : info.Notes)
            EXPECT_FALSE(replaced[QString("%1 %2").arg(info.PalaceId).arg(item)].contains(text)) << "a note that was replaced is back";
    for (const auto& [peg, word] : stored.PegList.Items00())
        EXPECT_FALSE(replaced["peg" + QString::number(peg)].contains(word)) << "a word that was replaced is back";
    std::cout << "Seed " << GetParam() << ": " << devices.size() << " devices, " << cloud.writes << " writes\n";
}

INSTANTIATE_TEST_SUITE_P(Seed, TwoDevices, seeds());
}
}
