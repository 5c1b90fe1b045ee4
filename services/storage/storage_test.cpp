/*
 * Follows media from a stub server through the store into memory and the cache folder. The fixture
 * starts a context with the storage module alone added, and its Get asks for one URL and runs the
 * app until the answer is there. Stopping the context finishes the background writes, so files can
 * be checked after it; a restart also forgets what was in memory. The tests of waiting lists move
 * the stage's time by hand and let the server work in real time.
 */
#include <QBuffer>
#include <QImage>
#include "engine/cloud/cloud.h"
#include "engine/scene/background.h"
#include "engine/web/web.h"
#include "engine_layer/torvik_app_extension.h"
#include "services/storage/internal/storage_controller.h"
#include "services/storage/storage_module.h"
#include "tests/support/stage_fixture.h"
#include "tests/support/stub_server.h"

namespace services::storage_test {
using enum StorageFailReason;

QByteArray jpegOf(QSize size) {
    QImage pixels(size, QImage::Format_RGB32);
    // A new QImage has undefined pixels until it is filled.
    pixels.fill(Qt::red);
    QBuffer buffer;
    pixels.save(&buffer, "JPEG");
    return buffer.data();
}

// Silent frames of MPEG-1 layer 3: 128 kbit/s, 44,100 Hz, mono.
QByteArray mpegOf(int frames) { return QByteArray::fromHex("fffb90c0").leftJustified(417, '\0').repeated(frames); }

struct MediaCache : StageTest {
    MediaCache() { Restart(); }

    // The cloud settings outlive a context, and one test changes them.
    ~MediaCache() override { Cloud::Reset(); }

    void Restart() {
        if (Corvane::IsRunning()) Corvane::Stop();
        Corvane::Context()->AddExtension<TorvikAppExtension>().AddModule<StorageModule>().Start();
    }

    template <class T> StorageRequestResult<T> Get(const QString& url) {
        std::optional<StorageRequestResult<T>> answer;
        Corvane::Get<IStorageController>()->Get<T>(url, {owner.get(), [&](const auto& result) { answer = result; }});
        // Taken before any frame runs, so it tells an answer from memory or a refusal from one
        // that needed disk or web.
        cameAtOnce = answer.has_value();
        AnswerRequests();
        // Throws if no answer came, which fails the test.
        return answer.value();
    }

    static QString Cached(const QString& path) { return Storage::DataPath("Cache/" + path); }

