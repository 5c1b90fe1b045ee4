#pragma once
#include "ui/screens/screen_mediator.h"
#include "ui/widgets/button_with_loading_state.h"
#include "ui/widgets/input_field_with_error.h"

namespace profile {

// What the forms of the settings share: a main button, the ways back, and a state in which a request runs.
class ProfileFormView : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnSave{type<ProfileFormView>, "OnSave"};
    inline static constexpr Event<> OnEmailInputEndEdit{type<ProfileFormView>, "OnEmailInputEndEdit"}; // of any field

    void SetSaveActive(bool active) { buttonSave->SetInteractable(active); }
    void SetLoadingState(bool loading); // the button spins, and nothing takes touches
    bool IsLoading() const { return overlay->IsActive(); }

protected:
    // A subclass binds its own widgets, then calls this.
    void PostConstruct() override;
    // The form's one field: the end of its edit is told, and its enter key saves.
    void BindField(ui::InputFieldWithError& field);

private:
    Widget<ui::ButtonWithLoadingState> buttonSave{this, "buttonSave"};
    Widget<Button> buttonCancel{this, "buttonCancel"}, buttonBack{this, "back"};
    Widget<Panel> overlay{this, "overlay"};
    void Save();
};

template <class V> class ProfileFormMediator : public ui::ScreenMediator<V> {
protected:
    void ReturnToSettings() { this->ScreensController->Show(ui::Screens::ProfileSettings, ui::Transition::LeftToRight); }

private:
    // The back key gets past the overlay, and a request must not lose its form.
    void OnBack() final {
        if (!this->View->IsLoading()) this->ScreensController->ShowPrevious();
    }
};
}
