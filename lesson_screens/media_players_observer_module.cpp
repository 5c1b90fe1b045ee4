/*
 * Binds the interface IMediaPlayersObserver to MediaPlayersObserver, so its users need only the
 * interface.
 */
#include "lesson_screens/media_players_observer_module.h"
#include "lesson_screens/internal/media_players_observer.h"

namespace lesson_screens {

void MediaPlayersObserverModule::PostConstruct() { InjectionBinder->Bind<IMediaPlayersObserver, MediaPlayersObserver>(); }
}
