/*
 * Plays the re-recall of palace rooms through the whole app: how rooms climb and fall between
 * milestones, what that pays, and the screens, popups and reminders about it, with palace settings
 * and the palace list at the end. The ReRecall fixture binds PlayedPalace and Pictures in place of
 * the visit and the storage; the tests then store records, move the clock and report recalls as
 * events. Store and Configure initialize the controllers again after they write, and a moved clock
 * is followed by frames where the screen is to show it.
 */
#include <QImage>
#include "engine/space/space.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/loci/loci_controller.h"
#include "learning/streaks/streak_controller.h"
#include "lesson_screens/module_complete_screen_data.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/catalogue/room_popup_data.h"
#include "palace/transfer/transfer_controller.h"
#include "palace/transfer/transfer_event.h"
#include "palace/transfer/transfer_palaces_controller.h"
#include "palace/transfer/transfer_popup_data.h"
#include "palace/visit/hud_mediator_behaviour.h"
#include "palace/visit/memory_palace_controller.h"
#include "palace/visit/memory_palace_not_enough_hearts_popup_data.h"
#include "palace_engine/current_visit.h"
#include "palace_engine/memory_palace_engine_event.h"
#include "services/notifications/notifications_templates.h"
#include "services/storage/storage_controller.h"
#include "tests/support/app_fixture.h"
#include "ui/permissions/permission_commands.h"

// The whole app on the project's configuration, and with a palace that the test plays.
namespace palace::re_recall_test {
using palace_engine::ICurrentVisit;
using palace_engine::MemoryPalaceMode;
using palace_engine::MemoryPalaceModeInfo;
using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;
using ui::Popups;
using ui::Screens;
using Engine = palace_engine::MemoryPalaceEngineEvent;
using enum TransferStatus;
using TransferMilestoneId::D0, TransferMilestoneId::D1, TransferMilestoneId::D3, TransferMilestoneId::D7, TransferMilestoneId::D1140;
// Times are in whole seconds, as Pass and Store count them: a day is 86,400.
constexpr qint64 hour = 3600, day = 24 * hour;
constexpr auto room = TransferType::MemoryPalaceRoom;

// One object plays three parts, so a test that sets id or mode changes what the visit, the palace
// controller and the HUD tell at the same moment.
struct PlayedPalace final : ICurrentVisit, IMemoryPalaceController, IHUDMediatorBehaviour {
    QString PalaceId() const override { return id; }
    MemoryPalaceMode Mode() const override { return mode.mode; }
    QString ActiveRecreateRoomAlias() const override { return mode.StartRoomAlias; }
    bool IsInMemoryPalace() const override { return isInside; }
    void OnMenu() override { ++menus; }

    // Popups ask nothing else of the HUD.
    const HUDSwitches& Switches() const override { throw std::logic_error("no HUD"); }
    void Set(HUDSwitches::Switch, bool) override {}
    void SetHUDHints(HUDHints) override {}
    void SetRoomToRecreateAlias(const QString&) override {}
    const records::LessonStepDataMemoryPalace* MemoryPalaceStepData() const override { return nullptr; }
    bool IsTutorialStep() const override { return false; }
    MemoryPalaceModeInfo GetDefaultModeInfo(MemoryPalaceMode of) const override { return MemoryPalaceModeInfo(of); }
    void TrySwitchMode(const MemoryPalaceModeInfo&) override {}
    void SwitchMode(MemoryPalaceMode) override {}
    void OnModeSelect() override {}
    void BreakHUDSequences() override {}
    IEventMap& Events() override { throw std::logic_error("no HUD"); }
    void Enter(const MemoryPalaceData&, bool) override {}
    void Enter(const MemoryPalaceData&, const QString&, bool) override {}
    // The one way in that leaves a trace: the mode it is given is kept, so that a test can see how
    // a card entered the palace. It does not set isInside.
    void CustomEnter(const MemoryPalaceData&, const MemoryPalaceModeInfo& info, bool) override { mode = info; }
    void CustomEnter(const MemoryPalaceData&, const MemoryPalaceModeInfo&, const QStringList&, bool) override {}
    const ui::Screen<>& GetMainScreenEnteredFrom() const override { return Screens::Transfer; }

    // Tests set it to move the visit to another palace. It is also the part before the # in a
    // transfer's id, as in "1#kitchen".
    QString id = "1";
    MemoryPalaceModeInfo mode{MemoryPalaceMode::SingleRoom};
    // BuyARoomInAPalace sets it before it opens popups; the other tests leave it false.
    bool isInside = false;
    int menus = 0;
};

// The content's pictures, and a plain one for each that the build makes. Single ones wait while it is slow.
struct Pictures final : services::IStorageController {
    template <class T> using One = Callback<services::StorageRequestResult<T>>;
    template <class T> using Many = Callback<services::StorageRequestResults<T>>;

    // Looks in the content folder first and paints a plain picture only for a palace picture that
    // is not there. Another missing picture, such as "gone.png", is answered with an error.
    void Request(const QString& url, const One<Image>& onComplete) override {
        // A failed read is remembered too, as an empty image, so the disk is asked once for each
        // address.
        if (!images.contains(url)) images[url] = Image::Decode(Storage::Read(QUORVIA_SOURCES "/content/" + url).value_or(""));
        // The hue comes from the address, so the same room gets the same colour in each run.
        if (!images[url] && url.contains("media/palaces/")) images[url] = PlainPicture(QColor::fromHsv(int(qHash(url) % 360), 90, 230));
        // Copies the address and the callback, because a late answer runs after Request has
        // returned.
        const auto answer = [=, this] {
            onComplete({url, images[url], {}, images[url] ? nullptr : std::make_exception_ptr(std::runtime_error("no picture"))});
        };
        // When it is not slow, the caller has its answer before Request returns.
        isSlow ? late.push_back(answer) : answer();
    }
    // Answers at once with nothing, so a caller that waits for a batch can go on. The requests
    // below for sounds and texts are never answered.
    void Request(const QStringList&, const Many<Image>& onComplete) override { onComplete({}); }
    void Request(const QString&, const One<AudioClip>&) override {}
    void Request(const QString&, const One<QString>&) override {}
    void Request(const QStringList&, const Many<AudioClip>&) override {}
    void Request(const QStringList&, const Many<QString>&) override {}

