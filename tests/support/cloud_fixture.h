#pragma once
#include "backend/local_server.h"
#include "engine/cloud.h"
#include "tests/support/config_fixture.h"

// The same with a local server as the cloud, whose clock follows the test's.
class CloudTest : public ConfigTest {
protected:
    CloudTest() {
        auto at = server.Settings();
        Cloud::Use({at.identityUrl, at.tokenUrl, at.documentsUrl, at.configurationUrl, at.project, at.key, at.serverUrl, at.providersUrl});
        Switch({});
    }

    ~CloudTest() override {
        Stop();
        Cloud::Reset();
    }

    void Switch(backend::Switches switches) {
        switches.clockShift = std::chrono::seconds(QDateTime::currentDateTimeUtc().secsTo(Clock::Now()));
        server.Set(switches);
    }

    // Also ends the server's troubles.
    void Pass(std::chrono::seconds time) {
        Clock::SetNow(Clock::Now().addSecs(time.count()));
        Switch({});
    }

    backend::LocalServer server{{.dataFolder = files.filePath("server"), .cheapPasswordHash = true}};
};
