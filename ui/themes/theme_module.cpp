/*
 * Makes ThemeController the class behind an injected IThemeController.
 */
#include "ui/themes/theme_module.h"
#include "ui/themes/internal/theme_controller.h"

namespace ui {

void ThemeModule::PostConstruct() { InjectionBinder->Bind<IThemeController, ThemeController>(); }
}
