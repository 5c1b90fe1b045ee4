#include <QRegularExpression>
#include <set>
#include "tests/support/journey_rough_life.h"
#include "tests/support/offers.h"
#include "tests/support/own_content.h"
#include "tests/support/seeds.h"

namespace {
using namespace std::chrono_literals;

constexpr int sittings = 2; // each ends in a kill

struct Done {
    int heartsLost = 0;
    int lessonsPaid = 0;
    int streak = 0;
    bool operator==(const Done&) const = default;
    friend void PrintTo(const Done& done, std::ostream* to) {
        *to << done.heartsLost << " hearts lost, " << done.lessonsPaid << " lessons paid, a streak of " << done.streak;
    }
};

// The app is killed where the seed decides.
class Kills : public RoughLife, public testing::WithParamInterface<int> {
protected:
    explicit Kills(const QString& contentFolder, int firstLoci = 0) : RoughLife(contentFolder, GetParam(), firstLoci) {}

    void FillForm() {
        Ask("type", "inputEmail", ada);
        Ask("type", "inputPassword", adasPassword);
    }

    // Some frames after the touch; every other time with a save under way, which the server may be sitting on.
    void KillAfter(const std::function<void()>& touch, const std::function<void()>& look) {
        if (Roll(3) == 0) SetNetwork({.slow = {"/documents"}, .delay = 1h});
        touch();
        SetFrameRate(20);
        if (const int frames = Roll(30)) { // without one, nothing of the touch has been drawn
            Frames(frames);
            look();
        }
        if (Roll(2) == 0) {
            SetPaused(true);
            Frames(Roll(3));
        }
        Send("frames", {}, 3);
        Kill();
        ++kills;
        ChangeNetwork();
        if (Roll(6) == 0) KillWhileLoading();
    }

    void SignInOnAnotherDevice() {
        Kill();
        environment.insert("QUORVIA_DATA", files.filePath("second device"));
        ASSERT_NO_FATAL_FAILURE(ComeBack());
        SignIn();
        Press("NotificationsRequestScreen > Later"); // this device has not been asked yet
        WaitFor("lociCounter");
    }

    int kills = 0;

private:
    // While the app sends what the last run has left, and loads.
    void KillWhileLoading() {
        SetNetwork({.slow = {"/documents"}, .delay = 1h});
        Start();
        Frames(30 + Roll(200));
        Kill();
        ++kills;
        ChangeNetwork();
    }
};

// Ada signs up and plays, one touch after another, as the seed decides. She keeps count of what the screen has shown as done.
class KillsLoseNothing : OneModuleContent, public Kills {
protected:
    KillsLoseNothing() : OneModuleContent(ShortLessons()), Kills(Folder()) {}

    // Does what it takes to get on, short of the last touch.
    QString NextTouch() {
        for (const auto& offer : offers)
            if (Sees(offer.seenBy)) return offer.declinedWith;
        if (Sees("GenericPopup")) { // it can only be about the network
            SetNetwork({});
            return "GenericPopup > yes";
        }
        for (QString button : {"Got it", "resumeButton", "statement > button", "StreakScreen > main", "LessonCompleteScreen > next"})
            if (Sees(button)) return button;
        if (Sees("option#1")) {
            Tap(Roll(3) == 0 ? "option#0" : "option#1");
            return "main";
        }
        if (Sees("MicroLessonsScreen")) return Property("expandableToggle", "on").toBool() ? NextShortLesson() : "Drill";
        if (!Sees("inputPassword")) return server.Accounts().isEmpty() ? "buttonSignUp" : "buttonSignIn";
        FillForm();
        return Sees("SignUpScreen") ? "buttonSignUp" : "buttonLogIn";
    }

    void Look() {
        static const QRegularExpression streakTitle(R"(^(\d+) Day Streak!$)");
        isSignedUp |= Sees("MicroLessonsScreen");
        if (Sees("header > hearts")) seen.heartsLost = std::max(seen.heartsLost, firstHearts - Text("header > hearts").toInt());
        const QStringList texts = Texts();
        for (const QString& text : texts) {
            const int streak = streakTitle.match(text).captured(1).toInt();
            if (streak <= seen.streak) continue;
            seen.streak = streak;
            streakDay = Now().date();
        }
        const QString result = texts.filter(QRegularExpression(" results$")).value(0);
        if (texts.contains("Congrats, You’ve earned Loci coins!") && std::exchange(lastResult, result) != result) ++seen.lessonsPaid;
    }

