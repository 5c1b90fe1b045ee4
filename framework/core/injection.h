#pragma once
#include <concepts>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>
#include "framework/core/object.h"

enum class BindingExceptionType { BindingAlreadyRegistered = 1, BindingIsMissing = 2 };
struct BindingException : std::runtime_error {
    BindingException(BindingExceptionType type, std::string_view detail, std::string_view more = {});
};
enum class InjectionExceptionType { CircularDependency = 100 };
struct InjectionException : std::runtime_error {
    InjectionException(InjectionExceptionType type, std::string_view detail, std::string_view more = {});
};

// What the container gives for one type.
class InjectionBinding {
public:
    // A new one for every field that asks for it, instead of one for all.
    InjectionBinding& AsFactory();
    // Made when the context starts, not at first use.
    InjectionBinding& ConstructOnStart();

private:
    friend class IInjectionBinder;
    using Maker = std::shared_ptr<Object> (*)(void*& as);
    TypeKey key = nullptr;
    Maker make = nullptr;
    std::function<std::shared_ptr<void>(Object& owner)> provide;
    std::shared_ptr<Object> object;
    std::shared_ptr<void> value;
    int resolving = 0;
    bool factory = false, onStart = false;
};

// Makes and wires every service, module, mediator and command. It owns what it makes for a binding; everybody else
// calls Construct() for what they made, and Destroy() when it goes.
class IInjectionBinder {
public:
    IInjectionBinder();
    IInjectionBinder(const IInjectionBinder&) = delete;
    ~IInjectionBinder();

    // Whoever asks for an I gets the same V, made at first use.
    template <class I, class V = I> InjectionBinding& Bind() {
        static_assert(std::derived_from<V, I>, "V does not implement I");
        static_assert(std::is_convertible_v<V*, Object*>, "V must derive from Object, and only once");
        static_assert(std::is_default_constructible_v<V>, "V needs a constructor without arguments");
        auto& b = New(&typeInfo<I>);
        b.make = [](void*& as) -> std::shared_ptr<Object> {
            auto v = Make<V>();
            as = static_cast<I*>(v.get());
            return v;
        };
        return b;
    }
    template <class I, class V = I> InjectionBinding& Rebind() {
        Unbind<I>();
        return Bind<I, V>();
    }
    template <class I> void BindValue(std::shared_ptr<I> value) { New(&typeInfo<I>).value = std::move(value); }
    // Each owner gets its own, from a function (Object& owner) -> std::shared_ptr<I>.
    template <class I, class F> void BindProvider(F provide) {
        New(&typeInfo<I>).provide = [provide](Object& owner) -> std::shared_ptr<void> { return std::shared_ptr<I>(provide(owner)); };
    }
    template <class I> void Unbind() { Unbind(&typeInfo<I>); }
    template <class I> bool IsBound() const { return IsBound(&typeInfo<I>); }
    template <class I> std::shared_ptr<I> Get() { return std::static_pointer_cast<I>(Get(&typeInfo<I>, nullptr)); }

    std::shared_ptr<void> Get(TypeKey key, Object* owner);
    void BindPointer(TypeKey key, std::shared_ptr<void> value) { New(key).value = std::move(value); }
    void Unbind(TypeKey key);
    bool IsBound(TypeKey key) const;
    void ConstructMarked();
    // Last bound, first gone. All of them leave before the first lets go of its own services, so that a service may
    // still call one that has left already.
    void UnbindAll();

    // Fills the object's fields, its own class's before its base's, then runs PostConstruct. Once.
    static void Construct(Object& o, IInjectionBinder& from);
    void Construct(Object& o) { Construct(o, *this); }
    // Runs PreDestroy, then empties the fields. Once, and only after Construct.
    static void Destroy(Object& o);

private:
    static void Leave(Object& o);
    static void Empty(Object& o) noexcept;
    static void Resolve(Field* from, IInjectionBinder& binder, Object& owner);
    InjectionBinding& New(TypeKey key);
    std::vector<std::unique_ptr<InjectionBinding>> bindings; // in the order bound
    struct Index;
    std::unique_ptr<Index> index;
};

class InjectField : public Field {
public:
    explicit operator bool() const { return !!value; }

protected:
    template <class Owner> InjectField(Owner* owner, TypeKey k) : Field(owner), key(k) {}
    ~InjectField();
    void* Value() const {
        if (!value) Missing();
        return value.get();
    }
    std::shared_ptr<void> value;

private:
    [[noreturn]] void Missing() const;
    void Resolve(IInjectionBinder& binder, Object& owner) override;
    void Clear() noexcept override;
    TypeKey key;
};

// A collaborator: `Inject<IHeartsController> HeartsController{this};`
template <class T> class Inject final : public InjectField {
public:
    template <class Owner> explicit Inject(Owner* owner) : InjectField(owner, &typeInfo<T>) {}
    T* operator->() const { return static_cast<T*>(Value()); }
    T& operator*() const { return *static_cast<T*>(Value()); }
    // Given by hand, the container leaves it as it is.
    void Set(std::shared_ptr<T> v) { value = std::move(v); }
};
