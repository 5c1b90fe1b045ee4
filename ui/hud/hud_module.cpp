/*
 * Wires the HUD: what gets injected, and which events make it work out its panels again. Screen
 * events lead to the panels' update, settings events to that of the frame counter.
 */
#include "ui/hud/hud_module.h"
#include "services/settings/settings.h"
#include "ui/hud/hud_commands.h"
#include "ui/hud/internal/hud_controller.h"
#include "ui/hud/view/fps_counter_view.h"

namespace ui {

void HUDModule::PostConstruct() {
    InjectionBinder->Bind<IHUDController, HUDController>().ConstructOnStart();
    // Bound only if nobody has bound a palace presence before, so an earlier binding is kept.
    if (!InjectionBinder->IsBound<IPalacePresence>()) InjectionBinder->Bind<IPalacePresence, NoPalacePresence>();
    MediationBinder->Bind<FPSCounterView>();

    CommandBinder->Bind(ScreenEvent::Showing)
        .And(ScreenEvent::Shown)
        .And(ScreenEvent::Hidden)
        .And(ScreenEvent::Destroyed)
        .To<UpdateHUDCommand>();
    // Only a load of user settings that succeeded counts; a device load or a failed one leaves the
    // counter as it is.
    CommandBinder->Bind(services::SettingsEvent::LoadResult)
        .TriggerCondition(
            [](const services::SettingsResult& result) { return result.settingsType == services::SettingType::User && !result.isError(); })
        .To<UpdateFPSCounterCommand>();
    CommandBinder->Bind(services::SettingsEvent::Changed)
        .TriggerCondition(&services::Settings::FPSCounterEnabled)
        .To<UpdateFPSCounterCommand>();
}
}
