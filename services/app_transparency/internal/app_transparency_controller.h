/*
 * Splits the consent controller into a base that holds the state and its rules, and a platform
 * part that knows whether there is a prompt and how to show it. The interface methods are final,
 * so a platform class supplies the hooks but cannot alter the flow. It reports the user's answer
 * through OnCompleteAuthorization.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "services/app_transparency/app_transparency_controller.h"

namespace services {

class AppTransparencyControllerBase : public Object, public IAppTransparencyController {
public:
    AppTransparencyStatus Status() const final { return status; }
    bool Initializing() const final { return initializing; }
    bool Initialized() const final { return initialized; }
    bool Autorizing() const final { return autorizing; }
    void Initialize(AppTransparencySettings settings) final;
    void RequestAuthorization() final;

protected:
    virtual bool GetAuthorizationSupported() const = 0;
    virtual AppTransparencyStatus GetAuthorizationStatus() const = 0;
    // Shows the platform's prompt, whose answer goes to OnCompleteAuthorization.
    virtual void OnAuthorizationRequest() = 0;
    // Has no effect unless a prompt is open.
    void OnCompleteAuthorization(AppTransparencyStatus answer);

private:
    void CompleteInitialization();

    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    AppTransparencyStatus status = AppTransparencyStatus::Unknown;
    // The first two are never true together; autorizing can be true along with either of them.
    bool initializing = false, initialized = false, autorizing = false;
};

// With no prompt supported, the base settles on Authorized and reaches neither of the overrides
// that throw.
class AppTransparencyControllerAndroid final : public AppTransparencyControllerBase {
    bool GetAuthorizationSupported() const override { return false; }
    AppTransparencyStatus GetAuthorizationStatus() const override { throw std::logic_error("Android has no tracking prompt"); }
    void OnAuthorizationRequest() override { throw std::logic_error("Android has no tracking prompt"); }
};
}
