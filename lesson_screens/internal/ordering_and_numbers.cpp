/*
 * Registers the screens for reordering, numbers and digits, and drag and drop, with their
 * mediators. The lists, rows, grids, places and items inside them are bound without one.
 * LessonScreensModule calls it together with the other step families, on the same binder.
 */
#include "lesson_screens/internal/step_families.h"
#include "lesson_screens/view/numbers/lesson_digits_screens.h"
#include "lesson_screens/view/numbers/lesson_numbers_screen.h"
#include "lesson_screens/view/ordering/lesson_reorder_inputs_screen.h"
#include "lesson_screens/view/ordering/lesson_reorder_labels_screen.h"
#include "lesson_screens/view/pairs/lesson_drag_and_drop_screen.h"

namespace lesson_screens {

void bindOrderingAndNumbers(IMediationBinder& mediation) {
    mediation.Bind<LessonReorderLabelsScreenView>().To<LessonReorderLabelsScreenMediator>();
    mediation.Bind<LessonReorderInputsScreenView>().To<LessonReorderInputsScreenMediator>();
    mediation.Bind<ReorderSystemComponent>();
    // Rows have bindings apart from the list, because AddRow is told which kind of row to make. A
    // new kind of row needs its own line here.
    mediation.Bind<ReorderLabelsItemComponent>();
    mediation.Bind<ReorderInputsItemComponent>();

    mediation.Bind<LessonNumbersScreenView>().To<LessonNumbersScreenMediator>();
    mediation.Bind<LessonBinaryDigitsScreenView>().To<LessonBinaryDigitsScreenMediator>();
    mediation.Bind<LessonAdvancedNumberScreenView>().To<LessonAdvancedNumberScreenMediator>();
    mediation.Bind<DigitsGridComponent>();

    mediation.Bind<LessonDragAndDropScreenView>().To<LessonDragAndDropScreenMediator>();
    mediation.Bind<LessonDragAndDropTextScreenView>().To<LessonDragAndDropTextScreenMediator>();
    mediation.Bind<DragAndDropSystemComponent>();
    mediation.Bind<PagedPlaces>();
    mediation.Bind<DragAndDropPlaceComponent>();
    mediation.Bind<DragAndDropItemComponent>();
}
}