    void Play(int touches) {
        while (touches-- > 0) {
            if (Roll(4) == 0) ChangeNetwork();
            Press(NextTouch());
            Look();
            if (Roll(8) == 0) PutAside();
        }
    }

    void PutAside() {
        SetPaused(true);
        SetPaused(false);
        Settle();
    }

    Done TopPanel() {
        const int loci = Text("lociCounter").toInt();
        const int streak = Texts("streakCounter").first().toInt();
        EXPECT_EQ(loci % lociForALesson, streak * lociForADay) << "a day and its reward are kept together";
        return {firstHearts - Texts("heartsCounter").first().toInt(), loci / lociForALesson, streak};
    }

    // What the last touch had set off may be there too. What the server counts as complete is paid, seen or not.
    void ExpectAllThatWasSeen(const QDate& playedOn) {
        if (Sees("LoginScreen")) {
            EXPECT_FALSE(isSignedUp) << "the session is lost";
            return;
        }
        const Done kept = TopPanel();
        SCOPED_TRACE("seen: " + testing::PrintToString(seen) + "; kept: " + testing::PrintToString(kept));
        const auto attempts = server.Accounts().first().attempts;
        const int complete = int(std::ranges::count(attempts, 1, &backend::StoredAttempt::completedTimes));
        if (complete > std::exchange(completeBefore, complete)) daysWithALesson.insert(playedOn);
        ASSERT_THAT(kept.heartsLost - seen.heartsLost, testing::AnyOf(0, 1));
        ASSERT_EQ(kept.lessonsPaid, complete);
        ASSERT_EQ(kept.streak, int(daysWithALesson.size()));
        ASSERT_TRUE(kept.lessonsPaid >= seen.lessonsPaid && kept.streak >= seen.streak);
        seen = kept;
        isSignedUp = true;
    }

    Done seen;
    bool isSignedUp = false;
    QDate streakDay; // when it was last seen to grow
    QString lastResult;
    int completeBefore = 0; // this sitting
    std::set<QDate> daysWithALesson;
};

TEST_P(KillsLoseNothing, OnThisDeviceOrAnother) {
    SCOPED_TRACE("seed " + std::to_string(GetParam()));
    ASSERT_NO_FATAL_FAILURE(ComeBack());
    for (int sitting = 1; sitting <= sittings; ++sitting) {
        const QDate today = Now().date();
        Play(1 + Roll(12));
        const QString touch = NextTouch();
        KillAfter([&] { Tap(touch); }, [&] { Look(); });
        if (sitting == sittings) SetNetwork({});
        if (streakDay == Now().date() && Roll(2) == 0) Pass(24h); // all tokens have expired
        ASSERT_NO_FATAL_FAILURE(ComeBack());
        ASSERT_NO_FATAL_FAILURE(ExpectAllThatWasSeen(today));
    }

    ASSERT_NO_FATAL_FAILURE(SignInOnAnotherDevice());
    EXPECT_EQ(TopPanel(), seen);
    EXPECT_EQ(server.Accounts().first().displayName, "ada");
    Kill();
    std::cout << "Seed " << GetParam() << ": " << kills << " kills; " << testing::PrintToString(seen) << '\n';
}

INSTANTIATE_TEST_SUITE_P(Seed, KillsLoseNothing, seeds());

constexpr int firstLoci = 50, kitchensPrice = 5;
const QString note = "a heron inside", pegWord = "soda";

// A guest writes, buys, recalls and links the account, in the seed's order. What a kill has undone unseen, she does again.
class KillsLoseNothingOwned : public Kills {
protected:
    struct Errand {
        const char* name;
        std::function<void()> prepare; // from a tab of the main menu, all but the last touch
        std::function<void()> touch;
        std::function<bool()> isShownAsDone;
        std::function<bool()> isKept; // asked on a tab of the main menu
    };

    KillsLoseNothingOwned() : Kills({}, firstLoci) {}

