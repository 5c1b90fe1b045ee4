/*
 * Ties the memory palace step's view to its mediator, the only pair in its family.
 */
#include "lesson_screens/internal/step_families.h"
#include "lesson_screens/view/memory_palace/lesson_memory_palace_screen.h"

namespace lesson_screens {

void bindPalaceStep(IMediationBinder& binder) { binder.Bind<LessonMemoryPalaceScreenView>().To<LessonMemoryPalaceScreenMediator>(); }
}
