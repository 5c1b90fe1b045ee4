/*
 * Lets one guest live at random on two devices that lose the network, are put aside or get killed,
 * and then checks that both show the same belongings. Device remembers in what state its user left
 * it and finds the way back to the main menu. The fixture is the first device and owns the second;
 * it draws the deeds and keeps its own account of days, prices and replaced texts. At the end the
 * network returns, the devices exchange their news, and the screens are compared with each other
 * and with that account.
 */
#include <QRegularExpression>
#include <numeric>
#include <set>
#include "tests/support/journey_rough_life.h"
#include "tests/support/offers.h"
#include "tests/support/own_content.h"
#include "tests/support/seeds.h"

namespace {
using namespace std::chrono_literals;

// The guest starts with firstLoci, from which the final sum is reckoned.
constexpr int moments = 10, firstLoci = 50;
constexpr int texts = 2; // notes, and as many peg words

// RoughLife with a memory of how the user left the app, so that the next deed can start from any
// state.
class Device : public RoughLife {
public:
    using RoughLife::RoughLife;

    // From wherever the user has left it, to a tab of the main menu. A lesson is played to its end.
    void GoHome() {
        // The app has to run before it can be resumed. A device put aside and killed later has
        // both flags set and takes both steps.
        if (isClosed) ComeBack();
        if (isAside) SetPaused(false);
        isClosed = isAside = isPlaying = false;
        SetFrameRate(5);
        // Each touch can uncover another screen, so the question is asked anew until nothing is
        // left to close.
        for (QString touch; !(touch = NextTouch()).isEmpty();) Press(touch);
    }

    void PutAside() {
        // A killed app cannot go to the background, as can happen after Recall().
        if (isClosed) return;
        SetPaused(true);
        isAside = true;
    }

    void Close() {
        Kill();
        isClosed = true;
    }

    // The order is fixed, as the test reads it by index: 0 the loci, 1 the streak, 2 the hearts, 3
    // the count of the town house, and from 4 on the notes and then the peg words. Index 3 holds
    // only if exactly one text on the screen has the form of a number and /50.
    QStringList Belongings() {
        OpenTab("buttonMicroLessons");
        QStringList all{Text("lociCounter"), Texts("streakCounter").first(), Texts("heartsCounter").first()};
        OpenTownHouse();
        all << Texts().filter(QRegularExpression("^[0-9]+/50$"));
        Press("roomCard#0 > details");
        for (int i = 0; i < texts; ++i) all << Note(i) + ": " + Property(Note(i), "text").toString();
        OpenPegList();
        for (int i = 0; i < texts; ++i) all << Peg(i) + ": " + Text(Peg(i));
        Back();
        return all;
    }

    // Stays true for a lesson left in the middle until GoHome() finishes it. Live() lets no day
    // pass meanwhile.
    bool isPlaying = false; // a lesson is open

    static QString Peg(int index) { return QString("wordLabel#%1").arg(index); }

private:
    // Names the one thing to press next, or nothing once the way is clear. What lies on top is
    // asked for first: offers, then popups, then the buttons of screens, and a question of a
    // lesson last.
    QString NextTouch() {
        Settle();
        for (const auto& offer : offers)
            if (Sees(offer.seenBy)) return offer.declinedWith;
        if (Sees("StreakLostPopup")) return "Start over"; // what the other one did yesterday has not come through yet
        if (Sees("GenericPopup")) {                       // it can only be about the network
            // The network has to be back before the retry, or the same popup would return and
            // GoHome() would not end.
            SetNetwork({});
            return "GenericPopup > yes";
        }
        for (QString button :
             {"Got it", "resumeButton", "statement > button", "StreakScreen > main", "Go to menu", "LessonCompleteScreen > next"})
            if (Sees(button)) return button;
        if (!Sees("option#0")) return {};
        // A question takes two rounds: as long as the main button is inactive the right option is
        // chosen, and the next call then finds the button ready.
        return Property("main", "interactable").toBool() ? "main" : "Right";
    }

    // Only there so that a Device can be created as an object; the second one is never run as a
    // test of its own.
    void TestBody() override {}
    // A new device counts as closed, so its first GoHome() starts the app.
    bool isClosed = true, isAside = false;
};

// A guest with two devices, who keeps count of what they have shown as done.
class TwoDevicesOfOneUser : OneModuleContent, public Device, public testing::WithParamInterface<int> {
protected:
    // The content is the first base and therefore ready when Device asks for its Folder().
    TwoDevicesOfOneUser() : OneModuleContent(ShortLessons()), Device(Folder(), GetParam(), firstLoci) {}

    // Starts the next short lesson and may leave it at any point: unanswered, after the verdict,
    // or played to the end by GoHome().
    void Play(Device& device) {
        const QString next = NextShortLesson();
        device.OpenTab("buttonMicroLessons");
        if (device.Sees("Drill") && !device.Sees("Short 1")) device.Press("Drill");
        device.Press(next);
        device.isPlaying = true;
        // The die is thrown before the screen is asked, so the throw is used up in either case and
        // does not depend on what is shown.
        if (Roll(3) == 0 || !device.Sees("Right")) return; // it stays open, or cannot be had now
        device.Press(Roll(3) == 0 ? "Wrong" : "Right");
        device.Press("main");
        if (Roll(3) > 0) device.GoHome();
    }

    // Buys the first room that is still for sale, one at most. With none left the device simply
    // stays in the town house.
    void Buy(Device& device) {
        device.OpenTownHouse();
        for (int room = 1; room < 5; ++room) {
            const QString buy = QString("roomCard#%1 > buy").arg(room);
            if (!device.Sees(buy)) continue;
            // The price is the third word of the button, so "Unlock for 10" would give 10.
            const int price = device.Text(buy).section(' ', 2, 2).toInt();
            device.Press(buy);
            if (device.Sees("unlock")) device.Press("unlock"); // else the other one's news have just come
            // Noted even when the other device turned out to have bought the room. The key is the
            // room, so one bought on both still counts once in what was spent.
            prices[room] = price;
            return device.Back();
        }
    }

