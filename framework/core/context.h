#pragma once
#include "framework/core/listeners.h"
#include "framework/core/mediation.h"

class IContext;
class Module;

enum class ContextExceptionType {
    ContextAlreadyStarted = 1,
    ContextNotStarted = 2,
    ExtensionInstanceNotFound = 10,
    ExtensionInstallationAttemptAfterContextStart = 12,
    ModuleAlreadyAdded = 20
};
struct ContextException : std::runtime_error {
    explicit ContextException(ContextExceptionType type, std::string_view detail = {});
};

struct ContextParams {
    std::string name;
    MediationParams mediationParams = MediationParams::None;
};

// Adds a capability to a context. Each moment reaches the extensions in the order they were added.
class Extension : public Object {
public:
    IContext& Context() const { return *context; }

protected:
    friend class IContext;
    virtual void Initialize() {}
    virtual void Setup() {} // after every extension's Initialize
    virtual void OnModuleConstructing(Module&) {}
    virtual void OnStarting() {} // all modules are there
    virtual void OnStarted() {}
    virtual void OnQuitting() {}
    virtual void OnStopped() {} // all modules are still there
    virtual void OnModuleDisposing(Module&) {}
    virtual void Dispose() {}

private:
    IContext* context = nullptr;
};

// Owns extensions and modules and runs their common life.
class IContext : public Object {
public:
    explicit IContext(ContextParams params);
    ~IContext() override;
    const std::string& Name() const { return params.name; }
    const ContextParams& Params() const { return params; }
    bool IsStarted() const { return isStarted; }
    bool IsQuitting() const { return isQuitting; }
    bool IsStopping() const { return isStopping; }

    template <class E> IContext& AddExtension() {
        Add(&typeInfo<E>, []() -> std::shared_ptr<Extension> { return Make<E>(); });
        return *this;
    }
    template <class E> bool HasExtension() const { return Find(&typeInfo<E>) != nullptr; }
    // There from the start on.
    template <class E> E& GetExtension() const { return static_cast<E&>(Instance(&typeInfo<E>)); }
    template <class M> IContext& AddModule() {
        Add(&typeInfo<M>, []() -> std::shared_ptr<Module> { return Make<M>(); });
        return *this;
    }
    // Modules are made in three passes: those of extensions, those added before the start, those added meanwhile.
    IContext& Start();
    void SetQuitting();
    // Finishes every step, then raises the first error.
    void Stop();

private:
    template <class T> struct Part {
        TypeKey type;
        std::shared_ptr<T> (*make)();
        std::shared_ptr<T> made;
    };
    void Add(TypeKey type, std::shared_ptr<Extension> (*make)());
    void Add(TypeKey type, std::shared_ptr<Module> (*make)());
    const Part<Extension>* Find(TypeKey type) const;
    Extension& Instance(TypeKey type) const;
    void MakeModules(std::size_t from, std::size_t to);
    ContextParams params;
    std::vector<Part<Extension>> extensions;
    std::vector<Part<Module>> modules;
    std::vector<std::size_t> constructed; // modules in the order they were made
    bool isStarted = false, isQuitting = false, isStopping = false;
};
