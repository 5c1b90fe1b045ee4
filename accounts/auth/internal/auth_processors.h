#pragma once
#include <map>
#include "accounts/auth/auth_method.h"
#include "accounts/auth/internal/auth_processor_base.h"
#include "framework/core/injection.h"

namespace accounts {

// The methods that the platform serves, and the processor of each.
class AuthProcessors final : public Object {
public:
    void Serve(const AuthMethodBase& method, const std::shared_ptr<AuthProcessorBase>& processor);
    const std::vector<const AuthMethodBase*>& GetAuthMethods() const { return methods; } // in the order given
    bool Serves(const AuthMethodBase* method) const { return processors.contains(method); }
    AuthProcessorBase& Of(const AuthMethodBase* method); // for a method that is not served, one that refuses

private:
    Logger Log{this, LogLevel::Debug};
    Inject<IInjectionBinder> InjectionBinder{this};

    void PostConstruct() override { InjectionBinder->Construct(*refusing); }
    void PreDestroy() override;

    std::vector<const AuthMethodBase*> methods;
    std::map<const AuthMethodBase*, std::shared_ptr<AuthProcessorBase>> processors;
    std::shared_ptr<AuthProcessorBase> refusing = Make<AuthProcessorBase>();
};
}
