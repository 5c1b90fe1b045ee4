#include <gtest/gtest.h>
#include <signal.h>
#include <QProcess>
#include <future>
#include <random>
#include <semaphore>
#include "tests/support/seeds.h"
#include "tests/support/server_client.h"
#include "tests/support/server_content.h"

namespace backend::test {
namespace {

constexpr int Lesson = Folders::LessonId;

// The server as a program, so that it can be killed.
class ServerProcess {
public:
    explicit ServerProcess(const ServerOptions& options) {
        process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        process.start(QUORVIA_SERVER, {"--data", options.dataFolder, "--content", options.contentFolder});
        while (!printed.contains("# Outbox")) {
            if (!process.waitForReadyRead(-1)) throw std::runtime_error("The server did not start");
            printed += process.readAll();
        }
    }

    ~ServerProcess() { Kill(); }

    void Kill() {
        process.kill();
        process.waitForFinished(-1);
    }

    Client Connect() const { return {Setting("QUORVIA_SERVER_URL"), Setting("QUORVIA_KEY")}; }

private:
    QString Setting(const QString& name) const { return printed.section(name + '=', 1).section('\n', 0, 0); }

    QProcess process;
    QString printed;
};

// What a learner has left on the server, as far as it can be read back.
struct Holdings {
    int userId = 0;
    QString name;
    QString saved;
    int started = 0;
    int completed = 0;
    int stepIndex = 0;
    int score = 0;

    bool operator==(const Holdings&) const = default;
};

// Writes at random until a reply fails to come. It knows what was answered, and what the request without a reply would have made of it.
class Learner {
public:
    explicit Learner(unsigned seed) : random(seed) {}

    void Live(Client app, std::counting_semaphore<>& replies) {
        if (refreshToken.isEmpty() && app.Identity("signUp").status != 200) return;
        if (refreshToken.isEmpty()) refreshToken = app.refreshToken;
        if (!SignIn(app)) return;
        if (answered.userId == 0) answered.userId = app.Post("/user/login")["id"].toInt();
        while (true) {
            underWay = answered;
            const int status = Write(app).status;
            if (status == 0) return;
            EXPECT_EQ(status, 200);
            answered = underWay;
            replies.release();
        }
    }

    void ExpectEverythingIsThere(Client app) {
        if (refreshToken.isEmpty()) return;
        ASSERT_TRUE(SignIn(app));
        const QJsonValue attempt = app.Get("/curriculum/data")["attempts"][0];
        const Holdings found{
            .userId = answered.userId ? app.Post("/user/login")["id"].toInt() : 0,
            .name = app.AsOwner("lookup")["users"][0]["displayName"].toString(),
            .saved = app.Get(app.DocumentPath())["fields"]["account"]["stringValue"].toString(),
            .started = attempt["startedTimes"].toInt(),
            .completed = attempt["completedTimes"].toInt(),
            .stepIndex = attempt["stepIndex"].toInt(),
            .score = attempt["score"].toInt(),
        };
        EXPECT_TRUE(found == answered || found == underWay) << "the attempt is " << records::printJson(attempt).toStdString();
        answered = found;
        underWay = found;
    }

private:
    bool SignIn(Client& app) const {
        app.refreshToken = refreshToken;
        app.accountId = app.Refresh()["user_id"].toString();
        return !app.accountId.isEmpty();
    }

    Response Write(Client& app) {
        const QString text = QString::number(random());
        const unsigned choice = random() % 16;
        if (choice < 2) {
            underWay.name = text;
            return app.AsOwner("update", {{"displayName", text}});
        }
        if (choice < 6) {
            underWay.saved = text.repeated(1 + random() % 3000); // over many pages of the file
            return app.SaveField("account", underWay.saved);
        }
        if (choice < 7) {
            underWay = {underWay.userId, underWay.name, underWay.saved};
            return app.Delete("/curriculum/delete-lessons-data");
        }
        return Learn(app, choice < 8);
    }

    Response Learn(Client& app, bool restart) {
        if (restart || underWay.started == underWay.completed) {
            underWay.started = underWay.completed + 1;
            underWay.stepIndex = 0;
            underWay.score = 0;
            return app.Lesson("start", Lesson);
        }
        if (underWay.stepIndex == 1 && underWay.score == 0) {
            underWay.score = 2;
            return app.Answer(Lesson, 2, Json("[1]"));
        }
        if (++underWay.stepIndex == 3) ++underWay.completed;
        return app.Lesson("get-next-step", Lesson);
    }

    std::mt19937 random;
    QString refreshToken;
    Holdings answered;
    Holdings underWay;
};

class ServerKill : public testing::TestWithParam<int> {};

TEST_P(ServerKill, LosesNothingThatWasAnswered) {
    signal(SIGPIPE, SIG_IGN);
    std::mt19937 random(GetParam());
    const Folders folders;
    std::vector<Learner> learners;
    for (int i = 0; i < 4; ++i) learners.emplace_back(random());

    std::optional<ServerProcess> server(folders.Options());
    for (int kill = 0; kill < 3; ++kill) {
        std::counting_semaphore<> replies(0);
        std::vector<std::future<void>> lives;
        for (Learner& learner : learners) {
            lives.push_back(std::async(std::launch::async, &Learner::Live, &learner, server->Connect(), std::ref(replies)));
        }
        bool alive = true;
        for (unsigned left = 1 + random() % 80; alive && left > 0; --left) alive = replies.try_acquire_for(std::chrono::minutes(2));
        EXPECT_TRUE(alive);
        server->Kill();
        lives.clear();

        server.emplace(folders.Options());
        for (Learner& learner : learners) learner.ExpectEverythingIsThere(server->Connect());
    }
}

INSTANTIATE_TEST_SUITE_P(Seed, ServerKill, seeds());

}
}
