/*
 * Runs the controller's calls as commands, where the loading ones first test whether their set is
 * there, since the controller answers a repeated load with an error.
 */
#include "services/settings/settings_commands.h"

namespace services {

void InitializeSettingsCommand::Execute(const SettingsTable& settings) { SettingsController->Initialize(settings); }

void InitializeAndLoadDeviceSettingsCommand::Execute(const SettingsTable& settings) {
    // The controller throws when it is initialized a second time.
    if (!SettingsController->Initialized()) SettingsController->Initialize(settings);
    if (SettingsController->DeviceSettingsLoaded()) return;
    if (auto error = SettingsController->LoadDeviceSettings().ToException()) Fail(error);
}

void LoadDeviceSettingsCommand::Execute() {
    if (SettingsController->DeviceSettingsLoaded()) return;
    if (auto error = SettingsController->LoadDeviceSettings().ToException()) Fail(error);
}

void LoadUserSettingsCommand::Execute(const QString& userId) {
    // Another user's set does not stop the load; the controller saves and then replaces it.
    if (SettingsController->UserSettingsLoaded() && SettingsController->UserId() == userId) return;
    if (auto error = SettingsController->LoadUserSettings(userId).ToException()) Fail(error);
}

void UnloadUserSettingsCommand::Execute() { SettingsController->UnloadUserSettings(); }
}
