/*
 * Replaces the basic screens service with the transition controller and defines the whole list of
 * screens.
 */
#include "ui/screens/screens_module.h"
#include "ui/basic_screens/screens_controller.h"
#include "ui/screens/internal/screens_controller_with_transition.h"
#include "ui/screens/screens.h"

namespace ui {

// Without this, screens that no code uses would never be constructed.
template struct AllScreens<>;

void ScreensModule::PostConstruct() {
    InjectionBinder->Unbind<basic::IScreensController>();
    InjectionBinder->Bind<IScreensController, ScreensControllerWithTransition>();
}
}
