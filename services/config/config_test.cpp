/*
 * Tests the configuration from the fetch to the settings that depend on it. Configuration runs the
 * controller against a scripted server, whose answers are set before a load, and notes the
 * failures. DefaultSettings checks how commands choose the theme, graphics and video defaults from
 * the record, the device's memory and what is stored already.
 */
#include <QJsonObject>
#include "engine/cloud/cloud.h"
#include "services/config/config_load_command.h"
#include "services/config/default_settings_commands.h"
#include "services/config/torvik_config.h"
#include "services/platform/cloud_app.h"
#include "services/settings/settings.h"
#include "services/settings/settings_commands.h"
#include "services/utils/string_extensions.h"
#include "tests/support/config_fixture.h"
#include "tests/support/scripted_server.h"

namespace services::config_test {
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

// Builds a record the tests can tell by its name: named("plain") gives {"t":{"n":"plain"}}, and
// t.n is read as Metadata.Name.
QString named(const QString& name) { return R"({"t":{"n":")" + name + R"("}})"; }

// The record travels as a string inside the reply, not as nested JSON, so printing escapes its
// quotes.
QByteArray replyWith(const QString& value) { return records::printJson(QJsonObject{{"entries", QJsonObject{{"config", value}}}}).toUtf8(); }

struct Configuration : ConfigTest {
    Configuration() {
        // The flag is static, so a fallback in one test would otherwise be seen by the next.
        TorvikConfig::FallbackUsed = false;
        // 600000 ms are ten minutes, which keeps the timeout out of the way of these tests.
        SetResource("vantrel-config-settings", R"({"source":"remote","fallback_enabled":true,"fallback_timeout":600000})");
        SetResource("config_fallback", named("fallback").toUtf8());
        Cloud::Use(cloud);
        Start<ConfigModule>();
        controller = Get<IConfigController>().get();
        // Success is not noted, so Heard() stays empty after a load that went well.
        Note(ConfigEvent::LoadFail, "error");
    }

    // Starts a load and lets the server's answer arrive, so the outcome can be checked straight
    // after.
    void Load() {
        controller->Load();
        AnswerRequests();
    }

    QString Name() const { return controller->Config().Metadata.Name; }

    ScriptedServer server;
    const CloudSettings cloud{.configurationUrl = server.Url(), .project = "p", .key = "k&", .serverUrl = "http://local"};
    IConfigController* controller;
};

TEST_F(Configuration, IsFetchedPlainOrPackedAndReplacesWhatStaysAlive) {
    server.Answer(200, replyWith(named("plain")));
    // Still under way when the next line loads again; that second call must not send a request of
    // its own.
    controller->Load();
    Load();
    ASSERT_EQ(server.requests.size(), 1u);
    // The & of the key is escaped as %26, as it would otherwise begin another parameter.
    EXPECT_EQ(server.requests[0].line, "POST /v1/projects/p/namespaces/firebase:fetch?key=k%26");
    const auto& first = controller->Config();

    Load();
    EXPECT_EQ(&controller->Config(), &first) << "the same text again takes no more memory";
    server.Answer(200, replyWith(StringExtensions::Compress(named("packed"))));
    Load();
    EXPECT_EQ(Name(), "packed");
    // The reference taken before the later loads still reads "plain", so the new record was not
    // written over the old one.
    EXPECT_EQ(first.Metadata.Name, "plain");
    EXPECT_FALSE(controller->IsFallbackConfig());
}

TEST_F(Configuration, NeverFallsBackWhenTheServiceAnswers) {
    // The service was reached in each case, so the enabled fallback must not be used. The reply
    // without entries is told apart as ConfigFieldNotFound; records that cannot be read, a page
    // that is not JSON and the status 500 end as Unknown.
    const std::tuple<int, QByteArray, std::string> cases[] = {
        {200, R"({"state":"NO_TEMPLATE"})", "error ConfigFieldNotFound"},
        {200, replyWith(" {}"), "error Unknown"},
        {200, replyWith(""), "error Unknown"},
        {200, replyWith(R"({"q":{"m":"many"}})"), "error Unknown"},
        {200, "<html>", "error Unknown"},
        {500, "{}", "error Unknown"},
    };
    for (auto& [status, body, expected] : cases) {
        server.Answer(status, body);
        Load();
        // StartsWith leaves room for a detail in brackets after the error's name.
        EXPECT_THAT(Heard(), ElementsAre(StartsWith(expected))) << body.toStdString();
        // A failure must leave no state behind, also because the next case uses the same
        // controller.
        EXPECT_FALSE(controller->IsLoaded() || controller->IsLoading() || controller->IsFallbackConfig());
    }
}

TEST_F(Configuration, FallsBackWithoutANetworkButNeverFromARecordItHolds) {
    SetResource("config_fallback", named("media/a.png").toUtf8());
    server.Answer(ScriptedServer::HangUp);
    Load();
    EXPECT_EQ(Name(), "http://local/media/a.png");
    EXPECT_TRUE(controller->IsFallbackConfig());

    server.Answer(200, replyWith(named("remote")));
    Load();
    EXPECT_FALSE(controller->IsFallbackConfig());
    // A remote record is held now, so the lost network is reported and the record stays, though
    // the fallback copy is at hand.
    server.Answer(ScriptedServer::HangUp);
    Load();
    EXPECT_EQ(Name(), "remote");
    // The first hang-up is missing here, as the fallback turned it into a success.
    EXPECT_THAT(Heard(), ElementsAre("error NetworkError"));
}

TEST_F(Configuration, AListenersFaultIsNotTakenForItsOwn) {
    // Throws while LoadSuccess is dispatched. The controller must not take this for a failed load,
    // so no LoadFail follows and the exception turns up in errors.
    Get<IEventDispatcher>()->AddListener(ConfigEvent::LoadSuccess, {owner.get(), [] { throw std::runtime_error("deaf"); }});
    server.Answer(200, replyWith("{}"));
    Load();
    EXPECT_THAT(Heard(), IsEmpty());
    EXPECT_THAT(std::exchange(errors, {}), ElementsAre(testing::HasSubstr("deaf")));
}

TEST_F(Configuration, SaysWhatIsWrongWithItsResources) {
    server.Answer(ScriptedServer::HangUp);
    // Without fallback_enabled the network error is reported, even though the fallback copy
    // exists.
    SetResource("vantrel-config-settings", R"({"source":"remote"})");
    Load();
    // The source is no longer remote, so the resource "config" is wanted, which has not been set.
    SetResource("vantrel-config-settings", "{}");
    Load();
    Configure("{oops");
    // Now the settings themselves cannot be parsed, and the load fails before it has a source.
    SetResource("vantrel-config-settings", "{");
    Load();
    EXPECT_THAT(Heard(),
                ElementsAre("error NetworkError", "error ConfigResourceNotFound", "error ParsingError [JSON: {oops]", "error Unknown"));
}

TEST_F(Configuration, TheLoadCommandWaitsForTheCloudAndFailsWithIt) {
    server.Answer(200, replyWith("{}"));
    // Takes back the fixture's cloud settings, so that the initialisation below fails while the
    // command waits for it.
    Cloud::Reset();
    Run<ConfigLoadCommand>();
    CloudAppAdapter::Initialize();
    Frames();
    EXPECT_THAT(Heard(), ElementsAre("failed: RemoteConfigUnavailable"));

    Cloud::SetLocalServer([this] { return cloud; });
    Run<ConfigLoadCommand>();
    CloudAppAdapter::Initialize();
    Frames();
    AnswerRequests();
    // Finds the record loaded and is done without a fetch, which keeps the server at one request.
    Run<ConfigLoadCommand>();
    EXPECT_THAT(Heard(), ElementsAre("done", "done"));
    EXPECT_EQ(server.requests.size(), 1u);
}

TEST_F(Configuration, ALocalSourceEndsTheLoadCommandAtOnce) {
    SetResource("vantrel-config-settings", "{}");
    SetResource("config", "{}");
    // A local source is answered within Load, so the command is done without a frame or a reply in
    // between.
    Run<ConfigLoadCommand>();
    EXPECT_THAT(Heard(), ElementsAre("done"));
}

struct DefaultSettings : ConfigTest {
    DefaultSettings() {
        Start<ConfigModule>();
        Run<InitializeAndLoadDeviceSettingsCommand>(Settings::All);
        settings = Get<ISettingsController>().get();
    }

