#include "accounts/user_data/internal/user_data_repository.h"

namespace accounts {

void UserDataRepository::Load(const QString& userId, const OnLoaded& onLoaded, const OnFail& onFail) {
    Log.Debug("Loading...");
    auto read = [=, this](const std::optional<DocumentFields>& fields) {
        Log.Debug(fields ? "User data exists." : "User data doesn't exist.");
        onLoaded(fields);
    };
    auto failed = [=, this](const DocumentException& error) {
        Log.Error("Loading error");
        Log.Error("Fault: {0}", error);
        onFail(std::make_exception_ptr(error));
    };
    WithAddress(userId, [=, this](const Address& document) { CatchUp(document, {this, read}, {this, failed}); });
}

void UserDataRepository::ReadNews(const QString& userId, const Callback<DocumentFields>& onNews, const OnFail& onFail) {
    auto read = [=, this](const std::optional<DocumentFields>& fields) {
        onNews(JournalOf(userId).Reconcile(fields.value_or(DocumentFields())));
    };
    auto failed = [=](const DocumentException& error) { onFail(std::make_exception_ptr(error)); };
    WithAddress(userId, [=, this](const Address& document) { Documents->Read(document, {this, read}, {this, failed}); });
}

void UserDataRepository::Save(const QString& userId, const DocumentFields& fields, const OnDone& onDone, const OnFail& onFail) {
    Log.Debug("Saving...");
    Keep(userId, fields);
    WithAddress(userId, [=, this](const Address& document) { SendPending(document, onDone, onFail); });
}

void UserDataRepository::Delete(const QString& userId, const OnDone& onDone, const OnFail& onFail) {
    Log.Debug("Deleting...");
    beingDeleted.insert(userId);
    auto deleted = [=, this] {
        Log.Debug("Deleted");
        beingDeleted.erase(userId);
        JournalOf(userId).Clear();
        onDone();
    };
    auto failed = [=, this](const DocumentException& error) {
        Log.Error("Deletion error");
        Log.Error(error);
        beingDeleted.erase(userId);
        onFail(std::make_exception_ptr(error));
    };
    WithAddress(userId, [=, this](const Address& document) { Documents->Delete(document, {this, deleted}, {this, failed}); });
}

void UserDataRepository::Replay() {
    for (const QString& userId : UserDataJournal::Users())
        if (!IsSignedIn(userId)) Retry(userId);
}

// The user may sign out in this very frame, or while their token is refreshed: the one they have now is noted first.
void UserDataRepository::WithAddress(const QString& userId, const std::function<void(const Address&)>& use) {
    auto useToken = [=, this](const QString& token) {
        if (!token.isEmpty()) JournalOf(userId).SetToken(token);
        use({"users", userId, token.isEmpty() ? JournalOf(userId).Token() : token});
    };
    if (!IsSignedIn(userId)) return useToken({});
    JournalOf(userId).SetToken(AuthController->User()->AccessToken);
    AuthController->GetAccessToken({this, useToken});
}

// What has waited may have been overtaken, so the document is read before it is sent. A write that fails stays pending, and counts.
void UserDataRepository::CatchUp(const Address& document, const OnLoaded& onLoaded, const IDocuments::OnFail& onReadFail) {
    auto read = [=, this](std::optional<DocumentFields> fields) {
        UserDataJournal& journal = JournalOf(document.id);
        if (fields) journal.Reconcile(*fields);
        for (const auto& [name, text] : journal.Fields()) {
            if (!fields) fields.emplace();
            (*fields)[name] = text;
        }
        auto answer = [=] { onLoaded(fields); };
        SendPending(document, OnDone{this, answer}, OnFail{this, [answer](const std::exception_ptr&) { answer(); }});
    };
    Documents->Read(document, {this, read}, onReadFail);
}

void UserDataRepository::SendPending(const Address& document, const std::optional<OnDone>& onDone, const std::optional<OnFail>& onFail) {
    const UserDataJournal& journal = JournalOf(document.id);
    auto saved = [=, this, sent = journal.Position()] {
        Log.Debug("Saved");
        JournalOf(document.id).Confirm(sent);
        if (onDone) (*onDone)();
    };
    auto failed = [=, this](const DocumentException& error) {
        OnSendFail(document, error);
        if (onFail) (*onFail)(std::make_exception_ptr(error));
    };
    const DocumentFields pending = journal.Pending();
    if (pending.empty()) return saved();
    if (beingDeleted.contains(document.id)) return failed({DocumentException::Reason::Unavailable, "The document is being deleted"});
    Documents->Merge(document, pending, {this, saved}, {this, failed});
}

// Whatever is not tried again waits for the user's next save or load on this device.
void UserDataRepository::OnSendFail(const Address& document, const DocumentException& error) {
    Log.Error("Save error");
    Log.Error(error);
    const QString userId = document.id;
    if (error.reason == DocumentException::Reason::Unauthenticated && JournalOf(userId).Token() == document.idToken)
        JournalOf(userId).ForgetToken();
    if (error.reason != DocumentException::Reason::Unavailable || !awaitingRetry.insert(userId).second) return;
    auto retry = [this, userId] {
        awaitingRetry.erase(userId);
        Retry(userId);
    };
    AsyncResolver->DelayedCall({this, retry}, RetrySeconds);
}

void UserDataRepository::Retry(const QString& userId) {
    if (JournalOf(userId).Pending().empty()) return;
    if (IsSignedIn(userId)) return WithAddress(userId, [this](const Address& document) { SendPending(document); });
    if (JournalOf(userId).Token().isEmpty()) return;
    WithAddress(userId, [this](const Address& document) {
        CatchUp(document, {this, [](const std::optional<DocumentFields>&) {}},
                {this, [=, this](const DocumentException& error) { OnSendFail(document, error); }});
    });
}
}
