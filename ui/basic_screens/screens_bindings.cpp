/*
 * Binds the basic screens service, so that commands get it by its interface.
 */
#include "ui/basic_screens/screens_bindings.h"
#include "ui/basic_screens/internal/screens_controller.h"

namespace ui::basic {

void bindScreens(IInjectionBinder& injection) { injection.Bind<IScreensController, ScreensController>(); }
}