    ISettingsController* settings;
};

TEST_F(DefaultSettings, TheThemeFollowsTheConfigurationUntilASettingIsSaved) {
    Configure(R"({"f":{"d":2}})");
    Run<TrySetThemeSettingCommand>();
    // Ends the defaults: the later record with d at 1 no longer changes the theme, which stays
    // Dark.
    settings->Save(SettingType::Device);
    Configure(R"({"f":{"d":1}})");
    Run<TrySetThemeSettingCommand>();
    EXPECT_EQ(settings->Get(Settings::Theme), services::ThemeSetting::Dark);
}

TEST_F(DefaultSettings, GraphicsLevelUnlessOneWasChosen) {
    using enum GraphicsLevel;
    // Each row holds the stored level, the memory in MB and the expected level. 4095 gives Low and
    // 4096 Medium; a stored High stays even with 1024, while the stored 7 is treated like None.
    const std::tuple<GraphicsLevel, int, GraphicsLevel> cases[] = {
        {None, 4095, Low}, {None, 4096, Medium}, {High, 1024, High}, {GraphicsLevel(7), 1024, Low}};
    for (auto& [stored, memory, expected] : cases) {
        device.Change([mb = memory](DeviceProfile& profile) { profile.memoryMb = mb; });
        settings->Set(Settings::GraphicsLevel, stored);
        Run<SettingsSetDefaultGraphicsSettingsCommand>();
        EXPECT_EQ(settings->Get(Settings::GraphicsLevel), expected);
    }
}

TEST_F(DefaultSettings, VideoQuality) {
    using enum StreamingResolution;
    // Each row holds the stored value, the record's features, the memory in MB and the expected
    // value. For Default with q at 0 the memory decides: 720p at 4095, 1080p at 4096. With q at 1
    // or 9, 1024 MB do not hold the result down. A stored Adaptive gives way to q at 2 unless t is
    // true, and a stored 540p is kept.
    const std::tuple<StreamingResolution, QString, int, StreamingResolution> cases[] = {
        {Default, R"("q":0)", 4095, x720p_HD},   {Default, R"("q":0)", 4096, x1080p_FHD}, {Default, R"("q":1)", 1024, Adaptive},
        {Default, R"("q":9)", 1024, x1080p_FHD}, {Adaptive, R"("q":2)", 8192, x720p_HD},  {Adaptive, R"("q":2,"t":true)", 8192, Adaptive},
        {x540p, R"("q":3)", 8192, x540p},
    };
    for (auto& [stored, features, memory, expected] : cases) {
        device.Change([mb = memory](DeviceProfile& profile) { profile.memoryMb = mb; });
        // Wraps the row's features into a record, such as {"f":{"q":0}}.
        Configure(R"({"f":{)" + features + "}}");
        settings->Set(Settings::VideoQuality, stored);
        Run<SettingsSetDefaultVideoSettingsCommand>();
        EXPECT_EQ(settings->Get(Settings::VideoQuality), expected) << features.toStdString();
    }
}
}
