#pragma once
#include <QJsonObject>
#include "accounts/auth/view/provider_panel.h"
#include "engine/cloud/identity/sign_in_providers.h"
#include "engine_layer/async_resolver.h"

struct WebResponse;

namespace accounts {

// Google and Facebook where their own sign-in is not to be had: a panel asks who the user is, and the local server
// vouches for that with a token.
class LocalSignInProviders final : public Object, public ISignInProviders {
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<ui::IPopupController> PopupController{this};

    std::optional<ProviderLogin> Current(const QString& providerId) const override;
    void SignIn(const QString& providerId, const OnAnswer& onAnswer) override;
    void SignInSilently(const QString& providerId, const OnAnswer& onAnswer) override;
    void SignOut(const QString& providerId) override;

    void PostConstruct() override;
    void OnPopupClosed(const ui::PopupBase* popup);
    void RequestToken(const QString& providerId, const QJsonObject& person, const OnAnswer& onAnswer);
    ProviderStatus TakeToken(const QString& providerId, const QJsonObject& person, const WebResponse& response);
    void AnswerLater(const OnAnswer& onAnswer, ProviderStatus status);
    void Store() const;

    struct Question {
        ProviderPanelData panel;
        OnAnswer onAnswer;
    };
    std::optional<Question> question; // while the panel is open
    QJsonObject logins;               // by provider
};
}
