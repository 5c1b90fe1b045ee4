#include "engine_layer/torvik_app_extension.h"
#include "engine/canvas/templates.h"
#include "engine/device/device.h"
#include "engine/scene/plain_node.h"
#include "engine/scene/stage.h"
#include "engine_layer/internal/agents_controller.h"
#include "engine_layer/internal/app_controller.h"
#include "engine_layer/internal/assets_controller.h"
#include "engine_layer/internal/async_resolver.h"
#include "engine_layer/internal/coroutine_provider.h"
#include "engine_layer/internal/modules.h"
#include "engine_layer/internal/update_controller.h"

class ContextViewTorvik final : public IContextView {
public:
    explicit ContextViewTorvik(IContext& c) : context(c) {}
    IContext& Context() const override { return context; }

private:
    IContext& context;
};

void TorvikAppExtension::Initialize() {
    mvcs = &Context().GetExtension<MVCSExtension>();
    auto& injection = *mvcs->InjectionBinder;
    injection.Bind<IAgentsController, AgentsController>();
    injection.Bind<IAppController, AppController>().ConstructOnStart();
    injection.Bind<IAssetsController, AssetsController>();
    injection.Bind<IAsyncResolver, AsyncResolver>().ConstructOnStart();
    injection.Bind<ICoroutineProvider, CoroutineProvider>();
    injection.Bind<IUpdateController, UpdateController>();

    // The UI's module follows these. It stands above this layer, so the root adds it, before all others.
    Context().AddModule<AndroidModule>();
    Context().AddModule<DeviceModule>();
    Context().AddModule<FullScreenModule>();
    Context().AddModule<InternetReachabilityModule>();
    Context().AddModule<LogModule>();
}

void TorvikAppExtension::Setup() {
    MakeContextNode();
    bindings.Add(Stage::Now().OnQueuedCalls, {this, &TorvikAppExtension::DrainBus});
    bindings.Add(Stage::Now().OnFrameEnd, {this, [this] { mvcs->CommandBinder->EndFrame(); }});
    bindings.Add(Device::Now().OnQuit, {&Context(), &IContext::SetQuitting}); // before any service hears of it
    Templates::Now().SetViewMaker(
        [this](const QString& name) { return std::static_pointer_cast<Behaviour>(mvcs->MediationBinder->MakeView(name.toStdString())); });
    current = this;
}

void TorvikAppExtension::MakeContextNode() {
    auto name = QString::fromStdString(Context().Name());
    auto& node = PlainNode::New(&Stage::Now().Lasting(), name.trimmed().isEmpty() ? RootObjectName : name);
    auto view = Make<ContextViewTorvik>(Context());
    node.Attach(view);
    mvcs->InjectionBinder->BindValue<IContextView>(view);
    contextNode = node.Weak();
}

void TorvikAppExtension::DrainBus() { mvcs->EventBus->Dispatch(); }

// A template goes as a whole: what stayed of it would still read the items that are gone.
static void destroyWithEnclosingViews(TorvikView& view) {
    auto* outermost = &view;
    for (auto* above = view.HasNode() ? view.Node().Parent() : nullptr; above; above = above->Parent())
        if (auto* enclosing = above->Get<TorvikView>()) outermost = enclosing;
    outermost->Destroy();
}

// The scene goes first, while every service is still there. A view joins after those in its fields, so it leaves before them.
void TorvikAppExtension::OnStopped() {
    current = nullptr;
    while (!views.empty()) {
        auto view = std::static_pointer_cast<TorvikView>(views.back()->shared_from_this());
        destroyWithEnclosingViews(*view);
        view->Leave();
    }
}

void TorvikAppExtension::Dispose() {
    current = nullptr; // after quitting there was no stop
    bindings.RemoveAll();
    Templates::Now().SetViewMaker(nullptr);
    if (auto node = contextNode.lock()) node->Destroy();
}
