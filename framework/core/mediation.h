#pragma once
#include "framework/core/injection.h"

// The behaviour of one view: hears the view and the app's events, and calls services. Its view comes by injection
// like everything else.
class Mediator : public Object {
protected:
    friend class TorvikView;
    // For a base with work of its own that its subclasses should not have to pass on.
    virtual void Enable() { OnViewEnable(); }
    virtual void OnViewEnable();
    virtual void OnViewStart(); // once, before the view's first frame
    virtual void OnViewDisable();
};

enum class MediationParams { None = 0, StrictMediation = 1 };

// What is wrong with a type (2 to 23) is found by the compiler.
enum class MediationExceptionType {
    ViewTypeAlreadyRegistered = 1,
    ViewTypeIsNotAClass = 2,
    ViewTypeDoesntImplementRequiredInterface = 3,
    ViewTypeDoesntImplementSpecifiedInterface = 4,
    ViewInterfaceAlreadyRegistered = 10,
    ViewInterfaceIsNotAnInterface = 11,
    ViewInterfaceDoesntImplementRequiredInterface = 12,
    MediatorTypeIsNotAClass = 20,
    MediatorTypeCantBeNull = 21,
    MediatorTypeDoesntImplementRequiredInterface = 22,
    MediatorTypeDoesntHaveParameterlessConstructor = 23,
    MediationBindingNotFound = 30,
    ViewInstanceAlreadyAdded = 40,
    ViewInstanceNotFoundForRemoval = 41
};

struct MediationException : std::runtime_error {
    explicit MediationException(MediationExceptionType type, std::string_view detail = {}, std::string_view more = {});
};

// A view's class and its mediator's.
class MediationBinding {
public:
    template <class M> void To() {
        static_assert(std::derived_from<M, Mediator>, "M is no mediator");
        makeMediator = &makeObject<M>;
    }

private:
    friend class IMediationBinder;

    ObjectMaker makeView = nullptr;
    ObjectMaker makeMediator = nullptr;
    TypeKey viewInterface = nullptr; // what the mediator takes the view for
    void* (*asInterface)(Object& view) = nullptr;
};

// What a view's mediator takes it for, unless the binding says otherwise.
template <class V> struct ViewInterfaceOf : std::type_identity<V> {};

template <class V>
requires requires { typename V::ViewInterfaceType; }
struct ViewInterfaceOf<V> : std::type_identity<typename V::ViewInterfaceType> {};

// Which views there are, by the name that templates give, and which mediator each gets.
class IMediationBinder {
public:
    IMediationBinder(MediationParams params, IInjectionBinder& injection);
    IMediationBinder(const IMediationBinder&) = delete;
    ~IMediationBinder();

    // The mediator receives the view as a V, or as an I when that is given. A view, or its base, may say both itself:
    // `using MediatorType = M;` and `using ViewInterfaceType = I;`, in public.
    template <class V, class I = typename ViewInterfaceOf<V>::type> MediationBinding& Bind() {
        static_assert(std::derived_from<V, I>, "V does not implement I");
        auto& binding = Add(typeid(V), typeName<V>());
        binding.makeView = &makeObject<V>;
        binding.viewInterface = &typeInfo<I>;
        binding.asInterface = [](Object& view) -> void* { return static_cast<I*>(static_cast<V*>(&view)); };
        if constexpr (requires { typename V::MediatorType; }) binding.template To<typename V::MediatorType>();
        return binding;
    }

    template <class V, class I = typename ViewInterfaceOf<V>::type> MediationBinding& Rebind() {
        Unbind<V>();
        return Bind<V, I>();
    }

    // Views that were added keep their mediators.
    template <class V> void Unbind() { Unbind(typeid(V), typeName<V>()); }

    // Null when no view has this name.
    std::shared_ptr<Object> MakeView(std::string_view name) const;
    // Constructs the view, then makes and constructs its mediator, which the view must keep; null when its class has none.
    // When the mediator fails, the view is destroyed again.
    std::shared_ptr<Mediator> OnViewAdd(const std::shared_ptr<Object>& view);
    // Destroys the mediator, then the view.
    void OnViewRemove(Object& view);
    // Fills the fields of a view that is not constructed; changes nothing for one in use.
    void UpdateViewInjections(Object& view);

    // Builds every view and mediator, without constructing it, and says which fields could not be filled.
    std::vector<std::string> Check(const std::vector<TypeKey>& boundLater = {}) const;

private:
    struct Table;

    MediationBinding& Add(const std::type_info& view, std::string_view name);
    void Unbind(const std::type_info& view, std::string_view name);
    MediationBinding BindingOf(const Object& view) const;
    std::shared_ptr<Mediator> MakeMediator(const std::shared_ptr<Object>& view, const MediationBinding& binding);

    MediationParams params;
    IInjectionBinder& injection;
    std::unique_ptr<Table> table;
};
