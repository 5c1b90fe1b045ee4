#pragma once
#include "framework/core/listeners.h"
#include "framework/core/mediation.h"

class Extension;
class Module;

enum class ContextExceptionType {
    ContextAlreadyStarted = 1,
    ContextNotStarted = 2,
    ExtensionInstanceNotFound = 10,
    ExtensionInstanceAlreadyExists = 11,
    ExtensionInstallationAttemptAfterContextStart = 12,
    ModuleAlreadyAdded = 20
};

struct ContextException : std::runtime_error {
    explicit ContextException(ContextExceptionType type, std::string_view detail = {});
};

enum class ExtensionExceptionType { DependentExtensionNotFound = 1 };

struct ExtensionException : std::runtime_error {
    explicit ExtensionException(ExtensionExceptionType type, std::string_view detail = {});
};

struct ContextParams {
    std::string name;
    MediationParams mediationParams = MediationParams::None;
};

// Owns extensions and modules and runs their common life. Corvane makes it; it ends with Stop or with Dispose.
class IContext : public Object {
public:
    explicit IContext(ContextParams params);
    ~IContext() override;

    const std::string& Name() const { return params.name; }
    const ContextParams& Params() const { return params; }
    bool IsStarted() const { return isStarted; }
    bool IsQuitting() const { return isQuitting; }
    bool IsStopping() const { return isStopping; }

    // Each moment reaches the extensions, then these, then those of Corvane.
    Signal<IContext*> OnStarting, OnStarted, OnQuitting, OnStopping, OnStopped;
    Signal<Module*> OnModuleConstructing, OnModuleDisposing;

    // Made at the start. Extensions are known by their exact class.
    template <class E> IContext& AddExtension() {
        static_assert(std::derived_from<E, Extension>, "E is no extension");
        return AddExtension({&typeInfo<E>, &makeObject<E>}, nullptr);
    }

    template <class E> IContext& AddExtension(std::shared_ptr<E> extension) {
        ObjectMaker makeAgain = nullptr;
        if constexpr (std::is_default_constructible_v<E>) makeAgain = &makeObject<E>;
        return AddExtension({&typeInfo<E>, makeAgain}, std::move(extension));
    }

    template <class E> bool HasExtension() const { return HasExtension(&typeInfo<E>); }
    // Null until it is made.
    template <class E> E* TryGetExtension() const { return static_cast<E*>(FindExtension(&typeInfo<E>).get()); }

    template <class E> E& GetExtension() const {
        if (auto* found = TryGetExtension<E>()) return *found;
        throw ContextException(ContextExceptionType::ExtensionInstanceNotFound);
    }

    template <class M> IContext& AddModule() {
        static_assert(std::derived_from<M, Module>, "M is no module");
        return AddModule({&typeInfo<M>, &makeObject<M>});
    }

    // Modules are made in three passes: those of extensions, those added before the start, those added meanwhile.
    IContext& Start();
    void SetQuitting();
    // Announces the stop, then disposes. Finishes every step, then raises the first error.
    void Stop();
    // Disposes modules, then extensions, and announces nothing: the end after quitting, or after a start that failed.
    void Dispose();

private:
    struct Class {
        TypeKey type;
        ObjectMaker make;
    };

    struct MadeExtension {
        TypeKey type;
        std::shared_ptr<Extension> extension;
    };

    IContext& AddExtension(Class added, std::shared_ptr<Extension> given);
    IContext& AddModule(Class added);
    bool HasExtension(TypeKey type) const;
    std::shared_ptr<Extension> FindExtension(TypeKey type) const;
    std::vector<std::shared_ptr<Extension>> Extensions() const;
    void MakeExtensions();
    void MakeModules(std::size_t addedBeforeStart);
    void MakeModule(ObjectMaker make);
    void Announce(void (Extension::*moment)(), Signal<IContext*>& own, Signal<IContext*>& ofAll);
    void AnnounceEnd(void (Extension::*moment)(), Signal<IContext*>& own, Signal<IContext*>& ofAll);

    ContextParams params;
    std::vector<Class> extensionClasses;
    std::vector<Class> moduleClasses;
    std::vector<MadeExtension> extensions; // both in the order they were made
    std::vector<std::shared_ptr<Module>> modules;
    bool isInUse = false; // from the first step of Start to the last of Dispose
    bool isDisposing = false;
    bool isStarted = false;
    bool isQuitting = false;
    bool isStopping = false;
};

// Adds a capability to a context. Each moment reaches the extensions in the order they were added.
class Extension : public Object {
public:
    IContext& Context() const { return *context; }

    template <class M> Extension& AddModule() {
        context->AddModule<M>();
        return *this;
    }

protected:
    friend class IContext;
    virtual void Initialize() {}
    virtual void Setup() {} // after every extension's Initialize
    virtual void OnModuleConstructing(Module&) {}
    virtual void OnStarting() {} // all modules are there
    virtual void OnStarted() {}
    virtual void OnQuitting() {}
    virtual void OnStopping() {}
    virtual void OnStopped() {} // all modules are still there
    virtual void OnModuleDisposing(Module&) {}
    virtual void Dispose() {}

    template <class E> E& GetDependentExtension() const {
        if (auto* found = context->TryGetExtension<E>()) return *found;
        throw ExtensionException(ExtensionExceptionType::DependentExtensionNotFound, typeName<E>());
    }

private:
    IContext* context = nullptr;
};
