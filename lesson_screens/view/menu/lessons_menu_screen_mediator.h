/*
 * Declares the link between the lesson menu's view and the controllers behind it. Enabling the
 * view starts everything, and from then on the handlers react to its events. No state is kept
 * here: a handler asks the controllers or the view for what it needs when it is called.
 */
#pragma once
#include "engine_layer/device_controller.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "lesson_screens/view/menu/lessons_menu_screen_view.h"
#include "services/storage/storage_controller.h"
#include "ui/hud/palace_presence.h"
#include "ui/screens/screen_mediator.h"

namespace lesson_screens {

// Pauses the lesson for as long as the menu is open.
class LessonsMenuScreenMediator final : public ui::ScreenMediator<LessonsMenuScreenView> {
    void OnViewEnable() override;
    // Going back equals resuming, so leaving the menu this way unpauses the lesson as well.
    void OnBack() override { OnResume(); }
    void UpdateView();
    void OnResume();
    void OnBackToPreviousStep();
    void OnNumbersCheatsheet();
    void OnRestartLesson();
    void OnSettings();
    void OnSupport();
    void OnExitLesson();
    // loses marks confirming as something that costs the user progress.
    void Confirm(const QString& question, const QString& message, const QString& label, bool loses, std::function<void()> onConfirmed);

    Inject<learning::ILessonController> LessonController{this};
    Inject<learning::IModulesController> ModulesController{this};
    Inject<services::IStorageController> StorageController{this};
    Inject<IDeviceController> DeviceController{this};
    Inject<ui::IPalacePresence> PalacePresence{this};
};
}
