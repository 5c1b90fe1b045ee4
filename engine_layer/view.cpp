/*
 * Joins a view to the running context and takes it out again, passing its enable, start and
 * disable moments on to its mediator. A view that wakes before there is a context waits for the
 * start signal. Until it has joined, extension is null and those moments are skipped. Widget
 * fields look up their nodes by name and get nested views ready before the view around them can
 * use them.
 */
#include "engine_layer/view.h"
#include "engine/canvas/templates.h"
#include "engine/scene/stage.h"
#include "engine_layer/torvik_app_extension.h"
#include "framework/core/corvane.h"

TorvikView::~TorvikView() = default;

void TorvikView::Destroy() {
    if (HasNode()) Node().Destroy();
}

void TorvikView::OnAwake() {
    if (auto* e = TorvikAppExtension::Current()) return Join(*e);
    waiting = true;
    Corvane::OnContextStarted.Add({this, &TorvikView::OnContextStarted});
}

void TorvikView::OnContextStarted(IContext*) {
    Stage::Guard("awake", [&] { Prepare(); });
}

// Whether it can be used from here on.
bool TorvikView::Prepare() {
    Wake();
    // Waking may already have joined the view or set it waiting. Clearing the flag here lets it
    // join once, whether the signal or an enclosing view's field comes first.
    if (auto* e = TorvikAppExtension::Current(); e && std::exchange(waiting, false)) {
        Corvane::OnContextStarted.Remove({this, &TorvikView::OnContextStarted});
        Join(*e);
    }
    return Initialized();
}

void TorvikView::Join(TorvikAppExtension& e) {
    // If this throws, extension is still null, so the view counts as not initialized and gets no
    // later moments.
    mediator = e.Mediation().OnViewAdd(shared_from_this());
    extension = &e;
    e.views.push_back(this);
}

void TorvikView::OnEnable() {
    if (!extension) return;
    OnViewEnable();
    // The view may have switched itself off, or off and on again.
    if (Enabled() && !std::exchange(mediatorIsEnabled, true)) TellMediator(&Mediator::Enable);
}

void TorvikView::OnStart() {
    if (!extension) return;
    Pin pin(*this);
    OnViewStart();
    TellMediator(&Mediator::OnViewStart);
}

void TorvikView::OnDisable() {
    if (!extension) return;
    mediatorIsEnabled = false;
    OnViewDisable();
    TellMediator(&Mediator::OnViewDisable);
}

void TorvikView::TellMediator(void (Mediator::*moment)()) {
    if (!mediator) return;
    Pin pin(*mediator); // it may stop the context
    (*mediator.*moment)();
}

void TorvikView::OnDestroy() {
    if (std::exchange(waiting, false)) Corvane::OnContextStarted.Remove({this, &TorvikView::OnContextStarted});
    Leave();
}

void TorvikView::Leave() {
    if (!extension) return;
    // Cleared first, so a second call, as after a stop that has destroyed the node, returns early.
    // The local mediator pointer keeps it alive until the removal is done.
    auto& joined = *std::exchange(extension, nullptr);
    auto leaving = std::exchange(mediator, nullptr);
    std::erase(joined.views, this);
    Stage::Guard("destroy", [&] { joined.Mediation().OnViewRemove(*this); });
}

WidgetField::~WidgetField() = default;

void WidgetField::Gone() const { throw TemplateException(std::string(owner) + ": \"" + name + "\" is gone"); }

void WidgetField::Resolve(IInjectionBinder&, Object& view) {
    int count = 0;
    auto& at = static_cast<Behaviour&>(view).Node();
    auto* found = at.Find(QString::fromLatin1(name), count);
    TorvikView* nested = nullptr;
    item = found ? cast(found, nested) : nullptr;
    // A nested view is prepared only when its name is unique, so an ambiguous template fails
    // without waking one of the candidates.
    if (item && count == 1 && (!nested || nested->Prepare())) {
        node = found->Weak();
        return;
    }
    std::string problem = !found      ? "there is none"
                          : count > 1 ? "there are " + std::to_string(count)
                          : item      ? "which could not be made"
                                      : "that is a " + found->Body().Kind().toStdString();
    throw TemplateException(at.Body().Place().toStdString() + ": " + std::string(owner) + " wants a " + std::string(kind) + " called \"" +
                            name + "\", " + problem);
}