    StubServer server;
    // The callbacks are tied to this object.
    std::shared_ptr<Object> owner = Make<Object>();
    bool cameAtOnce = false;
};

TEST_F(MediaCache, DownloadsAPictureOnceAndKeepsItInMemoryAndOnDisk) {
    // With the current mark in place, the start keeps the folder and the files in it.
    Storage::Write(Cached("v"), "1");
    server.answers["/a%2Fb+c.jpg?x=1"] = {.body = jpegOf({8, 4})};
    const auto first = Get<Image>(server.Url("/a%2Fb+c.jpg?x=1"));
    EXPECT_EQ(first.result.Size(), QSize(8, 4));
    // The file is written in the background, after the answer, so the test has to wait for it.
    FramesUntil([] { return QFile::exists(Cached("127.0.0.1/a/b c.jpg")); });
    EXPECT_TRUE(Storage::Read(Cached("127.0.0.1/a/b c.jpg")).value().startsWith("\x89PNG"));
    EXPECT_TRUE(Get<Image>(first.url).result == first.result);
    EXPECT_TRUE(cameAtOnce);
    // The memory for texts does not have this URL, so the cached file is read: PNG bytes, although
    // a JPEG was sent.
    EXPECT_TRUE(Get<QString>(first.url).result.contains("PNG")) << "each kind has a memory of its own";

    Restart();
    // The memory is gone and the query is another, but the cache path is the same. The file
    // answers, and the server has seen one request in all.
    EXPECT_EQ(Get<Image>(server.Url("/a%2Fb+c.jpg?x=2")).result.Size(), QSize(8, 4));
    EXPECT_EQ(server.requests.size(), 1);
}

TEST_F(MediaCache, KeepsSoundsAsWav) {
    const AudioClip clip({1, -2, 30000, -30000}, 2, 8000);
    server.answers["/a.wav"] = {.body = clip.EncodeToWav()};
    server.answers["/b.mp3"] = {.body = mpegOf(40)};
    const auto wav = Get<AudioClip>(server.Url("/a.wav")).result;
    EXPECT_THAT(std::vector(wav.Samples().begin(), wav.Samples().end()), testing::ElementsAre(1, -2, 30000, -30000));
    EXPECT_EQ(wav.Channels(), 2);
    // 40 frames of 1152 samples at 44,100 Hz last 1.045 seconds.
    EXPECT_NEAR(Get<AudioClip>(server.Url("/b.mp3")).result.Length(), 1.04, 0.06);
    Corvane::Stop();
    // The name still ends in mp3, but the content is WAV.
    EXPECT_TRUE(Storage::Read(Cached("127.0.0.1/b.mp3")).value().startsWith("RIFF"));
}

TEST_F(MediaCache, SaysWhyItFailedAndRemembersNoFailure) {
    waitingFrame = 1;
    // One of the two bytes is sent and the rest held back, so this download can only end by
    // running out of time.
    server.answers["/endless"] = {.body = "ab", .sends = 1};
    EXPECT_EQ(Get<Image>(server.Url("/endless")).failReason, DownloadFromStorageFail);
    waitingFrame = 0;

    server.answers["/text"] = {.body = "no picture"};
    // The first three are refused without a request: a blank, a relative path and an address
    // without a host. The last two reach the server and fail by its answer.
    const std::pair<QString, StorageFailReason> cases[] = {{" ", InvalidUrl},
                                                           {"media/a.png", InvalidUrl},
                                                           {"file:///etc/passwd", InvalidUrl},
                                                           {server.Url("/missing"), DownloadFromStorageFail},
                                                           {server.Url("/text"), UnknownTargetType}};
    for (const auto& [url, reason] : cases) {
        const auto result = Get<Image>(url);
        EXPECT_FALSE(result.IsSuccess()) << url.toStdString();
        EXPECT_EQ(result.failReason, reason) << url.toStdString();
    }
    // None of the failures may have written a file.
    EXPECT_FALSE(QDir(Cached("")).exists());
    server.answers["/missing"] = {.body = jpegOf({1, 1})};
    // The server's quick refusal above was no stall, so the same URL is asked for again and now
    // succeeds.
    EXPECT_TRUE(Get<Image>(server.Url("/missing")).IsSuccess());
}

TEST_F(MediaCache, ReplacesADamagedFile) {
    Storage::Write(Cached("v"), "1");
    // The bytes can be read but not decoded, which must lead to a download and a new file instead
    // of a failure.
    Storage::Write(Cached("127.0.0.1/a.jpg"), "damaged");
    server.answers["/a.jpg"] = {.body = jpegOf({2, 2})};
    EXPECT_TRUE(Get<Image>(server.Url("/a.jpg")).IsSuccess());
    Corvane::Stop();
    EXPECT_TRUE(Image::Decode(Storage::Read(Cached("127.0.0.1/a.jpg")).value()));
}

TEST_F(MediaCache, KeepsNoNetworksLogInPageForAText) {
    const auto url = server.Url("/film.vtt");
    // Blank space, a page without a doctype and a byte order mark must not hide the opening
    // bracket.
    for (const auto* page : {"\n<!DOCTYPE html><title>Welcome</title>", "<script>location='/login'</script>", "\xEF\xBB\xBF<html>"}) {
        server.answers["/film.vtt"] = {.body = page};
        EXPECT_EQ(Get<QString>(url).failReason, UnknownTargetType) << page;
    }
    server.answers["/film.vtt"] = {.body = "WEBVTT"};
    // No page was kept in memory or on disk, or it would be given here instead of the text.
    EXPECT_EQ(Get<QString>(url).result, "WEBVTT");
}

TEST_F(MediaCache, NeitherReadsNorWritesOutsideItsFolder) {
    Storage::Write(Cached("v"), "1");
    // Makes the host's folder exist, so that a path going up from it would really lead to the file
    // outside.
    Storage::Write(Cached("127.0.0.1/other"), "");
    Storage::Write(Storage::DataPath("secret"), "mine");
    server.answers["/..%2F..%2Fsecret"] = {.body = "theirs"};
    EXPECT_EQ(Get<QString>(server.Url("/..%2F..%2Fsecret")).result, "theirs");
    EXPECT_EQ(Corvane::Get<IFileStorageController>()->Delete("../secret"), FileStorageResult::FileNotFound);
    // Waits for background writes, so a wrong one would show in the check below.
    Corvane::Stop();
    EXPECT_EQ(Storage::Read(Storage::DataPath("secret")), "mine");
}

TEST_F(MediaCache, AnswersAListOnceWithEachDistinctUrl) {
    // With the server as the cloud's storage, the URL of `a` gets ?alt=media added, and only that
    // form has an answer here.
    Cloud::Use({.storageUrl = server.Url("")});
    server.answers["/v0/b/a?alt=media"] = {.body = "ü"};
    const auto a = server.Url("/v0/b/a"), b = server.Url("/b");
    std::vector<StorageRequestResults<QString>> answers;
    // The empty list is answered with an empty map. The other names `a` twice and must cause two
    // requests, not three.
    for (const auto& urls : {QStringList(), QStringList{a, b, a}})
        Corvane::Get<IStorageController>()->Get<QString>(urls, {owner.get(), [&](const auto& all) { answers.push_back(all); }});
    AnswerRequests();
    ASSERT_EQ(answers.size(), 2);
    EXPECT_TRUE(answers[0].empty());
    EXPECT_EQ(answers[1].at(a).result, "ü");
    // A URL that fails still counts as answered and does not hold up the list.
    EXPECT_FALSE(answers[1].at(b).IsSuccess());
    EXPECT_EQ(server.requests.size(), 2);
}

TEST_F(MediaCache, AListGoesOnWithoutWhatHangsAndDoesNotAskForItAgainAtOnce) {
    server.answers["/good"] = {.body = "good"};
    // The request is taken, but nothing is sent.
    server.answers["/hangs"] = {.body = "late", .sends = 0};
    const QStringList urls{server.Url("/good"), server.Url("/hangs")};
    std::optional<StorageRequestResults<QString>> answer;
    const auto secondsToAnswer = [&] {
        answer.reset();
        Corvane::Get<IStorageController>()->Get<QString>(urls, {owner.get(), [&](const auto& all) { answer = all; }});
        FramesUntil([&] { return server.requests.size() == 2; }); // reading and asking take the time of the clock on the wall
        double seconds = 0;
        for (; !answer; seconds += 0.1) {
            // Finishes the work on other threads first, so that only the stage's time is measured.
            Background::Finish();
            Frames(1, 0.1);
        }
        return seconds;
    };
    // Puts the good text into memory, so that the list waits for the other URL alone.
    ASSERT_TRUE(Get<QString>(urls[0]).IsSuccess());
    EXPECT_NEAR(secondsToAnswer(), StorageController::Patience, 0.5);
    EXPECT_TRUE(answer->at(urls[0]).IsSuccess());
    EXPECT_EQ(answer->at(urls[1]).failReason, DownloadFromStorageFail);
    // The first download is still under way and has been silent for over 5 seconds, so the second
    // list gives up at once.
    EXPECT_LT(secondsToAnswer(), 0.5);
    // 13 frames of 5 seconds make 65, beyond the timeout of 60. The URL now counts as stalled, and
    // the third list is refused it without a new request.
    Frames(13, StorageController::DownloadTimeout / 12);
    EXPECT_LT(secondsToAnswer(), 0.5);
    EXPECT_EQ(server.requests.size(), 2);
}

TEST_F(MediaCache, WhatHangsHoldsUpNoneOfTheOthers) {
    server.otherwise = {.body = "good"};
    server.answers["/0"] = {.body = "late", .sends = 0};
    int came = 0;
    // The URL that hangs keeps one of the four places for media; the other eleven must get through
    // the three that are left.
    for (int i = 0; i < 12; ++i)
        Corvane::Get<IStorageController>()->Get<QString>(server.Url(Format("/{0}", i)), {owner.get(), [&](const auto&) { ++came; }});
    FramesUntil([&] { return came == 11; });
}

TEST_F(MediaCache, AListDoesNotWaitForAllOfASlowLine) {
    QStringList urls;
    for (const auto* path : {"/a", "/b", "/c", "/d"}) {
        server.answers[path] = {.body = "slow", .sends = 0};
        urls << server.Url(path);
    }
    std::optional<StorageRequestResults<QString>> answer;
    Corvane::Get<IStorageController>()->Get<QString>(urls, {owner.get(), [&](const auto& all) { answer = all; }});
    FramesUntil([&] { return server.requests.size() == 4; });
    int tenths = 0;
    for (; !answer; Frames(1, 0.1)) {
        Background::Finish();
        // Every 30 tenths, at 3, 6 and 9 seconds, one more answer is completed. The silence never
        // lasts 5 seconds, so only the limit of 10 can end the list.
        if (++tenths % 30) continue;
        server.SendRest();
        // The answer travels in real time; the loop goes on once a request fewer is open.
        FramesUntil([&, before = Web::InFlight()] { return Web::InFlight() < before; });
    }
    EXPECT_NEAR(tenths / 10., StorageController::LongestWait, 0.5);
    // The fourth would have come at 12 seconds and counts as failed.
    EXPECT_EQ(std::ranges::count_if(*answer, [](const auto& one) { return one.second.IsSuccess(); }), 3);
}

TEST_F(MediaCache, IsEmptiedWhenItsVersionIsAnother) {
    // The context runs already, but the file controller is made when first asked for, and only
    // then looks at the mark.
    Storage::Write(Cached("v"), "0");
    Storage::Write(Cached("host/old"), "old");
    auto storage = Corvane::Get<IFileStorageController>();
    QByteArray bytes;
    EXPECT_EQ(storage->Load("host/old", bytes), FileStorageResult::FileNotFound);
    // Copies the mark itself, so the text read below also shows that it was renewed to 1.
    EXPECT_EQ(storage->Copy("host/copy", Cached("v")), FileStorageResult::Success);
    // A source that cannot be read leaves the earlier copy as it was.
    EXPECT_EQ(storage->Copy("host/copy", Cached("missing")), FileStorageResult::WriteOperationError);
    EXPECT_EQ(storage->Load("host/copy", bytes), FileStorageResult::Success);
    EXPECT_EQ(bytes, "1");
    EXPECT_EQ(storage->Delete("host/copy"), FileStorageResult::Success);
    EXPECT_FALSE(QFile::exists(Cached("host/copy")));
}
}
