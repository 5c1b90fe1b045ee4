/*
 * Binds the controls, the popups and the basic screens first, and makes the layers last, when
 * those bindings are there.
 */
#include "ui/ui_module.h"
#include "ui/basic_screens/screens_bindings.h"
#include "ui/controls/controls_bindings.h"
#include "ui/popups/popups_bindings.h"

namespace ui {

void UIModule::PostConstruct() {
    bindControls(*InjectionBinder, *MediationBinder);
    bindPopups(*InjectionBinder, *MediationBinder);
    basic::bindScreens(*InjectionBinder);
    makeLayers();
}
}
