/*
 * Shows what identifies the config, the signed-in user and the installation, and copies it to the
 * clipboard. Each view gets its values through one setter when its mediator is enabled, and its
 * buttons send events without a payload. The mediators therefore ask the controllers again at each
 * copy, and what is copied can be newer than what is shown. The base's Copy fills the clipboard
 * and opens the message.
 */
#pragma once
#include "accounts/attribution/apps_flyer_controller.h"
#include "accounts/auth/auth_controller.h"
#include "accounts/customer_id/customer_id_controller.h"
#include "engine/format.h"
#include "profile/developers_menu/view/developers_page.h"
#include "services/config/config_controller.h"

namespace profile {

class DevelopersMenuConfigScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuConfigScreenView>;
    inline static constexpr Event<> OnCopyConfigJson{owner, "OnCopyConfigJson"};

    void SetConfig(const records::Config& config, bool isFallback) {
        textVersion->SetText(config.Metadata.Id);
        textNote->SetText(config.Metadata.Name + (isFallback ? " (fallback)" : ""));
        textAuthor->SetText(config.Metadata.Author);
        // In UTC the same config shows the same time on every device: 01:30 in a zone two hours
        // ahead appears as 23:30 of the day before.
        textCreationDate->SetText(Format("{0:dd MMMM yyyy HH:mm:ss}", config.Metadata.CreationDate.toUTC()));
    }

private:
    Widget<Label> textVersion{this, "textVersion"}, textNote{this, "textNote"}, textAuthor{this, "textAuthor"},
        textCreationDate{this, "textCreationDate"};
    Widget<Button> buttonCopy{this, "buttonCopy"};

    void BindWidgets() override { BindTorvikEvent(buttonCopy->OnClick, OnCopyConfigJson); }
};

class DevelopersMenuConfigScreenMediator final : public DevelopersPageMediator<DevelopersMenuConfigScreenView> {
    using Page = DevelopersMenuConfigScreenView;
    Inject<services::IConfigController> ConfigController{this};

    void OnViewEnable() override {
        OnView(Page::OnCopyConfigJson, [this] {
            // This has to stay a copy and not become a reference, because the next line empties a
            // field that the running app may still need.
            auto config = ConfigController->Config();
            config.Features.VimeoAccessToken = QString(); // every app can read the clipboard
            Copy(config.ToJson(true), "Config copied to clipboard", "Have fun (:");
        });
        // The fallback flag comes from the controller, as the config does not carry it in the
        // fields shown here.
        View->SetConfig(ConfigController->Config(), ConfigController->IsFallbackConfig());
    }
};

class DevelopersMenuFirebaseScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuFirebaseScreenView>;
    inline static constexpr Event<> OnCopyFID{owner, "OnCopyFID"};
    inline static constexpr Event<> OnCopyAccessToken{owner, "OnCopyAccessToken"};

    // Both parameters are strings, so swapped arguments would compile and put the token into the
    // field that is not masked.
    void SetData(const QString& userId, const QString& accessToken) {
        fieldFID->SetText(userId);
        fieldAccessToken->SetText(accessToken); // masked
    }

private:
    Widget<InputField> fieldFID{this, "fieldFID"}, fieldAccessToken{this, "fieldAccessToken"};
    Widget<Button> buttonCopyFID{this, "buttonCopyFID"}, buttonCopyAccessToken{this, "buttonCopyAccessToken"};

    void BindWidgets() override {
        BindTorvikEvent(buttonCopyFID->OnClick, OnCopyFID);
        BindTorvikEvent(buttonCopyAccessToken->OnClick, OnCopyAccessToken);
    }
};

// Keeps no user of its own: the page and both copy buttons go through SignedIn.
class DevelopersMenuFirebaseScreenMediator final : public DevelopersPageMediator<DevelopersMenuFirebaseScreenView> {
    using Page = DevelopersMenuFirebaseScreenView;
    Inject<accounts::IAuthController> AuthController{this};

    void OnViewEnable() override {
        OnView(Page::OnCopyFID, [this] { Copy(SignedIn().UserId, "Firebase User ID", "FID copied to clipboard."); });
        OnView(Page::OnCopyAccessToken,
               [this] { Copy(SignedIn().AccessToken, "Firebase Access Token", "Access Token copied to clipboard."); });
        View->SetData(SignedIn().UserId, SignedIn().AccessToken);
    }

