/*
 * Tests the video code from the subtitle parser up to the block that a screen puts in. The fixture
 * starts the modules, opens views from their templates and drives them frame by frame; to wait is
 * to run frames until a condition holds. Load and UrlFor turn the client's signals and callbacks
 * into return values, so that its tests can be tables. host.answers holds replies for single
 * paths, host.otherwise the reply for the rest, and host.requests what was sent, which shows when
 * nothing was asked, or only once.
 */
#include <QBuffer>
#include "backend/local_server.h"
#include "engine/cloud/cloud.h"
#include "services/storage/storage_module.h"
#include "tests/support/config_fixture.h"
#include "tests/support/stub_server.h"
#include "ui/video/subtitles_component.h"
#include "ui/video/video_module.h"
#include "ui/video/video_player_view.h"

namespace {
using namespace ui;
using enum services::VimeoErrorReason;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

TEST(WatchAFilmSubtitles, CuesAreReadAndFoundByTime) {
    // Mixes the line ends CRLF, LF and CR, a separating line with a space in it, arrows written ->
    // and - >, commas for points, and times with and without hours. The 5 in 00:05,5 is read as
    // milliseconds, so that cue ends at 5.005: 5.004 still shows "three" and 5.006 nothing.
    const QString text =
        "WEBVTT\r\n\r\n00:00:00.000 --> 00:00:00.000\r\ndropped\r\n \r\nsoon --> 00:00.900\nunreadable\n\n"
        "1\r00:00:01.000 --> 00:00:04.000\r one \rtwo\r\r00:04,000 -> 00:05,5 align:start\nthree\n\n"
        "00:07.000 - > 00:08.000\n\n01:00:00.000 --> 01:00:01.000\na --> b";
    const VideoSubtitles subtitles(text);
    // A cue holds from its start up to, but not including, its end: 3.9999 still belongs to the
    // first, and 4 to the next.
    const std::pair<double, QStringList> cases[] = {{-1, {}},           {0.5, {}},          {1, {"one", "two"}}, {3.9999, {"one", "two"}},
                                                    {4, {"three"}},     {5.004, {"three"}}, {5.006, {}},         {7.5, {}},
                                                    {3600, {"a --> b"}}};
    for (const auto& [seconds, lines] : cases) EXPECT_EQ(subtitles.GetSubtitle(seconds), lines) << seconds;

    EXPECT_THAT(VttParser::ParseString("WEBVTT"), IsEmpty());
    EXPECT_THROW(VttParser::ParseString(""), std::invalid_argument);
    EXPECT_THROW(VttParser::ParseString(" \n\n"), std::runtime_error);
    QBuffer stream;
    stream.setData(QStringEncoder(QStringConverter::Utf16, QStringConverter::Flag::WriteBom)(text));
    // The buffer is not open yet, which must be told apart from text that cannot be parsed.
    EXPECT_THROW(VttParser::ParseStream(stream, QStringConverter::Utf8), std::invalid_argument);
    stream.open(QBuffer::ReadOnly);
    // Nine bytes is an odd place in text of two-byte units. The cues come out right only if the
    // parser goes back to the start and lets the byte order mark win over the Utf8 it is given.
    stream.read(9);
    // Of the six blocks after the header, four count as cues.
    EXPECT_EQ(VttParser::ParseStream(stream, QStringConverter::Utf8).size(), 4u);
}

// The host's API is a stub, which can say anything; the film is the project's own, from the local server.
struct WatchAFilmParts : ConfigTest {
    WatchAFilmParts() {
        AddOwnTemplates({"SubtitlesComponent", "SubtitlesLineComponent", "VideoBlock", "VideoFrame"});
        Start<services::ConfigModule, services::StorageModule, VideoModule>();
        // The token that playback reads from the configuration; ARefusedTokenIsReadAgain replaces
        // it later.
        Configure(R"({"f": {"v": "token"}})");
        Cloud::Use({.videoUrl = host.Url("")});
    }
    // The Cloud settings are not part of the fixture and would go on pointing to a stub that is
    // gone.
    ~WatchAFilmParts() override { Cloud::Reset(); }

    template <class V> V& Open(const QString& name) {
        return *templates.Make(Storage::BundleFolder() + "/ui/" + name + ".qml", *stage.Top()).Get<V>();
    }

