/*
 * Wires the palace catalogue into the application: the controller behind its interface, the
 * commands that answer two of its events, and the pairing of screens and popups with their
 * mediators. The cards are bound without a mediator, since they report through signals to the view
 * that holds them.
 */
#include "palace/catalogue/memory_palaces_module.h"
#include "accounts/user_data/user_data_commands.h"
#include "palace/catalogue/internal/memory_palaces_controller.h"
#include "palace/catalogue/memory_palaces_commands.h"
#include "palace/catalogue/view/loci_screens.h"
#include "palace/catalogue/view/memory_palace_details_screen.h"
#include "palace/catalogue/view/memory_palaces_screen.h"
#include "palace/catalogue/view/room_popups.h"

namespace palace {

void MemoryPalacesModule::PostConstruct() {
    InjectionBinder->Bind<IMemoryPalacesController, MemoryPalacesController>();
    CommandBinder->Bind(MemoryPalacesEvent::RoomUnlockFail).To<HandleRoomUnlockFailCommand>();
    // The mediator that lists loci only passes a note to the controller; the attempt to save the
    // user data hangs on this event.
    CommandBinder->Bind(MemoryPalacesEvent::NoteChanged).To<accounts::UserDataTrySaveCommand>();
    BindScreens();
}

void MemoryPalacesModule::BindScreens() {
    // Holds the scroll position outside the list's view and mediator, which is how a new screen
    // gets back the place an old one left.
    InjectionBinder->Bind<MemoryPalacesPlace>();
    MediationBinder->Bind<MemoryPalacesScreenView>().To<MemoryPalacesScreenMediator>();
    MediationBinder->Bind<MemoryPalaceComponent>();
    MediationBinder->Bind<MemoryPalaceTutorialRoomComponent>();
    MediationBinder->Bind<MemoryPalaceDetailsScreenView>().To<MemoryPalaceDetailsScreenMediator>();
    MediationBinder->Bind<MemoryPalaceRoomComponent>();
    MediationBinder->Bind<RoomDetailsScreenView>().To<RoomDetailsScreenMediator>();
    MediationBinder->Bind<PalaceLociScreenView>().To<PalaceLociScreenMediator>();
    MediationBinder->Bind<LociComponent>();

    MediationBinder->Bind<RoomUnlockPopupView>().To<RoomUnlockPopupMediator>();
    MediationBinder->Bind<OpenRoomSuccessPopupView>().To<OpenRoomSuccessPopupMediator>();
    MediationBinder->Bind<MemoryPalaceOpenRoomPopupView>().To<MemoryPalaceOpenRoomPopupMediator>();
}
}