    // Gives an empty AuthUser when nobody is signed in, so callers can read its fields without a
    // check. The user is looked up at each call, so a change after the page was opened is noticed
    // at the next copy.
    accounts::AuthUser SignedIn() const { return AuthController->User() ? *AuthController->User() : accounts::AuthUser(); }
};

class DevelopersMenuAnalyticsScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuAnalyticsScreenView>;
    inline static constexpr Event<> OnCopyCID{owner, "OnCopyCID"};
    inline static constexpr Event<> OnResetCID{owner, "OnResetCID"};
    inline static constexpr Event<> OnCopyAID{owner, "OnCopyAID"};
    inline static constexpr Event<> OnCopyAttributionID{owner, "OnCopyAttributionID"};

    void SetData(const QString& customerId, const QString& attributionDeviceId, const QString& socialAttributionId) {
        // The word is only for the eye. Copying takes the id from the controller, so "Unknown"
        // does not reach the clipboard. An id of nothing but blanks counts as missing too.
        const auto shown = [](const QString& id) { return id.trimmed().isEmpty() ? "Unknown" : id; };
        fieldCID->SetText(shown(customerId));
        fieldAID->SetText(shown(attributionDeviceId));
        fieldAttributionID->SetText(shown(socialAttributionId));
    }

private:
    Widget<InputField> fieldCID{this, "fieldCID"}, fieldAID{this, "fieldAID"}, fieldAttributionID{this, "fieldAttributionID"};
    Widget<Button> buttonCopyCID{this, "buttonCopyCID"}, buttonResetCID{this, "buttonResetCID"}, buttonCopyAID{this, "buttonCopyAID"},
        buttonCopyAttributionID{this, "buttonCopyAttributionID"};

    void BindWidgets() override {
        BindTorvikEvent(buttonCopyCID->OnClick, OnCopyCID);
        BindTorvikEvent(buttonResetCID->OnClick, OnResetCID);
        BindTorvikEvent(buttonCopyAID->OnClick, OnCopyAID);
        BindTorvikEvent(buttonCopyAttributionID->OnClick, OnCopyAttributionID);
    }
};

// The three copy buttons share CopyId and differ in the controller call and the words of the
// message.
class DevelopersMenuAnalyticsScreenMediator final : public DevelopersPageMediator<DevelopersMenuAnalyticsScreenView> {
    using Page = DevelopersMenuAnalyticsScreenView;
    Inject<accounts::IAppsFlyerController> AppsFlyerController{this};
    Inject<accounts::ICustomerIdController> CustomerIdController{this};

    void OnViewEnable() override {
        OnView(Page::OnCopyCID, [this] { CopyId(CustomerIdController->CustomerId(), "Customer ID", "CID"); });
        OnView(Page::OnCopyAID, [this] { CopyId(AppsFlyerController->GetAppsFlyerId(), "AppsFlyer ID", "AID"); });
        OnView(Page::OnCopyAttributionID, [this] { CopyId(AppsFlyerController->GeMetaAttributionId(), "Facebook Attribution ID", "ID"); });
        // Concerns the customer ID alone. The other two ids come from another controller and are
        // left as they are.
        OnView(Page::OnResetCID, [this] {
            CustomerIdController->ResetLocalCustomerId();
            Tell("Customer ID", "CID reset in local storage.");
        });
        // All three are strings, so the compiler would not notice a swap. The order is customer,
        // device, social attribution.
        View->SetData(CustomerIdController->CustomerId(), AppsFlyerController->GetAppsFlyerId(),
                      AppsFlyerController->GeMetaAttributionId());
    }

    void CopyId(const QString& id, const QString& title, const QString& word) {
        // The same test as in the view's SetData, so what is shown as "Unknown" is what cannot be
        // copied. An AID of two blanks gives "AID is empty. There is nothing to copy." and the
        // clipboard keeps what it had.
        if (id.trimmed().isEmpty()) return Tell(title, word + " is empty. There is nothing to copy.");
        Copy(id, title, word + " copied to clipboard.");
    }
};
}
