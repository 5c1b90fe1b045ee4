#pragma once
#include "framework/core/injection.h"

// The behaviour of one view: hears the view and the app's events, and calls services. Its view comes by injection
// like everything else.
class Mediator : public Object {
protected:
    friend class TorvikView;
    virtual void OnViewEnable();
    virtual void OnViewStart(); // once, before the view's first frame
    virtual void OnViewDisable();
};

enum class MediationParams { None = 0, StrictMediation = 1 };
enum class MediationExceptionType { ViewTypeAlreadyRegistered = 1, MediationBindingNotFound = 30 };
struct MediationException : std::runtime_error {
    MediationException(MediationExceptionType type, std::string_view detail);
};

// Which views there are, by the name that templates give, and which mediator each gets.
class IMediationBinder {
    struct Pair;

public:
    template <class V> class Binding {
    public:
        template <class M> void To() {
            static_assert(std::derived_from<M, Mediator>);
            pair.makeMediator = []() -> std::shared_ptr<Mediator> { return Make<M>(); };
        }

    private:
        friend class IMediationBinder;
        explicit Binding(Pair& p) : pair(p) {}
        Pair& pair;
    };
    IMediationBinder(MediationParams params, IInjectionBinder& injection);
    IMediationBinder(const IMediationBinder&) = delete;
    ~IMediationBinder();

    // The mediator receives the view as a V, or as an I when that is given.
    template <class V, class I = V> Binding<V> Bind() {
        static_assert(std::derived_from<V, I>);
        return Binding<V>(New({&typeid(V), typeName<V>(), &typeInfo<I>, []() -> std::shared_ptr<Object> { return Make<V>(); },
                               [](Object& o) -> void* { return static_cast<I*>(static_cast<V*>(&o)); }}));
    }
    template <class V, class I = V> Binding<V> Rebind() {
        Unbind(typeid(V));
        return Bind<V, I>();
    }
    template <class V> void Unbind() { Unbind(typeid(V)); }

    // Null when no view has this name.
    std::shared_ptr<Object> MakeView(std::string_view name) const;
    // Injects the view, then makes and injects its mediator; null when its class has none. Whoever calls this
    // destroys the mediator, and after it the view.
    std::shared_ptr<Mediator> OnViewAdd(const std::shared_ptr<Object>& view);

private:
    struct Pair {
        const std::type_info* view;
        std::string_view name;
        TypeKey interface;
        std::shared_ptr<Object> (*makeView)();
        void* (*cast)(Object&);
        std::shared_ptr<Mediator> (*makeMediator)() = nullptr;
    };
    Pair& New(Pair pair);
    void Unbind(const std::type_info& view);
    MediationParams params;
    IInjectionBinder& injection;
    std::vector<std::unique_ptr<Pair>> pairs;
};