    static Image PlainPicture(QColor color) {
        QImage pixels(4, 3, QImage::Format_RGB32);
        pixels.fill(color);
        return Image(pixels);
    }

    std::map<QString, Image> images;
    // Answers in the order of their requests. The test that made the storage slow has to run them
    // itself.
    std::vector<std::function<void()>> late;
    bool isSlow = false;
};

class ReRecall : public start::AppAtRest {
protected:
    // The doubles are bound before Configure fetches the transfer controllers. The user enters
    // last, when the configuration is in place.
    ReRecall() {
        const auto binder = Get<IInjectionBinder>();
        binder->RebindValue<ICurrentVisit>(visit);
        binder->RebindValue<IMemoryPalaceController>(visit);
        binder->RebindValue<IHUDMediatorBehaviour>(visit);
        binder->RebindValue<services::IStorageController>(pictures);
        Configure();
        EnterUser();
    }

    // Only a room that is the user's own climbs.
    static void Own(int palaceId, std::initializer_list<const char*> rooms) {
        // Writes straight into the user's data: no coins are spent and no popup opens.
        for (const char* alias : rooms) Data().Palaces.AddUnlockedRoomAlias(palaceId, alias);
    }

    // Tests call it again to play under a changed configuration, hence both controllers are
    // initialized after the change. With no argument the project's configuration stays as it is.
    void Configure(const std::function<void(records::Config&)>& change = [](records::Config&) {}) {
        AppAtRest::Configure(change);
        Transfers().Initialize();
        Get<ITransferPalacesController>()->Initialize();
    }

    static ITransferController& Transfers() { return *Get<ITransferController>(); }
    static int Loci() { return Get<learning::ILociController>()->Loci(); }
    // Only reports that a recall has ended, as the palace engine would. Payment and progress come
    // from those who listen.
    static void Recall(const QString& alias) { Get<IEventDispatcher>()->Dispatch(Engine::RecreateSingleRoomComplete, alias); }
    // Moves the clock without running a frame, so nothing on the screen has reacted yet. A
    // negative number sets it back.
    static void Pass(qint64 seconds) { Clock::SetNow(Clock::Now().addSecs(seconds)); }

    // Makes a record as if the milestone had been reached so many seconds ago, then lets the
    // controller read it.
    static void Store(const QString& id, TransferMilestoneId milestone, qint64 secondsAgo) {
        Data().Transfer.AddTransfer(accounts::UserTransferInfo::New(room, id, milestone, transferNow() - secondsAgo));
        Transfers().Initialize();
    }

    // Takes the milestone data for granted. A room without a record has it as well, and gives
    // NotPresent and D0.
    static std::pair<TransferStatus, TransferMilestoneId> StateOf(const QString& id) {
        const auto transfer = Transfers().GetTransfer(room, id);
        return {transfer.Status, transfer.MilestoneData->Id};
    }

    // Keeps the order of the list, which is part of what the tests compare.
    static std::string Ids(const std::vector<TransferData>& transfers) {
        QStringList ids;
        for (const auto& transfer : transfers) ids << transfer.Id;
        return ids.join(' ').toStdString();
    }

    void Back() {
        device.PressBack();
        Settle();
    }
    // Joins the texts with spaces, so a card with a title and a note reads as one line, such as
    // "The night train Coming soon".
    std::string Text(const QString& what) { return user.Texts(what).join(' ').toStdString(); }

