/*
 * Checks how the platform's start-up steps behave when they succeed, fail or run again. Most of it
 * runs a command, lets the posted work happen with Frames, and compares what Heard returns: done,
 * or failed with its text. The test of BuildInfo calls Load directly instead.
 */
#include "engine/cloud/cloud.h"
#include "services/platform/build_info.h"
#include "services/platform/cloud_app.h"
#include "services/platform/torvik_services.h"
#include "tests/support/ui_fixture.h"

namespace services::platform_test {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct Platform : UiTest {
    Platform() { StartOnly<>(); }
};

TEST_F(Platform, BuildInfoComesFromItsResource) {
    Storage::SetFolders({.data = files.filePath("data"), .resources = files.path()});
    EXPECT_EQ(BuildInfo::Load().BuildNumber, 0);
    Storage::Write(files.filePath("build-info"), R"({"buildNumber":412})");
    EXPECT_EQ(BuildInfo::Load().BuildNumber, 412);
    EXPECT_FALSE(BuildInfo::Load().IsSandboxBuild);
    // Broken JSON must throw and not pass for build 0.
    Storage::Write(files.filePath("build-info"), "{");
    EXPECT_ANY_THROW(BuildInfo::Load());
}

TEST_F(Platform, TheCloudIsFoundOnceAndAFailureCanBeTriedAgain) {
    int starts = 0;
    // The first start throws and the second succeeds, so a third would show in the count.
    Cloud::SetLocalServer([&] { return ++starts == 1 ? throw std::runtime_error("no port") : CloudSettings{.project = "local"}; });
    Run<CloudAppInitializeCommand>();
    EXPECT_THAT(Heard(), IsEmpty());
    Frames();
    EXPECT_THAT(Heard(), ElementsAre("failed: no port"));
    Run<CloudAppInitializeCommand>();
    Frames();
    // No frame follows: the command finds the cloud connected and is done at once.
    Run<CloudAppInitializeCommand>();
    EXPECT_THAT(Heard(), ElementsAre("done", "done"));
    EXPECT_EQ(starts, 2);
    EXPECT_EQ(Cloud::Settings().project, "local");
}

TEST_F(Platform, HalfACloudIsNotMadeWholeByTheLocalServer) {
    Cloud::SetLocalServer([] { return CloudSettings(); });
    qputenv("QUORVIA_PROJECT", "real");
    Run<CloudAppInitializeCommand>();
    Frames();
    qunsetenv("QUORVIA_PROJECT");
    EXPECT_THAT(Heard(), ElementsAre(HasSubstr("missing: QUORVIA_IDENTITY_URL")));
}

TEST_F(Platform, TheStartGoesOnWithoutTheEnginesServices) {
    TorvikServicesAdapter::Start = [] { throw std::runtime_error("unreachable"); };
    Run<TorvikServicesInitializeCommand>();
    Frames();
    // Start is static, so left as it is it would fail later tests in this process too.
    TorvikServicesAdapter::Start = nullptr;
    EXPECT_THAT(Heard(), ElementsAre("done"));
    EXPECT_FALSE(TorvikServicesAdapter::Initialized);
}
}
