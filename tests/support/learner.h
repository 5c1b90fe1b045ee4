#pragma once
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QQuickWindow>
#include <QThread>
#include "engine/runtime.h"
#include "engine/scene/background.h"
#include "start/local_cloud.h"
#include "tests/support/offers.h"
#include "tests/support/patience.h"
#include "tests/support/template_samples.h"
#include "tests/support/user.h"
#include "tests/support/without_first_run.h"

namespace start {

// For measures: the whole app and its server in this process, and somebody in front of it. The server's data lie where the
// app would keep them. A second passes in ten frames.
class Learner : public QObject {
    // These come before the runtime.
    const bool hasFolders;
    const backend::LocalServer server;

public:
    explicit Learner(const QString& dataFolder, const QString& contentFolder = {}, const QJsonObject& patch = withoutFirstRun()) :
        hasFolders((Storage::SetFolders({.data = dataFolder}), true)),
        server({.dataFolder = Storage::DataPath("server"), .contentFolder = contentFolder, .configurationPatch = patch}) {
        Cloud::SetLocalServer([this] { return cloudSettingsOf(server); });
        NotificationCenter::WritePermission(dataFolder, PermissionStatus::Denied);
        runtime.stage.OpenScene([] { makeRoot()->Start(); });
        runtime.window.Show();
    }

    ~Learner() override {
        Corvane::Stop();
        Cloud::Reset();
    }

    // And stays on the list for the moment that the templates need.
    void EnterAsGuest() {
        enterAsGuest(*this);
        template_samples::prepareAll();
    }

    void Press(const QString& what) {
        WaitFor(what);
        Frame([&] { user.Press(what); });
    }

    bool Sees(const QString& what) const { return user.Find(what); }
    void Settle() { WaitFor({}); }

    void WaitFor(const QString& what) {
        int quiet = 0;
        Until([&] {
            quiet = IsAwaiting() || runtime.stage.tweens.IsAnyEnding() ? 0 : quiet + 1;
            return quiet > 5 && user.Find(what);
        });
    }

    void Until(const std::function<bool()>& done) {
        for (const QDeadlineTimer end(patienceMs); !done(); Frame([] {})) {
            if (end.hasExpired()) throw std::runtime_error("waited in vain among: " + user.Texts().join(" | ").toStdString());
            if (IsAwaiting()) QThread::msleep(16);
        }
    }

    virtual void Frame(const std::function<void()>& before) {
        QCoreApplication::processEvents();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); // as an event loop would
        before();
        runtime.stage.Step(FrameLength());
    }

    // Qt draws nothing by itself then.
    void HoldDrawing(bool on) { on ? runtime.window.Surface().installEventFilter(this) : runtime.window.Surface().removeEventFilter(this); }

    Runtime runtime{DeviceProfile::Phone()};
    User user{runtime.window.Surface()};

protected:
    static bool IsAwaiting() { return Web::InFlight() || Background::InFlight(); }
    static double FrameLength() { return IsAwaiting() ? 1. / 60 : 0.1; }

private:
    bool eventFilter(QObject*, QEvent* event) override { return event->type() == QEvent::UpdateRequest; }
};
}