    // Made by their initializers before the constructor's body runs, so there is something to bind
    // there. The tests keep these pointers to steer what the app sees.
    std::shared_ptr<PlayedPalace> visit = std::make_shared<PlayedPalace>();
    std::shared_ptr<Pictures> pictures = std::make_shared<Pictures>();
};

// Walks one room along the edges of its time windows, a second before and a second after, then
// climbs to the end and counts the coins.
TEST_F(ReRecall, ARoomClimbsFallsAndStartsAnewAndEachMilestonePaysOnce) {
    const QString id = "1#living-room"; // ten loci: two coins a milestone
    Own(1, {"living-room"});
    // Seen from the moment Day 7 is reached, the room can still be recovered as Day 7 after 15
    // days and 3 hours less a second, a second later only as Day 3, and after 17 days and 3 hours
    // it has expired. Setting the clock back a second brings Day 1 back, so the state must follow
    // from the record and the time. A milestone that has paid once brings nothing on a second
    // climb.
    const struct {
        // Seconds since the step before; the checks come after this move.
        qint64 after;
        // Status and milestone are what is expected before the step's own recall, not after it.
        TransferStatus status;
        TransferMilestoneId milestone;
        bool recalls;
        // Coins that the recall adds. It is 0 for a recall that comes too early, one that
        // recovers, and one that repeats a paid milestone.
        int paid;
    } steps[] = {
        {0, NotPresent, D0, true, 2},
        {20 * hour - 1, PendingNextMilestone, D0, true, 0},
        {1, PendingTransfer, D1, true, 2},
        {3 * day + 3 * hour - 1, PendingTransfer, D3, true, 2},
        {4 * day - 4 * hour, PendingTransfer, D7, true, 2},
        {13 * day + 3 * hour, PendingRecover, D7, true, 0},
        {15 * day + 3 * hour - 1, PendingRecover, D7, false, 0},
        {1, PendingRecover, D3, true, 0},
        {4 * day, PendingTransfer, D7, true, 0},
        {17 * day + 3 * hour - 1, PendingRecover, D1, false, 0},
        {1, Expired, D0, false, 0},
        {-1, PendingRecover, D1, false, 0}, // the clock is set back
        {400 * day, Expired, D0, true, 0},
        {0, PendingNextMilestone, D0, false, 0},
        {-400 * day, PendingTransfer, D1, true, 0}, // it had been far ahead
        {0, PendingNextMilestone, D1, false, 0},
        {-400 * day, PendingTransfer, D3, false, 0}, // it is far behind
        {400 * day, PendingNextMilestone, D1, false, 0},
    };
    for (const auto& step : steps) {
        // The index of the step, for the failure message. It works because step refers into the
        // array and is not a copy.
        SCOPED_TRACE(&step - steps);
        Pass(step.after);
        EXPECT_EQ(StateOf(id), std::pair(step.status, step.milestone));
        const int before = Loci();
        if (step.recalls) Recall("living-room");
        EXPECT_EQ(Loci() - before, step.paid);
    }

    // Each round jumps to the second when the next recall opens. The assertion also ends the test
    // if a recall is refused, or the loop would never finish.
    while (StateOf(id).first != Finished) {
        Pass(Transfers().GetTransfer(room, id).TransferStartTimestamp - transferNow());
        ASSERT_TRUE(Transfers().TryRegisterTransferAction(room, id));
    }
    // 10 + 24 + 42 = 76 coins, of which the table's recalls brought 8. The loop starts from Day 1,
    // so it climbs Days 3 and 7 again without pay.
    EXPECT_EQ(Loci(), 5 * 2 + 6 * 4 + 7 * 6);
    EXPECT_FALSE(Transfers().CanBeTransferred(room, id));
}

// Recalls rooms one by one, in an entire palace and in sequence, and compares what listeners hear:
// the start, the payment and the end.
TEST_F(ReRecall, EveryKindOfRecallCountsAndIsAnnouncedAsItShould) {
    // With these two aliases a recall in palace 3 counts for palace 2: at the end sleeping-car is
    // recalled and boathouse is paid.
    Configure([](records::Config& config) {
        config.MemoryPalaces.Palaces[1].Alias = "space";
        config.MemoryPalaces.Palaces[2].Alias = "space_min";
    });
    Own(1, {"kitchen", "library"});
    const auto events = Get<IEventDispatcher>();
    // Puts the three kinds of event into one list, so that their order is checked as well.
    const auto hear = [this](const QString& text) { heard.push_back(text.toStdString()); };
    events->AddListener(TransferPalacesEvent::TransferStarted, {owner.get(), [=](const TransferData& t) { hear("started " + t.Id); }});
    events->AddListener(TransferEvent::StageLociClaimed, {owner.get(), [=](TransferType, const QString& id, int) { hear("paid " + id); }});
    events->AddListener(TransferPalacesEvent::TransferFinished,
                        {owner.get(), [=](const TransferData& before, const TransferData& after) {
                             // The status before is written as a number and the one after by its
                             // name; -2 is a room that had no record yet.
                             hear(Format("{0} to {1}, {2}", int(before.Status), after.Status, after.ClaimedRewardLoci));
                         }});
    visit->mode.SetStartRoom("kitchen");
    // The second round comes too early for the next milestone and must add nothing to the list.
    for (int i = 0; i < 2; ++i) {
        events->Dispatch(Engine::ModeSwitchComplete);
        Recall("kitchen");
    }
    EXPECT_THAT(Heard(), ElementsAre("started 1#kitchen", "paid 1#kitchen", "-2 to PendingNextMilestone, 1"));

    visit->mode.SetStartRoom("living-room"); // is not the user's: a lesson recalls it
    events->Dispatch(Engine::ModeSwitchComplete);
    Recall("living-room");
    // Of these four rooms only two are paid: the kitchen has just had its coins and the living
    // room is not the user's. The cloakroom counts though the test never gave it to the user. In
    // this mode no start or end is announced.
    visit->mode.mode = MemoryPalaceMode::EntirePalace;
    for (QString alias : {"cloakroom", "kitchen", "living-room", "library"})
        events->Dispatch(Engine::RecreateEntirePalaceRoomComplete, alias, false);
    EXPECT_THAT(Heard(), ElementsAre("paid 1#cloakroom", "paid 1#library"));

    visit->id = "3";
    visit->mode.mode = MemoryPalaceMode::Sequential;
    events->Dispatch(Engine::RecreateSequentialActiveRoomComplete, QString("sleeping-car"), true);
    EXPECT_THAT(Heard(), ElementsAre("paid 2#boathouse", "-2 to PendingNextMilestone, 2"));
}

// Mixes good records with a finished one, one without a milestone, one of an unknown palace and
// one with a malformed id, and expects lists that leave out or tame the odd ones.
TEST_F(ReRecall, TheListsPutTheUrgentFirstAndSurviveOddRecords) {
    Configure([](records::Config& config) { config.MemoryPalaces.Palaces[2].Status = records::MemoryPalaceStatus::COMING_SOON; });
    Store("1#cloakroom", D1140, 0);
    // Day 1 stays open until 51 hours after the first recall. The library, at 21 hours, has 30
    // left and the kitchen, at 43, has 8, so the kitchen comes first. The lamp room is already
    // losing progress and precedes both.
    Store("1#library", D0, 21 * hour);
    Store("1#kitchen", D0, 43 * hour);
    Store("2#lamp-room", D7, 14 * day);
    Store("3#luggage-van", TransferMilestoneId::None, 0);
    Store("9#gone", D0, 21 * hour);
    Store("1#a#b", D0, 21 * hour);
    const auto lists = Get<ITransferPalacesController>();
    EXPECT_EQ(Ids(lists->GetAllTransfers().urgent), "2#lamp-room 1#kitchen 1#library");
    EXPECT_EQ(Ids(lists->GetAllTransfers().upcoming), "1#living-room 2#boathouse 3#luggage-van");
    EXPECT_EQ(StateOf("3#luggage-van").first, Expired);
    // Reading the lists must not count as a change to the transfers.
    const auto counter = Transfers().UpdateCheckValue();
    lists->GetAllTransfers();
    EXPECT_EQ(Transfers().UpdateCheckValue(), counter);

    // Each of these switches the whole feature off: no kind of transfer enabled, one milestone
    // without time to recover, or two milestones in the wrong order. One bad milestone is enough
    // to empty the lists and to stop payment.
    const std::function<void(records::Config&)> switchesOff[] = {
        [](records::Config& config) { config.Transfer.EnabledTransfers = {}; },
        [](records::Config& config) { config.Transfer.Milestones[3].TimeWindowRecover = 0; },
        [](records::Config& config) { std::swap(config.Transfer.Milestones[2], config.Transfer.Milestones[3]); }};
    for (const auto& change : switchesOff) {
        Configure(change);
        Recall("living-room");
        EXPECT_THAT(lists->GetAllTransfers().all, IsEmpty());
        EXPECT_EQ(Loci(), 0);
    }
}

// Follows the first card through a whole cycle without opening the screen again: started, waiting,
// due, fading, lost, and changed from elsewhere.
TEST_F(ReRecall, ACardCountsDownAndChangesByItself) {
    Show(Screens::Transfer);
    const QString card = "transferCard#0 > ";
    const auto header = [&] { return Text(card + "caption") + ' ' + Text(card + "countdown"); };
    Press(card + "main");
    // A first recall enters a sequence of just this room; the later one, below, enters in the
    // single room mode.
    EXPECT_EQ(visit->mode.SpecificSequentialRooms, std::set<QString>{"cloakroom"});
    Recall("cloakroom");
    EXPECT_EQ(Text(card + "congrats"), "First Transfer!");
    EXPECT_FALSE(user.Find(card + "reward"));

    // Later moments are counted from here and not from each other, so the time that frames take
    // does not add up.
    const qint64 reached = transferNow();
    const auto at = [&](qint64 seconds) {
        // The 700 ms stand for a clock that is rarely on a full second. An hour and a second after
        // the recall, 20 hours less that leave 18:59:59, and the fraction must not take another
        // second off.
        Clock::SetNow(QDateTime::fromSecsSinceEpoch(reached + seconds).addMSecs(700));
        // Two short frames let the card update and end before the next full second.
        Frames(2, 0.01);
        return header();
    };
    EXPECT_EQ(at(hour + 1), "Transfer available in: 18:59:59");
    EXPECT_FALSE(user.Find(card + "congrats"));
    EXPECT_FALSE(user.Get(card + "main").property("interactable").toBool());
    EXPECT_EQ(at(20 * hour - 1), "Transfer available in: 00:00:01");
    EXPECT_EQ(at(20 * hour), "Transfer expires: tomorrow");
    // The window closes at 51 hours, so exactly 24 are left, and the date gives way to a
    // countdown.
    EXPECT_EQ(at(27 * hour), "Transfer expires in: 24:00:00");
    EXPECT_EQ(Text(card + "reward"), "+1");
    Press(card + "main");
    EXPECT_EQ(std::pair(visit->mode.mode, visit->mode.StartRoomAlias), std::pair(MemoryPalaceMode::SingleRoom, QString("cloakroom")));

    // The second recall, from which the next times run: 103 - 28 = 75 hours, the 3 days and 3
    // hours after which Day 3 is missed. At 127 hours the day for recovery is over too, and the
    // button offers a new start.
    at(28 * hour);
    Recall("cloakroom");
    EXPECT_EQ(header(), "Transfer available in: 1 day");
    EXPECT_EQ(at(32 * hour), "Transfer available: tomorrow");
    EXPECT_EQ(at(103 * hour), "Loss of progress in: 24:00:00");
    EXPECT_EQ(Text(card + "main"), "Recover");
    at(127 * hour);
    EXPECT_EQ(Text(card + "main"), "Start Transfer");

    // Changes the record behind the controller's back. The event that follows tells the app that
    // newer user data has arrived.
    Data().Transfer.SetTransferMilestone(room, "1#cloakroom", D3, transferNow()); // on another device
    Get<IEventDispatcher>()->Dispatch(accounts::UserDataEvent::Overtaken);
    Frames();
    EXPECT_EQ(Text(card + "congrats"), "Day 3 Transfer!");
    EXPECT_EQ(header(), "Transfer available in: 3 days");
}

// Checks where the list opens, that recycled cards get the right pictures, and the way from an
// urgent card through the purchase of its room to the lack of hearts.
TEST_F(ReRecall, TheScreenShowsWhatMattersAndAsksForWhatIsMissing) {
    // Four rooms that reached Day 3 a day ago and only wait, so none of them should hold the
    // middle of the screen.
    for (QString alias : {"cloakroom", "kitchen", "living-room", "library"}) Store("1#" + alias, D3, day);
    pictures->isSlow = true;
    Show(Screens::Transfer);
    const auto middleOf = [this](const QString& what) { return user.PointOf(what).y() / double(window.Surface().height()); };
    // The list has to scroll there by itself: nothing has been pressed or dragged yet.
    EXPECT_NEAR(middleOf("Conservatory"), 0.45, 0.1);

    // The first cells stand for later rooms by now, and the first pictures come last.
    user.Press("Dining car");
    std::ranges::reverse(pictures->late);
    // The list is taken out before it is run, because an answer may ask for another picture and
    // that would add to the list under the loop.
    for (const auto& answer : std::exchange(pictures->late, {})) answer();
    pictures->isSlow = false;
    // Counts the cards that were matched with a room, or the loop could pass without having
    // compared anything.
    int compared = 0;
    for (int i = 0; user.Find(QString("transferCard#%1").arg(i)); ++i) {
        const auto card = QString("transferCard#%1 > ").arg(i);
        // The cast to a reference throws if the preview is not a picture, which fails the test at
        // once.
        const auto& shown = dynamic_cast<Picture&>(user.Get(card + "preview"));
        for (const auto& palace : Get<IMemoryPalacesController>()->Palaces())
            for (const auto& r : palace.Rooms)
                if (r.Title.toStdString() == Text(card + "title")) {
                    EXPECT_TRUE(shown.GetImage() && shown.GetImage() == pictures->images[r.PreviewUrl]);
                    ++compared;
                }
    }
    EXPECT_GT(compared, 0);

    // Leaves the transfer screen, so that it is shown anew with the two urgent records that
    // follow.
    Show(Screens::MemoryPalaces);
    Store("2#lamp-room", D7, 14 * day);
    // 63 hours after Day 1 the next recall is due and its window, which ends at 75, is still open.
    // With the lamp room that makes the 2 on the button.
    Store("2#boathouse", D1, 2 * day + 15 * hour);
    Show(Screens::Transfer);
    EXPECT_EQ(Text("buttonTransfer"), "Re-recall 2");
    user.Picture("re-recall-urgent");
    Press("learnMore");
    EXPECT_TRUE(user.Find("Memories fade"));
    user.Picture("re-recall-explainer");
    Back();
    Press("Recover");
    // The lamp room has a record but does not belong to the user, so it has to be bought first.
    EXPECT_TRUE(Popup().CheckPopupOpen(Popups::RoomUnlock));
    Back();
    // No hearts and just the price of the room: the purchase succeeds and leaves 0 loci, and only
    // then are the hearts missed.
    Get<learning::IHeartsController>()->DeductHearts(5);
    Get<learning::ILociController>()->AddLoci(7);
    Press("Recover");
    Press("unlock");
    Press("Great");
    Press("Recover");
    EXPECT_TRUE(Popup().CheckPopupOpen(Popups::NotEnoughHearts));
    EXPECT_EQ(Loci(), 0);
}

TEST_F(ReRecall, TheExplainerTurnsItsPagesAndLeavesOutWhatTheyLack) {
    Configure([](records::Config& config) {
        auto& pages = config.Transfer.Explainer.Pages;
        // The second page has no title, and its picture cannot be loaded.
        pages = {pages[0], {.ImageUrl = "gone.png", .Description = "Words alone"}};
    });
    Show(Screens::Transfer);
    Press("learnMore");
    const auto page = [this] { return user.Get("pager").property("activeTab").toInt(); };
    // Swipes back from the first page and on from the last one stay where they are; only the one
    // in the middle turns the page.
    for (const auto& [swipe, reached] : {std::pair{500, 0}, {-500, 1}, {-500, 1}}) {
        user.Drag("pager", {swipe, 0});
        Settle();
        EXPECT_EQ(page(), reached);
    }
    const auto* last = user.Get("pager").property("activePage").value<QQuickItem*>();
    // The page is as high as its words, so neither the title nor the picture it lacks leaves a
    // gap.
    EXPECT_EQ(last->childItems()[0]->height(), user.Get("Words alone").height());
}

struct ReRecallReminders : ReRecall {
    // Writes each waiting notification as one line with its id, the seconds until it fires, its
    // badge and its text, so that one comparison covers them all.
    std::vector<std::string> Waiting() {
        std::vector<std::string> lines;
        for (const auto& n : notifications.Waiting())
            lines.push_back(Format("{0} in {1} s, badge {2}: {3}", n.id, Clock::Now().secsTo(n.fireTime), n.number, n.text).toStdString());
        return lines;
    }
};

// Reminders are made when the app is put aside, and only with permission, hence the two pauses.
TEST_F(ReRecallReminders, WaitWithTheirTextSecondAndBadgeAndComeInTime) {
    Store("1#living-room", D0, 19 * hour);
    Store("1#kitchen", D1, 2 * day + 12 * hour);
    device.Pause(true);
    EXPECT_THAT(Waiting(), IsEmpty());

    SetPermission(PermissionStatus::Allowed);
    device.Pause(true);
    // The first recall was 19 hours ago, so 5 more make a day and 29 make two, 3 hours before the
    // window closes at 51. The kitchen's was 60 hours ago: 12 more make three days, again 3 hours
    // before the end, and 36 make four, when it can only be recovered.
    EXPECT_THAT(Waiting(), ElementsAre("2000 in 18000 s, badge 2: Recall all 10 loci to reach Day 1 and earn 2 coins.",
                                       "2001 in 43200 s, badge 2: Recall the Kitchen soon to reach Day 3 and earn 1 coin.",
                                       "2002 in 104400 s, badge 2: Recall the Living room soon to reach Day 1 and earn 2 coins.",
                                       "2003 in 129600 s, badge 2: One recall brings it back to Day 1."));
    // Stops one second short of the 18,000, so that the next frame shows it comes on time and not
    // merely soon.
    Frames(1, 17999);
    EXPECT_THAT(notifications.Shown(), IsEmpty());
    Frames(1, 1);
    // Reads the lists back from the disk, where the one shown and the three that wait must be
    // saved already.
    const auto onDisk = NotificationCenter::ReadLists(Storage::DataFolder());
    ASSERT_EQ(std::pair(onDisk.shown.size(), onDisk.waiting.size()), std::pair(1ul, 3ul));
    EXPECT_EQ(onDisk.shown[0].title, "Living room is due");
    // Coming back to the app clears both the waiting reminders and those on display.
    device.Pause(false);
    EXPECT_EQ(notifications.Waiting().size() + notifications.Shown().size(), 0u);
}

// Sets the room to each milestone of the configuration in turn, reached just now, and wants
// reminders whole days later. The last milestone has nothing left to remind of.
TEST_F(ReRecallReminders, RingAtTheHourOfTheLastRecall) {
    SetPermission(PermissionStatus::Allowed);
    Store("1#kitchen", D0, 0);
    for (const auto& milestone : Get<services::IConfigController>()->Config().Transfer.Milestones) {
        Data().Transfer.SetTransferMilestone(room, "1#kitchen", milestone.Id, transferNow());
        Transfers().Initialize();
        device.Pause(true);
        EXPECT_EQ(notifications.Waiting().empty(), milestone.Id == D1140);
        for (const auto& reminder : notifications.Waiting())
            EXPECT_EQ(Clock::Now().secsTo(reminder.fireTime) % day, 0) << reminder.text.toStdString() << " after " << int(milestone.Id);
        // Clears the reminders before the next milestone, so that none is counted twice.
        device.Pause(false);
    }
}

TEST_F(ReRecallReminders, ThatCameDueWhileTheComputerSleptAreShownIfTheyAreStillTrue) {
    Store("1#living-room", D0, 19 * hour);
    Store("1#kitchen", D1, 2 * day + 12 * hour);
    SetPermission(PermissionStatus::Allowed);
    device.Pause(true);
    // One frame jumps over three reminders, due after 5, 12 and 29 hours; the fourth is due after
    // 36 and still waits. The living room is then at 49 of its 51 hours, so its two are true. The
    // kitchen is at 90 and missed its Day 3 at 75.
    Frames(1, 30 * hour);
    const auto is = [](int id) { return Field(&SystemNotification::id, id); };
    EXPECT_THAT(notifications.Shown(), ElementsAre(is(2000), is(2002))) << "it is too late for the kitchen's Day 3";
}

TEST_F(ReRecallReminders, AreSixteenOfEachKindAndTheStreakGoesByTheMoment) {
    Configure([](records::Config& config) {
        // Far more entries than may wait at once, for both kinds. With i / 2 the numbers 0 and 1
        // share a second, as do 2 and 3, while the streak's entries are a second apart.
        for (int i = 0; i < 120; ++i) {
            config.Transfer.Notifications.push_back({records::TransferStatus::PendingTransfer, records::TimeoutType::AfterStart, i / 2});
            config.Streaks.NotificationsDynamic.push_back({int(3 * day) + i, {{"later", "later"}}});
        }
    });
    SetPermission(PermissionStatus::Allowed);
    Store("1#kitchen", D7, 0);
    const auto streak = Get<learning::IStreakController>();
    // The streak is extended before the clock moves, so that the reminders must work out the new
    // day without a visit to the app.
    streak->Initialize();
    streak->Extend(accounts::StreakAction::Recreate);
    Pass(20 * hour); // past midnight, and nobody has looked at the streak
    device.Pause(true);

    // A reference, not a copy: the last check reads the list again after it has been cancelled and
    // refilled.
    const auto& waiting = notifications.Waiting();
    EXPECT_EQ(std::ranges::count(waiting, QString("transfer_group"), &SystemNotification::group), 16);
    ASSERT_EQ(waiting.size(), 32u);
    EXPECT_EQ(waiting[0].fireTime, QDateTime({2025, 3, 15}, {9, 26, 53}, Qt::UTC));
    EXPECT_EQ(waiting[1].fireTime, QDateTime({2025, 3, 15}, {21, 0}, Qt::UTC));
    EXPECT_EQ(waiting[1].title, "Day 2 pays 2 coins");
    // A reminder for the streak is worth showing only on its own day, so it goes stale at
    // midnight.
    EXPECT_EQ(waiting[1].staleFrom, QDateTime({2025, 3, 16}, {0, 0}, Qt::UTC));
    EXPECT_EQ(waiting[31].id, 2015);
    EXPECT_EQ(waiting[30].fireTime.secsTo(waiting[31].fireTime), 1);

    Get<services::INotificationsController>()->CancelAllScheduledNotifications();
    device.Pause(false);
    // A whole day without a recall ends the streak, and its sixteen are not posted again.
    Pass(day); // and lost
    device.Pause(true);
    EXPECT_EQ(waiting.size(), 16u);
}

TEST_F(ReRecallReminders, ThePromptComesBackUntilItIsAnsweredAndWhatWaitedIsPosted) {
    Configure(
        [](records::Config& config) { config.Features.NotificationsAuthMode = records::NotificationsAuthorizationRequestMode::Native; });
    SetPermission(PermissionStatus::NotRequested);
    Run<ui::NotificationsRequestAuthorizationCommand>();
    Settle();
    // Back closes the system's prompt without an answer. After the next Settle it is there again,
    // as the press on systemAllow needs.
    Back();
    EXPECT_FALSE(user.Find("systemAllow"));
    Settle();
    const auto controller = Get<services::INotificationsController>();
    // Scheduled while the permission is still open. The first is cancelled, and the second
    // TimerTimeout takes the place of the first one, so after the answer a single notification
    // waits. Of its 90 seconds 89 full ones are left.
    controller->ScheduleNotification(services::NotificationsTemplates::HeartsFull.Copy().SetTimeout(50));
    controller->CancelAllScheduledNotifications();
    controller->ScheduleNotification(services::NotificationsTemplates::TimerTimeout.Copy().SetTimeout(50));
    controller->ScheduleNotification(services::NotificationsTemplates::TimerTimeout.Copy().SetTimeout(90));
    EXPECT_THAT(Heard(), IsEmpty());
    Press("systemAllow");
    EXPECT_THAT(Heard(), ElementsAre("done"));
    EXPECT_THAT(Waiting(), ElementsAre(testing::StartsWith("1001 in 89 s")));
    // The token is there once the permission has been given.
    EXPECT_TRUE(controller->TryGetToken(services::NotificationsTokenType::MessagingDeviceToken));
}

TEST_F(ReRecallReminders, EachOfferEndsWithTheAnswerOrAtOnceWhenThereIsOne) {
    SetPermission(PermissionStatus::NotRequested);
    // Three offers are opened at once and take their turns. The first ends with "Later" and the
    // second only when the system has been answered.
    Popup().Open(Popups::NotificationsRequestPopup, ui::PopupCallback(Say("later")));
    Popup().Open(Popups::NotificationsRequestPopupPalaces, ui::PopupCallback(Say("answered")));
    Popup().Open(Popups::MemoryPalaceTransferNotifications);
    Settle();
    user.Picture("notifications-popup");
    Press("Later");
    Press("Allow notifications");
    // The prompt goes without an answer, so the second offer stays open and calls nobody back.
    Back();
    EXPECT_THAT(Heard(), ElementsAre("later"));
    Press("Allow notifications");
    Press("systemDeny");
    Settle();
    EXPECT_THAT(Heard(), ElementsAre("answered"));
    // The third offer has gone too: after the refusal there is nothing left to ask.
    EXPECT_FALSE(Popup().HasOpenPopups());
}

TEST_F(ReRecallReminders, AreOfferedOnceARunOnEachOccasionAndOnlyWhileUndecided) {
    using enum services::NotificationsOffer;
    const auto controller = Get<services::INotificationsController>();
    // No permission is pending yet, so there is no offer to take.
    EXPECT_FALSE(controller->TryTakeOffer(Timer));

    SetPermission(PermissionStatus::NotRequested);
    const auto hearts = Get<learning::IHeartsController>();
    hearts->DeductHeart();
    Settle();
    Press("Later");
    hearts->DeductHeart();
    // Two hours in which a heart may come back; that must not open the offer again.
    Frames(2, hour);
    EXPECT_FALSE(Popup().HasOpenPopups()) << "neither a wrong answer nor a heart that comes back asks again";
    for (const auto offer : {Timer, Transfer}) {
        // Taking an offer uses it up for this occasion, and leaves the other occasion its own.
        EXPECT_TRUE(controller->TryTakeOffer(offer));
        EXPECT_FALSE(controller->TryTakeOffer(offer));
    }
}

// The popups inside a palace, with the screen turned on its side and 5 loci in hand, just the
// price of the kitchen.
struct BuyARoomInAPalace : ReRecall {
    BuyARoomInAPalace() {
        visit->isInside = true;
        Get<IInjectionBinder>()->RebindValue<ui::IPalacePresence>(visit);
        // Swaps the device's width and height.
        device.Resize(device.Profile().size.transposed());
        Get<learning::ILociController>()->AddLoci(5);
    }

