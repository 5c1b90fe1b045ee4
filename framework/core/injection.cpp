#include "framework/core/injection.h"
#include <algorithm>
#include <unordered_map>
#include "framework/core/enum_name.h"

BindingException::BindingException(BindingExceptionType t, std::string_view d, std::string_view m) :
    runtime_error(describeError(t, d, m)) {}
InjectionException::InjectionException(InjectionExceptionType t, std::string_view d, std::string_view m) :
    runtime_error(describeError<InjectionExceptionType>(t, d, m)) {}

InjectionBinding& InjectionBinding::AsFactory() {
    factory = true;
    return *this;
}
InjectionBinding& InjectionBinding::ConstructOnStart() {
    onStart = true;
    return *this;
}

struct IInjectionBinder::Index {
    std::unordered_map<TypeKey, InjectionBinding*> byKey;
};
IInjectionBinder::IInjectionBinder() : index(std::make_unique<Index>()) {}
IInjectionBinder::~IInjectionBinder() { UnbindAll(); }
InjectionBinding& IInjectionBinder::New(TypeKey key) {
    auto [at, isNew] = index->byKey.try_emplace(key);
    if (!isNew) throw BindingException(BindingExceptionType::BindingAlreadyRegistered, key->name);
    auto& b = bindings.emplace_back(std::make_unique<InjectionBinding>());
    b->key = key;
    return *(at->second = b.get());
}
bool IInjectionBinder::IsBound(TypeKey key) const { return index->byKey.contains(key); }

std::shared_ptr<void> IInjectionBinder::Get(TypeKey key, Object* owner) {
    auto target = [&] { return owner ? "Injection target: " + className(typeid(*owner)) : std::string(); };
    auto at = index->byKey.find(key);
    if (at == index->byKey.end())
        throw BindingException(BindingExceptionType::BindingIsMissing,
                               std::string(owner ? "Binding: " : "Injection key: ").append(key->name), target());
    auto& b = *at->second;
    if (b.value) return b.value;
    if (b.provide) {
        static Object nobody;
        return b.provide(owner ? *owner : nobody);
    }
    struct Depth {
        int& count;
        ~Depth() { --count; }
    } depth{++b.resolving};
    if (b.resolving > 10) throw InjectionException(InjectionExceptionType::CircularDependency, key->name, target());
    void* as = nullptr;
    auto made = b.make(as);
    Construct(*made);
    if (b.factory) return {as, [made](void*) { Destroy(*made); }};
    b.object = made;
    return b.value = std::shared_ptr<void>(made, as);
}
void IInjectionBinder::ConstructMarked() {
    for (std::size_t i = 0; i < bindings.size(); ++i)
        if (bindings[i]->onStart) Get(bindings[i]->key, nullptr);
}

void IInjectionBinder::Unbind(TypeKey key) {
    auto taken = index->byKey.extract(key);
    if (!taken) return;
    auto at = std::find_if(bindings.begin(), bindings.end(), [&](auto& b) { return b.get() == taken.mapped(); });
    auto binding = std::move(*at);
    bindings.erase(at);
    if (binding->object) Destroy(*binding->object);
}
void IInjectionBinder::UnbindAll() {
    std::exception_ptr error;
    for (auto i = bindings.size(); i-- > 0;) {
        if (i >= bindings.size() || !bindings[i]->object) continue;
        try {
            Leave(*bindings[i]->object);
        } catch (...) {
            if (!error) error = std::current_exception();
        }
    }
    for (; !bindings.empty(); bindings.pop_back())
        if (auto object = bindings.back()->object) Empty(*object);
    index->byKey.clear();
    if (error) reportError(error, "leaving service");
}

void IInjectionBinder::Resolve(Field* from, IInjectionBinder& binder, Object& owner) {
    if (!from) return;
    auto* end = from;
    while (end && end->declaredBy == from->declaredBy) end = end->next;
    Resolve(end, binder, owner);
    for (auto* f = from; f != end; f = f->next) f->Resolve(binder, owner);
}
void IInjectionBinder::Construct(Object& o, IInjectionBinder& from) {
    if (std::exchange(o.constructed, true)) return;
    try {
        Resolve(o.first, from, o);
        o.PostConstruct();
    } catch (...) {
        Empty(o);
        o.constructed = false;
        throw;
    }
}
void IInjectionBinder::Leave(Object& o) {
    if (!o.constructed || std::exchange(o.leaving, true)) return;
    struct Gone {
        Object& o;
        ~Gone() { o.destroyed = true; }
    } gone{o};
    o.PreDestroy();
}
void IInjectionBinder::Empty(Object& o) noexcept {
    for (auto* f = o.first; f; f = f->next) f->Clear();
}
void IInjectionBinder::Destroy(Object& o) {
    if (!o.constructed || o.leaving) return;
    auto kept = o.weak_from_this().lock();
    struct Emptied {
        Object& o;
        ~Emptied() { Empty(o); }
    } emptied{o};
    Leave(o);
}

InjectField::~InjectField() = default;
void InjectField::Missing() const {
    throw BindingException(BindingExceptionType::BindingIsMissing, key->name, "used outside its owner's life");
}
void InjectField::Resolve(IInjectionBinder& b, Object& owner) {
    if (!value) value = b.Get(key, &owner);
}
void InjectField::Clear() noexcept { value.reset(); }
