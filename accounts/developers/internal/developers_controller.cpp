#include "accounts/developers/internal/developers_controller.h"
#include "services/platform/build_info.h"

namespace accounts {

void DevelopersController::PostConstruct() {
    for (auto& event : {AuthEvent::SilentLogInSuccess, AuthEvent::LogInSuccess, AuthEvent::LogOutSuccess})
        EventMap->Map(event, this, &DevelopersController::UpdateLogging);
    EventMap->Map(AuthEvent::UserVerifiedRefreshSuccess, this, [this](bool) {
        if (CheckCurrentUserIsDeveloper()) UpdateLogging();
    });
}

bool DevelopersController::IsSandboxBuild() const { return services::BuildInfo::Get().IsSandboxBuild; }

const records::DeveloperInfo* DevelopersController::GetCurrentDeveloperInfo() const {
    if (!AuthController->IsAuthenticated()) return nullptr;
    const auto& user = *AuthController->User();
    if (!user.EmailVerified) return nullptr; // anybody can sign up with any address
    for (auto& developer : ConfigController->Config().Developers.Developers)
        if (developer.Emails.contains(user.Email)) return &developer;
    return nullptr;
}

void DevelopersController::UpdateLogging() {
    if (CheckCurrentUserIsDeveloper()) {
        Logging.RecordLevel = LogLevel::All;
        Logging.FlushThreshold = 1;
        LogController->FlushLog();
        Log.Debug("Logging settings set to dev mode");
    } else {
        Logging.RecordLevel = services::BuildInfo::IsDebugBuild ? LogLevel::Debug : LogLevel::Warning;
        Logging.FlushThreshold = 32;
        Log.Debug("Logging settings reset to default");
    }
}
}