    void See(const QString& picture) {
        Settle();
        user.Picture("in-palace-" + picture);
    }
};

// The first tap opens the unlock offer through the callback. The second falls on the same spot
// while the popups change, and must not buy the room, though the user could pay.
TEST_F(BuyARoomInAPalace, ADoubleTapPaysForNothingUnseen) {
    const auto catalogue = Get<IMemoryPalacesController>();
    const auto* kitchen = &catalogue->GetRoom(1, "kitchen");
    const Callback<> sell(owner.get(), [=] { Popup().Open(Popups::MemoryPalaceRoomUnlock, {kitchen}); });
    Popup().Open(Popups::MemoryPalaceOpenRoom, {"kitchen", sell});
    Settle();
    const QPoint unlock = user.PointOf("unlock");
    user.Press("unlock");
    Frames(15);
    ASSERT_TRUE(user.Find("MemoryPalaceRoomUnlockPopup"));
    // Clicks at the remembered point and not at a widget by name, as the finger of a double tap
    // does.
    QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, unlock);
    Settle();
    EXPECT_FALSE(catalogue->CheckRoomUnlocked(*kitchen));
}

TEST_F(BuyARoomInAPalace, ThePopupsLeadFromTheDoorToTheOpenRoom) {
    const auto catalogue = Get<IMemoryPalacesController>();
    const auto* kitchen = &catalogue->GetRoom(1, "kitchen");
    Popup().Open(Popups::MemoryPalaceOpenRoom, {"kitchen", Say("unlock")});
    See("open-room");
    Press("menu");
    EXPECT_EQ(visit->menus, 1);
    Press("unlock");
    EXPECT_THAT(Heard(), ElementsAre("unlock"));

    Popup().Open(Popups::MemoryPalaceRoomUnlock, {kitchen});
    // The same offer twice. When the first has sold the room, the second must close as it is
    // shown, without taking another 5 loci.
    Popup().Open(Popups::MemoryPalaceRoomUnlock, {kitchen});
    Popup().Open(Popups::MemoryPalaceOpenRoomSuccess, {kitchen, Say("open")});
    See("room-unlock");
    EXPECT_EQ(Text("balance"), "5");
    Get<learning::ILociController>()->AddLoci(2); // as another device does
    EXPECT_EQ(Text("balance"), "7");
    Press("unlock");
    See("room-open");
    // 7 less the 5 for one kitchen; a second payment could not leave 2.
    EXPECT_EQ(Text("balance"), "2") << "the second offer has closed by itself";
    Back();
    EXPECT_THAT(Heard(), ElementsAre("open"));

    // With 2 loci the room cannot be paid for, so the controller opens the offer instead, and the
    // unlocked loci stay at 10.
    catalogue->UnlockRoom(catalogue->GetRoom(1, "library"));
    EXPECT_TRUE(Popup().CheckPopupOpen(Popups::MemoryPalaceRoomUnlock));
    EXPECT_EQ(catalogue->GetPalaceLociCount(1).unlocked, 10);
    Settle();
    EXPECT_FALSE(user.Get("unlock").property("interactable").toBool());
    // The coins arrive while the popup is open, and its button must come alive without a new
    // popup.
    Get<learning::ILociController>()->AddLoci(100);
    EXPECT_TRUE(user.Get("unlock").property("interactable").toBool());
}

