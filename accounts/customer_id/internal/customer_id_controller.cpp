#include "accounts/customer_id/internal/customer_id_controller.h"
#include "engine/files/preferences.h"

namespace accounts {

constexpr auto customerIdKey = "user_customer_id";

void CustomerIdController::PostConstruct() { EventMap->Map(UserEvent::LogInSuccess, this, &CustomerIdController::OnUserLoggedIn); }

void CustomerIdController::LoadCustomerId() {
    if (isLoaded) return Log.Error("Already loaded");
    Log.Debug("Loading...");
    const auto stored = Preferences::GetString(customerIdKey);
    if (stored.trimmed().isEmpty())
        return ServerController->Command<services::UserGetCIDCommand>()->OnComplete({this, &CustomerIdController::OnServerAnswer}).Send();
    customerId = stored;
    isLoaded = true;
    Log.Debug("Loaded from local storage: {0}", customerId);
    EventMap->Dispatch(CustomerIdEvent::LoadSuccess);
}

void CustomerIdController::ResetLocalCustomerId() { Preferences::DeleteKey(customerIdKey); }

void CustomerIdController::OnServerAnswer(const services::UserGetCIDCommand& command) {
    const auto id = command.Response() ? command.Response()->CustomerId : QString();
    if (id.trimmed().isEmpty()) {
        Log.Error("Failed to load user CID");
        return EventMap->Dispatch(CustomerIdEvent::LoadFail, command.Failure("Failed to load user CID"));
    }
    Log.Debug("Loaded from server: {0}", id);
    isLoaded = true;
    Store(id);
    EventMap->Dispatch(CustomerIdEvent::LoadSuccess);
}

void CustomerIdController::OnUserLoggedIn() {
    const auto id = InjectionBinder->Get<IUserController>()->User()->CustomerId;
    if (id.trimmed().isEmpty()) return Log.Warn("Customer id is null or empty");
    if (id == customerId) return Log.Debug("User Customer id is the same as the local one. No need to update.");
    Log.Debug("Customer Id updated");
    Store(id);
    EventMap->Dispatch(CustomerIdEvent::Updated);
}

void CustomerIdController::Store(const QString& id) {
    customerId = id;
    Preferences::SetString(customerIdKey, id);
    Log.Debug("Saved to local storage: {0}", id);
}
}
