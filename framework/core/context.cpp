#include <algorithm>
#include "framework/core/corvane.h"
#include "framework/core/enum_name.h"
#include "framework/core/mvcs_extension.h"
#include "framework/module.h"

ContextException::ContextException(ContextExceptionType t, std::string_view d) : runtime_error(describeError(t, d)) {}

IContext::IContext(ContextParams p) : params(std::move(p)) {}
IContext::~IContext() = default;
void IContext::Add(TypeKey type, std::shared_ptr<Extension> (*make)()) {
    if (isStarted) throw ContextException(ContextExceptionType::ExtensionInstallationAttemptAfterContextStart, type->name);
    if (!Find(type)) extensions.push_back({type, make, nullptr});
}
void IContext::Add(TypeKey type, std::shared_ptr<Module> (*make)()) {
    for (auto& m : modules)
        if (m.type == type) throw ContextException(ContextExceptionType::ModuleAlreadyAdded, type->name);
    modules.push_back({type, make, nullptr});
}
const IContext::Part<Extension>* IContext::Find(TypeKey type) const {
    auto at = std::find_if(extensions.begin(), extensions.end(), [&](auto& e) { return e.type == type; });
    return at == extensions.end() ? nullptr : &*at;
}
Extension& IContext::Instance(TypeKey type) const {
    auto* found = Find(type);
    if (!found || !found->made) throw ContextException(ContextExceptionType::ExtensionInstanceNotFound);
    return *found->made;
}

void IContext::MakeModules(std::size_t from, std::size_t to) {
    for (auto i = from; i < std::min(to, modules.size()); ++i) {
        auto module = modules[i].made = modules[i].make();
        constructed.push_back(i);
        for (auto& e : extensions) e.made->OnModuleConstructing(*module);
    }
}
IContext& IContext::Start() {
    if (isStarted) throw ContextException(ContextExceptionType::ContextAlreadyStarted);
    auto before = modules.size();
    for (auto& e : extensions) (e.made = e.make())->context = this;
    for (auto& e : extensions) e.made->Initialize();
    for (auto& e : extensions) e.made->Setup();

    MakeModules(before, -1);
    auto ofExtensions = modules.size();
    MakeModules(0, before);
    MakeModules(ofExtensions, -1);

    for (auto& e : extensions) e.made->OnStarting();
    Corvane::OnContextStarting(this);
    isStarted = true;
    for (auto& e : extensions) e.made->OnStarted();
    Corvane::OnContextStarted(this);
    return *this;
}

void IContext::SetQuitting() {
    if (isQuitting) return;
    if (!isStarted) throw ContextException(ContextExceptionType::ContextNotStarted);
    isQuitting = true;
    for (auto& e : extensions) e.made->OnQuitting();
    Corvane::OnContextQuitting(this);
}

void IContext::Stop() {
    if (isStopping || !isStarted) return;
    auto kept = weak_from_this().lock();
    std::exception_ptr first;
    auto step = [&](auto&& work) {
        try {
            work();
        } catch (...) {
            if (!first) first = std::current_exception();
        }
    };
    isStopping = true;
    step([&] { Corvane::OnContextStopping(this); });
    isStopping = isStarted = false;
    Corvane::Forget(*this);
    for (auto& e : extensions) step([&] { e.made->OnStopped(); });
    step([&] { Corvane::OnContextStopped(this); });
    for (auto i : std::exchange(constructed, {})) {
        auto module = std::exchange(modules[i].made, nullptr);
        for (auto& e : extensions) step([&] { e.made->OnModuleDisposing(*module); });
    }
    for (auto& e : extensions) step([&] { e.made->Dispose(); });
    for (auto& e : extensions) e.made = nullptr;
    if (first) std::rethrow_exception(first);
}

std::shared_ptr<IContext> Corvane::root;
std::shared_ptr<IContext> Corvane::Context(ContextParams params) {
    if (root) throw ContextException(ContextExceptionType::ContextAlreadyStarted);
    root = Make<IContext>(std::move(params));
    root->AddExtension<MVCSExtension>();
    return root;
}
void Corvane::Forget(IContext& context) {
    if (root.get() == &context) root = nullptr;
}
void Corvane::Stop() {
    if (!root) throw ContextException(ContextExceptionType::ContextNotStarted);
    root->Stop();
    root = nullptr;
}
void Corvane::Free() { root = nullptr; }
IInjectionBinder& Corvane::Binder() {
    if (!root) throw ContextException(ContextExceptionType::ContextNotStarted);
    return *root->GetExtension<MVCSExtension>().InjectionBinder;
}