// Queues popups and ends some of them by themselves, to see which callbacks run.
TEST_F(BuyARoomInAPalace, ThePopupsOfARecallCallBackOnlyWhenAskedTo) {
    using Mode = MemoryPalaceNotEnoughHeartsPopupMode;
    const auto hearts = Get<learning::IHeartsController>();
    hearts->DeductHearts(5);
    Popup().Open(Popups::MemoryPalaceHeartsTutorial);
    Settle(); // it lets the answer be seen first
    See("hearts-tutorial");
    Back();
    // The first is closed by hand and calls back. Then a heart comes while the second is on
    // display and the third is still in the queue; both must go without a call.
    for (auto* word : {"waits", "a heart came", "a heart had come"})
        Popup().Open(Popups::MemoryPalaceNotEnoughHearts, {Mode::InTheMiddleOfMode, Say(word)});
    See("no-hearts");
    Back();
    hearts->AddHeart();
    Settle();
    EXPECT_FALSE(Popup().HasOpenPopups());
    EXPECT_THAT(Heard(), ElementsAre("waits"));

    Get<learning::IStreakController>()->Initialize();
    Get<learning::IStreakController>()->Extend(accounts::StreakAction::Recreate);
    const Callback<TransferData> next{owner.get(), [this](const TransferData& t) { heard.push_back(t.Id.toStdString()); }};
    Popup().Open(Popups::StreakExtendedInPalace);
    // An amount of 12 is to be collected, while -1 stands for no reward and leaves a plain
    // "Continue".
    Popup().Open(Popups::MemoryPalaceTransferReward, {12});
    Popup().Open(Popups::MemoryPalaceTransferReward, {-1});
    // With 0 there is no counter on the popup, and declining it must not call next.
    Popup().Open(Popups::MemoryPalaceTransferNextRoom, {{.Id = "declined"}, 0, next});
    Popup().Open(Popups::MemoryPalaceTransferNextRoom, {{.Id = "taken"}, 2, next});
    See("streak");
    Press("Collect Reward");
    See("reward");
    EXPECT_EQ(Text("amount"), "+12");
    Press("Collect rewards");
    Press("Continue");
    EXPECT_FALSE(user.Find("counter"));
    Press("Not now");
    See("next-room");
    Press("Next room");
    EXPECT_THAT(Heard(), ElementsAre("taken"));
}

