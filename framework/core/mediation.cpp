/*
 * Gives views their mediators. OnViewAdd finds the binding by the view's class, has the container
 * construct the view and then the mediator, and records both under the view's address.
 * OnViewRemove destroys them from that record in the opposite order, so it does not need the
 * binding any more. Check looks at the fields of freshly made views and mediators without
 * constructing them.
 */
#include "framework/core/mediation.h"
#include <map>
#include <typeindex>
#include <unordered_map>
#include "framework/core/enum_name.h"
#include "framework/core/errors.h"

MediationException::MediationException(MediationExceptionType type, std::string_view detail, std::string_view more) :
    runtime_error(describeError(type, detail, more)) {}

void Mediator::OnViewEnable() {}

void Mediator::OnViewStart() {}

void Mediator::OnViewDisable() {}

struct IMediationBinder::Table {
    // The scene owns the view, and the view its mediator.
    struct Added {
        std::weak_ptr<Object> view;
        std::weak_ptr<Mediator> mediator;
    };

    bool IsAdded(const Object& view) const {
        auto found = added.find(&view);
        // An expired record does not count: its view died without OnViewRemove, and a new one may
        // have got the same address. OnViewAdd then overwrites the record.
        return found != added.end() && !found->second.view.expired();
    }

    std::unordered_map<std::type_index, MediationBinding> byClass;
    // Points into byClass, whose elements keep their addresses when the map grows. The keys do not
    // own their text, so the names must outlive their entries.
    std::map<std::string_view, const MediationBinding*> byName;
    std::unordered_map<const Object*, Added> added;
};

IMediationBinder::IMediationBinder(MediationParams given, IInjectionBinder& container) :
    params(given), injection(container), table(std::make_unique<Table>()) {}

IMediationBinder::~IMediationBinder() = default;

MediationBinding& IMediationBinder::Add(const std::type_info& view, std::string_view name) {
    auto [place, isNew] = table->byClass.try_emplace(view);
    if (!isNew) throw MediationException(MediationExceptionType::ViewTypeAlreadyRegistered, name);
    table->byName[name] = &place->second;
    return place->second;
}

void IMediationBinder::Unbind(const std::type_info& view, std::string_view name) {
    table->byName.erase(name);
    table->byClass.erase(view);
}

std::shared_ptr<Object> IMediationBinder::MakeView(std::string_view name) const {
    auto found = table->byName.find(name);
    return found == table->byName.end() ? nullptr : found->second->makeView();
}

// A copy: the view may bind and unbind while it is constructed.
MediationBinding IMediationBinder::BindingOf(const Object& view) const {
    // The exact class counts: a view derived from a bound one is not found.
    auto found = table->byClass.find(typeid(view));
    if (found != table->byClass.end()) return found->second;
    if (params == MediationParams::StrictMediation)
        throw MediationException(MediationExceptionType::MediationBindingNotFound, className(typeid(view)));
    return {};
}

std::shared_ptr<Mediator> IMediationBinder::OnViewAdd(const std::shared_ptr<Object>& view) {
    auto& added = *view;
    if (table->IsAdded(added)) throw MediationException(MediationExceptionType::ViewInstanceAlreadyAdded, className(typeid(added)));
    // Before Construct, so that under StrictMediation a view without a binding is refused
    // untouched.
    auto binding = BindingOf(added);
    injection.Construct(added);
    try {
        auto mediator = MakeMediator(view, binding);
        table->added[view.get()] = {view, mediator};
        return mediator;
    } catch (...) {
        // An error from Destroy is reported here, so that the caller gets the one that made the
        // mediator fail.
        reportingErrors("leaving view", [&] { IInjectionBinder::Destroy(added); });
        throw;
    }
}

std::shared_ptr<Mediator> IMediationBinder::MakeMediator(const std::shared_ptr<Object>& view, const MediationBinding& binding) {
    if (!binding.makeMediator) return nullptr;
    auto mediator = std::static_pointer_cast<Mediator>(binding.makeMediator());
    // Only this mediator can reach the view through the container.
    IInjectionBinder::Scoped visible(injection, binding.viewInterface, {view, binding.asInterface(*view)});
    // Must happen while visible stands. Afterwards the view is unbound again, but the mediator's
    // field keeps the pointer it got.
    injection.Construct(*mediator);
    return mediator;
}

void IMediationBinder::OnViewRemove(Object& view) {
    if (!table->IsAdded(view)) throw MediationException(MediationExceptionType::ViewInstanceNotFoundForRemoval, className(typeid(view)));
    Object::Pin pin(view); // its mediator may be its last owner
    // The record goes first: a PreDestroy that removes the view once more gets
    // ViewInstanceNotFoundForRemoval, not a second teardown.
    auto mediator = table->added.extract(&view).mapped().mediator.lock();
    FirstError errors;
    if (mediator) errors.Try([&] { IInjectionBinder::Destroy(*mediator); });
    errors.Try([&] { IInjectionBinder::Destroy(view); });
    errors.Raise();
}

void IMediationBinder::UpdateViewInjections(Object& view) { injection.Construct(view, false); }

std::vector<std::string> IMediationBinder::Check(const std::vector<TypeKey>& boundLater) const {
    std::vector<std::string> problems;
    for (auto [name, binding] : table->byName) {
        injection.CheckFields(*binding->makeView(), boundLater, problems);
        if (!binding->makeMediator) continue;
        // A copy for each binding, because a view's interface is there for its own mediator and
        // must not excuse a missing one elsewhere.
        auto withView = boundLater;
        withView.push_back(binding->viewInterface);
        injection.CheckFields(*binding->makeMediator(), withView, problems);
    }
    return problems;
}