    // 0 for a success.
    int Load(services::VimeoPlayer& client, const QString& video) {
        std::optional<int> answer;
        // A listener for this call alone, because the handlers refer to the local answer and must
        // not be heard after it.
        const auto listener = Make<Object>();
        client.OnLoadSuccess.Add({listener.get(), [&] { answer = 0; }});
        client.OnLoadError.Add({listener.get(), [&](services::VimeoErrorReason reason) { answer = int(reason); }});
        client.Load(video);
        FramesUntil([&] { return answer.has_value(); });
        return *answer;
    }

    QString UrlFor(services::VimeoPlayer& client, int resolution) {
        std::optional<QString> answer;
        client.GetStreamingUrlForPlayer(StreamingResolution(resolution), {owner.get(), [&](const QString& url) { answer = url; }});
        FramesUntil([&] { return answer.has_value(); });
        return *answer;
    }

    void Offer(const QString& file) {
        // Both links get the same file, so the first opening in Adaptive quality and a reload in
        // Default quality lead to the same film.
        const QString reply = R"({"uri": "/videos/7", "play": {"progressive": [{"height": 360, "link": "%1"}], "dash": {"link": "%1"}}})";
        host.otherwise = {200, reply.arg(file).toUtf8()};
    }

    void WaitFor(const QString& what) {
        FramesUntil([&] { return user.Find(what) != nullptr; });
    }

    StubServer host;
};

TEST_F(WatchAFilmParts, SubtitlesFollowTheClockAndOutliveABadFile) {
    host.answers["/empty"] = {200, " \n"};
    host.answers["/good"] = {200, "00:01.000 --> 00:02.000\na\n<i>b</i>\n\n00:02.000 --> 00:03.000\nc"};
    auto& subtitles = Open<SubtitlesComponent>("SubtitlesComponent");
    double time = 0;
    // The good file stands between two bad ones: the failure before it must not block its load,
    // and the one after it must leave its cues in place.
    for (const auto* file : {"/empty", "/good", "/missing"}) {
        subtitles.Initialize(host.Url(file), [&] { return time; });
        // The download must be over before the next round, as Initialize refuses a second one
        // while it is loading.
        AnswerRequests();
        Frames(5);
    }
    // The order matters. From 2.04 to 1.96 is 0.08, inside the tolerance of 0.1, so "c" stays; 1.9
    // is 0.14 away and brings back "a" and "b". At 3 the last cue is over. The marks around "b"
    // must not show.
    const std::pair<double, QStringList> cases[] = {{1.5, {"a", "b"}}, {2.04, {"c"}}, {1.96, {"c"}}, {1.9, {"a", "b"}}, {3, {}}};
    for (const auto& [seconds, lines] : cases) {
        time = seconds;
        Frames(3);
        EXPECT_EQ(user.Texts(), lines) << seconds;
    }
}

TEST_F(WatchAFilmParts, EveryRequestToTheHostEndsInOneAnswer) {
    const auto client = Make<services::VimeoPlayer>("token");
    // Status 0 stands for a connection that fails without a reply. A 200 is not yet a success: the
    // body must be readable, name a video and offer something to play, and each lack has its own
    // reason.
    const std::pair<StubServer::Answer, services::VimeoErrorReason> cases[] = {
        {{0}, ConnectionError},
        {{401}, TokenRefused},
        {{403}, ApiError},
        {{503}, ServerError},
        {{200, "<html>"}, ServerError},
        {{200, R"({"error": "", "files": []})"}, VideoNotFound},
        {{200, R"({"user": {"account": "basic"}, "files": []})"}, PermissionsError},
        {{200, R"({"play": {}})"}, PermissionsError}};
    for (const auto& [answer, reason] : cases) {
        host.otherwise = answer;
        EXPECT_EQ(Load(*client, "7"), int(reason)) << answer.status << answer.body.toStdString();
    }
    EXPECT_THAT(host.requests.back().toStdString(), HasSubstr("Authorization: bearer token"));
    // Cleared so that the check at the end proves that the calls from here on are settled without
    // asking the host.
    host.requests.clear();
    for (const auto* video : {"", "film", "99999999999"}) EXPECT_EQ(Load(*client, video), int(InvalidVideoUrl));
    EXPECT_EQ(Load(*Make<services::VimeoPlayer>(""), "7"), int(TokenRefused));
    EXPECT_EQ(UrlFor(*client, 720), "");
    EXPECT_THAT(host.requests, IsEmpty());
}

TEST_F(WatchAFilmParts, TheFileIsChosenByItsHeight) {
    const auto client = Make<services::VimeoPlayer>("token");
    // The heights are out of order and one is a string, so the choice can rest neither on the
    // order nor on the type.
    host.otherwise = {200, QString(R"({"uri": "/videos/7", "files": [{"height": "540", "link": "m"}, {"height": 1080, "link": "l"},
                                      {"quality": "hls", "link": "%1"}, {"height": 360, "link": "s"}]})")
                               .arg(host.Url("/hls"))
                               .toUtf8()};
    host.answers["/hls"] = {302, "", "Location: /moved\r\n"};
    // Four ways to write one video. The client sees the same id in them, so one request serves all
    // four.
    for (const auto* video : {"7", "/7", "https://vimeo.com/7", "https://vimeo.com/channels/top10/7"}) EXPECT_EQ(Load(*client, video), 0);
    EXPECT_EQ(host.requests.size(), 1u);
    // 720 has no file of its own and takes the next lower one, 540; 240 is below them all and
    // takes the smallest, 360, as does 0. The 1 takes the adaptive entry, and the answer is the
    // address that its redirect leads to, made absolute.
    const std::pair<int, QString> cases[] = {{1080, "l"}, {720, "m"}, {540, "m"}, {240, "s"}, {0, "s"}, {1, host.Url("/moved")}};
    for (const auto& [resolution, url] : cases) EXPECT_EQ(UrlFor(*client, resolution), url) << resolution;
}

