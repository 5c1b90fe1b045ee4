/*
 * Registers the screens for flash cards, playing cards, image maps and geography, pairing each
 * view with the mediator that goes with it. The parts these screens are built of are bound alone,
 * without a mediator. LessonScreensModule calls this once while it sets up its steps.
 */
#include "lesson_screens/internal/step_families.h"
#include "lesson_screens/view/flash_cards/lesson_flash_cards_screen.h"
#include "lesson_screens/view/geography/lesson_geography_screen_mediator.h"
#include "lesson_screens/view/image_map/lesson_image_map_screen.h"
#include "lesson_screens/view/playing_cards/lesson_playing_cards_screen.h"

namespace lesson_screens {

void bindCardsAndMaps(IMediationBinder& mediation) {
    mediation.Bind<LessonFlashCardsScreenView>().To<LessonFlashCardsScreenMediator>();
    mediation.Bind<FlashCardsQueueComponent>();
    mediation.Bind<FlashCardComponent>();

    mediation.Bind<LessonPlayingCardsScreenView>().To<LessonPlayingCardsScreenMediator>();
    mediation.Bind<MemorizePhaseComponent>();
    mediation.Bind<PlayingCardsQueueComponent>();
    mediation.Bind<RecallPhaseComponent>();
    mediation.Bind<PlayingCardsScrollComponent>();
    mediation.Bind<ToggleCardComponent>();
    mediation.Bind<PlayingCardComponent>();

    mediation.Bind<LessonImageMapScreenView>().To<LessonImageMapScreenMediator>();
    mediation.Bind<ImageMapGridComponent>();

    mediation.Bind<LessonGeographyScreenView>().To<LessonGeographyScreenMediator>();
    // A template can name this class as its view, so the binding has to be there before such a
    // template is made.
    mediation.Bind<MapComponent>();
    mediation.Bind<FadeTextComponent>();
}
}
