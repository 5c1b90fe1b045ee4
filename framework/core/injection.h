#pragma once
#include <concepts>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>
#include "framework/core/object.h"

enum class BindingExceptionType { BindingAlreadyRegistered = 1, BindingIsMissing = 2, BindingDoesntMatch = 3 };

struct BindingException : std::runtime_error {
    explicit BindingException(BindingExceptionType type, std::string_view detail = {}, std::string_view more = {});
};

enum class InjectionExceptionType {
    InstanceIsOfPrimitiveType = 1,
    InstanceIsMissing = 2,
    ValueNotProvided = 10,
    ValueNotDestroyed = 11,
    InjectionTypeMismatch = 20,
    ConstructingTypeCantBeInstantiated = 21,
    CircularDependency = 100,
    CircularDependencyIsCounterMissing = 101,
    CircularDependencyCounterIsAlreadyZero = 102
};

struct InjectionException : std::runtime_error {
    explicit InjectionException(InjectionExceptionType type, std::string_view detail = {}, std::string_view more = {});
};

// What the container gives for one type: objects of a class, a ready value, or what a provider hands out.
class InjectionBinding {
public:
    // A class: one object for all, which is the rule.
    InjectionBinding& AsSingleton();
    // A class: a new object for each who asks, destroyed when that one lets go of it.
    InjectionBinding& AsFactory();
    // A value: if it is an Object, the container constructs it at first use and destroys it with the binding.
    InjectionBinding& ConstructValue();
    // When the context starts, not at first use.
    InjectionBinding& ConstructOnStart();

private:
    friend class IInjectionBinder;
    using Provider = std::function<std::shared_ptr<void>(Object& owner)>;

    TypeKey key = nullptr;
    ObjectMaker make = nullptr;
    void* (*asKey)(Object&) = nullptr; // what `make` made, as the type it is bound to
    Provider provide;
    std::shared_ptr<void> value;
    Object* object = nullptr; // the value, if it is one
    int resolving = 0;
    bool isFactory = false;
    bool toConstruct = false;
    bool toConstructOnStart = false;
};

// Makes and wires every service, module, mediator and command. It owns what it makes for a binding; everybody else
// calls Construct() for what they made, and Destroy() when it goes.
class IInjectionBinder {
public:
    // A binding that lasts as long as this does, and hides the key's other one meanwhile. Without a value it only hides.
    class Scoped {
    public:
        Scoped(IInjectionBinder& binder, TypeKey key, std::shared_ptr<void> value);
        Scoped(const Scoped&) = delete;
        ~Scoped();

    private:
        IInjectionBinder& binder;
        TypeKey key;
        std::shared_ptr<InjectionBinding> binding, hidden;
    };

    IInjectionBinder();
    IInjectionBinder(const IInjectionBinder&) = delete;
    ~IInjectionBinder();

    // Whoever asks for an I gets the same V, made at first use.
    template <class I, class V = I> InjectionBinding& Bind() {
        static_assert(std::derived_from<V, I>, "V does not implement I");
        static_assert(std::is_convertible_v<V*, Object*>, "V must derive from Object, and only once");
        static_assert(std::is_default_constructible_v<V>, "V needs a constructor without arguments");
        return BindClass(&typeInfo<I>, &makeObject<V>, &ObjectAs<I, V>);
    }

    template <class I> InjectionBinding& BindValue(std::shared_ptr<I> value) {
        Object* object = nullptr;
        if constexpr (std::is_polymorphic_v<I>) object = dynamic_cast<Object*>(value.get());
        return BindPointer(&typeInfo<I>, std::move(value), object);
    }

    // Each owner gets its own, from a function (Object& owner) -> std::shared_ptr<I>, and lets go of it when it is destroyed.
    template <class I, class F> void BindProvider(F provide) {
        Add(&typeInfo<I>)->provide = [provide](Object& owner) -> std::shared_ptr<void> { return std::shared_ptr<I>(provide(owner)); };
    }

    template <class I, class V = I> InjectionBinding& Rebind() {
        Unbind<I>();
        return Bind<I, V>();
    }

    template <class I> InjectionBinding& RebindValue(std::shared_ptr<I> value) {
        Unbind<I>();
        return BindValue(std::move(value));
    }

    // Destroys what the binding has constructed.
    template <class I> void Unbind() { Unbind(&typeInfo<I>); }
    template <class I> bool IsBound() const { return IsBound(&typeInfo<I>); }
    template <class I> std::shared_ptr<I> Get() { return std::static_pointer_cast<I>(Get(&typeInfo<I>, nullptr)); }
    template <class I> std::shared_ptr<I> GetInstance() { return Get<I>(); }

    // The same for types that are known only at run time.
    InjectionBinding& BindPointer(TypeKey key, std::shared_ptr<void> value, Object* object);
    void Unbind(TypeKey key);
    bool IsBound(TypeKey key) const;
    std::shared_ptr<void> Get(TypeKey key, Object* owner);

    // Fills the object's fields, its own class's before its base's, then runs PostConstruct; when either fails, the
    // fields are emptied again. Does nothing to an object that is constructed.
    void Construct(Object& object, bool triggerPostConstructors = true);

    template <class T> std::shared_ptr<T> Construct(bool triggerPostConstructors = true) {
        auto made = Make<T>();
        Construct(*made, triggerPostConstructors);
        return made;
    }

    // Runs PreDestroy, then empties the fields. Does nothing to an object that is not constructed.
    static void Destroy(Object& object, bool triggerPreDestroys = true);

    // Makes what is bound with ConstructOnStart.
    void ConstructMarked();
    // Last bound, first gone. All services leave before the first lets go of its fields, so that a PreDestroy may still
    // call one that has left already. Raises the first error at the end.
    void UnbindAll();

    // Makes every service, and says why any could not be made.
    std::vector<std::string> Check();
    // Adds a line for each field of the object that has no binding, unless its type is among those `boundLater`.
    void CheckFields(const Object& object, const std::vector<TypeKey>& boundLater, std::vector<std::string>& problems) const;

private:
    struct Table;

    template <class I, class V> static void* ObjectAs(Object& object) { return static_cast<I*>(static_cast<V*>(&object)); }
    static void Leave(Object& object, bool triggerPreDestroys);

    std::shared_ptr<InjectionBinding> Add(TypeKey key);
    InjectionBinding& BindClass(TypeKey key, ObjectMaker make, void* (*asKey)(Object&));
    std::shared_ptr<InjectionBinding> Find(TypeKey key) const;
    std::shared_ptr<void> Produce(InjectionBinding& binding, Object* owner);
    void FillFields(Field* from, Object& owner);

    std::unique_ptr<Table> table;
};

class InjectField : public Field {
public:
    explicit operator bool() const { return value != nullptr; }

protected:
    template <class Owner> InjectField(Owner* owner, TypeKey type) : Field(owner), key(type) {}
    ~InjectField();

    void* Value() const;

    std::shared_ptr<void> value;

private:
    void Resolve(IInjectionBinder& binder, Object& owner) override;
    void Clear() noexcept override;
    TypeKey WantedBinding() const override;

    TypeKey key;
};

// A collaborator: `Inject<IHeartsController> HeartsController{this};`
template <class T> class Inject final : public InjectField {
public:
    template <class Owner> explicit Inject(Owner* owner) : InjectField(owner, &typeInfo<T>) {}

    T* operator->() const { return static_cast<T*>(Value()); }
    T& operator*() const { return *static_cast<T*>(Value()); }
};
