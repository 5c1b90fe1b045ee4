/*
 * Offers a toggle that is stored in the settings and a button that deletes lesson attempts and
 * answers. The toggle is written at once, while the deletion goes through a question, then a
 * command, and ends in one of two events that the mediator declares for itself. Those events open
 * the closing message.
 */
#pragma once
#include "framework/commands/command_binder.h"
#include "learning/curriculum/curriculum_commands.h"
#include "profile/developers_menu/view/developers_page.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"

namespace profile {

class DevelopersMenuLessonsScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuLessonsScreenView>;
    inline static constexpr Event<bool> OnOrderDevModeChanged{owner, "OnOrderDevModeChanged"};
    inline static constexpr Event<> OnResetLessonsData{owner, "OnResetLessonsData"};

    // Silent, because an ordinary change would come back as OnOrderDevModeChanged and write the
    // setting that was just read.
    void SetOrderDevMode(bool on) { toggleOrderDevMode->SetIsOnSilent(on); }

private:
    Widget<Toggle> toggleOrderDevMode{this, "toggleOrderDevMode"};
    Widget<Button> buttonResetLessonsData{this, "buttonResetLessonsData"};

    void BindWidgets() override {
        BindTorvikEvent(toggleOrderDevMode->OnValueChanged, OnOrderDevModeChanged);
        BindTorvikEvent(buttonResetLessonsData->OnClick, OnResetLessonsData);
    }
};

class DevelopersMenuLessonsScreenMediator final : public DevelopersPageMediator<DevelopersMenuLessonsScreenView> {
    using Page = DevelopersMenuLessonsScreenView;
    Inject<ICommandBinder> CommandBinder{this};
    Inject<services::ISettingsController> SettingsController{this};

    // The outcome comes back as events because the command can outlast the page: it is given no
    // callback that holds this mediator.
    inline static constexpr Event<> Deleted{type<DevelopersMenuLessonsScreenMediator>, "Deleted"};
    inline static constexpr Event<std::exception_ptr> DeleteFail{type<DevelopersMenuLessonsScreenMediator>, "DeleteFail"};

    void OnViewEnable() override {
        OnView(Page::OnOrderDevModeChanged, [this](bool on) { SettingsController->Set(services::Settings::LessonsOrderDevMode, on); });
        OnView(Page::OnResetLessonsData, [this] {
            // The empty braces are the message. Cancel is both the label and the answer that
            // refuses, and it has no handler, so refusing changes nothing.
            Ask({"Delete lessons attempts and answers?", {}, "Delete", "Cancel", Answer::Cancel}, [this] { DeleteLessonsData(); });
        });
        EventMap->Map(Deleted, this, [this] { Tell("Lessons Data Removed", "Happy testing."); });
        // The exception is not looked at, and the tester gets the same text for any cause.
        EventMap->Map(DeleteFail, this, [this](const std::exception_ptr&) { Tell("Error", "Failed to delete lessons data."); });
        View->SetOrderDevMode(SettingsController->Get(services::Settings::LessonsOrderDevMode));
    }

    // The command goes on when the page is left.
    void DeleteLessonsData() {
        CommandBinder->Flow().To<learning::LessonsDataDeleteCommand>().OnComplete(Deleted).OnFail(DeleteFail).Execute();
    }
};
}
