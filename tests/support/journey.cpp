/*
 * Runs the app as a child process and plays its user. Most calls end in Ask, which writes a line
 * of JSON to the app and waits for the line in reply; a failure in it is thrown, and uncaught
 * errors are gathered until TearDown. The devices of a test share one World with the server and
 * the time. Each device remembers how far its own app has come and catches up before it asks
 * anything, and whenever the world's time moves, the server's clock is shifted with it.
 */
#include "tests/support/journey.h"
#include <QDeadlineTimer>
#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <csignal>
#include "engine/files/storage.h"
#include "tests/support/offers.h"
#include "tests/support/patience.h"
#include "tests/support/without_first_run.h"

static constexpr int journeyPatience = 2 * patienceMs; // the app itself gives up sooner

struct Journey::World {
    explicit World(const QString& contentFolder) :
        server({.dataFolder = files.path(),
                .contentFolder = contentFolder.isEmpty() ? QUORVIA_SOURCES "/tests/content" : contentFolder,
                .cheapPasswordHash = true,
                .configurationPatch = withoutFirstRun()}) {}

    // Declared before the server, which keeps its data here, so the folder is made first and
    // removed last.
    QTemporaryDir files;
    backend::LocalServer server;
    QDateTime now{{2025, 3, 14}, {9, 26, 53}, Qt::UTC};
};

Journey::Journey(const QString& contentFolder) :
    world(std::make_shared<World>(contentFolder)), server(world->server), environment(QProcessEnvironment::systemEnvironment()) {
    const auto cloud = server.Settings().Environment();
    // These replace the system's variables of the same name.
    for (auto& name : cloud.keys()) environment.insert(name, cloud[name]);
    MoveClocks(Now());
    PrepareDevice();
}

// The session file is all that is copied, so the first device must already have written one;
// value() throws otherwise. PrepareDevice then points the copied environment to this device's own
// folder.
Journey::Journey(SecondDeviceOf user) : world(user.first.world), server(world->server), environment(user.first.environment) {
    Storage::Write(dataFolder + "/session.json", Storage::Read(user.first.dataFolder + "/session.json").value());
    PrepareDevice();
}

void Journey::PrepareDevice() {
    environment.insert("QUORVIA_DATA", dataFolder);
    // Appended to, so that the output from before a restart is kept.
    app.setStandardErrorFile(files.filePath("console"), QIODevice::Append);
    SetNotificationsPermission(PermissionStatus::Denied);
}

