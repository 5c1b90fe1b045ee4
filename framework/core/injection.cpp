#include "framework/core/injection.h"
#include <algorithm>
#include <unordered_map>
#include "framework/core/enum_name.h"
#include "framework/core/errors.h"

namespace {
constexpr int CircularDependencyLimit = 10;

BindingException missingBinding(TypeKey key, const Object* owner) {
    std::string name(key->name);
    if (!owner) return BindingException(BindingExceptionType::BindingIsMissing, "Injection key: " + name);
    return BindingException(BindingExceptionType::BindingIsMissing, "Binding: " + name, "Injection target: " + className(typeid(*owner)));
}

class CountedResolution {
public:
    explicit CountedResolution(int& resolutions) : count(++resolutions) {}
    ~CountedResolution() { --count; }

private:
    int& count;
};
}

BindingException::BindingException(BindingExceptionType type, std::string_view detail, std::string_view more) :
    runtime_error(describeError(type, detail, more)) {}

InjectionException::InjectionException(InjectionExceptionType type, std::string_view detail, std::string_view more) :
    runtime_error(describeError(type, detail, more)) {}

InjectionBinding& InjectionBinding::AsSingleton() {
    isFactory = false;
    return *this;
}

InjectionBinding& InjectionBinding::AsFactory() {
    isFactory = true;
    return *this;
}

InjectionBinding& InjectionBinding::ConstructValue() {
    if (object) toConstruct = true;
    return *this;
}

InjectionBinding& InjectionBinding::ConstructOnStart() {
    toConstruct = true;
    toConstructOnStart = true;
    return *this;
}

// Whoever works on a binding holds it, and whoever walks them walks a copy: what they call may bind and unbind.
struct IInjectionBinder::Table {
    std::vector<std::shared_ptr<InjectionBinding>> inOrder;
    std::unordered_map<TypeKey, std::shared_ptr<InjectionBinding>> byKey;
};

// The hidden binding keeps its place in the order, so that it leaves when it always would.
IInjectionBinder::Scoped::Scoped(IInjectionBinder& in, TypeKey k, std::shared_ptr<void> value) : binder(in), key(k), hidden(in.Find(k)) {
    binder.table->byKey.erase(key);
    if (!value) return;
    binding = binder.Add(key);
    binding->value = std::move(value);
}

IInjectionBinder::Scoped::~Scoped() {
    if (binding && binder.Find(key) == binding) binder.Unbind(key);
    if (hidden && std::ranges::count(binder.table->inOrder, hidden)) binder.table->byKey.emplace(key, hidden);
}

IInjectionBinder::IInjectionBinder() : table(std::make_unique<Table>()) {}

IInjectionBinder::~IInjectionBinder() {
    reportingErrors("leaving service", [this] { UnbindAll(); });
}

std::shared_ptr<InjectionBinding> IInjectionBinder::Add(TypeKey key) {
    if (IsBound(key)) throw BindingException(BindingExceptionType::BindingAlreadyRegistered, key->name);
    auto binding = std::make_shared<InjectionBinding>();
    binding->key = key;
    table->inOrder.push_back(binding);
    table->byKey.emplace(key, binding);
    return binding;
}

InjectionBinding& IInjectionBinder::BindClass(TypeKey key, ObjectMaker make, void* (*asKey)(Object&)) {
    auto& binding = *Add(key);
    binding.make = make;
    binding.asKey = asKey;
    binding.toConstruct = true;
    return binding;
}

InjectionBinding& IInjectionBinder::BindPointer(TypeKey key, std::shared_ptr<void> value, Object* object) {
    auto& binding = *Add(key);
    binding.value = std::move(value);
    binding.object = object;
    return binding;
}

std::shared_ptr<InjectionBinding> IInjectionBinder::Find(TypeKey key) const {
    auto found = table->byKey.find(key);
    return found == table->byKey.end() ? nullptr : found->second;
}

bool IInjectionBinder::IsBound(TypeKey key) const { return table->byKey.contains(key); }

void IInjectionBinder::Unbind(TypeKey key) {
    auto binding = Find(key);
    if (!binding) return;
    table->byKey.erase(key);
    std::erase(table->inOrder, binding);
    if (binding->toConstruct && binding->object) Destroy(*binding->object);
}

void IInjectionBinder::UnbindAll() {
    auto isInService = [](auto& binding) {
        return binding->toConstruct && binding->object && binding->object->standing == Object::Standing::Constructed;
    };
    FirstError errors;
    auto& bindings = table->inOrder;
    for (;;) { // sought anew each time: a PreDestroy may be the first to ask for a service
        auto last = std::find_if(bindings.rbegin(), bindings.rend(), isInService);
        if (last == bindings.rend()) break;
        errors.Try([binding = *last] { Leave(*binding->object, true); });
    }

    auto gone = std::exchange(*table, {}).inOrder;
    for (; !gone.empty(); gone.pop_back()) {
        if (!gone.back()->toConstruct || !gone.back()->object) continue;
        Object::Pin pin(*gone.back()->object);
        gone.back()->object->losesFields = true;
    }
    errors.Raise();
}

