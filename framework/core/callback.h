#pragma once
#include <array>
#include <concepts>
#include <cstddef>
#include <cstring>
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
    bool operator==(const AnyCallback& o) const;
    bool IsAlive() const { return !target.expired() && !object->IsDestroyed(); }
    bool IsOf(const Object& o) const { return object == &o && IsAlive(); }
    void Call(Values values) const {
        if (!IsAlive()) return;
        Object::Pin pin(*object);
        thunk(*object, *this, values);
    }

protected:
    using Method = std::array<std::byte, 16>; // room for a pointer to member
    explicit AnyCallback(Object* o);
    std::weak_ptr<Object> target;
    Object* object;
    void (*thunk)(Object&, const AnyCallback&, Values) = nullptr;
    Method method{};
    std::shared_ptr<const void> function;
};

template <class... Ts> class Callback : public AnyCallback {
public:
    template <class C, class R, class M, class... As> Callback(C* o, R (M::*m)(As...)) : AnyCallback(o) {
        static_assert(std::derived_from<C, M>, "the method belongs to another class");
        static_assert(std::is_invocable_v<R (M::*)(As...), C*, Arg<Ts>...>, "the method cannot take these values");
        static_assert(sizeof m <= sizeof method);
        std::memcpy(method.data(), &m, sizeof m);
        thunk = [](Object& o, const AnyCallback& self, Values v) {
            R (M::*m)(As...);
            std::memcpy(&m, static_cast<const Callback&>(self).method.data(), sizeof m);
            Spread(v, std::index_sequence_for<Ts...>{}, [&](Arg<Ts>... ts) { (static_cast<C&>(o).*m)(ts...); });
        };
    }
    // A function with an owner. It equals only its own copies.
    template <class F>
    requires std::invocable<const F&, Arg<Ts>...> Callback(Object* owner, F f) : AnyCallback(owner) {
        function = std::make_shared<const F>(std::move(f));
        thunk = [](Object&, const AnyCallback& self, Values v) {
            auto kept = static_cast<const Callback&>(self).function; // it may take itself off while it runs
            Spread(v, std::index_sequence_for<Ts...>{}, *static_cast<const F*>(kept.get()));
        };
    }
    void operator()(Arg<Ts>... ts) const {
        const void* v[] = {&ts..., nullptr};
        Call(v);
    }

private:
    template <std::size_t... I, class F> static void Spread(Values v, std::index_sequence<I...>, F&& f) {
        (void)v;
        f(*static_cast<const Ts*>(v[I])...);
    }
};