    void Write(Device& device) {
        const int i = Roll(texts);
        if (Roll(2) == 0) {
            device.OpenNotes();
            device.Type(Note(i), NewText(Note(i), device.Property(Note(i), "text").toString()));
        } else {
            device.OpenPegList();
            device.EditPegWord(Peg(i), NewText(Peg(i), device.Text(Peg(i))));
        }
        device.Key(Qt::Key_Return);
        device.Back();
    }

    // Remembers the text about to be replaced in the form Belongings() uses, so the two can be
    // compared directly. The running number makes each new text unique: an old one on the screen
    // at the end can only have come back.
    QString NewText(const QString& field, const QString& seen) {
        replaced.insert(field + ": " + seen);
        return QString("text %1").arg(++written);
    }

    void Recall(Device& device) {
        device.RecallUpToTheLastObject();
        device.Press(lastObject);
        // Killed straight after the last object, so that the recall has to outlive the end of the
        // app.
        device.Close();
        hasRecalled = true;
    }

    // Adds today only if more is done than at the last call, so it must run after each deed and
    // before time passes. Lessons are counted on the server: one finished without a network is
    // noted once it has arrived, while a recall counts at once.
    void NoteDay() {
        const int done = LessonsDone() + hasRecalled;
        if (std::exchange(doneBefore, done) < done) days.insert(Now().date());
    }

    int LessonsDone() const {
        return int(
            std::ranges::count_if(server.Accounts().first().attempts, [](const auto& attempt) { return attempt.completedTimes > 0; }));
    }

    void Live() {
        for (int moment = 0; moment < moments; ++moment) {
            const bool isFirst = Roll(2);
            Device& device = isFirst ? *this : *other;
            if (Roll(2)) ChangeNetwork();
            // The numbers index the two lists below and choose the branch further down, so they
            // must be changed together: 0 to 2 play, 3 buys, 4 to 6 write and 7 recalls. Once the
            // recall is done a 7 writes, though the printed line still says recall.
            const int what = Roll(8), end = Roll(4);
            constexpr const char *deeds[] = {"play", "play", "play", "buy", "write", "write", "write", "recall"},
                                 *ends[] = {"put aside", "killed", "left on", "left on"};
            std::cout << Now().toString(Qt::ISODate).toStdString() << ": " << deeds[what] << " on the " << (isFirst ? "first" : "second")
                      << ", which is then " << ends[end] << '\n';
            ASSERT_NO_FATAL_FAILURE(device.GoHome());
            if (what < 3)
                Play(device);
            else if (what < 4)
                Buy(device);
            else if (what < 7 || hasRecalled)
                Write(device);
            else
                Recall(device);
            NoteDay();
            if (end == 0) device.PutAside();
            if (end == 1) device.Close();
            // A night passes only after a day that counted and with no lesson open on either
            // device. Otherwise the streak could break, and the final check expects it to equal
            // the number of days noted.
            const bool sleeps = days.contains(Now().date()) && !isPlaying && !other->isPlaying && Roll(3) == 0;
            Pass(sleeps ? 24h : std::chrono::minutes(Roll(20)));
        }
    }

    std::unique_ptr<Device> other;
    std::set<QDate> days;
    std::map<int, int> prices;  // of the rooms bought
    std::set<QString> replaced; // texts
    bool hasRecalled = false;
    int written = 0, doneBefore = 0;
};

TEST_P(TwoDevicesOfOneUser, AgreeAboutAllThatWasDoneOnEither) {
    SCOPED_TRACE("seed " + std::to_string(GetParam()));
    StartAsGuest();
    Close();
    other = std::make_unique<Device>(*this, SecondDeviceOf{*this});
    ASSERT_NO_FATAL_FAILURE(Live());

    // Three rounds for both devices with 30 seconds after each, so that what one sends can reach
    // the other and come back. NoteDay() runs in each round for lessons that only now arrive.
    SetNetwork({});
    Device* const devices[] = {this, other.get()};
    for (int exchange = 0; exchange < 3; ++exchange) {
        for (Device* device : devices) device->GoHome();
        NoteDay();
        Pass(30s);
    }
    const QStringList belongings = Belongings();
    EXPECT_EQ(belongings, other->Belongings());
    const int spent = std::accumulate(prices.begin(), prices.end(), 0, [](int sum, const auto& room) { return sum + room.second; });
    // All income less the rooms, each from the fixture's own account: a lesson pays once however
    // often it was played, a day once however much was done on it.
    EXPECT_EQ(belongings[0].toInt(),
              firstLoci + LessonsDone() * lociForALesson + int(days.size()) * lociForADay + hasRecalled * lociForARecall - spent);
    EXPECT_EQ(belongings[1].toInt(), int(days.size()));
    // The town house starts at 5 and grows by the price of each room. Rooms bought for 5 and 10
    // would show 20/50.
    EXPECT_EQ(belongings[3], QString("%1/50").arg(5 + spent));
    for (const QString& text : belongings.mid(4)) EXPECT_FALSE(replaced.contains(text)) << text.toStdString() << " is back";
    // The test framework tears down only the fixture itself, so the second device is done by hand.
    other->TearDown();
    std::cout << "Seed " << GetParam() << ": " << belongings.join(" | ").toStdString() << '\n';
}

INSTANTIATE_TEST_SUITE_P(Seed, TwoDevicesOfOneUser, seeds(3));
}
