/*
 * Ties a view's life to the app extension. The view joins when it awakes if there is a current
 * extension, and otherwise when the context has started; on destroy it leaves. While it is joined,
 * enable, start and disable go first to the view's own hook and then to its mediator, if it got
 * one. The extension pointer doubles as the mark of being joined, so engine calls that come before
 * that are dropped.
 */
#include "framework/engine_layer/view.h"
#include "engine/templates.h"
#include "framework/core/corvane.h"
#include "framework/engine_layer/torvik_app_extension.h"

TorvikView::~TorvikView() = default;
void TorvikView::OnAwake() {
    if (auto* e = TorvikAppExtension::Current())
        Join(*e);
    else
        Corvane::OnContextStarted.Add({this, &TorvikView::OnContextStarted});
}
void TorvikView::OnContextStarted(IContext* context) {
    // Without this, a later start of a context would join the view again and list it twice.
    Corvane::OnContextStarted.Remove({this, &TorvikView::OnContextStarted});
    Join(context->GetExtension<TorvikAppExtension>());
}
void TorvikView::Join(TorvikAppExtension& e) {
    mediator = e.Mediation().OnViewAdd(shared_from_this());
    extension = &e;
    e.views.push_back(this);
}
void TorvikView::OnEnable() {
    if (!extension) return;
    OnViewEnable();
    if (mediator) mediator->OnViewEnable();
}
void TorvikView::OnStart() {
    if (!extension) return;
    OnViewStart();
    if (mediator) mediator->OnViewStart();
}
void TorvikView::OnDisable() {
    if (!extension) return;
    OnViewDisable();
    if (mediator) mediator->OnViewDisable();
}
void TorvikView::OnDestroy() { Leave(); }
void TorvikView::Leave() {
    if (!extension) return;
    // The pointer is cleared before the view is taken off the list, so a second Leave stops at the
    // check above.
    std::erase(std::exchange(extension, nullptr)->views, this);
    if (auto m = std::exchange(mediator, nullptr)) Stage::Guard("mediator", [&] { IInjectionBinder::Destroy(*m); });
    IInjectionBinder::Destroy(*this);
}

WidgetField::~WidgetField() = default;
void WidgetField::Gone() const { throw TemplateException(std::string(owner) + ": \"" + name + "\" is gone"); }
void WidgetField::Resolve(IInjectionBinder&, Object& view) {
    int count = 0;
    auto& at = static_cast<Behaviour&>(view).Node();
    auto* found = at.Find(QString::fromLatin1(name), count);
    item = found ? cast(found) : nullptr;
    if (item && count == 1) {
        node = found->Weak();
        return;
    }
    // The order matters: the kind is blamed last, for a single node that cast refused.
    std::string problem = !found      ? "there is none"
                          : count > 1 ? "there are " + std::to_string(count)
                                      : "that is a " + found->Body().Kind().toStdString();
    throw TemplateException(at.Body().Place().toStdString() + ": " + std::string(owner) + " wants a " + std::string(kind) + " called \"" +
                            name + "\", " + problem);
}
