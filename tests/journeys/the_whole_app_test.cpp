// Nothing gets stuck: a monkey is led to each part of the app and let loose there. Whatever it does, the app neither crashes
// nor leaks nor lets an error through, and the lessons list can be reached again.
#include <QJsonArray>
#include "tests/support/journey_monkey.h"
#include "tests/support/journey_palace_step.h"
#include "tests/support/own_content.h"
#include "tests/support/seeds.h"
#include "ui/popups/popups.h"
#include "ui/screens/screens.h"

namespace the_whole_app {
using namespace std::chrono_literals;

// What a user who wants to get to the lessons would press, the most promising first.
const auto exits = QString(
                       "Exit palace, Exit lesson, Exit, Maybe Later, Later, buttonLater, closeButton, I have an account, Skip, "
                       "buttonSignInGuest, Go to menu, buttonMicroLessons, menu, close, buttonContinue, QuizScreen > option, QuizScreen > "
                       "input, yes, next")
                       .split(", ");

// The course's steps, by their kind.
const std::map<QString, QList<QJsonObject>>& stepsOfTheCourse() {
    // Read from disk once and then shared. The map is sorted by kind and the files come sorted by
    // name, so a seed finds the same steps again as long as the content stays the same.
    static const auto all = [] {
        std::map<QString, QList<QJsonObject>> byKind;
        for (const auto& file : QDir(QUORVIA_CONTENT "/curriculum").entryInfoList({"*.json"}))
            for (const QJsonValue lesson : QJsonDocument::fromJson(Storage::Read(file.filePath()).value())["lessons"].toArray())
                for (const QJsonValue step : lesson["steps"].toArray()) byKind[step["stepType"].toString()] << step.toObject();
        byKind.erase("MEMORY_PALACE"); // these have places of their own
        return byKind;
    }();
    return all;
}

// Of one lesson for each list of steps.
QJsonObject moduleOf(int id, const QString& type, const QString& title, const QList<QList<QJsonObject>>& stepsOfLessons) {
    QJsonArray lessons;
    for (const auto& steps : stepsOfLessons) {
        // The numbers are built from those above: module 21 has the lessons 210 and 211, and the
        // steps of 211 start at 2110. This holds for up to ten lessons in a module and ten steps
        // in a lesson; an eleventh lesson of module 21 would get 220, the first of module 22.
        const int lessonId = id * 10 + int(lessons.size());
        QJsonArray numbered;
        for (auto step : steps) {
            // Replaces the number from the course, so a step that is used twice in a lesson still
            // has two numbers.
            step["id"] = lessonId * 10 + numbered.size();
            numbered << step;
        }
        lessons << QJsonObject{{"id", lessonId},
                               {"moduleId", id},
                               {"priority", lessons.size()},
                               {"userTitle", QString("Lesson %1").arg(lessons.size() + 1)},
                               {"lessonType", type == "TEST" ? "Test" : "Regular"},
                               {"lessonStatus", "ACTIVE"},
                               {"lociBonus", 5},
                               {"steps", numbered}};
    }
    return {{"id", id},           {"priority", id},           {"title", title},    {"userTitle", title},
            {"moduleType", type}, {"moduleStatus", "ACTIVE"}, {"lessons", lessons}};
}

// Of 20 seeds in a row, the first 13 go to the places listed in the test below and the last 7 to
// Steps().
constexpr int placesForSteps = 7;

// Every seed has other kinds of step, and other steps of them.
struct ShortLessons : OwnContent {
    explicit ShortLessons(int seed) : OwnContent([&](Modules& modules, QJsonObject&) { Fill(modules, seed); }) {}

    // Deals the kinds out in turn. Seed 14 gives 14 % 20 % 7 = 0 and takes the first, eighth and
    // fifteenth kind; 13 to 19 give 6, 0, 1, 2, 3, 4, 5, so together the seven leave no kind out.
    static QStringList KindsOf(int seed) {
        QStringList kinds;
        for (int number = 0; const auto& [kind, steps] : stepsOfTheCourse())
            if (number++ % placesForSteps == seed % 20 % placesForSteps) kinds << kind;
        return kinds;
    }

