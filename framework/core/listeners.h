#pragma once
#include <vector>
#include "framework/core/callback.h"
#include "framework/core/local.h"

// Callbacks in the order added. The list is never changed, only replaced: whoever calls it calls it as it stood.
class Listeners {
public:
    bool IsEmpty() const { return !items; }
    std::size_t Count() const { return items ? items->size() : 0; }
    bool Contains(const AnyCallback& c) const;
    void Add(AnyCallback c);           // and forgets those whose objects are gone
    void Remove(const AnyCallback& c); // the last equal one
    void Call(Values v) const {
        if (!items) return;
        auto kept = items;
        for (auto& c : *kept) c.Call(v);
    }
    void Announce(std::string_view where, Values v) const noexcept;

private:
    Local<std::vector<AnyCallback>> items; // never empty
};

// Something that others can follow: a button's click, a context's start. What a listener throws reaches the caller.
class AnySignal {
public:
    AnySignal() = default;
    AnySignal(const AnySignal&) = delete;
    std::size_t Count() const { return listeners ? listeners->Count() : 0; }

protected:
    friend class SignalBindings;
    Local<Listeners>& Shared() {
        if (!listeners) listeners = listeners.Make();
        return listeners;
    }
    Local<Listeners> listeners; // made for the first one
};
template <class... Ts> class Signal : public AnySignal {
public:
    void Add(const Callback<Ts...>& c) { Shared()->Add(c); }
    void Remove(const Callback<Ts...>& c) {
        if (listeners) listeners->Remove(c);
    }
    void operator()(Arg<Ts>... ts) const {
        if (!Count()) return;
        const void* v[] = {&ts..., nullptr};
        auto kept = listeners;
        kept->Call(v);
    }
    // For a caller that cannot take errors: what a listener throws is reported, and the next one is called.
    void Announce(std::string_view where, Arg<Ts>... ts) const noexcept {
        const void* v[] = {&ts..., nullptr};
        if (listeners) listeners->Announce(where, v);
    }
};

// The signals that one owner follows. Either side may go first.
class SignalBindings {
public:
    enum class Id {}; // of one binding
    ~SignalBindings() { RemoveAll(); }
    template <class... Ts> Id Add(Signal<Ts...>& s, const std::type_identity_t<Callback<Ts...>>& c) { return AddAny(s, c); }
    void Remove(Id id);
    void Remove(AnySignal& s);
    void RemoveAll();

private:
    struct Binding {
        Id id;
        Local<Listeners> listeners;
        AnyCallback callback;
    };
    Id AddAny(AnySignal& s, const AnyCallback& c);
    template <class F> void RemoveIf(F matches);
    std::vector<Binding> bound;
};
