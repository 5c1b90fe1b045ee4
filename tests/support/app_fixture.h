#pragma once
#include <QCoreApplication>
#include "learning/hearts/hearts_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "start/root.h"
#include "tests/support/cloud_fixture.h"
#include "tests/support/context_fixture.h"
#include "tests/support/data_in_memory.h"
#include "tests/support/lessons_list_samples.h"
#include "tests/support/offers.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screens_controller.h"

namespace start {

// The whole app in the test's own process, where its services can be reached. Every module is there and nothing has begun:
// no server answers, and the user's data lie in memory.
class AppAtRest : public ContextTest {
protected:
    AppAtRest() { lessons_list::startWithSettings<DataInMemoryModule>(files.path()); }

    // The project's configuration, as the test wants it.
    void Configure(const std::function<void(records::Config&)>& change = [](records::Config&) {}) {
        auto config = records::fromJsonText<records::Config>(Storage::Read(QUORVIA_SOURCES "/content/configuration.json").value());
        change(config);
        Storage::Write(files.filePath("resources/config"), config.ToJson().toUtf8());
        Get<services::IConfigController>()->Load();
    }

    // Who has all hearts, and needs no word about them.
    static void EnterUser() {
        Get<accounts::IUserDataController>()->Load();
        Get<learning::ITutorialsController>()->Skip(learning::TutorialId::Hearts);
        Get<learning::IHeartsController>()->SetMaxHearts();
    }

    static accounts::UserData& Data() { return Get<accounts::IUserDataController>()->LoadedData(); }
    static ui::IPopupController& Popup() { return *Get<ui::IPopupController>(); }

    void Settle() { Frames(10, 0.1); }

    void Show(const ui::Screen<>& screen) {
        Get<ui::IScreensController>()->Show(screen, ui::Transition::NoAnimation);
        Settle();
    }

    template <class T> void Show(const ui::Screen<T>& screen, const std::type_identity_t<T>& data) {
        Get<ui::IScreensController>()->Show(screen, data, ui::Transition::NoAnimation);
        Settle();
    }

    void Press(const QString& what) {
        user.Press(what);
        Settle();
    }
};

// The same from its first frame on, with a server of its own.
class RunningApp : public WithCloud<ContextTest> {
public:
    bool Sees(const QString& what) const { return user.Find(what); }

    void Press(const QString& what) {
        WaitFor(what);
        user.Press(what);
    }

    void WaitFor(const QString& what) {
        Until([&] { return Sees(what); });
    }

    void Settle() {
        Frames(5);
        WaitFor({});
    }

protected:
    void Launch() {
        QCoreApplication::setApplicationVersion("1.0.0");
        Stop();
        Frames();
        makeRoot()->Start();
    }

    // And until nothing moves. No time passes while a server is at work.
    void Until(const std::function<bool()>& done) {
        FramesUntil([&] {
            Frames(1, Web::InFlight() ? 0 : 0.05);
            return done() && !stage.tweens.IsAnyEnding();
        });
    }

    void UntilShown(const ui::ScreenBase& screen) {
        Until([&] { return Get<ui::IScreensController>()->CheckScreenIsActive(screen); });
    }
};
}