using PalaceSettings = ReRecall;

// Runs on the ReRecall fixture under another suite name. The quality must change with the setting,
// though no palace is open.
TEST_F(PalaceSettings, TheGraphicsLevelHoldsAtOnceAlsoOutsideAPalace) {
    using enum services::GraphicsLevel;
    // 7 is not one of the levels tested by name; it gets 0.9 and the same filtering as Low.
    for (const auto& [level, scale] : {std::pair{Low, 0.7}, {services::GraphicsLevel(7), 0.9}, {High, 1}}) {
        Get<services::ISettingsController>()->Set(services::Settings::GraphicsLevel, level);
        EXPECT_EQ(SpaceQuality::renderScale, scale);
        EXPECT_EQ(SpaceQuality::anisotropicFiltering, level == High ? AnisotropicFiltering::ForceEnable : AnisotropicFiltering::Enable);
    }
}

// Putting the app aside has to write the settings, so the test looks at the file and not at the
// controller.
TEST_F(PalaceSettings, AreSavedAlsoWhenTheAppIsPutAside) {
    Show(Screens::MindPalaceSettings);
    Press("music");
    device.Pause(true);
    EXPECT_THAT(Storage::Read(Storage::DataPath("settings.json")).value_or("").toStdString(), testing::HasSubstr(R"("music":false)"));
}

