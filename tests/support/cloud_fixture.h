#pragma once
#include "start/local_cloud.h"
#include "tests/support/stage_fixture.h"
#include "tests/support/without_first_run.h"

// A fixture with a stage, and a local server as its cloud, whose clock follows the test's.
template <class Base> class WithCloud : public Base {
protected:
    WithCloud() {
        Cloud::Use(start::cloudSettingsOf(server));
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
