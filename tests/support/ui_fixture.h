/*
 * Starts the app's UI in a test with placeholder templates in place of the features' screens,
 * popups and panels. Constructing the test writes the template files into the bundle folder. The
 * test may then replace some, and starting it adds the modules to the context, lists the files in
 * a manifest and loads them as the UI bundle. Templates have to be written before the start, since
 * the manifest takes the folder as it is then. A blank popup still answers a callback given on
 * opening, once it has hidden.
 */
#pragma once
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include "engine_layer/app_controller.h"
#include "engine_layer/assets_controller.h"
#include "engine_layer/torvik_app_extension.h"
#include "services/settings/settings_module.h"
#include "tests/support/context_fixture.h"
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
        // The callback is copied out, and an empty one maps nothing.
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
// before it starts.
class UiTest : public ContextTest {
protected:
    UiTest() {
        Storage::SetFolders({.data = files.filePath("data"), .bundles = files.filePath("bundles")});
        AddBlanks<ui::ScreenBase>("Page { view: 'BlankScreenView' }");
        AddBlanks<ui::PopupBase>("PopupFrame { view: 'BlankPopupView' }");
        AddBlanks<ui::HUDControl>("Panel {}");
        // After the blanks, so that for a name both write, the app's own template is the one that
        // stays.
        AddOwnTemplates({"GenericPopup", "FPSCounter"});
    }

    // The app's, as they are.
    static void AddOwnTemplates(const QStringList& names) {
        for (const QString& name : names) Storage::Write(PathOf(name), Storage::Read(":/bundles/ui/" + name + ".qml").value());
    }

    void AddTemplate(const QString& name, const QString& text) {
        Storage::Write(PathOf(name), "import QtQuick\nimport Kit\n" + text.toUtf8());
    }

    template <class... Modules> void Start() {
        StartOnly<ui::UIModule, services::SettingsModule, ui::HUDModule, ui::ScreensModule, ui::ThemeModule, BlankViews, Modules...>();
    }

    template <class... Modules> void StartOnly() {
        auto context = Corvane::Context();
        // The extension and the modules go in before the start. The bundle comes after it, because
        // LoadBundle asks the started context for its assets controller.
        context->AddExtension<TorvikAppExtension>();
        (context->AddModule<Modules>(), ...);
        context->Start();
        LoadBundle();
    }

    static Panel* Instance(const ui::UIControl& control) { return Get<ui::UIControlsController>()->FindInstance(control); }
    void Settle() { Frames(40, 0.1); } // longer than any queue of transitions in a test

private:
    template <class Control> void AddBlanks(const QString& text) {
        // Opening a file does not create its folder.
        QDir().mkpath(Storage::BundleFolder() + "/ui");
        for (const auto* control : Control::All())
            for (const auto& configuration : control->configurations)
                if (QFile file(PathOf(configuration.asset)); file.open(QFile::WriteOnly)) file.write("import Kit\n" + text.toUtf8());
    }

    void LoadBundle() {
        QDir folder(Storage::BundleFolder() + "/ui");
        // Listing *.qml alone keeps the manifest itself out of the assets.
        QJsonObject manifest{{"assets", QJsonArray::fromStringList(folder.entryList({"*.qml"}))}};
        Storage::Write(folder.filePath("manifest.json"), QJsonDocument(manifest).toJson());
        // Loading takes frames, so they are run until the bundle is there, and a test goes on with
        // it loaded.
        Get<IAssetsController>()->LoadEmbedBundle(ui::UIBundle);
        FramesUntil([] { return Get<IAssetsController>()->CheckBundleLoaded(ui::UIBundle); });
    }

    static QString PathOf(const QString& name) { return Storage::BundleFolder() + "/ui/" + name + ".qml"; }
};