TEST_F(WatchAFilmParts, TheCompactViewLoadsAtTheFirstPressAndRecovers) {
    backend::LocalServer server({.dataFolder = files.filePath("server"), .cheapPasswordHash = true});
    auto& block = Open<VideoBlock>("VideoBlock");
    auto& player = block.Player().GetMediaPlayer();
    block.Player().OnVideoEnded.Add({owner.get(), [&] { heard.push_back("ended"); }});
    block.SetData("7", {});
    // However many frames pass, nothing may be asked of the host before play is pressed.
    Frames(3, 5);
    EXPECT_THAT(host.requests, IsEmpty());

    // The first of two faults: the host gives no reply, and the user is told.
    host.otherwise = {0};
    user.Press("play");
    WaitFor("No internet connection");
    Offer(server.Settings().serverUrl + "/media/videos/1001/360.mp4");
    // The second fault: the host answers now, but the film cannot be fetched. The first failure of
    // a stream shows no message, so the ring is seen instead of an error.
    server.Set({.offline = {"/media"}});
    Frames(1, 5);
    WaitFor("ring");
    server.Set({});
    // The next try comes with a regular check, so time has to move on while the test waits.
    waitingFrame = 0.02;
    FramesUntil([&] { return player.CurrentTime() > 0; });
    waitingFrame = 0;
    EXPECT_FALSE(user.Find("error"));
    Frames(2, 3);
    // The film was started with autoPlay, which keeps the controls hidden while it plays.
    EXPECT_FALSE(user.Find("pause"));

    block.Node().SetActive(false);
    EXPECT_TRUE(player.IsPaused());
    block.Node().SetActive(true);
    Frames(2, 3);
    const QPoint play = user.PointOf("play");
    for (int i = 0; i < 2; ++i) QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, play); // the second is not for "pause"
    // Close to the end, so that the film finishes by itself within the wait.
    player.Seek(player.Duration() - 0.5);
    WaitFor("rewind");
    EXPECT_THAT(Heard(), ElementsAre("ended"));
    Frames(4, 0.1);
    user.Press("rewind");
    FramesUntil([&] { return player.IsPlaying() && !player.IsSeeking(); });
    // Any time in the first half proves that it began again; an exact one would depend on how many
    // frames have run.
    EXPECT_LT(player.CurrentTime(), player.Duration() / 2);
}

