/*
 * Fills the result screen of a module with what was done in it and with one offer for what comes
 * next: the next available module, else an active palace, else nothing. OnViewEnable picks the
 * records and keeps them in members before it asks for the pictures, because OnIconsLoaded reads
 * those members when the pictures arrive. The ways out are the offer itself or the list that fits
 * the context in which the lesson was started.
 */
#include "lesson_screens/view/results/module_complete_screen_mediator.h"
#include "lesson_screens/view/results/list_screen.h"
#include "services/storage/load_pictures.h"

namespace lesson_screens {

void ModuleCompleteScreenMediator::OnViewEnable() {
    EventMap->Map(*View, ModuleCompleteScreenView::OnGoToMenu, this, &ModuleCompleteScreenMediator::OnBack);
    EventMap->Map(*View, ModuleCompleteScreenView::OnNextModule, this, &ModuleCompleteScreenMediator::OnNextModule);
    EventMap->Map(*View, ModuleCompleteScreenView::OnGoToPalaces, this,
                  [this] { ScreensController->Show(ui::Screens::MemoryPalaces, ui::Transition::RightToLeft); });
    moduleInfoCurrent = ModulesController->GetModuleInfo(Data->moduleId);
    // OnIconsLoaded dereferences this record without a check, so a missing module has to stop
    // here.
    if (!moduleInfoCurrent) throw std::logic_error("Cannot find the current module!");
    moduleInfoNext = ModulesController->TryGetNextAvailableModule();
    // There is no break, so with several active palaces the last one wins. The address is kept
    // after the loop, so the records must outlive this call.
    for (const auto& palace : MemoryPalacesController->Palaces())
        if (palace.Status == records::MemoryPalaceStatus::ACTIVE) palaceData = &palace;

    View->ShowLoading();
    // The list has two entries even when there is nothing to offer, because the callback reads
    // icons[0] and icons[1].
    const QStringList urls{moduleInfoCurrent->imageUrl, moduleInfoNext ? moduleInfoNext->imageUrl
                                                        : palaceData   ? palaceData->IconUrl
                                                                       : QString()};
    services::loadPictures(*StorageController, urls, this, [this](const std::vector<Image>& icons) { OnIconsLoaded(icons[0], icons[1]); });
}

void ModuleCompleteScreenMediator::OnIconsLoaded(const Image& ofCurrent, const Image& ofNext) {
    View->ShowCompletedModule(*moduleInfoCurrent, ModulesController->GetModuleStatistics(*moduleInfoCurrent), ofCurrent);
    // The order of preference must match the one used for the second picture, or ofNext would show
    // up beside the wrong title.
    if (moduleInfoNext) {
        View->ShowNextModule(*moduleInfoNext, ModulesController->GetModuleStatistics(*moduleInfoNext), ofNext);
    } else if (palaceData) {
        const auto loci = MemoryPalacesController->GetPalaceLociCount(palaceData->Id);
        View->ShowPalace(palaceData->Title, ofNext, loci.unlocked, loci.max);
    } else {
        View->ShowNoNextAction();
    }
    View->HideLoading();
}

void ModuleCompleteScreenMediator::OnNextModule() {
    // The view binds this event when it shows a next module, so moduleInfoNext is set by the time
    // it comes.
    const auto* lesson = ModulesController->GetModuleFirstUncompletedLesson(*moduleInfoNext);
    if (!lesson) return OnBack();
    LessonController->Start(lesson, learning::LessonStartContext::ModuleComplete);
}

void ModuleCompleteScreenMediator::OnBack() { ScreensController->Show(listScreenOf(Data->context), ui::Transition::RightToLeft); }
}
