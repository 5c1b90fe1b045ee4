/*
 * Declares the mediator that links the module result screen to the module, palace and lesson
 * controllers. The records found when the view is enabled are kept as plain pointers, since the
 * pictures arrive through a later callback that needs them again.
 */
#pragma once
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "lesson_screens/module_complete_screen_data.h"
#include "lesson_screens/view/results/module_complete_screen_view.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "services/storage/storage_controller.h"
#include "ui/screens/screen_mediator.h"

namespace lesson_screens {

class ModuleCompleteScreenMediator final : public ui::ScreenMediator<ModuleCompleteScreenView> {
    void OnViewEnable() override;
    void OnBack() override;
    // The pictures come in the order of the requested addresses: the finished module first, then
    // the offer.
    void OnIconsLoaded(const Image& ofCurrent, const Image& ofNext);
    void OnNextModule();

    Inject<ModuleCompleteScreenData> Data{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<learning::IModulesController> ModulesController{this};
    Inject<palace::IMemoryPalacesController> MemoryPalacesController{this};
    Inject<services::IStorageController> StorageController{this};
    const records::ModuleInfo* moduleInfoCurrent = nullptr;
    // Null when no further module is available, which is when palaceData decides the offer.
    const records::ModuleInfo* moduleInfoNext = nullptr;
    const records::MemoryPalaceData* palaceData = nullptr; // offered when no module is left
};
}