    static void Fill(Modules& modules, int seed) {
        const auto any = [&](const QString& kind, int number = 0) {
            const auto& steps = stepsOfTheCourse().at(kind);
            // Moves on by two steps with each round of 20 seeds. Seed 45 starts at 45 / 20 * 2 =
            // 4, and number 1 then takes step 5, or step 1 if the kind has four. A kind is in the
            // map only with a step to its name, so the division is never by zero.
            return steps[(seed / 20 * 2 + number) % steps.size()];
        };
        std::erase_if(modules, [](const auto& module) { return module.first != 8 && module.first != 11; }); // those in the palace
        // The other modules of the course have just been erased, so none of them may hold this one
        // back.
        modules.at(11)["blockedBy"] = QJsonArray();
        // The numbers and titles from here on are pressed by name in the places below, as in
        // "TEST: First test (1)", and have to be changed there too.
        modules[1] = moduleOf(1, "TEST", "First test", {{any("MESSAGE")}});
        modules[21] = moduleOf(21, "REGULAR", "Two lessons", {{any("MESSAGE")}, {any("MESSAGE", 1)}});
        modules[22] = moduleOf(22, "TEST", "Second test", {{any("MESSAGE")}});
        modules[23] = moduleOf(23, "SINGLE_LESSON", "Questions", {QList<QJsonObject>(6, Question())});
        // Steps() counts from 30 in the same way to find these modules. The film left out below
        // does not upset that: it is skipped for seeds whose remainder is under 13, and those do
        // not get to Steps().
        for (int id = 30; const auto& kind : KindsOf(seed)) {
            if (kind == "VIDEO" && seed % 20 < 20 - placesForSteps) continue; // a film does not replay exactly
            modules[id] = moduleOf(id, "SINGLE_LESSON", kind, {{any(kind), any(kind, 1), any(kind, 2)}});
            ++id;
        }
    }

    static QJsonObject Question() {
        return Parse(R"({"stepType": "SIMPLE_INPUT", "maxScore": 1, "timeLimit": 20, "data": {"simpleInputAnswer": "apple",
            "simpleInputValidationMode": "FULL_STRING_LIGHT", "simpleInputRepresentationMode": "text"}})");
    }
};

// Which screens and popups the seeds have seen since the app was built. Each runs in a process of its own, and leaves a file.
void reportWhatWasNeverSeen(int seed, const QSet<QString>& seen) {
    const QDir folder(QUORVIA_SOURCES "/build/monkey");
    // Written before the files are gathered, so that this seed counts as well.
    Storage::Write(folder.filePath(QString("%1.seen").arg(seed)), QStringList(seen.begin(), seen.end()).join('\n').toUtf8());
    QStringList unseen;
    // Starts from all the screens and popups there are, and strikes out what a seed has seen.
    for (const auto* screen : ui::ScreenBase::All()) unseen << screen->ToString();
    for (const auto* popup : ui::PopupBase::All()) unseen << popup->ToString();
    int seeds = 0;
    for (const auto& file : folder.entryInfoList({"*.seen"})) {
        // A file older than the app was left by a run against an earlier build and says nothing
        // about this one.
        if (file.lastModified() < QFileInfo(QUORVIA_DRIVEN_APP).lastModified()) continue;
        ++seeds;
        for (const auto& name : Storage::Read(file.filePath()).value_or("").split('\n')) unseen.removeAll(QString::fromUtf8(name));
    }
    const auto report =
        QString("Never seen by the monkey, in %1 seeds: %2\n").arg(seeds).arg(unseen.isEmpty() ? "none" : unseen.join(", "));
    Storage::Write(folder.filePath("never-seen.txt"), report.toUtf8());
    std::cout << report.toStdString();
}

