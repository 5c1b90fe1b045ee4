/*
 * Gives a journey fixed prices, short lessons and a network whose troubles are drawn from a seed.
 * The prices are made before the first switch and go along with each later one made through
 * SetNetwork, so changing the network does not change what things cost. ComeBack starts the app
 * and gets it past the popups; the Open methods then go from tab to page, and the walk takes over
 * inside the town house.
 */
#include "tests/support/journey_rough_life.h"

// No heart grows back within a life.
static QJsonObject plainPrices(int firstLoci) {
    constexpr int hearts = RoughLife::firstHearts, day = RoughLife::lociForADay;
    return {{"q", QJsonObject{{"d", hearts}, {"m", hearts}, {"r", 1'000'000}, {"l", firstLoci}}},
            {"k", QJsonObject{{"b", QJsonObject{{"a", QJsonObject{{"a", day}, {"b", day}, {"c", day}, {"d", day}}}}}}}};
}

QByteArray RoughLife::ShortLessons() {
    // The first arg fills each %1 with the id and the second fills %2 with the loci, so the third
    // lesson is "Short 3" with a bonus of 100.
    const QString lesson = R"({"id": %1, "priority": %1, "userTitle": "Short %1", "lessonType": "Regular", "lessonStatus": "ACTIVE",
      "lociBonus": %2, "steps": [{"id": %1, "stepType": "MULTIPLE_CHOICE_TEXT", "maxScore": 1, "data": {"multipleChoiceTextOptions": [
        {"multipleChoiceTextOptionText": "Right", "multipleChoiceTextOptionIsCorrect": true}, {"multipleChoiceTextOptionText": "Wrong"}]}}]})";
    QStringList lessons;
    for (int id = 1; id <= lessonCount; ++id) lessons << lesson.arg(id).arg(lociForALesson);
    const QString module =
        R"({"id": 1, "priority": 1, "userTitle": "Drill", "moduleType": "REGULAR", "moduleStatus": "ACTIVE", "lessons": [%1]})";
    return module.arg(lessons.join(',')).toUtf8();
}

QString RoughLife::NextShortLesson() const {
    // A lesson that was not tried has no entry and counts as not completed. There must be an
    // account, and a lesson still to do.
    const auto attempts = server.Accounts().first().attempts;
    int id = 1;
    while (attempts.value(id).completedTimes > 0) ++id;
    return QString("Short %1").arg(id);
}

RoughLife::RoughLife(const QString& contentFolder, int seed, int firstLoci) :
    Journey(contentFolder), prices(plainPrices(firstLoci)), random(unsigned(seed)) {
    SetNetwork({});
}

// The state of the generator is copied, so both devices draw the same numbers from here on, each
// for itself.
RoughLife::RoughLife(const RoughLife& first, SecondDeviceOf user) : Journey(user), prices(first.prices), random(first.random) {}

void RoughLife::SetNetwork(backend::Switches switches) {
    // Overwrites whatever patch the caller has set.
    switches.configurationPatch = prices;
    Switch(switches);
}

void RoughLife::ChangeNetwork() {
    const QStringList allButThePrices{"/identity", "/token", "/user", "/curriculum", "/documents"};
    // The untroubled state stands here twice, so it comes up in two of seven rolls.
    const backend::Switches states[] = {{},
                                        {},
                                        {.offline = allButThePrices},
                                        {.offline = {"/documents"}},
                                        {.failing = {"/documents"}},
                                        {.lostReplies = {"/documents"}},
                                        {.lostReplies = {"/curriculum/lesson/get-next-step"}}};
    SetNetwork(states[Roll(std::size(states))]);
}

void RoughLife::ComeBack() {
    Start();
    SetFrameRate(2);
    for (int round = 0; !Sees("lociCounter") && !Sees("LoginScreen"); ++round) {
        // Ends this method and marks the test as failed; the caller still runs on unless it checks
        // for that.
        ASSERT_LT(round, 100) << "the app does not come up";
        if (Sees("GenericPopup")) {
            // The network has to be back before the popup is answered, or the next attempt could
            // meet the same trouble.
            SetNetwork({});
            Tap("GenericPopup > yes");
        }
        Settle();
    }
    Settle();
}

void RoughLife::OpenTab(const QString& button) {
    // A button that takes no press is passed over, so asking for such a tab does no harm.
    if (Property(button, "interactable").toBool()) Press(button);
}

void RoughLife::OpenTownHouse() {
    // OpenItsPage starts from a tab of the main menu, so one is opened first.
    OpenTab("buttonMicroLessons");
    walk.OpenItsPage();
}

void RoughLife::OpenNotes() {
    OpenTownHouse();
    Press("roomCard#0 > details");
}

void RoughLife::OpenPegList() {
    OpenTab("buttonProfile");
    Press("buttonGotoNumbersCheatsheet");
}

void RoughLife::EditPegWord(const QString& shown, const QString& own) {
    Hold(shown);
    FingerUp();
    Type("inputField", own);
}

void RoughLife::RecallUpToTheLastObject() {
    OpenTab("buttonMicroLessons");
    walk.Enter();
    SetFrameRate(15);
    walk.WalkInto("cloakroom");
    Press("recreate");
    const auto objects = walk.ObjectsOf("cloakroom");
    // Stops one short: with five objects, spots 1 to 4 are filled and the fifth is just tapped,
    // which leaves the choice of its object to the test.
    for (int spot = 1; spot < objects.size(); ++spot) walk.Place(spot, objects[spot - 1]);
    // Place waits by itself, but the bare tap below does not.
    walk.WaitForTheControls();
    TapThing(QString::number(objects.size()));
}
