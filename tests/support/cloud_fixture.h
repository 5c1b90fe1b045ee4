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

    // The server's clock is never put back: after a standstill of the machine, a sign-in just made would lie in the future.
    void Switch(backend::Switches switches) {
        clockShift = std::max(clockShift, std::chrono::seconds(QDateTime::currentDateTimeUtc().secsTo(Clock::Now())));
        switches.clockShift = clockShift;
        server.Set(switches);
    }

    void Pass(std::chrono::seconds time) {
        Clock::SetNow(Clock::Now().addSecs(time.count()));
        Switch(server.CurrentSwitches());
    }

    std::chrono::seconds clockShift = std::chrono::seconds::min();
    backend::LocalServer server{
        {.dataFolder = this->files.filePath("server"), .cheapPasswordHash = true, .configurationPatch = withoutFirstRun()}};
};