TEST_F(WatchAFilmParts, ARefusedTokenIsReadAgain) {
    auto& block = Open<VideoBlock>("VideoBlock");
    block.SetData("7", {});
    Frames(3, 5);
    host.otherwise = {401};
    // The token changes before the press, yet the first request must still carry the old one: only
    // the refusal makes it read anew.
    SetResource("config", R"({"f": {"v": "renewed"}})");
    user.Press("play");
    WaitFor("This video is unavailable");
    EXPECT_THAT(host.requests.back().toStdString(), HasSubstr("Authorization: bearer token"));
    Frames(1, 5);
    // The second request is the retry after the refusal, which fetches the token once more before
    // it asks.
    FramesUntil([&] { return host.requests.size() > 1; });
    EXPECT_THAT(host.requests.back().toStdString(), HasSubstr("Authorization: bearer renewed"));
}

TEST_F(WatchAFilmParts, AnAddressThatHasRunOutIsAskedForAnew) {
    const backend::LocalServer server({.dataFolder = files.filePath("server"), .cheapPasswordHash = true});
    auto& block = Open<VideoBlock>("VideoBlock");
    block.SetData("7", {});
    Frames(3, 5);
    // The host gives an address under which there is no film. The first opening fails silently,
    // the reload fails too, and only then does the message appear.
    Offer(server.Settings().serverUrl + "/media/videos/missing.mp4");
    user.Press("play");
    waitingFrame = 0.02;
    WaitFor("No internet connection");
    // The client still holds the old address here. The film can start only if playback makes it
    // forget that and asks the host again.
    Offer(server.Settings().serverUrl + "/media/videos/1001/360.mp4");
    FramesUntil([&] { return block.Player().GetMediaPlayer().CurrentTime() > 0; });
    EXPECT_FALSE(user.Find("error"));
}

TEST_F(WatchAFilmParts, AFilmWhoseDataEndTooSoonIsNotOpenedForEver) {
    std::optional<QByteArray> film;
    {
        // This server lives only inside the braces, to fetch a whole film that is then cut in half
        // for the next one.
        const backend::LocalServer whole({.dataFolder = files.filePath("whole"), .cheapPasswordHash = true});
        Web::Send({.url = whole.Settings().serverUrl + "/media/videos/1001.mp4"},
                  {owner.get(), [&](const WebResponse& response) { film = response.body; }});
        FramesUntil([&] { return film.has_value(); });
    }
    Storage::Write(files.filePath("videos/1001.mp4"), film->left(film->size() / 2));
    Storage::Write(files.filePath("videos/1001.vtt"), "WEBVTT");
    const backend::LocalServer server(
        {.dataFolder = files.filePath("server"), .videosFolder = files.filePath("videos"), .cheapPasswordHash = true});
    auto& view = Open<VideoBlock>("VideoBlock").Player();
    // Makes the player active without loading anything, so that the test can drive it by hand.
    view.ShowThumbnail(false);
    auto& player = view.GetMediaPlayer();
    std::optional<MediaPlayerEvent> end;
    player.OnEvent.Add({owner.get(), [&](MediaPlayerEvent event, MediaPlayerError) {
                            if (event == MediaPlayerEvent::Error || event == MediaPlayerEvent::FinishedPlaying) end = event;
                        }});
    const QString url = server.Settings().serverUrl + "/media/videos/1001.mp4?key=";
    int errors = 0;
    // Goes on after each error from where the player stopped, as a reload does. The limit of four
    // errors ends the loop if the film never finishes.
    for (double start = 19; end != MediaPlayerEvent::FinishedPlaying && errors < 4; start = player.CurrentTime()) {
        end.reset();
        player.OpenMedia(url + QString::number(start), false, start);
        // An error may come before the film can play; then end is set already and the second wait
        // is over at once.
        FramesUntil([&] { return player.CanPlay() || end; });
        player.Play();
        FramesUntil([&] { return end.has_value(); });
        if (end == MediaPlayerEvent::Error) ++errors;
    }
    EXPECT_EQ(end, MediaPlayerEvent::FinishedPlaying);
    EXPECT_GE(errors, 1) << "the line may have broken: it is worth another try";
}

