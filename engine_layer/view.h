#pragma once
#include "engine/canvas/widgets.h"
#include "engine/scene/routine.h"
#include "framework/core/event_map.h"
#include "framework/core/mediation.h"

class IContext;
class TorvikAppExtension;

// A node's behaviour that belongs to the app: it is injected, has its widgets by name, and gets its mediator. Its
// PostConstruct runs at its first activation, then its mediator's; enable, start and disable go to the view first, the
// end to the mediator first. One that is there before a context waits for it. An override calls its base's at the end.
class TorvikView : public Behaviour {
public:
    ~TorvikView() override;
    bool Initialized() const { return extension; } // false also when it, a nested view or its mediator could not be made
    bool Enabled() const { return HasNode() && Node().IsActive(); }
    void Destroy();
    // StartCoroutine([this] { return Blink(); }). It ends when the view is disabled.
    template <class F> Routines::Id StartCoroutine(F routine) { return Routines::Now().Start(*this, std::move(routine)); }
    void StopCoroutine(Routines::Id& routine) { Routines::Now().Stop(std::exchange(routine, 0)); }
    void StopAllCoroutines() { Routines::Now().StopAll(*this); }

protected:
    virtual void OnViewEnable() {}
    virtual void OnViewStart() {} // once, before the first frame
    virtual void OnViewDisable() {}
    // The view's moment and then its mediator's. For a base that has work to do around both.
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class TorvikAppExtension;
    friend class WidgetField;
    void OnAwake() final;
    void OnStart() final;
    void OnDestroy() final;
    void Join(TorvikAppExtension& e);
    void Leave();
    void OnContextStarted(IContext*);
    bool Prepare();
    void TellMediator(void (Mediator::*moment)());
    TorvikAppExtension* extension = nullptr;
    std::shared_ptr<Mediator> mediator;
    bool mediatorIsEnabled = false;
    bool waiting = false; // for a context
};

// A view with events of its own, which its mediator maps. They reach nobody else.
class TorvikViewDispatcher : public TorvikView, public IEventDispatcher {
protected:
    using ITorvikEventBinding = SignalBindings::Id;
    // While bound, the widget's signal comes out as the view's event: with the signal's values, with fixed ones, or with
    // what a function gives at that moment.
    template <class... Ts> ITorvikEventBinding BindTorvikEvent(Signal<Ts...>& s, const Event<Ts...>& e) {
        return bindings.Add(s, {this, [this, e](Arg<Ts>... ts) { Dispatch(e, ts...); }});
    }
    template <class... Ts>
    requires(sizeof...(Ts) > 0) ITorvikEventBinding
        BindTorvikEvent(Signal<>& s, const Event<Ts...>& e, const std::type_identity_t<Ts>&... values) {
        return bindings.Add(s, {this, [=, this] { Dispatch(e, values...); }});
    }
    template <class T, std::invocable F> ITorvikEventBinding BindTorvikEvent(Signal<>& s, const Event<T>& e, F get) {
        return bindings.Add(s, {this, [=, this] { Dispatch(e, get()); }});
    }
    // Or it calls a function or a method of the view: with the signal's values, or with fixed ones.
    template <class... Ts, class F>
    requires std::invocable<const F&, Arg<Ts>...> ITorvikEventBinding BindTorvikEvent(Signal<Ts...>& s, F f) {
        return bindings.Add(s, {this, std::move(f)});
    }
    template <class... Ts, class C, class... As> ITorvikEventBinding BindTorvikEvent(Signal<Ts...>& s, void (C::*method)(As...)) {
        return bindings.Add(s, {static_cast<C*>(this), method});
    }
    template <class C, class... As, class V, class... Vs>
    ITorvikEventBinding BindTorvikEvent(Signal<>& s, void (C::*method)(As...), V value, Vs... more) {
        return bindings.Add(s, {this, [=, this] { (static_cast<C*>(this)->*method)(value, more...); }});
    }
    void UnbindTorvikEvent(AnySignal& s) { bindings.Remove(s); }
    void UnbindTorvikEvent(ITorvikEventBinding binding) { bindings.Remove(binding); }
    void UnbindAllTorvikEvents() { bindings.RemoveAll(); }

private:
    SignalBindings bindings;
};

// The mediator of a V. It maps its events in OnViewEnable; they are unmapped when the view is disabled.
template <class V> class MediatorOf : public Mediator {
protected:
    Inject<V> View{this};
    Inject<IEventMap> EventMap{this};
    void OnViewDisable() override { EventMap->UnmapAll(); }
};

// A part of the view's template: `Widget<Button> button{this, "button"};` Found once, when the view is made; a missing
// or wrong one is an error that names template, field and kind. A nested view, `Widget<BarView>`, has had its
// PostConstruct by then, also on an inactive node; it is enabled after the view around it.
class WidgetField : public Field {
protected:
    using Cast = void* (*)(SceneNode*, TorvikView*& nested);
    template <class V>
    WidgetField(V* view, const char* n, std::string_view k, Cast c) : Field(view), name(n), owner(typeName<V>()), kind(k), cast(c) {}
    ~WidgetField();
    void* Item() const {
        if (node.expired()) Gone();
        return item;
    }

private:
    [[noreturn]] void Gone() const;
    void Resolve(IInjectionBinder&, Object& view) override;
    void Clear() noexcept override {}
    const char* name;
    std::string_view owner, kind;
    Cast cast;
    void* item = nullptr;
    std::weak_ptr<SceneNode> node;
};
template <class T> class Widget final : public WidgetField {
public:
    template <class V>
    Widget(V* view, const char* name) :
        WidgetField(view, name, shortName(typeName<T>()), [](SceneNode* n, TorvikView*& nested) -> void* {
            if constexpr (std::derived_from<T, SceneNode>) {
                return dynamic_cast<T*>(n);
            } else {
                T* found = n->Get<T>();
                nested = dynamic_cast<TorvikView*>(found);
                return found;
            }
        }) {}
    T* operator->() const { return static_cast<T*>(Item()); }
    T& operator*() const { return *static_cast<T*>(Item()); }
};
