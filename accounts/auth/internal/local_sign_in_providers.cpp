/*
 * Stands in for the providers' own sign-in. SignIn opens a panel, OnPopupClosed takes the user's
 * answer from it, RequestToken posts the name and email to the server, and TakeToken stores the
 * login that comes back. SignInSilently skips the panel and sends the stored person again. The
 * logins are held in memory and mirrored in a JSON file, so Current can answer without a request.
 */
#include "accounts/auth/internal/local_sign_in_providers.h"
#include <QFile>
#include <QJsonDocument>
#include <QUrl>
#include "engine/cloud/cloud.h"
#include "engine/files/storage.h"
#include "engine/scene/stage.h"
#include "engine/web/web.h"

namespace accounts {

constexpr double providerTimeoutSeconds = 20;

static QString providerLoginsPath() { return Storage::DataPath("providers.json"); }

void LocalSignInProviders::PostConstruct() {
    // A missing file or broken JSON gives an empty object, which means that nobody is signed in.
    logins = QJsonDocument::fromJson(Storage::Read(providerLoginsPath()).value_or(QByteArray())).object();
    EventMap->Map(ui::PopupEvent::Closed, this, &LocalSignInProviders::OnPopupClosed);
}

std::optional<ProviderLogin> LocalSignInProviders::Current(const QString& providerId) const {
    const QJsonValue login = logins[providerId];
    if (!login.isObject()) return {};
    return ProviderLogin{login["userId"].toString(), login["token"].toString()};
}

void LocalSignInProviders::SignIn(const QString& providerId, const OnAnswer& onAnswer) {
    // One panel at a time: a second request is turned away and the open question keeps its own
    // callback.
    if (question) return AnswerLater(onAnswer, ProviderStatus::Interrupted);
    // The entry leaves logins before Store can throw, so Current is empty even if the file could
    // not be changed.
    Stage::Guard("provider sign-in", [&] { SignOut(providerId); }); // or a cancel would leave the former user signed in
    if (Cloud::Settings().providersUrl.isEmpty()) return AnswerLater(onAnswer, ProviderStatus::ApiNotConnected);
    // Set before the panel opens, so that its close finds the question. The Answer is shared,
    // which lets OnPopupClosed read the choice from its own copy of the panel data.
    question = {{providerId, std::make_shared<ProviderPanelData::Answer>()}, onAnswer};
    PopupController->Open(ProviderPanel, question->panel, ui::PopupBehavior::OpenOnTop);
}

void LocalSignInProviders::SignInSilently(const QString& providerId, const OnAnswer& onAnswer) {
    if (!Current(providerId)) return AnswerLater(onAnswer, ProviderStatus::Cancelled);
    RequestToken(providerId, logins.value(providerId)["person"].toObject(), onAnswer);
}

void LocalSignInProviders::SignOut(const QString& providerId) {
    logins.remove(providerId);
    Store();
}

void LocalSignInProviders::OnPopupClosed(const ui::PopupBase* popup) {
    if (popup != &ProviderPanel || !question) return;
    // Cleared before anything is answered, so a callback that calls SignIn again is not taken for
    // a second request.
    const auto [panel, onAnswer] = *std::exchange(question, std::nullopt);
    switch (panel.answer->choice) {
        case ProviderPanelData::Choice::Accept:
            return RequestToken(panel.providerId, {{"name", panel.answer->name}, {"email", panel.answer->email}}, onAnswer);
        case ProviderPanelData::Choice::Cancel:
            return AnswerLater(onAnswer, ProviderStatus::Cancelled);
        case ProviderPanelData::Choice::Fail:
            return AnswerLater(onAnswer, ProviderStatus::InternalError);
    }
}

void LocalSignInProviders::RequestToken(const QString& providerId, const QJsonObject& person, const OnAnswer& onAnswer) {
    const CloudSettings& cloud = Cloud::Settings();
    // The key is percent-encoded because a character such as & would otherwise end the query value
    // early.
    Web::Send({.url = cloud.providersUrl + "/v1/tokens/" + providerId + "?key=" + QUrl::toPercentEncoding(cloud.key),
               .method = "POST",
               .headers = {{"Content-Type", "application/json"}},
               .body = QJsonDocument(person).toJson(QJsonDocument::Compact),
               .timeout = providerTimeoutSeconds},
              {this, [=, this](const WebResponse& response) { onAnswer(TakeToken(providerId, person, response)); }});
}

ProviderStatus LocalSignInProviders::TakeToken(const QString& providerId, const QJsonObject& person, const WebResponse& response) {
    // The server has turned down this person, so the same data would not do better on another try.
    if (response.status == 400) return ProviderStatus::InvalidAccount;
    const QJsonDocument reply = QJsonDocument::fromJson(response.body);
    // A reply of 200 without a token string ends here too, so no login is stored without one.
    if (!response.IsSuccess() || !reply["token"].isString()) return ProviderStatus::NetworkError; // which is worth another try
    // The person is kept beside the token because SignInSilently needs it for the next request.
    // The whole entry is replaced, and it is in memory before the write, so Current has the login
    // when Success is answered.
    logins[providerId] = QJsonObject{{"person", person}, {"userId", reply["userId"]}, {"token", reply["token"]}};
    Stage::Guard("provider sign-in", [this] { Store(); });
    return ProviderStatus::Success;
}

void LocalSignInProviders::AnswerLater(const OnAnswer& onAnswer, ProviderStatus status) {
    // Puts off answers that are known at once, so that the callback does not run inside SignIn or
    // SignInSilently, just as it would not with a web request.
    AsyncResolver->Resolve({this, [=] { onAnswer(status); }});
}

// The last login can be forgotten on a full disk, too.
void LocalSignInProviders::Store() const {
    QFile file(providerLoginsPath());
    // The file holds tokens, so only its owner may read it. Once the last login is gone the file
    // is removed instead of written, and a file that is not there is no failure.
    if (!logins.isEmpty())
        Storage::Write(file.fileName(), QJsonDocument(logins).toJson(QJsonDocument::Compact), Storage::Access::OwnerOnly);
    else if (file.exists() && !file.remove())
        throw StorageException(file.fileName(), file.errorString());
}
}
