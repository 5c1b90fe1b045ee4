/*
 * Takes a context from registration through start, quitting and stop to disposal. Start makes
 * extensions, then modules, and only then announces; Stop announces and hands over to Dispose,
 * which can also be called alone. A listener may end the context meanwhile, so the announcements
 * of the start look at isInUse again, while the steps of the end collect errors and carry on.
 */
#include <algorithm>
#include "framework/core/corvane.h"
#include "framework/core/enum_name.h"
#include "framework/core/errors.h"
#include "framework/module.h"

ContextException::ContextException(ContextExceptionType type, std::string_view detail) : runtime_error(describeError(type, detail)) {}

ExtensionException::ExtensionException(ExtensionExceptionType type, std::string_view detail) : runtime_error(describeError(type, detail)) {}

IContext::IContext(ContextParams given) : params(std::move(given)) {}

IContext::~IContext() = default;

// Without an instance the class is only noted and made at the start; noting it twice changes
// nothing. An instance may follow its noted class and takes that class's place in the order, but a
// second instance is refused.
IContext& IContext::AddExtension(Class added, std::shared_ptr<Extension> given) {
    if (isInUse) throw ContextException(ContextExceptionType::ExtensionInstallationAttemptAfterContextStart, added.type->name);
    if (given && FindExtension(added.type)) throw ContextException(ContextExceptionType::ExtensionInstanceAlreadyExists);
    if (given) extensions.push_back({added.type, std::move(given)});
    if (!HasExtension(added.type)) extensionClasses.push_back(added);
    return *this;
}

// Open during the start as well, unlike AddExtension: that is how extensions and modules add
// further modules.
IContext& IContext::AddModule(Class added) {
    for (auto& known : moduleClasses)
        if (known.type == added.type) throw ContextException(ContextExceptionType::ModuleAlreadyAdded, added.type->name);
    moduleClasses.push_back(added);
    return *this;
}

bool IContext::HasExtension(TypeKey type) const {
    return std::any_of(extensionClasses.begin(), extensionClasses.end(), [&](auto& known) { return known.type == type; });
}

std::shared_ptr<Extension> IContext::FindExtension(TypeKey type) const {
    for (auto& made : extensions)
        if (made.type == type) return made.extension;
    return nullptr;
}

// In the order added, and kept for whoever walks them: one of them may end the context.
std::vector<std::shared_ptr<Extension>> IContext::Extensions() const {
    std::vector<std::shared_ptr<Extension>> all;
    for (auto& known : extensionClasses)
        if (auto made = FindExtension(known.type)) all.push_back(made);
    return all;
}

IContext& IContext::Start() {
    if (isInUse) throw ContextException(ContextExceptionType::ContextAlreadyStarted);
    Pin pin(*this);
    // Set before anything is made, so that Dispose can clear up after a start that throws halfway.
    isInUse = true;
    // Counted before the extensions run, because their Initialize may add modules, which must be
    // made first.
    auto addedBeforeStart = moduleClasses.size();
    MakeExtensions();
    MakeModules(addedBeforeStart);
    Announce(&Extension::OnStarting, OnStarting, Corvane::OnContextStarting);
    // Stays false if a listener has just disposed of the context.
    isStarted = isInUse;
    Announce(&Extension::OnStarted, OnStarted, Corvane::OnContextStarted);
    return *this;
}

void IContext::MakeExtensions() {
    for (auto& known : extensionClasses) {
        if (FindExtension(known.type)) continue;
        if (!known.make) throw ContextException(ContextExceptionType::ExtensionInstanceNotFound);
        extensions.push_back({known.type, std::static_pointer_cast<Extension>(known.make())});
    }
    auto all = Extensions();
    // All are linked before the first Initialize, so that each can look up the others. The link
    // also tells Dispose which extensions got this far.
    for (auto& extension : all) extension->context = this;
    for (auto& extension : all) extension->Initialize();
    for (auto& extension : all) extension->Setup();
}

// The list grows while it is walked: a module may add others.
void IContext::MakeModules(std::size_t addedBeforeStart) {
    // With a and b added before the start and x by an extension, the list is a, b, x and next is
    // 2: x is made, then a and b, then whatever these two added.
    auto next = addedBeforeStart;
    while (next < moduleClasses.size()) MakeModule(moduleClasses[next++].make);
    for (std::size_t i = 0; i < addedBeforeStart; ++i) MakeModule(moduleClasses[i].make);
    while (next < moduleClasses.size()) MakeModule(moduleClasses[next++].make);
}

void IContext::MakeModule(ObjectMaker make) {
    auto module = std::static_pointer_cast<Module>(make());
    // Kept before it is announced, so Dispose reaches it even if a listener throws.
    modules.push_back(module);
    for (auto& extension : Extensions()) extension->OnModuleConstructing(*module);
    OnModuleConstructing(module.get());
}

void IContext::SetQuitting() {
    if (isQuitting) return;
    if (!isStarted) throw ContextException(ContextExceptionType::ContextNotStarted);
    Pin pin(*this);
    isQuitting = true;
    Announce(&Extension::OnQuitting, OnQuitting, Corvane::OnContextQuitting);
}

void IContext::Stop() {
    // A call from OnStopping ends here by isStopping, one from OnStopped by isStarted.
    if (isStopping || !isStarted) return;
    Pin pin(*this);
    FirstError errors;
    isStopping = true;
    errors.Try([&] { AnnounceEnd(&Extension::OnStopping, OnStopping, Corvane::OnContextStopping); });
    isStopping = false;
    isStarted = false;
    // From here a listener of OnStopped can already make the next context.
    Corvane::Forget(*this);
    errors.Try([&] { AnnounceEnd(&Extension::OnStopped, OnStopped, Corvane::OnContextStopped); });
    errors.Try([&] { Dispose(); });
    errors.Raise();
}

void IContext::Dispose() {
    Pin pin(*this);
    Corvane::Forget(*this);
    if (!isInUse || isDisposing) return;
    FirstError errors;
    isStarted = false;
    isDisposing = true;
    for (auto& module : std::exchange(modules, {})) {
        for (auto& extension : Extensions()) errors.Try([&] { extension->OnModuleDisposing(*module); });
        errors.Try([&] { OnModuleDisposing(module.get()); });
    }
    // An extension without a context was never linked: the start failed before its Initialize, so
    // its Dispose is skipped.
    for (auto& made : extensions)
        if (made.extension->context) errors.Try([&] { made.extension->Dispose(); });
    // Freed on return, when the flags are reset and lookups find nothing.
    auto gone = std::exchange(extensions, {});
    isDisposing = false;
    isInUse = false;
    errors.Raise();
}

// Whoever hears of it may end the context; then the others hear nothing.
void IContext::Announce(void (Extension::*moment)(), Signal<IContext*>& own, Signal<IContext*>& ofAll) {
    for (auto& extension : Extensions())
        if (isInUse) (*extension.*moment)();
    if (isInUse) own(this);
    if (isInUse) ofAll(this);
}

// Whoever hears of it may fail; the others hear of it all the same.
void IContext::AnnounceEnd(void (Extension::*moment)(), Signal<IContext*>& own, Signal<IContext*>& ofAll) {
    FirstError errors;
    for (auto& extension : Extensions()) errors.Try([&] { (*extension.*moment)(); });
    errors.Try([&] { own(this); });
    errors.Try([&] { ofAll(this); });
    errors.Raise();
}