std::shared_ptr<void> IInjectionBinder::Get(TypeKey key, Object* owner) {
    auto binding = Find(key);
    if (!binding) throw missingBinding(key, owner);
    CountedResolution counted(binding->resolving);
    bool wouldBeMadeTwice = binding->resolving > 1 && binding->make && !binding->isFactory && !binding->value;
    if (wouldBeMadeTwice || binding->resolving > CircularDependencyLimit)
        throw InjectionException(InjectionExceptionType::CircularDependency, key->name, className(owner ? typeid(*owner) : typeid(*this)));
    return Produce(*binding, owner);
}

std::shared_ptr<void> IInjectionBinder::Produce(InjectionBinding& binding, Object* owner) {
    if (binding.provide) {
        Object nobody;
        return binding.provide(owner ? *owner : nobody);
    }
    if (binding.make && !binding.value) {
        auto made = binding.make();
        Construct(*made);
        void* asKey = binding.asKey(*made);
        if (binding.isFactory) return {asKey, [made](void*) { reportingErrors("leaving service", [&] { Destroy(*made); }); }};
        binding.value = std::shared_ptr<void>(made, asKey);
        binding.object = made.get();
    } else if (binding.toConstruct) {
        if (!binding.value) throw InjectionException(InjectionExceptionType::InstanceIsMissing);
        if (!binding.object) throw InjectionException(InjectionExceptionType::InstanceIsOfPrimitiveType);
        if (binding.object->standing == Object::Standing::Plain) Construct(*binding.object);
    }
    return binding.value;
}

void IInjectionBinder::ConstructMarked() {
    for (auto bindings = table->inOrder; auto& binding : bindings)
        if (binding->toConstructOnStart && IsBound(binding->key)) Get(binding->key, nullptr);
}

// Fields register base first, so each class lets the fields behind its own go before them.
void IInjectionBinder::FillFields(Field* from, Object& owner) {
    if (!from) return;
    auto* derived = from;
    while (derived && derived->declaredBy == from->declaredBy) derived = derived->next;
    FillFields(derived, owner);
    for (auto* field = from; field != derived; field = field->next) field->Resolve(*this, owner);
}

void IInjectionBinder::Construct(Object& object, bool triggerPostConstructors) {
    if (object.standing == Object::Standing::Constructed || object.standing == Object::Standing::Leaving) return;
    Object::Pin pin(object);
    if (object.losesFields) object.ClearFields();
    object.standing = Object::Standing::Constructed;
    try {
        FillFields(object.firstField, object);
        if (triggerPostConstructors && !object.IsDestroyed()) object.PostConstruct();
    } catch (...) {
        object.ClearFields();
        object.standing = Object::Standing::Plain;
        throw;
    }
}

void IInjectionBinder::Leave(Object& object, bool triggerPreDestroys) {
    Object::Pin pin(object);
    FirstError errors;
    object.standing = Object::Standing::Leaving;
    if (triggerPreDestroys) errors.Try([&] { object.PreDestroy(); });
    object.standing = Object::Standing::Destroyed;
    errors.Raise();
}

void IInjectionBinder::Destroy(Object& object, bool triggerPreDestroys) {
    if (object.standing != Object::Standing::Constructed) return;
    Object::Pin pin(object);
    object.losesFields = true;
    Leave(object, triggerPreDestroys);
}

std::vector<std::string> IInjectionBinder::Check() {
    std::vector<std::string> problems;
    for (std::size_t i = 0; i < table->inOrder.size(); ++i) { // also those that services bind meanwhile
        auto binding = table->inOrder[i];
        try {
            if (binding->toConstruct) Get(binding->key, nullptr);
        } catch (...) { problems.push_back(std::string(binding->key->name) + ": " + errorText(std::current_exception())); }
    }
    return problems;
}

void IInjectionBinder::CheckFields(const Object& object, const std::vector<TypeKey>& boundLater, std::vector<std::string>& problems) const {
    for (auto* field = object.firstField; field; field = field->next) {
        auto key = field->WantedBinding();
        if (!key || IsBound(key) || std::find(boundLater.begin(), boundLater.end(), key) != boundLater.end()) continue;
        std::string problem = missingBinding(key, &object).what();
        if (std::find(problems.begin(), problems.end(), problem) == problems.end()) problems.push_back(problem);
    }
}

InjectField::~InjectField() = default;

void* InjectField::Value() const {
    if (!value) throw BindingException(BindingExceptionType::BindingIsMissing, key->name, "used outside its owner's life");
    return value.get();
}

void InjectField::Resolve(IInjectionBinder& binder, Object& owner) {
    value = binder.Get(key, &owner);
    if (!value) throw InjectionException(InjectionExceptionType::InjectionTypeMismatch, key->name, "null");
}

void InjectField::Clear() noexcept { value.reset(); }

TypeKey InjectField::WantedBinding() const { return key; }
