/*
 * Shows the link that the app was entered with and those activated while it runs, and lets a
 * tester activate one by hand. The typed text goes from the input field to the mediator, which
 * puts the scheme in front and hands it to the deep links controller. The list is not touched on
 * that way: it is filled again when the controller's event arrives, so links activated elsewhere
 * appear too.
 */
#pragma once
#include "engine_layer/logger.h"
#include "profile/developers_menu/view/developers_page.h"
#include "services/deep_links/deep_links_controller.h"
#include "ui/reuse_children.h"
#include "ui/widgets/input_field_with_error.h"

namespace profile {

class DevelopersMenuDeepLinksScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuDeepLinksScreenView>;
    inline static constexpr Event<QString> OnInputChanged{owner, "OnInputChanged"};
    inline static constexpr Event<QString> OnActivate{owner, "OnActivate"};

    void SetActivateAvailable(bool available) { buttonActivate->SetInteractable(available); }

    // A link comes from outside, so it has a plain label of its own.
    void SetAppEnterLink(const std::optional<QUrl>& link) {
        textAppEnterLinkTitle->SetText(link ? "Initial link:" : "No initial link");
        textAppEnterLink->SetActive(link.has_value());
        // The label is inactive without a link, and value_or keeps the call valid in that case.
        textAppEnterLink->SetText(link.value_or(QUrl()).toString(QUrl::FullyEncoded));
    }

    void UpdateActivatedLinks(const std::vector<QUrl>& links) {
        auto link = links.begin();
        // The iterator moves on once for each row, so there must not be more rows than links, or
        // it would run past the end.
        for (auto* row : ui::reuseChildren<Label>(*containerItems, "DeepLinkItemComponent", links.size()))
            row->SetText((link++)->toString(QUrl::FullyEncoded));
    }

private:
    Widget<Button> buttonActivate{this, "buttonActivate"};
    Widget<Label> textAppEnterLinkTitle{this, "textAppEnterLinkTitle"}, textAppEnterLink{this, "textAppEnterLink"};
    Widget<Panel> containerItems{this, "containerItems"};
    Widget<ui::InputFieldWithError> inputLink{this, "inputLink"};

    void BindWidgets() override {
        BindTorvikEvent(inputLink->Item().OnValueChanged, OnInputChanged);
        // A click carries no text, so the lambda fetches it at that moment.
        BindTorvikEvent(buttonActivate->OnClick, OnActivate, [this] { return inputLink->Text(); });
        BindTorvikEvent(inputLink->Item().OnEndEdit, [this](const QString& text, EndEditReason reason) {
            // An edit also ends for reasons other than submitting, and those must not activate
            // anything. Asking the button keeps one rule for both ways: what cannot be clicked
            // cannot be submitted.
            if (reason == EndEditReason::Submitted && buttonActivate->IsInteractable()) Dispatch(OnActivate, text);
        });
    }
};

// It does not listen to the back key.
class DevelopersMenuDeepLinksScreenMediator final : public MediatorOf<DevelopersMenuDeepLinksScreenView> {
    using Page = DevelopersMenuDeepLinksScreenView;
    Logger Log{this, LogLevel::Debug};
    Inject<services::IDeepLinksController> DeepLinksController{this};
    Inject<ui::IScreensController> ScreensController{this};

    void OnViewEnable() override {
        // The base is not DevelopersPageMediator, so the back button has to be mapped here as
        // well.
        EventMap->Map(*View, Page::OnBack, this, [this] {
            Log.Debug("OnBack");
            ScreensController->Show(ui::Screens::DevelopersMenu, ui::Transition::LeftToRight);
        });
        EventMap->Map(*View, Page::OnInputChanged, this, [this](const QString& text) {
            Log.Debug("OnInputChanged: {0}", text);
            View->SetActivateAvailable(!text.isEmpty());
        });
        EventMap->Map(*View, Page::OnActivate, this, [this](const QString& text) {
            Log.Debug("OnActivate: {0}", text);
            // The scheme is added here, so the tester types only what follows it.
            DeepLinksController->ActivateLinkManually("quorvia://" + text);
        });
        // The link itself is only logged. The list is taken whole from the controller, so it
        // cannot drift from it.
        EventMap->Map(services::DeepLinksEvent::LinkActivated, this, [this](const QUrl& link) {
            Log.Debug("OnLinkActivated: {0}", link);
            View->UpdateActivatedLinks(DeepLinksController->RuntimeActivatedLinks());
        });
        // Until the text changes no OnInputChanged sets the button, so it starts disabled.
        View->SetActivateAvailable(false);
        View->SetAppEnterLink(DeepLinksController->AppEnterLink());
        // Links activated before the page was opened bring no event now, hence this first filling.
        View->UpdateActivatedLinks(DeepLinksController->RuntimeActivatedLinks());
    }
};
}