void Journey::TearDown() {
    // After a failure the app may hang, so it is killed. Otherwise it has to quit by itself, as
    // only then does its exit code tell anything.
    if (IsRunning()) HasFailure() ? Kill() : Quit();
    EXPECT_THAT(errors, testing::IsEmpty());
    QFile console(files.filePath("console"));
    if (HasFailure() && console.open(QFile::ReadOnly)) std::cerr << "The app's console:\n" << console.readAll().right(12'000).toStdString();
}

void Journey::Start(const QString& byLink) {
    app.setProcessEnvironment(environment);
    app.start(QUORVIA_DRIVEN_APP, byLink.isEmpty() ? QStringList() : QStringList{byLink});
    if (!app.waitForStarted(journeyPatience)) throw std::runtime_error("the app does not start");
    frameRate = 60;
    // This has to be the first order: the driver blocks while it is being made until one comes,
    // and the app reads the clock after that.
    SetClock(Now(), zone);
}

// Closing the channel ends the app's input, which the driver takes as the order to quit. After a
// signal, too, the app has to end by itself with code 0; dying of the signal fails the test.
void Journey::Quit(int bySignal) {
    if (bySignal)
        ::kill(pid_t(app.processId()), bySignal);
    else
        app.closeWriteChannel();
    EXPECT_TRUE(app.waitForFinished(journeyPatience)) << "the app does not quit";
    EXPECT_TRUE(app.exitStatus() == QProcess::NormalExit && app.exitCode() == 0) << "the app quit with " << app.exitCode();
}

void Journey::Kill() {
    app.kill();
    app.waitForFinished(journeyPatience);
}

void Journey::Restart() {
    // Start sets the rate back to 60, so it is remembered here.
    const int before = frameRate;
    Quit();
    Start();
    SetFrameRate(before);
}

void Journey::StartAsGuest() {
    Start();
    enterAsGuest(*this);
}

void Journey::ReachLessonsList() { reachLessonsList(*this); }

void Journey::SignUp(const QString& email) {
    Press("buttonSignUp");
    Submit("buttonSignUp", email);
}

void Journey::SignIn(const QString& email) {
    Press("buttonSignIn");
    Submit("buttonLogIn", email);
}

void Journey::Submit(const QString& button, const QString& email, const QString& password) {
    Type("inputEmail", email);
    Type("inputPassword", password);
    Press(button);
}

void Journey::Send(const QString& verb, const QString& what, const QJsonValue& value) {
    app.write(QJsonDocument({{"do", verb}, {"what", what}, {"value", value}}).toJson(QJsonDocument::Compact) + '\n');
    // No event loop runs here to write the bytes out, and a Kill straight after Send would lose
    // them.
    app.waitForBytesWritten(journeyPatience);
}

QJsonValue Journey::Ask(const QString& verb, const QString& what, const QJsonValue& value) {
    CatchUp();
    Send(verb, what, value);
    // Looks for a line first, because waitForReadyRead waits for new data and would miss a reply
    // that is already there.
    while (!app.canReadLine())
        if (!app.waitForReadyRead(journeyPatience))
            throw std::runtime_error(("the app has died or hangs at: " + verb + ' ' + what).toStdString());
    auto reply = QJsonDocument::fromJson(app.readLine()).object();
    // Gathered before a failure is thrown, so that TearDown reports them as well.
    errors += reply["errors"].toVariant().toStringList();
    if (reply.contains("failure")) throw std::runtime_error(reply["failure"].toString().toStdString());
    MoveClocks(appTime = QDateTime::fromMSecsSinceEpoch(reply["now"].toInteger(), Qt::UTC));
    return reply["value"];
}

void Journey::Press(const QString& what) {
    Tap(what);
    Settle();
}

void Journey::Type(const QString& field, const QString& text) {
    Ask("type", field, text);
    Settle();
}

void Journey::Drag(const QString& what, QPoint by) {
    Ask("drag", what, QJsonArray{by.x(), by.y()});
    Settle();
}

// Null stands for no point, which the driver's PointIn gives as an empty optional.
static QJsonValue pointOrNull(std::optional<QPoint> point) { return point ? QJsonArray{point->x(), point->y()} : QJsonValue(); }

void Journey::FingerDown(const QString& what, std::optional<QPoint> at) { Ask("finger-down", what, pointOrNull(at)); }

void Journey::FingerTo(const QString& what, std::optional<QPoint> at) { Ask("finger-to", what, pointOrNull(at)); }

void Journey::FingerBy(QPoint by) { Ask("finger-by", {}, pointOrNull(by)); }

void Journey::TouchBy(int finger, QPoint by) { Ask("touch-by", {}, QJsonArray{by.x(), by.y(), finger}); }

void Journey::FingerUp() {
    Ask("finger-up");
    Settle();
}

// Only real time limits this wait, and the frames in between keep the app moving.
void Journey::WaitUntil(const QString& awaited, const std::function<bool()>& done, int framesBetween) {
    for (const QDeadlineTimer end(patienceMs); !done(); Frames(framesBetween))
        if (end.hasExpired()) throw std::runtime_error(("waited in vain for " + awaited + ": " + Texts().join(" | ")).toStdString());
}

// Frames alone would not do: they are short while a server is asked, and the app asks one from time to time.
void Journey::Hold(const QString& what, std::optional<QPoint> at) {
    FingerDown(what, at);
    Settle();
}

void Journey::Turn(DeviceOrientation orientation) {
    Ask("device", "orientation", int(orientation));
    Settle();
}

void Journey::Key(Qt::Key key) {
    Ask("key", {}, int(key));
    Settle();
}

NotificationCenter::Lists Journey::Notifications() {
    if (IsRunning()) Ask("pass", {}, 0); // they are written after a frame
    return NotificationCenter::ReadLists(dataFolder);
}

const QDateTime& Journey::Now() const { return world->now; }

// A closed app gets no order; the next Start sets its clock to the world's time.
void Journey::Pass(std::chrono::seconds time) {
    MoveClocks(Now().addSecs(time.count()));
    if (IsRunning()) CatchUp();
}

void Journey::CatchUp() {
    const auto missed = appTime.msecsTo(Now());
    // Set before asking, because Ask comes back here and must find nothing missed, or it would
    // never end. If the app stands at 9:26:53 and the world at 9:30:00, one pass of 187 seconds
    // goes out.
    appTime = Now();
    if (missed > 0) Ask("pass", {}, double(missed) / 1000);
}

void Journey::SetClock(const QDateTime& to, const QString& timeZone) {
    zone = timeZone;
    // Both times are set together, so CatchUp finds no gap and the app jumps, even backwards,
    // without living through the time between.
    MoveClocks(appTime = to);
    if (IsRunning()) Ask("clock", zone, to.toMSecsSinceEpoch());
}

void Journey::MoveClocks(const QDateTime& to) {
    world->now = to;
    auto switches = server.CurrentSwitches();
    // The shift is counted from the real time: if that is 12:00:00 and the test's is 9:26:53 on
    // the same day, it is -9187 seconds. The other switches stay as they are.
    switches.clockShift = std::chrono::seconds(QDateTime::currentDateTimeUtc().secsTo(to));
    server.Set(switches);
}

void Journey::Switch(backend::Switches switches) {
    switches.clockShift = std::chrono::seconds(QDateTime::currentDateTimeUtc().secsTo(Now()));
    server.Set(switches);
}