// ShortLessons has to stand before Journey: bases are built in this order, and Journey is handed
// the folder of the content. They go in reverse, so the content outlasts the journey that uses it.
// A place below is one walk, and its helpers keep to a pattern: find a known screen, press a way
// into a part of the app, let the monkey loose there.
class TheWholeApp : public testing::WithParamInterface<int>, ShortLessons, public Journey {
public:
    TheWholeApp() : ShortLessons(GetParam()), Journey(Folder()) {
        // Adding the round changes the device from one round to the next. Seeds 1 and 21 both go
        // to the account forms, but 1 + 0 is odd and gets the tablet, while 21 + 1 is even and
        // does not.
        if ((seed + seed / 20) % 2) environment.insert("QUORVIA_DEVICE", "tablet");
    }

    void FirstRun() {
        // Before the start, so that the app finds the permission still open when it comes to ask.
        SetNotificationsPermission(PermissionStatus::NotRequested);
        Open(R"({"o": {"e": true}, "b": {"a": 1}, "u": {"e": true}})");
        monkey.FindTheWayTo("QuizScreen > buttonContinue", {"Get started", "Continue"});
        Loose(50);
        LooseAtTheDoor({"buttonSignInGuest"}, 30);
    }

    void AccountForms() {
        Open();
        LooseAtTheDoor({"buttonSignIn"}, 30);
        LooseAtTheDoor({"buttonSignUp"}, 35);
        LogOut();
        Go({"buttonSignIn", "buttonForgotPassword"});
        monkey.TryToType("inputEmail", ada);
        Go({"buttonRecoverPassword"});
        Loose(20);
        // An empty way: the monkey begins on the login screen itself.
        LooseAtTheDoor({}, 25);
    }

    void LinkingAnAccount() {
        OpenAsGuest();
        LooseAt({"buttonProfile", "buttonLinkAccount"}, 20);
        LooseAt({"buttonProfile", "buttonLinkAccount", "buttonSignInEmail"}, 40);
        // Confirms the logout, which takes the guest along. The next line still gets to the list
        // because the exits include signing in as a guest.
        LooseAt({"buttonProfile", "buttonSettings", "buttonLogOut", "yes"}, 20);
        LooseAt({"buttonProfile", "buttonSettings", "buttonDeleteAccount"}, 30);
    }

    void Settings() {
        OpenAsTester();
        Go({"yes", "buttonProfile", "buttonSettings", "buttonChangePassword"});
        Loose(8);
        GoToTheList();
        Go({"buttonProfile", "buttonSettings", "buttonChangeEmail"});
        monkey.TryToType("inputFieldEmail", ada);
        // Return sends the form with the address just typed, so the monkey starts from what comes
        // after it.
        Key(Qt::Key_Return);
        Loose(18);
        for (const char* row : {"ChangeName", "Support", "About", "DeleteAccount"})
            LooseAt({"buttonProfile", "buttonSettings", QString("button") + row}, 18);
    }

    // The sections are parts of button names: "Streaks" becomes "buttonStreaksSubmenu". The list
    // is split between two places to keep a run short.
    void DevelopersMenu(const QStringList& sections) {
        OpenAsTester();
        for (const auto& section : sections)
            LooseAt({"buttonProfile", "buttonSettings", "buttonDevelopersMenu", "button" + section + "Submenu"}, 18);
    }

    void MainScreens() {
        OpenAsGuest(R"({"r": {"a": true, "s": 1}})");
        LooseAt({"buttonProfile", "buttonGotoNumbersCheatsheet"}, 40);
        for (const char* counter : {"heartsCounter", "lociCounter", "streakCounter"}) LooseAt({counter}, 12);
        LooseAt({"buttonProfile"}, 25);
        LooseAt({"buttonTransfer"}, 15);
    }

    void PalacesAndRooms() {
        OpenAsGuest();
        const QStringList details{"buttonMindPalaces", "The town house"};
        WalkInThePalace([&] { walk.WalkTo(-2.4, -3); }); // to a locked door
        // Three buttons in a row are called unlock, so each is named together with what holds it.
        Go({"MindPalaceHUD > unlock", "MemoryPalaceOpenRoomPopup > unlock", "MemoryPalaceRoomUnlockPopup > unlock"});
        Loose(20);
        LooseAt(details + QStringList{"allLoci"}, 25);
        LooseAt(details + QStringList{"details"}, 25);
        LooseAt(details + QStringList{"buy", "unlock"}, 20);
        LooseAt(details, 30);
    }

