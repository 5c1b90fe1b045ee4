/*
 * Wires up the palace visit: it binds the controller, ties events of the engine, the settings and
 * the context to commands, and registers the views. The chains for entering, failing and leaving
 * run only outside a lesson, while the settings and camera bindings in PostConstruct carry no such
 * condition. Within a chain the commands run in the order they are added, and several of them rely
 * on that.
 */
#include "palace/visit/memory_palace_module.h"
#include "engine_layer/delay_command.h"
#include "framework/core/mvcs_extension.h"
#include "learning/lessons/lesson_controller.h"
#include "palace/visit/internal/memory_palace_controller.h"
#include "palace/visit/internal/palace_settings_commands.h"
#include "palace/visit/internal/visit_commands.h"
#include "palace/visit/view/hud/mind_palace_hud_mediator.h"
#include "palace/visit/view/inventory/inventory_popup.h"
#include "palace/visit/view/memory_palace_not_enough_hearts_popup.h"
#include "palace/visit/view/popups/memory_palace_generic_popup.h"
#include "palace/visit/view/popups/memory_palace_mode_popup.h"
#include "palace/visit/view/popups/note_popups.h"
#include "palace/visit/view/screens/mind_palace_loading_screen.h"
#include "palace/visit/view/screens/mind_palace_pause_screen.h"
#include "palace/visit/view/screens/mind_palace_settings_screen.h"
#include "palace/visit/view/streak_extended_in_palace_popup.h"
#include "services/camera/camera_commands.h"
#include "ui/popups/popup_commands.h"

namespace palace {

void MemoryPalaceModule::PostConstruct() {
    using Engine = palace_engine::MemoryPalaceEngineEvent;
    InjectionBinder->Bind<IMemoryPalaceController, MemoryPalaceController>();
    BindEnteringAndLeaving();
    // The settings command runs on each completed entry, and a separate one answers changes to the
    // settings.
    CommandBinder->Bind(Engine::PalaceEnterComplete).To<UpdateMemoryPalaceSettingsCommand>();
    CommandBinder->Bind(services::SettingsEvent::Changed).To<TryUpdateMemoryPalaceSettingCommand>();
    CommandBinder->Bind(ContextEvent::Started).To<DefaultCameraShowCommand>();
    // These two are a pair: the default camera is off while the player is active and comes back
    // when the player is deactivated.
    CommandBinder->Bind(Engine::PlayerActivated).To<services::DisableDefaultCameraCommand>();
    CommandBinder->Bind(Engine::PlayerDeactivated).To<services::EnableDefaultCameraCommand>();
    BindViews();
}

// In a lesson its step does all this.
void MemoryPalaceModule::BindEnteringAndLeaving() {
    using Engine = palace_engine::MemoryPalaceEngineEvent;
    using ui::Screens;
    using ui::Transition;
    // The lesson controller is looked up each time an event fires, not when the binding is made,
    // so the answer fits that moment.
    const auto outsideALesson = [this](const auto&...) { return !InjectionBinder->Get<learning::ILessonController>()->IsInLesson(); };
    // Starts a sequence for an event with whatever arguments it has. The condition must accept
    // those arguments but ignores them. It captures by copy because it is called long after this
    // function has returned.
    const auto on = [&]<class... Ts>(const Event<Ts...>& event) {
        return CommandBinder->Bind(event).TriggerCondition([=](const Ts&...) { return outsideALesson(); }).InSequence();
    };

    // Popups go first, then the loading screen comes up at once. Inactive screens are destroyed
    // only after that, when the screen it has replaced can be among them.
    on(Engine::PalaceEnterStart)
        .To<ui::PopupCloseAllImmediateCommand>()
        .To<ui::ScreenShowCommand>(&Screens::MindPalaceLoading, Transition::NoAnimation)
        .To<ui::DestroyInactiveScreensCommand>();
    // Popups are closed again here, since some may have opened during loading. The loading screen
    // is hidden without animation, just as it was shown.
    on(Engine::PalaceEnterComplete)
        .To<ui::PopupCloseAllImmediateCommand>()
        .To<ui::ScreenHideCommand>(&Screens::MindPalaceLoading, Transition::NoAnimation);
    // The popup command takes the exception that tells why the entry failed, and waits out the
    // delay before it opens anything.
    on(Engine::PalaceEnterFail).To<DelayCommand>(0.5).To<MemoryPalaceEnterFailPopupShowCommand>();
    // The order matters: the still is put up before anything else changes, and taken down only
    // after the step that shows the loading screen. Clearing it earlier would leave nothing behind
    // the sliding screen.
    on(Engine::PalaceExitStart)
        .To<HoldPalacePictureCommand>(true)
        .To<ui::PopupCloseAllImmediateCommand>()
        .To<ui::ScreenShowCommand>(&Screens::Loading, Transition::LeftToRight)
        .To<HoldPalacePictureCommand>(false);
    // The way back slides from left to right, like the loading screen before it, and leads to the
    // main screen the palace was entered from.
    on(Engine::PalaceExitComplete).To<DelayCommand>(0.2).To<ShowMainScreenOnPalaceExitCommand>();
}

void MemoryPalaceModule::BindViews() {
    // A Bind without To registers a view that works without a mediator. With To, the view is
    // paired with the mediator named there, so a new view of that kind needs both.
    MediationBinder->Bind<DefaultCameraView>();
    MediationBinder->Bind<MemoryPalaceLoadingComponent>();
    MediationBinder->Bind<MindPalaceLoadingScreenView>().To<MindPalaceLoadingScreenMediator>();
    MediationBinder->Bind<MindPalacePauseScreenView>().To<MindPalacePauseScreenMediator>();
    MediationBinder->Bind<MindPalaceSettingsScreenView>().To<MindPalaceSettingsScreenMediator>();

    MediationBinder->Bind<MindPalaceHUDView>().To<MindPalaceHUDMediator>();
    MediationBinder->Bind<HUDFade>();
    MediationBinder->Bind<HUDCountdown>();
    MediationBinder->Bind<HUDVoiceoverPlayer>();
    MediationBinder->Bind<HUDRoomTitle>();
    MediationBinder->Bind<MindPalaceHeartsComponent>();
    MediationBinder->Bind<HUDSilentModeNotificationComponent>();

    MediationBinder->Bind<PalacePopupBar>();
    MediationBinder->Bind<InventorySystemComponent>();
    MediationBinder->Bind<InventoryTabComponent>();
    MediationBinder->Bind<InventorySlotComponent>();
    MediationBinder->Bind<InventoryPopupView>().To<InventoryPopupMediator>();
    MediationBinder->Bind<MemoryPalaceModePopupView>().To<MemoryPalaceModePopupMediator>();
    MediationBinder->Bind<MemoryPalaceGenericPopupView>().To<MemoryPalaceGenericPopupMediator>();
    MediationBinder->Bind<NotePopupView>().To<NotePopupMediator>();
    MediationBinder->Bind<NoteTutorialPopupView>().To<NoteTutorialPopupMediator>();
    MediationBinder->Bind<MemoryPalaceNotEnoughHeartsPopupView>().To<MemoryPalaceNotEnoughHeartsPopupMediator>();
    MediationBinder->Bind<StreakExtendedInPalacePopupView>().To<StreakExtendedInPalacePopupMediator>();
}
}
