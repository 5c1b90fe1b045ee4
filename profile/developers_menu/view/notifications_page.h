/*
 * Shows the notification permission and the push tokens on a developers page, and copies a token
 * on request. The mediator subscribes to the controller's status and token events, then reads the
 * current values once, so the page is right at the start and follows later changes. Copying asks
 * the controller for the token again instead of reading the text field, and explains a missing
 * token by the permission status.
 */
#pragma once
#include "engine/format.h"
#include "profile/developers_menu/view/developers_page.h"
#include "services/notifications/notifications_controller.h"

namespace profile {

class DevelopersMenuNotificationsScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuNotificationsScreenView>;
    inline static constexpr Event<> OnRequestAuthorization{owner, "OnRequestAuthorization"};
    inline static constexpr Event<> OnCopyNotificationsToken{owner, "OnCopyNotificationsToken"};
    inline static constexpr Event<> OnCopyDeviceToken{owner, "OnCopyDeviceToken"};

    // The request button is visible only while the status is NotDetermined. Since the mediator
    // also calls this on AuthorizationStatusChanged, the button disappears as soon as a decision
    // is reported.
    void SetStatus(services::NotificationsAuthorizationStatus status) {
        labelAuthorizationStatus->SetText(Format("Authorization Status: {0}", status));
        buttonRequestAuthorization->SetActive(status == services::NotificationsAuthorizationStatus::NotDetermined);
    }
    // The note shows for levels 1 to 32: 32 shows it, 33 hides it. Android asks for permission to
    // post notifications at run time from API 33 on. Zero or a negative number, which is no real
    // API level, hides the note as well.
    void SetAndroidAPIVersion(int level) { labelAuthorizationStatusNote->SetActive(level > 0 && level < 33); }
    void SetNotificationsToken(const QString& token) { fieldNotificationsToken->SetText(token); }
    void SetDeviceToken(const QString& token) { fieldDeviceToken->SetText(token); }
    void SetDeviceTokenVisibility(bool visible) { fieldDeviceToken->SetActive(visible); }

private:
    Widget<Button> buttonRequestAuthorization{this, "buttonRequestAuthorization"},
        buttonCopyNotificationsToken{this, "buttonCopyNotificationsToken"}, buttonCopyDeviceToken{this, "buttonCopyDeviceToken"};
    Widget<Label> labelAuthorizationStatus{this, "labelAuthorizationStatus"},
        labelAuthorizationStatusNote{this, "labelAuthorizationStatusNote"};
    Widget<InputField> fieldNotificationsToken{this, "fieldNotificationsToken"}, fieldDeviceToken{this, "fieldDeviceToken"};

    void BindWidgets() override {
        BindTorvikEvent(buttonRequestAuthorization->OnClick, OnRequestAuthorization);
        BindTorvikEvent(buttonCopyNotificationsToken->OnClick, OnCopyNotificationsToken);
        BindTorvikEvent(buttonCopyDeviceToken->OnClick, OnCopyDeviceToken);
    }
};

class DevelopersMenuNotificationsScreenMediator final : public DevelopersPageMediator<DevelopersMenuNotificationsScreenView> {
    using Page = DevelopersMenuNotificationsScreenView;
    Inject<services::INotificationsController> NotificationsController{this};

    using Status = services::NotificationsAuthorizationStatus;
    using TokenType = services::NotificationsTokenType;

    // Subscribing comes before the first read, so a status or token that arrives in between still
    // reaches the view.
    void OnViewEnable() override {
        EventMap->Map(services::NotificationsEvent::AuthorizationStatusChanged, this, [this](Status status) { View->SetStatus(status); });
        // The payload is ignored and both fields are read again, so it does not matter which type
        // of token was added.
        EventMap->Map(services::NotificationsEvent::TokenAdded, this, [this](TokenType, const QString&) { ShowTokens(); });
        OnView(Page::OnRequestAuthorization, [this] { NotificationsController->RequestAuthorization(); });
        OnView(Page::OnCopyNotificationsToken, [this] { CopyToken(TokenType::MessagingDeviceToken, "Notifications Token"); });
        OnView(Page::OnCopyDeviceToken, [this] { CopyToken(TokenType::IOSDeviceToken, "Device Token"); });

        View->SetStatus(NotificationsController->AuthorizationStatus());
        View->SetAndroidAPIVersion(AndroidUtils::GetCurrentAndroidAPIVersion());
        View->SetDeviceTokenVisibility(false); // Android has none
        ShowTokens();
    }

    // Turns a missing token into an empty string. ShowTokens can then write the result straight
    // into a field, which clears it, and CopyToken needs just one test for "missing" and "blank".
    QString Token(TokenType type) const { return NotificationsController->TryGetToken(type).value_or(QString()); }

    void ShowTokens() {
        View->SetNotificationsToken(Token(TokenType::MessagingDeviceToken));
        View->SetDeviceToken(Token(TokenType::IOSDeviceToken));
    }

    // Trimming serves the test only: a token made of spaces counts as missing, while a real one is
    // copied exactly as stored. Without a token, nothing is copied and the message depends on the
    // status. NotDetermined and Denied have their own texts, and any other status, including a
    // granted one, means the token should have been there.
    void CopyToken(TokenType type, const QString& title) {
        if (!Token(type).trimmed().isEmpty()) return Copy(Token(type), title, "Token copied to clipboard.");
        const auto status = NotificationsController->AuthorizationStatus();
        Tell(title, status == Status::NotDetermined ? "Notifications authorization not requested yet. Token unknown."
                    : status == Status::Denied      ? "Notifications denied by user. Token unknown."
                                                    : "Token not loaded. Most likely something went wrong.");
    }
};
}