    void WalkInThePalace(const std::function<void()>& way) {
        GoToTheList();
        Go({"buttonMindPalaces", "The town house", "MemoryPalaceDetailsScreen > explore"});
        // The walk steers by the controls and cannot begin before they are there.
        walk.WaitForTheControls();
        SetFrameRate(15); // to stop where it should
        way();
        // The walk goes past the monkey, which therefore takes the app over anew where the walk
        // has ended.
        monkey.TakeOver();
    }

    void BeginToRecall() {
        WalkInThePalace([&] { walk.WalkInto("cloakroom"); });
        Go({"recreate"});
    }

    void APalace() {
        SetNotificationsPermission(PermissionStatus::NotRequested);
        // A patch that names this key keeps Open() from putting in its own, more generous values.
        OpenAsGuest(R"({"q": {"d": 1, "m": 1}})");
        BeginToRecall();
        // One object is placed by hand, so the monkey comes into a recall that is under way. It
        // gets the longest turn of all places.
        walk.Place(1, "Penguin");
        Loose(130);
    }

    void ARecalledRoom() {
        SetNotificationsPermission(PermissionStatus::NotRequested);
        OpenAsGuest();
        BeginToRecall();
        // The whole room is recalled first, because what is visited afterwards, right away and 21
        // hours later, builds on it.
        walk.Recall("cloakroom");
        Loose(50);
        GoToTheList();
        Pass(21h);
        LooseAt({"buttonTransfer", "info"}, 10);
        LooseAt({"buttonTransfer", "main"}, 30);
    }

    void LessonsInThePalace() {
        OpenAsGuest();
        LooseAt({"buttonMindPalaces", "start", "main"}, 60);
        LooseInModule("Walks through the house", {"A room at your own pace", "main"}, 60);
    }

    void Results() {
        OpenAsGuest();
        // Follows the order of the course: the first test, both lessons, the second test. How far
        // each gets depends on the monkey, so the ways name buttons that may be missing.
        LooseAt({"TEST: First test (1) > buttonPreTest", "main"}, 12);
        LooseInModule("Two lessons", {"REGULAR: Two lessons (21) > Lesson 1", "main"}, 20);
        LooseInModule("Two lessons", {"REGULAR: Two lessons (21) > Lesson 2", "main", "next"}, 20);
        LooseAt({"TEST: Second test (22) > buttonPostTest", "main", "next"}, 15);
        GoToTheList();
        Pass(50h);
        Loose(30);
    }

    void ClosedDoors() {
        SetNotificationsPermission(PermissionStatus::NotRequested);
        Open("{}", {.maintenance = true});
        // Behind these two doors there is no way on for the monkey to look for. It may restart
        // again before the list has to be found.
        monkey.mayRestart = false;
        Loose(15);
        Quit();
        Open("{}", {.minimumVersion = "99.0.0"});
        Loose(15);
        Quit();
        monkey.mayRestart = true;
        OpenAsGuest(R"({"q": {"d": 1, "m": 1}})");
        // Three visits to the six questions, with the less generous values from the patch.
        for (int time = 0; time < 3; ++time) LooseAt({"SINGLE_LESSON: Questions (23) > buttonSingleLesson"}, 35);
    }

    void Steps() {
        OpenAsGuest();
        // Has to count like Fill(), from 30 and in the order of KindsOf(), or the names would not
        // match the modules.
        for (int id = 30; const auto& kind : KindsOf(seed))
            LooseAt({QString("SINGLE_LESSON: %1 (%2) > buttonSingleLesson").arg(kind).arg(id++)}, 40);
    }

    void GoToTheList() { monkey.FindTheWayTo("MicroLessonsScreen > microLessonsContainer", exits); }

