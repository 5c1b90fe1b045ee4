#pragma once
#include <array>
#include <concepts>
#include <cstddef>
#include <cstring>
#include <optional>
#include "framework/core/object.h"

// An object and one of its methods. Equal when both are equal, silent once the object is destroyed, keeping it
// while it runs. This is the part that knows no types; Callback<Ts...> only adds them.
class AnyCallback {
public:
    AnyCallback(const AnyCallback&);
    AnyCallback(AnyCallback&&) noexcept;
    AnyCallback& operator=(const AnyCallback&);
    AnyCallback& operator=(AnyCallback&&) noexcept;
    ~AnyCallback();

    bool operator==(const AnyCallback& other) const;
    bool IsAlive() const { return !life.expired() && !owner->IsDestroyed(); }
    // A copy that only serves to find this one again: it does not keep the function, nor what that has captured.
    AnyCallback AsKey() const;

    void Call(Values values) const {
        if (!IsAlive()) return;
        Object::Pin pin(*owner);
        invoke(*this, values);
    }

protected:
    explicit AnyCallback(Object* owner);

    template <class Class, class Signature, class... Ts> static void InvokeMethod(const AnyCallback& self, Values values) {
        auto* object = static_cast<Class*>(self.receiver);
        Signature Class::*member;
        std::memcpy(&member, self.method.data(), sizeof member);
        TypedValues<Ts...>::Call([=](const Ts&... ts) { (object->*member)(ts...); }, values);
    }

    template <class F, class... Ts> static void InvokeFunction(const AnyCallback& self, Values values) {
        auto kept = self.function; // it may take itself off while it runs
        TypedValues<Ts...>::Call(*static_cast<const F*>(kept.get()), values);
    }

    std::weak_ptr<Object> life;
    Object* owner;
    void (*invoke)(const AnyCallback&, Values) = nullptr;
    void* receiver = nullptr;                          // the owner, as the class that declares the method
    std::array<std::byte, 2 * sizeof(void*)> method{}; // a pointer to member
    std::shared_ptr<const void> function;              // instead of these two
};

template <class... Ts> class Callback : public AnyCallback {
public:
    template <class Owner, class Class, class Signature>
    requires std::is_function_v<Signature> Callback(Owner* object, Signature Class::*member) : AnyCallback(object) {
        static_assert(std::derived_from<Owner, Class>, "the method belongs to another class");
        static_assert(std::is_invocable_v<Signature Class::*, Class*, Arg<Ts>...>, "the method cannot take these values");
        static_assert(sizeof member <= sizeof method);
        receiver = static_cast<Class*>(object);
        std::memcpy(method.data(), &member, sizeof member);
        invoke = &InvokeMethod<Class, Signature, Ts...>;
    }

    // A function with an owner. It equals only its own copies.
    template <class F>
    requires std::invocable<const F&, Arg<Ts>...> Callback(Object* object, F f) : AnyCallback(object) {
        function = std::make_shared<const F>(std::move(f));
        invoke = &InvokeFunction<F, Ts...>;
    }

    void operator()(Arg<Ts>... ts) const {
        const void* values[] = {&ts..., nullptr};
        Call(values);
    }
};

// A callback that may be left out: {} is none, and calling that does nothing.
template <class... Ts> class OptionalCallback {
public:
    OptionalCallback() = default;
    OptionalCallback(Callback<Ts...> c) : callback(std::move(c)) {}
    template <class C, class F> OptionalCallback(C* o, F f) : callback(std::in_place, o, std::move(f)) {}
    explicit operator bool() const { return callback.has_value(); }
    void operator()(Arg<Ts>... ts) const {
        if (callback) (*callback)(ts...);
    }

private:
    std::optional<Callback<Ts...>> callback;
};
