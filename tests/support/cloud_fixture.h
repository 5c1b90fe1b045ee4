#pragma once
#include "backend/local_server.h"
#include "engine/cloud/cloud.h"
#include "tests/support/stage_fixture.h"
#include "tests/support/without_first_run.h"

// A fixture with a stage, and a local server as its cloud, whose clock follows the test's.
template <class Base> class WithCloud : public Base {
protected:
    WithCloud() {
        auto at = server.Settings();
        Cloud::Use({at.identityUrl, at.tokenUrl, at.documentsUrl, at.configurationUrl, at.project, at.key, at.serverUrl, at.providersUrl});
        Switch({});
    }

    ~WithCloud() override {
        if (Corvane::IsRunning()) Corvane::Stop();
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

    backend::LocalServer server{
        {.dataFolder = this->files.filePath("server"), .cheapPasswordHash = true, .configurationPatch = withoutFirstRun()}};
};