    // Stands before the monkey, which is built from it: members are set up in the order of their
    // declaration.
    const int seed = GetParam();
    Monkey monkey{*this, seed};

private:
    // With hearts and loci to spare, unless the patch of the configuration says otherwise.
    void Open(const QByteArray& patch = "{}", backend::Switches switches = {}) {
        // Replaces a patch that came with the switches; it has to be passed as the first argument.
        switches.configurationPatch = Parse(patch);
        if (!switches.configurationPatch.contains("q")) switches.configurationPatch["q"] = Parse(R"({"d": 50, "m": 50, "l": 100})");
        Switch(switches);
        Start();
        monkey.TakeOver();
    }

    void OpenAsGuest(const QByteArray& patch = "{}") {
        Open(patch);
        GoToTheList();
    }

    void OpenAsTester() {
        Open();
        SignUp("tester@quorvia.example");
        Press("Send Confirmation Email");
        monkey.Look();
        // Needs the mail that the button above has asked for.
        ASSERT_TRUE(server.FollowLink(server.Mails().last()));
        Pass(5s);
    }

    // As far as what the monkey has done before allows.
    void Go(const QStringList& way) {
        // Stops at the first button that cannot be pressed. This is no failure: the monkey is then
        // let loose from wherever the way has ended.
        for (const auto& button : way)
            if (!monkey.TryToPress(button)) return;
    }

    // From seed 20 on, 50 actions become 150.
    void Loose(int actions) { monkey.LetLoose(seed < 20 ? actions : 3 * actions); } // the further seeds are a search, and take their time

    void LooseAt(const QStringList& way, int actions) {
        GoToTheList();
        Go(way);
        Loose(actions);
    }

    void LogOut() {
        // The deepest button comes first. From the list the way is profile, settings, log out,
        // yes; were the profile preferred, the search could turn back before it is through. The
        // goal is a button of the login screen, so nobody is signed in any more when it is found.
        monkey.FindTheWayTo("buttonSignInGuest", QStringList{"yes", "buttonLogOut", "buttonSettings", "buttonProfile"} + exits);
    }

    void LooseAtTheDoor(const QStringList& way, int actions) {
        LogOut();
        Go(way);
        Loose(actions);
    }

    void LooseInModule(const QString& title, const QStringList& way, int actions) {
        GoToTheList();
        // A module that is folded up does not show its buttons, so its title is pressed first. If
        // the first button can be touched already, pressing the title is left out, as it might
        // fold the module up. The list has to be open before this is asked.
        LooseAt(monkey.CanTouch(way.first()) ? way : QStringList{title} + way, actions);
    }

    TownHouseWalk walk{*this};
};

TEST_P(TheWholeApp, NothingGetsStuck) {
    // The size is fixed at 13, so an entry too many does not compile. One too few would leave an
    // empty function, which throws when called.
    const std::function<void()> places[20 - placesForSteps] = {
        [&] { FirstRun(); },
        [&] { AccountForms(); },
        [&] { LinkingAnAccount(); },
        [&] { Settings(); },
        [&] {
            DevelopersMenu({"Analytics", "Configuration", "Firebase", "LogsHistory", "DeepLinks", "Vibrations", "Notifications"});
        },
        [&] {
            DevelopersMenu({"Consumable", "Streaks", "RateApp", "Transfer", "Lessons", "Palaces"});
        },
        [&] { MainScreens(); },
        [&] { PalacesAndRooms(); },
        [&] { APalace(); },
        [&] { ARecalledRoom(); },
        [&] { LessonsInThePalace(); },
        [&] { Results(); },
        [&] { ClosedDoors(); }};
    // Seed 25 gives 5, the second half of the developers' menu; seed 33 gives 13, which is past
    // the list, and goes to Steps().
    const auto place = std::size_t(seed % 20);
    place < std::size(places) ? places[place]() : Steps();
    // The check that gives the test its name: from wherever the monkey was left, the list must be
    // found again. The report comes after it, so what was met on this way back counts as seen too.
    GoToTheList();
    reportWhatWasNeverSeen(seed, monkey.seen);
}

INSTANTIATE_TEST_SUITE_P(Monkey, TheWholeApp, seeds());
}
