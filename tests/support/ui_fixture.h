#pragma once
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include "engine/format.h"
#include "engine_layer/app_controller.h"
#include "engine_layer/assets_controller.h"
#include "engine_layer/torvik_app_extension.h"
#include "services/settings/settings_module.h"
#include "tests/support/stage_fixture.h"
#include "tests/support/user.h"
#include "ui/controls/controls_controller.h"
#include "ui/hud/hud.h"
#include "ui/hud/hud_module.h"
#include "ui/popups/popup_mediator.h"
#include "ui/screens/screen_view.h"
#include "ui/screens/screens.h"
#include "ui/screens/screens_module.h"
#include "ui/themes/theme_module.h"
#include "ui/ui_module.h"

struct BlankScreenView final : ui::ScreenViewCanvas {};
struct BlankPopupView final : ui::PopupView {};

// Whoever opened the popup with a callback waits for it.
struct BlankPopupMediator final : ui::PopupMediator<BlankPopupView> {
    Inject<IInjectionBinder> InjectionBinder{this};
    void OnViewEnable() override {
        if (View->Popup()->dataType != &typeInfo<ui::PopupCallback>) return;
        if (auto callback = *InjectionBinder->Get<ui::PopupCallback>()) EventMap->Map(*View, ui::PopupView::OnHidden, this, callback);
    }
};

struct BlankViews final : Module {
    void PostConstruct() override {
        MediationBinder->Bind<BlankScreenView>();
        MediationBinder->Bind<BlankPopupView>().To<BlankPopupMediator>();
    }
};

// The UI's modules without any feature. The features' screens, popups and panels are blank, unless the test adds a template
// before it starts. Whatever is left in `errors` fails the test.
class UiTest : public StageTest {
protected:
    UiTest() {
        Storage::SetFolders({.data = files.filePath("data"), .bundles = files.filePath("bundles")});
        AddBlanks<ui::ScreenBase>("Page { view: 'BlankScreenView' }");
        AddBlanks<ui::PopupBase>("PopupFrame { view: 'BlankPopupView' }");
        AddBlanks<ui::HUDControl>("Panel {}");
        for (QString name : {"GenericPopup", "FPSCounter"})
            Storage::Write(PathOf(name), Storage::Read(":/bundles/ui/" + name + ".qml").value());
    }

    ~UiTest() override {
        Stop();
        EXPECT_THAT(errors, testing::IsEmpty());
    }

    void AddTemplate(const QString& name, const QString& text) {
        Storage::Write(PathOf(name), "import QtQuick\nimport Kit\n" + text.toUtf8());
    }

    template <class... Modules> void Start() {
        StartOnly<ui::UIModule, services::SettingsModule, ui::HUDModule, ui::ScreensModule, ui::ThemeModule, BlankViews, Modules...>();
    }

    template <class... Modules> void StartOnly() {
        auto context = Corvane::Context();
        context->AddExtension<TorvikAppExtension>();
        (context->AddModule<Modules>(), ...);
        context->Start();
        LoadBundle();
    }

    void Stop() {
        if (Corvane::IsRunning()) Corvane::Stop();
        hearsEnds = false;
    }

    template <class T> static std::shared_ptr<T> Get() { return Corvane::Get<T>(); }
    static void Dispatch(const Event<>& event) { Get<IEventDispatcher>()->Dispatch(event); }
    static Panel* Instance(const ui::UIControl& control) { return Get<ui::UIControlsController>()->FindInstance(control); }
    void Settle() { Frames(40, 0.1); } // longer than any queue of transitions in a test

    // From now on the event is heard as the word, followed by its value.
    template <class... Ts> void Note(const Event<Ts...>& event, const QString& word) {
        auto note = [=, this](Arg<Ts>... values) {
            heard.push_back(QStringList{word, Format("{0}", values)...}.join(' ').trimmed().toStdString());
        };
        Get<IEventDispatcher>()->AddListener(event, {owner.get(), note});
    }

    std::vector<std::string> Heard() { return std::exchange(heard, {}); }

    // How it ends is heard as "done", "broke", or "failed:" and the error.
    template <class C, class... Values> void Run(Values... values) {
        if (!std::exchange(hearsEnds, true)) {
            Note(Done, "done");
            Note(Broke, "broke");
            Note(Failed, "failed:");
        }
        Get<ICommandBinder>()->Flow().To<C>(values...).OnComplete(Done).OnBreak(Broke).OnFail(Failed).Execute();
    }

    User user{window.Surface()};
    std::shared_ptr<Object> owner = Make<Object>();
    std::vector<std::string> heard;

private:
    template <class Control> void AddBlanks(const QString& text) {
        QDir().mkpath(Storage::BundleFolder() + "/ui");
        for (const auto* control : Control::All())
            for (const auto& configuration : control->configurations)
                if (QFile file(PathOf(configuration.asset)); file.open(QFile::WriteOnly)) file.write("import Kit\n" + text.toUtf8());
    }

    void LoadBundle() {
        QDir folder(Storage::BundleFolder() + "/ui");
        QJsonObject manifest{{"assets", QJsonArray::fromStringList(folder.entryList({"*.qml"}))}};
        Storage::Write(folder.filePath("manifest.json"), QJsonDocument(manifest).toJson());
        Get<IAssetsController>()->LoadEmbedBundle(ui::UIBundle);
        FramesUntil([] { return Get<IAssetsController>()->CheckBundleLoaded(ui::UIBundle); });
    }

    static constexpr Event<> Done{type<UiTest>, "Done"};
    static constexpr Event<> Broke{type<UiTest>, "Broke"};
    static constexpr Event<std::exception_ptr> Failed{type<UiTest>, "Failed"};
    bool hearsEnds = false;

    static QString PathOf(const QString& name) { return Storage::BundleFolder() + "/ui/" + name + ".qml"; }
};
