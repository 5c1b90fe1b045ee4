#include "ui/hud/hud_module.h"
#include "ui/hud/hud_commands.h"
#include "ui/hud/internal/hud_controller.h"
#include "ui/hud/view/fps_counter_view.h"
#include "ui/settings/settings.h"

namespace ui {

void HUDModule::PostConstruct() {
    InjectionBinder->Bind<IHUDController, HUDController>().ConstructOnStart();
    if (!InjectionBinder->IsBound<IPalacePresence>()) InjectionBinder->Bind<IPalacePresence, NoPalacePresence>();
    MediationBinder->Bind<FPSCounterView>();

    CommandBinder->Bind(ScreenEvent::Showing)
        .And(ScreenEvent::Shown)
        .And(ScreenEvent::Hidden)
        .And(ScreenEvent::Destroyed)
        .To<UpdateHUDCommand>();
    CommandBinder->Bind(SettingsEvent::LoadResult)
        .TriggerCondition([](const SettingsResult& result) { return result.settingsType == SettingType::User && !result.isError(); })
        .To<UpdateFPSCounterCommand>();
    CommandBinder->Bind(SettingsEvent::Changed).TriggerCondition(&Settings::FPSCounterEnabled).To<UpdateFPSCounterCommand>();
}
}
