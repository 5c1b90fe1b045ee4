#pragma once
#include "framework/core/event.h"

namespace services {

enum class AppTransparencyStatus { Unknown = 0, NotDetermined = 1, Restricted = 2, Denied = 3, Authorized = 4 };

// Whether the user is asked during the initialisation.
enum class AppTransparencySettings { RequestAuthorization = 0, DelayAuthorization = 1 };

struct AppTransparencyEvent {
    inline static constexpr Event<> Initialized{type<AppTransparencyEvent>, "Initialized"};
    inline static constexpr Event<> AuthorizationRequesting{type<AppTransparencyEvent>, "AuthorizationRequesting"};
    inline static constexpr Event<AppTransparencyStatus> AuthorizationStatusChanged{type<AppTransparencyEvent>,
                                                                                    "AuthorizationStatusChanged"};
};

// The user's consent to tracking. Where the platform has no prompt for it, as on Android, it is given.
class IAppTransparencyController {
public:
    virtual ~IAppTransparencyController() = default;
    virtual AppTransparencyStatus Status() const = 0;
    virtual bool Initializing() const = 0;
    virtual bool Initialized() const = 0;
    virtual bool Autorizing() const = 0; // the prompt is open
    virtual void Initialize(AppTransparencySettings settings) = 0;
    virtual void RequestAuthorization() = 0; // only while the status is NotDetermined
};
}
