/*
 * Tests Web from outside, with stub servers on this machine and frames stepped by the fixture. A
 * test lays out the server's answers, sends with Send or Ask, and looks at what came back and at
 * what the server received. The callbacks belong to owner, so a test that lets go of it shows what
 * becomes of requests nobody listens to. A body with fewer bytes in sends than it has leaves the
 * download hanging halfway.
 */
#include "tests/support/stage_fixture.h"
#include "tests/support/stub_server.h"

namespace web_test {
struct WebRequests : StageTest {
    void Send(const WebRequest& request) {
        Web::Send(request, {owner.get(), [this](const WebResponse& response) { answers.push_back(response); }},
                  {owner.get(), [this](double downloaded, qint64) { part = downloaded; }});
    }
    // For requests that must be answered exactly once. It clears the earlier answers first, so it
    // does not suit a test that still needs them.
    WebResponse Ask(const WebRequest& request) {
        answers.clear();
        Send(request);
        EXPECT_TRUE(answers.empty()) << "never inside the call";
        AnswerRequests();
        EXPECT_EQ(answers.size(), 1u);
        return answers.at(0);
    }
    StubServer server;
    std::shared_ptr<Object> owner = Make<Object>();
    std::vector<WebResponse> answers;
    double part = 0; // of the download that has moved last
};

TEST_F(WebRequests, CarryMethodHeadersAndBodyBothWays) {
    server.answers["/doc"] = {200, "saved", "ETag: 7\r\n"};
    auto answer = Ask({.url = server.Url("/doc"), .method = "PATCH", .headers = {{"Authorization", "Bearer x"}}, .body = "{}"});
    auto sent = server.requests.at(0);
    EXPECT_TRUE(sent.startsWith("PATCH /doc") && sent.contains("Authorization: Bearer x") && sent.endsWith("\r\n\r\n{}")) << sent.data();
    EXPECT_TRUE(answer.IsSuccess());
    EXPECT_EQ(answer.Text(), "saved");
    EXPECT_EQ(answer.headers["etag"], "7");

    server.answers["/old"] = {302, "moved", "Location: /doc\r\n"};
    answer = Ask({.url = server.Url("/old")});
    EXPECT_EQ(answer.url, server.Url("/doc"));
    EXPECT_EQ(answer.Text(), "saved");
}

TEST_F(WebRequests, TakeNoSecretToAnotherHost) {
    StubServer other;
    other.otherwise = {200, "{}"};
    // A 307 asks for the same method and body again, so a POST that followed it would carry the
    // password along. Another port is already another origin, so a second server here stands for
    // another host.
    server.answers["/moved"] = {307, "", "Location: " + other.Url("/").toLatin1() + "\r\n"};
    const auto url = server.Url("/moved");
    EXPECT_FALSE(Ask({.url = url, .headers = {{"Authorization", "Bearer x"}}}).IsSuccess());
    EXPECT_FALSE(Ask({.url = url, .method = "POST", .headers = {{"Content-Type", "text/plain"}}, .body = "password"}).IsSuccess());
    EXPECT_TRUE(other.requests.empty());
    // With neither body nor Authorization, the request is not held to its own origin and follows
    // the same redirect that was refused above.
    EXPECT_TRUE(Ask({.url = url}).IsSuccess()) << "a picture may move";
}

TEST_F(WebRequests, TellAStatusFromALostConnection) {
    for (int status : {400, 401, 404, 500}) {
        server.answers["/"] = {status, "why"};
        auto answer = Ask({.url = server.Url("/"), .method = "POST", .headers = {{"Content-Type", "text/plain"}}, .body = "x"});
        EXPECT_EQ(answer.result, WebResult::ProtocolError) << status;
        EXPECT_EQ(answer.status, status);
        EXPECT_EQ(answer.Text(), "why") << status;
    }
    server.answers["/cut"] = {.body = "half of it", .sends = 4, .breaksOff = true};
    server.answers["/slow"] = {.body = "half of it", .sends = 4};
    Storage::Write(files.filePath("secret"), "!");
    // In turn: an answer that breaks off after 4 of 10 bytes, a port where no server is expected,
    // a scheme that is not allowed, and no address at all. The file really exists, so its failure
    // is not that of a missing file.
    for (auto url : {server.Url("/cut"), QString("http://127.0.0.1:1/"), "file://" + files.filePath("secret"), QString()})
        EXPECT_EQ(Ask({.url = url}).result, WebResult::ConnectionError) << url.toStdString();
    waitingFrame = 1;
    EXPECT_EQ(Ask({.url = server.Url("/slow"), .timeout = 5}).error, "Request timeout");
    device.Change([](DeviceProfile& p) { p.online = false; });
    // The server would still answer "/" with the 500 from the loop above, which is a
    // ProtocolError. A ConnectionError shows that the request was not sent.
    EXPECT_EQ(Ask({.url = server.Url("/")}).result, WebResult::ConnectionError);
}

TEST_F(WebRequests, ThatMustNotBeRepeatedArriveOnceAlsoWhenTheirAnswerIsLost) {
    for (const auto& [status, result] : {std::pair{200, WebResult::Success}, {0, WebResult::ConnectionError}}) {
        server.answers["/"] = {status};
        const auto answer = Ask(
            {.url = server.Url("/"), .method = "POST", .headers = {{"Content-Type", "text/plain"}}, .body = "go on", .atMostOnce = true});
        EXPECT_EQ(answer.result, result);
        // ElementsAre with one matcher demands exactly one arrival, so a repeated request would
        // fail here. The exchange empties the list for the next round.
        EXPECT_THAT(std::exchange(server.requests, {}), testing::ElementsAre(testing::Truly([](auto& r) { return r.endsWith("go on"); })));
    }
}

TEST_F(WebRequests, ReportProgressUntilTheirOwnerGoes) {
    server.answers["/"] = {.body = "12345678", .sends = 2};
    Send({.url = server.Url("/")});
    FramesUntil([&] { return part > 0; });
    // 2 of 8 bytes.
    EXPECT_EQ(part, 0.25);
    owner = nullptr;
    // Letting go of the owner does not itself end the call; the next frame's delivery finds the
    // callback dead and drops it.
    EXPECT_EQ(Web::InFlight(), 1u);
    Frames();
    EXPECT_EQ(Web::InFlight(), 0u);
}

TEST_F(WebRequests, WithoutTheirOwnerADownloadIsDroppedAndASaveGoesThrough) {
    server.answers["/slow"] = {.body = "never", .sends = 1};
    // Sends one byte of five and then stalls, so it has to be dropped to come to an end. The PUT
    // changes something and must reach the server.
    Send({.url = server.Url("/slow")});
    Send({.url = server.Url("/save"), .method = "PUT", .body = "state"});
    owner = nullptr;
    AnswerRequests();
    EXPECT_TRUE(answers.empty());
    EXPECT_THAT(server.requests, testing::Contains(testing::Truly([](auto& r) { return r.endsWith("state"); })));
}

// Nothing comes through the connections of the network before, which nobody has closed.
TEST_F(WebRequests, AfterAChangeOfNetworksOneTimesOutAndTheNextArrives) {
    QTcpServer lasting;
    ASSERT_TRUE(lasting.listen(QHostAddress::LocalHost));
    std::vector<QTcpSocket*> before;
    const auto answer = [](QTcpSocket* socket) { socket->write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"); };
    const auto read = [&](QTcpSocket* socket) {
        socket->readAll();
        // Once two connections are known, those two stay silent for good, and a new one is
        // answered.
        if (before.size() == 2) return std::ranges::count(before, socket) ? void() : answer(socket);
        before.push_back(socket);
        // Neither is answered until both have come. Otherwise Qt could send the second request
        // over the first connection, and there would be just one to go silent.
        if (before.size() == 2) std::ranges::for_each(before, answer);
    };
    QObject::connect(&lasting, &QTcpServer::newConnection, [&] {
        auto* socket = lasting.nextPendingConnection();
        QObject::connect(socket, &QTcpSocket::readyRead, [&read, socket] { read(socket); });
    });
    const WebRequest request{.url = QStringLiteral("http://127.0.0.1:%1/").arg(lasting.serverPort()), .timeout = 5};
    Send(request);
    Send(request);
    AnswerRequests();
    ASSERT_EQ(before.size(), 2u);

    server.answers["/long"] = {.body = "12345678", .sends = 4};
    Send({.url = server.Url("/long")});
    FramesUntil([&] { return part > 0; });
    answers.clear();
    waitingFrame = 0.01;
    // The first request goes out over an old connection and times out, whereupon Web lets go of
    // its network. The second gets a new network, and with it a new connection that is answered,
    // so its error is empty.
    for (const QString& error : {QStringLiteral("Request timeout"), QString()}) {
        Send(request);
        FramesUntil([&] { return !answers.empty(); });
        EXPECT_EQ(std::exchange(answers, {}).at(0).error, error);
        waitingFrame = 0; // the next one is answered, however long that takes
    }
    server.SendRest();
    AnswerRequests();
    // This download began on the network that was replaced, and its call has kept that alive.
    EXPECT_EQ(answers.at(0).Text(), "12345678") << "another network's fault is not its own";
}

TEST_F(WebRequests, OfOneLineWaitForEachOther) {
    server.answers["/first"] = {.body = "stalls", .sends = 1};
    Send({.url = server.Url("/first"), .line = "a"});
    // The first request keeps its own owner, so that it alone can be dropped later.
    auto ownerOfTheFirst = std::exchange(owner, Make<Object>());
    Send({.url = server.Url("/second"), .line = "a"});
    Send({.url = server.Url("/third"), .line = "a"});
    Send({.url = server.Url("/beside"), .line = "b"});
    // Waits until the first has begun to arrive and the one in line "b" is answered. The server
    // has then seen these two, and neither of those held back in line "a".
    FramesUntil([&] { return part > 0 && !answers.empty(); });
    EXPECT_EQ(server.requests.size(), 2u);
    ownerOfTheFirst = nullptr;
    AnswerRequests();
    // Dropping the first has freed the line, and the third went out after the second was answered.
    EXPECT_TRUE(server.requests.at(2).contains("/second") && server.requests.at(3).contains("/third"));
}
}
