/*
 * Binds the lessons states controller to its interface and has it constructed at start rather than
 * on first use.
 */
#include "learning/curriculum/lessons_states_module.h"
#include "learning/curriculum/internal/lessons_states_controller.h"

namespace learning {

void LessonsStatesModule::PostConstruct() { InjectionBinder->Bind<ILessonsStatesController, LessonsStatesController>().ConstructOnStart(); }
}
