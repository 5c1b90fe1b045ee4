#pragma once
#include <QDir>
#include <QFileInfo>
#include "engine/canvas/templates.h"
#include "engine/files/storage.h"
#include "engine/scene/stage.h"
#include "engine_layer/assets_controller.h"
#include "engine_layer/view.h"
#include "framework/core/corvane.h"
#include "framework/core/mvcs_extension.h"
#include "framework/module.h"
#include "start/root.h"
#include "ui/controls/layers_controller.h"
#include "ui/hud/hud.h"
#include "ui/popups/popups.h"
#include "ui/screens/screens.h"

// For tests and measures that go through every template. A sample has its views, with their widgets found and their
// PostConstruct run, and it is drawn; but it is never enabled, so it needs no user, no lesson and no data.
namespace start::template_samples {

inline QStringList namesInBundle() {
    QStringList names;
    for (auto& file : QDir(Storage::BundleFolder() + "/ui").entryInfoList({"*.qml"})) names << file.baseName();
    return names;
}

inline QString pathOf(const QString& name) { return Storage::BundleFolder() + "/ui/" + name + ".qml"; }

// The app does this over its first frames.
inline void prepareAll() {
    for (auto& name : namesInBundle()) Stage::Guard("template", [&] { Templates::Now().Prepare(pathOf(name)); });
}

// The app's context with every view bound, the templates' bundle loaded, and nothing started.
template <class... MoreModules> void startIdleRoot() {
    struct Idle final : Module {
        void PostConstruct() override {
            CommandBinder->UnbindAll(ContextEvent::Started);
            (AddModule<MoreModules>(), ...); // they come after the features
        }
    };
    makeRoot()->AddModule<Idle>().Start();
    auto assets = Corvane::Get<IAssetsController>();
    assets->LoadEmbedBundle(ui::UIBundle);
    while (assets->CheckBundleLoadedOrLoading(ui::UIBundle) && !assets->CheckBundleLoaded(ui::UIBundle)) Stage::Now().Step(0);
    prepareAll();
}

template <class Control> QStringList namesInRegistry() {
    QStringList names;
    for (auto* control : Control::All())
        for (auto& configuration : control->configurations) names << configuration.asset;
    names.removeDuplicates();
    return names;
}

inline void constructViews(SceneNode& node) {
    if (auto* view = node.Get<TorvikView>()) Corvane::Get<IInjectionBinder>()->Construct(*view);
    for (auto* child : node.Children()) constructViews(*child);
}

class Sample {
public:
    explicit Sample(const QString& name) : node(Templates::Now().Make(pathOf(name), Layer(), false)) {}
    Sample(const Sample&) = delete;
    ~Sample() { node.Destroy(); }

    void Show() {
        constructViews(node);
        node.Body().ShowActive(true);
    }

    SceneNode& node;

private:
    static Panel& Layer() { return Corvane::Get<ui::IUILayersController>()->GetLayerView(ui::RootLayer::CanvasScreens00Expand); }
};
}
