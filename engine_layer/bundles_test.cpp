/*
 * Runs the assets controller in a real context against folders of the test's own and a stub
 * server. Begin starts a load and lets callbacks and events write into `heard`; Finish steps
 * frames until the record is no longer loading and hands over what was heard; Outcome does both
 * and keeps one entry. Calling Start again replaces the context but not the files, which is how
 * the cache tests tell what outlives a run.
 */
#include <QCborArray>
#include <QCborMap>
#include <QCryptographicHash>
#include "engine_layer/app_controller.h"
#include "engine_layer/asset_bundle_commands.h"
#include "engine_layer/torvik_app_extension.h"
#include "framework/module.h"
#include "tests/support/stage_fixture.h"
#include "tests/support/stub_server.h"

using testing::ElementsAre;
using testing::StartsWith;
using testing::ThrowsMessage;

namespace bundles_test {
// As a bundle key the member gives the id "ui", its name in lower case.
enum class AssetBundleId { UI = 1 };
using Info = AssetBundleInfo::Ptr;

struct Bundles : StageTest {
    Bundles() {
        Storage::SetFolders({.data = files.filePath("data"), .bundles = files.filePath("shipped")});
        // A shipped bundle is a plain folder, and its manifest names the files that have to be in
        // it.
        Write("shipped/ui/manifest.json", R"({"assets": ["A.qml", "B.qml", "icons/star.svg"]})");
        Write("shipped/ui/A.qml", "import Engine\nPanel { name: 'a' }");
        Write("shipped/ui/B.qml", "import Engine\nPanel {}");
        Write("shipped/ui/icons/star.svg", "star");
        Start();
    }
    void Start() {
        // A second call plays a restart: files and the server's count of requests stay, while the
        // controller and the listeners are set up anew.
        if (Corvane::IsRunning()) Corvane::Stop();
        Corvane::Context()->AddExtension<TorvikAppExtension>().Start();
        assets = Corvane::Get<IAssetsController>();
        auto events = Corvane::Get<IEventDispatcher>();
        events->AddListener(AssetsEvent::BundleLoadingStart, {owner.get(), [this](Info) { heard.push_back("Start"); }});
        events->AddListener(AssetsEvent::BundleLoadingProgress, {owner.get(), [this](Info r) { progress.push_back(r->LoadingProgress); }});
        events->AddListener(AssetsEvent::BundleLoadingSuccess, {owner.get(), [this](Info) { heard.push_back("Success"); }});
        events->AddListener(AssetsEvent::BundleLoadingFail, {owner.get(), [this](Info, auto) { heard.push_back("Fail"); }});
    }
    void Write(const QString& name, const QByteArray& bytes) { Storage::Write(files.filePath(name), bytes); }
    void Begin(const Info& record) {
        // "loaded" or an error's text comes from the callbacks, the capitalised words from the
        // events, so `heard` shows the order between the two.
        assets->LoadBundle(record, {owner.get(), [this](Info) { heard.push_back("loaded"); }},
                           {owner.get(), [this](const AssetsException& error) { heard.push_back(error.what()); }});
    }
    std::vector<std::string> Finish(const Info& record) {
        FramesUntil([&] { return !record->IsLoading; });
        // Empties `heard`, so the next load in a test starts from nothing.
        return std::exchange(heard, {});
    }
    std::string Outcome(const Info& record) {
        Begin(record);
        // Entry 0 is "Start", entry 1 the callback's: {"Start", "loaded", "Success"} gives
        // "loaded". With fewer entries at() throws.
        return Finish(record).at(1);
    }
    // The text of the hall tells one pack from another once it is loaded.
    QByteArray Palace(const QByteArray& hall) {
        Write("palace/manifest.json", R"({"assets": ["icons/door.png"], "scenes": ["Hall.json"]})");
        Write("palace/Hall.json", hall);
        Write("palace/icons/door.png", "door");
        return Bundle::Pack(files.filePath("palace"));
    }
    // Same URL and same cache slot; the version alone decides whether the cache will do.
    Info Cached(quint32 version) { return AssetBundleInfo::FromUrlCached(server.Url("/p"), version, "palace"); }
    // A scene is found without its suffix too.
    QByteArray Hall() { return assets->GetAsset<DataAsset>(server.Url("/p"), "Hall").Read(); }
    std::string Shipped(const char* name) { return files.filePath("shipped/").toStdString() + name; }

