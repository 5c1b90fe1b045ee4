#pragma once
#include "engine_layer/platform_utils.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/screens/screen_mediator.h"

namespace profile {

// A page of the developers' menu; its template is a DevelopersPage, or has a Header.
class DevelopersPageView : public ui::ScreenViewCanvas {
protected:
    virtual void BindWidgets() = 0;

private:
    Widget<Button> buttonBack{this, "back"};

    void PostConstruct() final {
        BindTorvikEvent(buttonBack->OnClick, OnBack);
        BindWidgets();
    }
};

// Gives a page its messages and questions, and the way back to the menu.
template <class V> class DevelopersPageMediator : public ui::ScreenMediator<V> {
protected:
    using Answer = ui::GenericPopupButton;

    void OnBack() override { this->ScreensController->Show(ui::Screens::DevelopersMenu, ui::Transition::LeftToRight); }

    template <class... Ts, class F> void OnView(const Event<Ts...>& event, F handler) {
        this->EventMap->Map(*this->View, event, this, std::move(handler));
    }

    void Tell(const QString& title, const QString& message = {}) {
        this->PopupController->Open(ui::Popups::Generic, ui::GenericPopupData::New(title, message));
    }

    void Copy(const QString& text, const QString& title, const QString& message) {
        Clipboard::CopyToClipboard(text);
        Tell(title, message);
    }

    struct Question {
        QString title, message, yes = "Yes", no = "No";
        Answer refusal = Answer::No; // or Cancel
        bool loses = true;           // as nearly all that is asked for here
    };
    // Neither runs when somebody else closes the question.
    void Ask(const Question& question, std::function<void()> onYes, std::function<void()> onRefusal = {}) {
        const auto onClose = [=, refusal = question.refusal](Answer answer) {
            if (answer == Answer::Yes) onYes();
            if (answer == refusal && onRefusal) onRefusal();
        };
        auto popup = ui::GenericPopupData::New(question.title, question.message);
        popup.SetButtons(Answer::Yes | question.refusal).SetYesLabel(question.yes).SetButtonLabel(question.refusal, question.no);
        if (question.loses) popup.SetYesLoses();
        this->PopupController->Open(ui::Popups::Generic, popup.OnClose({this, onClose}));
    }
};
}
