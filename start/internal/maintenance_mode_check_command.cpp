#include "start/internal/maintenance_mode_check_command.h"
#include "ui/screens/screen_commands.h"

namespace start {

void MaintenanceModeCheckCommand::Execute() {
    if (!IsUnderMaintenance()) return;
    Log.Warn("Maintenance mode enabled");
    run = Retain();
    ScreensController->Show(ui::Screens::MaintenanceMode, ui::Transition::RightToLeft);
    EventMap->Map(services::ConfigEvent::LoadSuccess, this, &MaintenanceModeCheckCommand::OnConfigLoaded);
    EventMap->Map(services::ConfigEvent::LoadFail, this, [this](const services::ConfigException&) { ScheduleRecheck(); });
    ScheduleRecheck();
}

void MaintenanceModeCheckCommand::ScheduleRecheck() {
    AsyncResolver->DelayedCall({this, [this] { ConfigController->Load(); }}, RecheckSeconds);
}

void MaintenanceModeCheckCommand::OnConfigLoaded() {
    if (IsUnderMaintenance()) {
        Log.Warn("Maintenance mode still enabled");
        return ScheduleRecheck();
    }
    if (!AssetsController->CheckBundleLoaded(ui::UIBundle)) return ScheduleRecheck(); // the next screen lies in it
    Log.Warn("Maintenance finished");
    // Whatever clears the history next must find this screen in it, or the user could go back to it.
    EventMap->UnmapAll();
    ui::endWhenShown(ui::Screens::Loading, run, *this, *EventMap);
    ScreensController->Show(ui::Screens::Loading, ui::Transition::RightToLeft);
}
}