using BuyARoomList = ReRecall;

// An inactive palace is not listed at all, while one that is coming soon has a card that does not
// open.
TEST_F(BuyARoomList, ShowsEachPalaceAsItsStatusAllows) {
    Configure([](records::Config& config) {
        config.MemoryPalaces.Palaces[1].Status = records::MemoryPalaceStatus::INACTIVE;
        config.MemoryPalaces.Palaces[2].Status = records::MemoryPalaceStatus::COMING_SOON;
    });
    Show(Screens::MemoryPalaces);
    EXPECT_FALSE(user.Find("The lighthouse"));
    EXPECT_EQ(Text("palaceCard#1"), "The night train Coming soon");
    user.Picture("palaces-coming-soon");
    Press("The night train");
    EXPECT_FALSE(user.Find("Dining car"));

    Get<services::ISettingsController>()->Set(services::Settings::PalacesDevMode, true);
    // Goes to another screen and back, so that the list is shown anew with the setting on.
    Show(Screens::Transfer);
    Show(Screens::MemoryPalaces);
    Press("The lighthouse");
    EXPECT_TRUE(user.Find("keepers-cabin"));
}

// Ends the only module of the curriculum, so the next activity has to be a palace and not a
// lesson.
TEST_F(BuyARoomList, IsOfferedAfterTheLastModule) {
    start::lessons_list::loadCurriculum({start::lessons_list::moduleOf(1, {5})}, {start::lessons_list::completed(101)});
    Show(Screens::ModuleComplete, {1});
    EXPECT_THAT(Text("nextActivity"), testing::AllOf(testing::HasSubstr("The night train"), testing::HasSubstr("9/29")));
    Press("Go to all palaces");
    EXPECT_TRUE(user.Find("Memory palaces"));
}