TEST_F(WatchAFilmParts, AProxyIsAskedForFilmsFromElsewhereAlone) {
    // The stub takes the part of the proxy, so whatever goes through it lands in host.requests.
    qputenv("http_proxy", host.Url("").toUtf8());
    qputenv("no_proxy", "localhost,127.0.0.0/8,::1");
    const backend::LocalServer server({.dataFolder = files.filePath("server"), .cheapPasswordHash = true});
    auto& view = Open<VideoBlock>("VideoBlock").Player();
    view.ShowThumbnail(false);
    auto& player = view.GetMediaPlayer();
    // A single file and a stream in parts, as the parts are fetched by requests of their own.
    for (const auto* film : {"1001.mp4", "1001/stream.mpd"}) {
        player.OpenMedia(server.Settings().serverUrl + "/media/videos/" + film, false);
        // Stops at either outcome, so a request that wrongly goes to the proxy fails the next line
        // instead of waiting on.
        FramesUntil([&] { return player.CanPlay() || !host.requests.empty(); });
        EXPECT_THAT(host.requests, IsEmpty()) << film;
    }
    player.OpenMedia("http://films.example/1001.mp4", false);
    FramesUntil([&] { return !host.requests.empty(); });
    // A proxy is sent the full address in the request line, where the film's own server would get
    // only the path.
    EXPECT_THAT(host.requests[0].toStdString(), testing::StartsWith("GET http://films.example"));
}

TEST_F(WatchAFilmParts, ThePlayerOpensNothingButFilmsOnTheWeb) {
    const backend::LocalServer server({.dataFolder = files.filePath("server"), .cheapPasswordHash = true});
    auto& view = Open<VideoBlock>("VideoBlock").Player();
    view.ShowThumbnail(false);
    auto& player = view.GetMediaPlayer();
    std::optional<MediaPlayerError> answer;
    // The first event after an opening decides: a film that opens reports None, one that does not
    // brings its error.
    player.OnEvent.Add({owner.get(), [&](MediaPlayerEvent, MediaPlayerError error) { answer = error; }});
    const QString videos = server.Settings().serverUrl + "/media/videos/";
    host.otherwise = {200, QByteArray("no film ").repeated(500)};
    // What is no web address must fail to load, even a file that exists on disk. The stub's text
    // does arrive, so there it is the decoding that fails. The stream comes last because the
    // checks below go on with it.
    const std::pair<QString, MediaPlayerError> cases[] = {{QUORVIA_SOURCES "/content/videos/1001/list.mp3", MediaPlayerError::LoadFailed},
                                                          {"av://lavfi:testsrc", MediaPlayerError::LoadFailed},
                                                          {videos + "missing.mp4", MediaPlayerError::LoadFailed},
                                                          {host.Url("/text.mp4"), MediaPlayerError::DecodeFailed},
                                                          {videos + "1001/stream.mpd", MediaPlayerError::None}};
    for (const auto& [url, error] : cases) {
        answer.reset();
        player.OpenMedia(url, false, 30);
        FramesUntil([&] { return answer.has_value(); });
        EXPECT_EQ(answer, error) << url.toStdString();
    }
    // The last case is still open and was started at 30.
    EXPECT_NEAR(player.CurrentTime(), 30, 0.3);
    // Back, forward and to the very start, each reached within 0.3 seconds.
    for (const double time : {9., 50., 0.}) {
        player.Seek(time);
        FramesUntil([&] { return !player.IsSeeking(); });
        EXPECT_NEAR(player.CurrentTime(), time, 0.3);
    }

    // A stream whose parts are numbered wrongly tells the right time over the wrong scene.
    const auto brightnessAt15 = [&](const QString& file) {
        player.OpenMedia(videos + file, false, 15);
        FramesUntil([&] { return player.CanPlay(); });
        const auto picture =
            window.Surface().grabWindow().copy(0, 0, 375, 210).scaled(16, 9, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        std::vector<double> values;
        // Walks the 16 by 9 picture row by row: 17, for example, is column 1 of row 1. That makes
        // 144 grey values from 0 to 255.
        for (int i = 0; i < 16 * 9; ++i) values.push_back(qGray(picture.pixel(i % 16, i / 16)));
        return values;
    };
    const auto ofTheFile = brightnessAt15("1001.mp4");
    // An even picture would match nearly anything, so the scene must have some contrast for the
    // comparison to mean something.
    EXPECT_GT(std::ranges::max(ofTheFile), std::ranges::min(ofTheFile) + 30);
    // The single file is the measure: each of the stream's values may differ from it by 6 at most,
    // which leaves room for another encoding but not for another scene.
    EXPECT_THAT(brightnessAt15("1001/stream.mpd"), testing::Pointwise(testing::DoubleNear(6), ofTheFile));
}
}
