#include "framework/core/mediation.h"
#include <algorithm>
#include "framework/core/enum_name.h"

MediationException::MediationException(MediationExceptionType t, std::string_view d) : runtime_error(describeError(t, d)) {}
void Mediator::OnViewEnable() {}
void Mediator::OnViewStart() {}
void Mediator::OnViewDisable() {}

IMediationBinder::IMediationBinder(MediationParams p, IInjectionBinder& i) : params(p), injection(i) {}
IMediationBinder::~IMediationBinder() = default;
IMediationBinder::Pair& IMediationBinder::New(Pair pair) {
    for (auto& p : pairs)
        if (*p->view == *pair.view) throw MediationException(MediationExceptionType::ViewTypeAlreadyRegistered, pair.name);
    return *pairs.emplace_back(std::make_unique<Pair>(pair));
}
void IMediationBinder::Unbind(const std::type_info& view) {
    std::erase_if(pairs, [&](auto& p) { return *p->view == view; });
}
std::shared_ptr<Object> IMediationBinder::MakeView(std::string_view name) const {
    for (auto& p : pairs)
        if (p->name == name) return p->makeView();
    return nullptr;
}
std::shared_ptr<Mediator> IMediationBinder::OnViewAdd(const std::shared_ptr<Object>& view) {
    auto& type = typeid(*view);
    auto at = std::find_if(pairs.begin(), pairs.end(), [&](auto& p) { return *p->view == type; });
    if (at == pairs.end() && params == MediationParams::StrictMediation)
        throw MediationException(MediationExceptionType::MediationBindingNotFound, className(type));
    injection.Construct(*view);
    if (at == pairs.end() || !(*at)->makeMediator) return nullptr;

    // Only this mediator can reach the view through the container.
    Pair pair = **at;
    struct Visible {
        IInjectionBinder& binder;
        TypeKey key;
        ~Visible() { binder.Unbind(key); }
    };
    injection.BindPointer(pair.interface, std::shared_ptr<void>(view, pair.cast(*view)));
    Visible visible{injection, pair.interface};
    auto mediator = pair.makeMediator();
    injection.Construct(*mediator);
    return mediator;
}
