#pragma once
#include <vector>
#include "framework/core/callback.h"
#include "framework/core/local.h"

// Callbacks in the order added. The list is never changed, only replaced: whoever calls it calls it as it stood.
class Listeners {
public:
    bool IsEmpty() const { return !items; }
    std::size_t Count() const { return items ? items->size() : 0; }
    bool Contains(const AnyCallback& callback) const;
    // Also forgets those whose owners are gone.
    void Add(AnyCallback callback);
    // The last equal one.
    void Remove(const AnyCallback& callback);

    void Call(Values values) const {
        if (!items) return;
        auto kept = items;
        for (auto& callback : *kept) callback.Call(values);
    }

    // For a caller that cannot take errors: what a listener throws is reported, and the next one is called.
    void Announce(std::string_view where, Values values) const noexcept;

private:
    using Items = Local<std::vector<AnyCallback>>;
    Items items; // never empty
};

// Something that others can follow: a button's click, a context's start. What a listener throws reaches the caller.
class AnySignal {
public:
    AnySignal() = default;
    AnySignal(const AnySignal&) = delete;
    ~AnySignal();

    std::size_t Count() const { return listeners ? listeners->Count() : 0; }

protected:
    friend class SignalBindings;
    const Local<Listeners>& Shared();
    void Raise(Values values) const;

    Local<Listeners> listeners; // made for the first one
};

template <class... Ts> class Signal : public AnySignal {
public:
    void Add(const Callback<Ts...>& callback) { Shared()->Add(callback); }
    void Remove(const Callback<Ts...>& callback) { Shared()->Remove(callback); }

    // By value: a listener may change or free what they were taken from.
    void operator()(Ts... ts) const {
        const void* values[] = {&ts..., nullptr};
        Raise(values);
    }

    // For a caller that cannot take errors: what a listener throws is reported, and the next one is called.
    void Announce(std::string_view where, Ts... ts) const noexcept {
        const void* values[] = {&ts..., nullptr};
        if (listeners) listeners->Announce(where, values);
    }
};

// The signals that one owner follows. Either side may go first.
class SignalBindings {
public:
    enum class Id {}; // of one binding

    SignalBindings();
    SignalBindings(const SignalBindings&) = delete;
    SignalBindings(SignalBindings&&) noexcept;
    SignalBindings& operator=(SignalBindings&&) noexcept;
    ~SignalBindings();

    template <class... Ts> Id Add(Signal<Ts...>& signal, const std::type_identity_t<Callback<Ts...>>& callback) {
        return AddAny(signal, callback);
    }

    void Remove(Id id);
    void Remove(AnySignal& signal);
    void RemoveAll();

private:
    struct Bound {
        Id id;
        Local<Listeners> listeners;
        AnyCallback callback;
    };

    Id AddAny(AnySignal& signal, const AnyCallback& callback);
    template <class F> void RemoveIf(F matches);

    std::vector<Bound> bound;
};