    StubServer server;
    std::shared_ptr<Object> owner = Make<Object>();
    std::shared_ptr<IAssetsController> assets;
    std::vector<std::string> heard;
    std::vector<double> progress;
};

TEST_F(Bundles, TheUiLoadsWithProgressUnloadsAndLoadsAgain) {
    auto ui = AssetBundleInfo::FromId(AssetBundleId::UI);
    Begin(ui);
    // No frame has passed yet, so the load has begun but cannot have ended.
    EXPECT_TRUE(assets->CheckBundleLoadedOrLoading("ui") && !assets->CheckBundleLoaded("ui"));
    EXPECT_THAT(Finish(ui), ElementsAre("Start", "loaded", "Success"));
    EXPECT_TRUE(progress.front() == 0 && progress.back() == 1 && std::ranges::is_sorted(progress));

    auto path = assets->GetAsset<TemplateAsset>(AssetBundleId::UI, "A").path;
    Frames(2);
    EXPECT_TRUE(templates.IsPrepared(path));
    EXPECT_EQ(templates.Make(path, *stage.Top()).Name(), "a");
    // The file is in the bundle but is no template; TryGetAsset gives nothing where GetAsset would
    // throw.
    EXPECT_FALSE(assets->TryGetAsset<TemplateAsset>(ui, "icons/star.svg"));
    EXPECT_THAT([&] { assets->GetAsset<DataAsset>(ui, "C"); }, ThrowsMessage<AssetsException>(R"(AssetNotFound [Asset:"C" Bundle:"ui"])"));
    // Misuse throws from the call itself and does not go to the error callback.
    EXPECT_THAT([&] { assets->LoadEmbedBundle("ui"); }, ThrowsMessage<AssetsException>("BundleAlreadyLoaded [ui]"));

    assets->UnloadBundle("ui", true);
    EXPECT_FALSE(templates.IsPrepared(path));
    // Unloading keeps the record known, hence the two different errors below: "ui" is not loaded,
    // "other" was never heard of.
    EXPECT_EQ(assets->TryGetBundle("ui"), ui);
    EXPECT_THAT([&] { assets->GetBundle("ui"); }, ThrowsMessage<AssetsException>("BundleNotLoaded [ui]"));
    EXPECT_THAT([&] { assets->GetBundle("other"); }, ThrowsMessage<AssetsException>("UnknownBundle [other]"));
    EXPECT_EQ(Outcome(ui), "loaded");
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(Bundles, TheUiFailsOrIsAbortedAndLoadsAfterAll) {
    auto ui = AssetBundleInfo::FromId("ui");
    // The manifest still names B.qml, so the whole bundle counts as not found.
    QFile::remove(files.filePath("shipped/ui/B.qml"));
    Begin(ui);
    EXPECT_THAT(Finish(ui), ElementsAre("Start", "BundleNotFound [" + Shipped("ui") + "]", "Fail"));
    Write("shipped/ui/B.qml", "import Engine\nPanel {}");
    // The path would lead to the real folder, complete again by now, yet such an id is refused.
    EXPECT_THAT(Outcome(AssetBundleInfo::FromId("../shipped/ui")), StartsWith("BundleNotFound"));

    Begin(ui);
    assets->AbortBundleLoading(AssetBundleId::UI);
    auto aborted = "BundleLoadingAborted [" + Shipped("ui") + "]";
    EXPECT_THAT(Finish(ui), ElementsAre("Start", aborted, "Fail"));

    Begin(ui);
    assets->AbortBundleLoading(ui);
    // Asked before the aborted load has ended. It does not join that one: the abort is reported
    // first, then a fresh load starts.
    Begin(ui);
    EXPECT_THAT(Finish(ui), ElementsAre("Start", aborted, "Fail", "Start", "loaded", "Success"));
}

TEST_F(Bundles, ASecondLoadJoinsTheFirst) {
    auto first = AssetBundleInfo::FromId("ui"), second = AssetBundleInfo::FromId("ui");
    Begin(first);
    Begin(second);
    // The second record has taken the first one's place, so the first is no longer known.
    EXPECT_THAT([&] { assets->AbortBundleLoading(first); }, ThrowsMessage<AssetsException>("UnknownBundle"));
    // One load with one pair of events, but both callers get their callback.
    EXPECT_THAT(Finish(second), ElementsAre("Start", "loaded", "loaded", "Success"));
    EXPECT_EQ(assets->GetBundle("ui"), second);
    // Unloading goes by the id, so the replaced record still reaches the one in its place.
    assets->UnloadBundle(first, true);
    EXPECT_FALSE(second->IsLoaded());
}

TEST_F(Bundles, AnAtlasBelongsToWhoeverStillHasIt) {
    server.answers["/p"] = {.body = Palace("hall")};
    // Both bundles declare "icons", and "icons" must still be found when one of them goes. "flags"
    // is declared here without any files behind it.
    Outcome(AssetBundleInfo::FromId("ui")->AddAtlasesNames({"icons", "flags"}));
    Outcome(AssetBundleInfo::FromUrl(server.Url("/p"))->AddAtlasesNames({"icons"}));
    auto hall = assets->GetAsset<DataAsset>(server.Url("/p"), "Hall.json");
    assets->UnloadAllBundles(true, {AssetBundleId::UI});
    // The unpacked files of a download go when it is unloaded.
    EXPECT_FALSE(QFile::exists(hall.path));
    EXPECT_EQ(assets->GetAtlas("icons")->GetSprite("star")->Read(), "star");
    // Two different failures: a loaded bundle declares "flags" but lacks it, while no loaded
    // bundle declares "cards". The soft mode below turns the second into nothing.
    EXPECT_THAT([&] { assets->GetAtlas("flags"); }, ThrowsMessage<AssetsException>(R"(AtlasNotFound [Atlas:"flags" Bundle:"ui"])"));
    EXPECT_THAT([&] { assets->GetAtlas("cards"); }, ThrowsMessage<AssetsException>("AtlasBundleNotLoaded [cards]"));
    assets->AtlasProcessingMode = AssetsAtlasProcessingMode::Soft;
    EXPECT_FALSE(assets->GetAtlas("cards"));
    // FromUrl leaves caching off, so the download was never kept.
    EXPECT_EQ(assets->GetCachedFilesSizeBytes(), 0u);
}

TEST_F(Bundles, HooksNameAnIdAndSupplyItsRecord) {
    server.answers["/p"] = {.body = Palace("hall")};
    auto remote = AssetBundleInfo::FromUrl(server.Url("/p"));
    int asked = 0;
    // The first question gives "UI1", a second would give "UI2", for which the next hook has no
    // record. The last check therefore passes only if the name is asked for once and remembered.
    assets->OnBundleStringIdentifier.Add({owner.get(), [&](const QString& name, QString* id) { *id = name + QString::number(++asked); }});
    assets->OnBundleInfoRequest.Add({owner.get(), [&](const QString& id, Info* answer) { *answer = id == "UI1" ? remote : nullptr; }});
    assets->LoadEmbedBundle(AssetBundleId::UI);
    // No "loaded" here, since LoadEmbedBundle was given no callbacks.
    EXPECT_THAT(Finish(remote), ElementsAre("Start", "Success"));
    EXPECT_EQ(assets->GetBundle(AssetBundleId::UI), remote);
}

TEST_F(Bundles, ADownloadIsCachedByItsVersion) {
    auto first = server.answers["/p"].body = Palace("first");
    EXPECT_EQ(Outcome(Cached(1)), "loaded");
    EXPECT_EQ(assets->GetBundle(server.Url("/p"))->GetAllScenePaths(), QStringList{"Hall.json"});
    auto name = BundleCache::NameOf(server.Url("/p"));
    // Compared as a whole text, so a renamed or reordered key in the cache record fails here.
    auto record = QString(R"([{"i":"palace","n":"%1","u":"%2","v":1,"s":%3}])").arg(name, server.Url("/p")).arg(first.size());
    EXPECT_EQ(Storage::Read(Storage::DataPath("asset_bundles_cache_info.json")), record.toUtf8());

    // The server now has other bytes under the same version. One request in all shows that version
    // 1 came from the cache.
    auto second = server.answers["/p"].body = Palace("the second");
    Start();
    Outcome(Cached(1));
    EXPECT_EQ(Hall(), "first");
    EXPECT_EQ(server.requests.size(), 1u);
    EXPECT_EQ(assets->GetBundleCacheSizeByCacheId("palace"), quint64(first.size()));

    Start();
    // Version 2 is not in the cache, so the server is asked, and its failure must not cost the old
    // pack.
    server.answers["/p"] = {404};
    Outcome(Cached(2));
    EXPECT_EQ(assets->GetCachedFilesSizeBytes(), quint64(first.size())) << "the old version stays until there is a new one";
    server.answers["/p"] = {.body = second};
    Outcome(Cached(2));
    EXPECT_EQ(Hall(), "the second");
    EXPECT_EQ(assets->GetCachedFilesSizeBytes(), quint64(second.size())) << "the old version is gone";
    assets->CleanCache();
    EXPECT_EQ(assets->GetCachedFilesSizeBytes(), 0u);
    // A loaded bundle goes on working after the cache is emptied under it.
    EXPECT_EQ(Hall(), "the second");
}

TEST_F(Bundles, DamageInTheCacheOnlyCostsADownload) {
    server.answers["/p"] = {.body = Palace("hall")};
    Write("data/keep", "!");
    // A pack cut short by 3 bytes lies where version 1 is looked for, so the first round has to
    // download after all.
    Storage::Write(BundleCache::PathOf(BundleCache::NameOf(server.Url("/p")), 1), server.answers["/p"].body.chopped(3));
    // The first record is broken JSON. The second parses, but holds a name that is a step up the
    // folders and an entry that is no object.
    for (auto* record : {"[{\"i\":", R"([{"i":"palace","n":"..","v":7}, 5])"}) {
        Write("data/asset_bundles_cache_info.json", record);
        Start();
        EXPECT_EQ(Outcome(Cached(1)), "loaded");
    }
    // The second round finds the first one's pack on disk, although the record no longer lists it.
    EXPECT_EQ(server.requests.size(), 1u);
    // Following ".." from the bundles' folder would reach the data folder; this file shows that
    // nothing there was cleared away.
    EXPECT_TRUE(QFile::exists(files.filePath("data/keep")));
}

QByteArray signedPack(const QByteArray& content) {
    // A pack is a four-byte mark, the 32-byte SHA-256 of the content, then the content from byte
    // 36. With a matching hash, a test reaches the checks that come after it.
    return "QVB1" + QCryptographicHash::hash(content, QCryptographicHash::Sha256) + content;
}

QByteArray packHolding(const QString& name) {
    // The content is a compressed CBOR map from file names to their bytes.
    QCborMap files{{"manifest.json", QByteArray(R"({"assets": []})")}, {name, QByteArray("x")}};
    return signedPack(qCompress(files.toCborValue().toCbor()));
}

TEST_F(Bundles, AFailedDownloadSaysWhyAndLeavesNothing) {
    auto good = Palace("hall"), flipped = good;
    // One changed bit at the end is enough for the hash not to match.
    flipped.back() = char(flipped.back() ^ 1);
    // qCompress puts the unpacked size in four big-endian bytes before the data, and mid(4) lets a
    // case claim another: "\x7F\0\0\0" claims 2130706432 bytes, "\0\0\0\5" claims 5 where 1000
    // come out. The "much" case has a sound hash, but an array where a file's bytes belong.
    const std::pair<StubServer::Answer, const char*> cases[] = {
        {{404}, "BundleLoadingHttpError [HTTP/1.1 404"},
        {{.body = good, .sends = 9, .breaksOff = true}, "BundleLoadingNetworkError ["},
        {{.body = "<html>"}, "BundleLoadingProcessingError [Not a bundle]"},
        {{.body = flipped}, "BundleLoadingProcessingError [The bundle is damaged]"},
        {{.body = packHolding("Screen.QML")}, "BundleLoadingProcessingError [A download may not hold"},
        {{.body = packHolding("../outside")}, "BundleLoadingProcessingError [A download may not hold"},
        {{.body = signedPack(qCompress(QCborMap{{"much", QCborArray{0, 0}}}.toCborValue().toCbor()))},
         "BundleLoadingProcessingError [The bundle is damaged]"},
        {{.body = signedPack(QByteArray("\x7F\0\0\0", 4) + qCompress("small").mid(4))},
         "BundleLoadingProcessingError [The bundle is too large]"},
        {{.body = signedPack(QByteArray("\0\0\0\5noise", 9))}, "BundleLoadingStorageError ["},
        {{.body = signedPack(QByteArray("\0\0\0\5", 4) + qCompress(QByteArray(1000, '!')).mid(4))}, "BundleLoadingStorageError ["},
    };
    // One record serves all the cases, so each also shows that a failed record can be loaded
    // again.
    auto record = Cached(1);
    for (auto& [answer, error] : cases) {
        server.answers["/p"] = answer;
        EXPECT_THAT(Outcome(record), StartsWith(error));
        EXPECT_EQ(assets->GetCachedFilesSizeBytes(), 0u);
    }
    server.answers["/p"] = {.body = packHolding("data.json")};
    // The pack is good this time; a file where the folder should be keeps it from being stored.
    Write("data/Bundles", "a file in the folder's place");
    EXPECT_THAT(Outcome(record), StartsWith("BundleLoadingStorageError"));
}

TEST_F(Bundles, ADownloadIsAbortedHalfWayOrEndsWithItsContext) {
    // Half of the 100 bytes arrive and the rest is held back, so progress stands at 50 / 100 = 0.5
    // when the abort comes.
    server.answers["/p"] = {.body = QByteArray(100, 'x'), .sends = 50};
    auto record = Cached(1);
    Begin(record);
    FramesUntil([&] { return record->DownloadedBytes == 50; });
    EXPECT_EQ(record->LoadingProgress, 0.5);
    assets->AbortBundleLoading(record);
    EXPECT_THAT(Finish(record), ElementsAre("Start", "BundleLoadingAborted", "Fail"));
    AnswerRequests();

    Begin(record);
    Frames(2);
    // A stopped context reports neither success nor failure: `heard` was emptied by Finish and
    // gains only the new "Start".
    Corvane::Stop();
    AnswerRequests();
    EXPECT_THAT(heard, ElementsAre("Start"));
}

TEST_F(Bundles, CommandsWaitForTheLoad) {
    static constexpr Event<Info> Load{type<Bundles>, "Load"};
    static constexpr Event<> Done{type<Bundles>, "Done"};
    auto events = Corvane::Get<IEventDispatcher>();
    // The retained command holds Done back until the load has ended.
    Corvane::Get<ICommandBinder>()->Bind(Load).To<AssetBundleTryLoadCommand>().OnComplete(Done);
    events->AddListener(Done, {owner.get(), [this] { heard.push_back("Done"); }});
    auto ui = AssetBundleInfo::FromId("ui");
    events->Dispatch(Load, ui);
    // Done comes before Success because the callback that releases the command runs before the
    // event.
    EXPECT_THAT(Finish(ui), ElementsAre("Start", "Done", "Success"));
    events->Dispatch(Load, ui);
    // Already loaded: the command skips the load and completes at once, without events of the
    // controller.
    EXPECT_THAT(Finish(ui), ElementsAre("Done"));
}
}
