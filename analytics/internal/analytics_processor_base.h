#pragma once
#include "accounts/auth/auth_controller.h"
#include "records/config/config.h"

namespace analytics {

// Serves one outside service. The controller tells it what all have in common; the rest it hears by itself.
class AnalyticsProcessorBase : public Object {
public:
    struct Login {
        const accounts::AuthUser& user;
        const accounts::AuthMethodBase& method;
        accounts::AuthType type;
        const records::DeveloperInfo* developer; // null for everybody else
    };

    virtual void Start(bool collectionEnabled) = 0; // once, before all else
    virtual void ReportException(const std::exception_ptr& error) = 0;
    void SetCollectionEnabled(bool enabled) { OnCollectionEnabledChanged(enabled); } // only when it changes
    void TrackAppUpdate() { OnAppUpdate(); }
    void TrackUserLogin(const Login& login) { OnUserLogin(login); } // after the change that this user brings
    void TrackUserLogout() { OnUserLogout(); }                      // before the change back

protected:
    virtual void OnCollectionEnabledChanged(bool) {}
    virtual void OnAppUpdate() {}
    virtual void OnUserLogin(const Login&) {}
    virtual void OnUserLogout() {}
};
}
