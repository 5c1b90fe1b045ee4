/*
 * Registers the screens for films, random words, the timer, categories, dates, addresses and
 * feedback, and the two that show test results. Screen views are tied to a mediator, while the
 * parts of the media player and the countdown are bound by themselves. It only fills the binder it
 * is given and keeps nothing.
 */
#include "lesson_screens/internal/step_families.h"
#include "lesson_screens/view/address/lesson_address_screen.h"
#include "lesson_screens/view/date/lesson_date_screen.h"
#include "lesson_screens/view/feedback/lesson_feedback_screen.h"
#include "lesson_screens/view/multiple_choice/lesson_categorise_screen.h"
#include "lesson_screens/view/random_words/lesson_random_words_text_screen.h"
#include "lesson_screens/view/results/test_comparison_screen.h"
#include "lesson_screens/view/results/test_complete_screen.h"
#include "lesson_screens/view/timer/lesson_timer_screen.h"
#include "lesson_screens/view/video/lesson_video_screen.h"

namespace lesson_screens {

void bindFilmsAndWords(IMediationBinder& mediation) {
    mediation.Bind<LessonVideoScreenView>().To<LessonVideoScreenMediator>();
    mediation.Bind<MediaPlayerView>();
    mediation.Bind<MediaPlayerTimeline>();
    mediation.Bind<MediaPlayerMenus>();

    mediation.Bind<LessonRandomWordsTextScreenView>().To<LessonRandomWordsTextScreenMediator>();
    mediation.Bind<LessonTimerScreenView>().To<LessonTimerScreenMediator>();
    mediation.Bind<CountdownComponent>();

    mediation.Bind<LessonCategoriseScreenView>().To<LessonCategoriseScreenMediator>();
    mediation.Bind<LessonDateScreenView>().To<LessonDateScreenMediator>();
    mediation.Bind<LessonAddressScreenView>().To<LessonAddressScreenMediator>();
    mediation.Bind<LessonFeedbackScreenView>().To<LessonFeedbackScreenMediator>();

    // These two belong to the steps and are bound here, while the screens that end a lesson or a
    // module are bound in LessonScreensModule::BindResults.
    mediation.Bind<TestCompleteScreenView>().To<TestCompleteScreenMediator>();
    mediation.Bind<TestComparisonScreenView>().To<TestComparisonScreenMediator>();
}
}