    std::vector<Errand> Errands() {
        const auto enter = [this] { Ask("key", {}, int(Qt::Key_Return)); };
        return {{"a note", [this] { OpenNotes(), Type(Note(0), note); }, enter, [] { return true; },
                 [this] { return OpenNotes(), Property(Note(0), "text") == note; }},
                {"a peg word", [this] { OpenPegList(), EditPegWord("seed", pegWord); }, [this] { SetPaused(true); },
                 [this] { return Sees("resetButton"); }, [this] { return HasPegWord(); }},
                {"a room", [this] { OpenTownHouse(), Press("roomCard#1 > buy"); }, [this] { Tap("unlock"); },
                 [this] { return Sees("Congrats! Kitchen was unlocked") || Sees("10/50"); }, [this] { return OwnsKitchen(); }},
                {"a recall", [this] { RecallUpToTheLastObject(); }, [this] { Tap(lastObject); },
                 [this] { return Sees("StreakExtendedInPalacePopup"); }, [this] { return HasRecalled(); }},
                {"the link", [this] { FillLinkForm(); }, [this] { Tap("buttonLinkToEmail"); },
                 [this] { return Sees("You are good to go!"); }, [this] { return IsLinked(); }}};
    }

    void ComeBackToTheList() {
        ASSERT_NO_FATAL_FAILURE(ComeBack());
        ASSERT_FALSE(Sees("LoginScreen")) << "the session is lost";
        SetNetwork({});
        SetFrameRate(5);
        declineOffers(*this);
    }

    // Each is paid with what it brings, and once.
    void ExpectTheBalance() {
        const int recalled = HasRecalled();
        EXPECT_EQ(Texts("streakCounter").first().toInt(), recalled);
        const int loci = Text("lociCounter").toInt();
        EXPECT_EQ(loci, firstLoci + recalled * (lociForADay + lociForARecall) - OwnsKitchen() * kitchensPrice);
    }

private:
    bool OwnsKitchen() { return OpenTownHouse(), Sees("10/50"); }

    bool HasPegWord() {
        OpenPegList();
        const bool has = Sees(pegWord);
        Back();
        return has;
    }

    // Until then the cloakroom's card offers its first recall, and the kitchen has none.
    bool HasRecalled() {
        OpenTab("buttonTransfer");
        return Texts().join(' ').contains("Kitchen");
    }

    void FillLinkForm() {
        OpenTab("buttonProfile");
        Press("buttonLinkAccount");
        Press("buttonSignInEmail");
        FillForm();
        if (Roll(3) == 0) SetNetwork({.lostReplies = {"/identity/v1/accounts:signUp"}});
    }

    // An account that the app still took for a guest's would be deleted at log-out.
    bool IsLinked() {
        OpenTab("buttonProfile");
        const bool isLinked = server.Accounts().first().email == ada;
        if (isLinked && Sees("buttonLinkAccount")) { // that start could not ask the service
            Kill();
            ComeBackToTheList();
            OpenTab("buttonProfile");
        }
        EXPECT_NE(Sees("buttonLinkAccount"), isLinked);
        return isLinked;
    }
};

TEST_P(KillsLoseNothingOwned, NotesPegWordsRoomsRecallsAndTheLink) {
    SCOPED_TRACE("seed " + std::to_string(GetParam()));
    ASSERT_NO_FATAL_FAILURE(ComeBack());
    SetFrameRate(5);
    enterAsGuest(*this);
    auto errands = Errands();
    for (size_t left = errands.size(); left > 1; --left) std::swap(errands[left - 1], errands[Roll(int(left))]);

    for (const auto& errand : errands) {
        SCOPED_TRACE(errand.name);
        bool isKept = false;
        for (int attempt = 0; !isKept; ++attempt) {
            ASSERT_LT(attempt, 2);
            bool isSeen = false;
            errand.prepare();
            if (attempt == 0) {
                if (Roll(2) == 0) ChangeNetwork();
                KillAfter(errand.touch, [&] { isSeen = errand.isShownAsDone(); });
            } else {
                SetNetwork({});
                errand.touch();
                Settle();
                Kill();
            }
            ASSERT_NO_FATAL_FAILURE(ComeBackToTheList());
            isKept = errand.isKept();
            ASSERT_TRUE(isKept || !isSeen);
            ExpectTheBalance();
        }
    }

    ASSERT_NO_FATAL_FAILURE(SignInOnAnotherDevice());
    declineOffers(*this);
    for (const auto& errand : errands) EXPECT_TRUE(errand.isKept()) << errand.name;
    ExpectTheBalance();
    EXPECT_EQ(server.Accounts().size(), 1);
    Kill();
    std::cout << "Seed " << GetParam() << ": " << kills << " kills\n";
}

INSTANTIATE_TEST_SUITE_P(Seed, KillsLoseNothingOwned, seeds());
}