TEST_F(BuyARoomList, TheIntroductionIsResumedFromItsCardWhichGoesAWeekAfterItsEnd) {
    // Leaves the list and comes back before it reads the card, so the answer belongs to a list
    // that was shown just now.
    const auto shownAgain = [this] {
        Show(Screens::Transfer);
        Show(Screens::MemoryPalaces);
        return user.Find("intro") ? Text("intro > start") : "gone";
    };
    const int module = Get<services::IConfigController>()->Config().MemoryPalaces.LessonIntro.ModuleId;
    const auto lessons = Get<learning::ILessonController>();
    start::lessons_list::loadCurriculum({start::lessons_list::moduleOf(module, {0})}, {});
    EXPECT_EQ(shownAgain(), "Start");
    // A lesson's id is its module's times 100 plus its place, so this is the first one. The screen
    // is not shown again here: the card has to change by itself.
    lessons->UpdateAttempt({.lessonId = module * 100 + 1, .StepIndex = 2, .StepsCount = 10, .StartedTimes = 1, .Version = 1});
    EXPECT_EQ(Text("intro > start"), "Resume") << "it was begun on another device";
    Press("Resume");
    EXPECT_TRUE(Popup().CheckPopupOpen(Popups::LessonResume));
    Popup().CloseAll(true);

    lessons->ResetAttempts();
    Get<learning::ITutorialsController>()->Complete(learning::TutorialId::MemoryPalacesIntroLesson);
    // Ten seconds short of the week, which leaves some room for the time the screens take. The ten
    // that follow bring it to the full seven days.
    Pass(7 * day - 10);
    EXPECT_EQ(shownAgain(), "Walk it again");
    Pass(10);
    EXPECT_EQ(shownAgain(), "gone");
}
}
