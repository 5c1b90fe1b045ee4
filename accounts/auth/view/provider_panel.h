#pragma once
#include "ui/popups/popup_mediator.h"

namespace accounts {

// What the panel is asked, and what its user answers.
struct ProviderPanelData {
    enum class Choice { Cancel, Accept, Fail };
    struct Answer {
        Choice choice = Choice::Cancel;
        QString name, email;
    };
    QString providerId;
    std::shared_ptr<Answer> answer; // to be read once the panel has closed
};

inline const ui::Popup<ProviderPanelData> ProviderPanel{"ProviderPanel", {"ProviderPanel", ui::RootLayer::CanvasPopups00Expand}};

// Stands in for a sign-in provider's own dialogue.
class ProviderPanelView final : public ui::PopupView {
public:
    inline static constexpr Event<ProviderPanelData::Choice> OnChoice{type<ProviderPanelView>, "OnChoice"};
    void SetProvider(const QString& providerId);
    QString Name() const { return inputName->Text().trimmed(); }
    QString Email() const { return inputEmail->Text().trimmed(); }

private:
    Widget<InputField> inputName{this, "inputName"}, inputEmail{this, "inputEmail"};
    Widget<Button> buttonAccept{this, "buttonAccept"}, buttonFail{this, "buttonFail"}, buttonCancel{this, "buttonCancel"};
    void OnViewEnable() override;
    void OnViewDisable() override;
};

class ProviderPanelMediator final : public ui::PopupMediator<ProviderPanelView> {
    Inject<ProviderPanelData> Data{this};
    void OnViewEnable() override;
    void OnChoice(ProviderPanelData::Choice choice);
};
}
