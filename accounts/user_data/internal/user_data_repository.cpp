#include "accounts/user_data/internal/user_data_repository.h"
#include "accounts/user_data/user_account.h"
#include "accounts/user_data/user_data_serializer.h"
#include "engine/scene/stage.h"

namespace accounts {

void UserDataRepository::Load(const QString& userId, const OnLoaded& onLoaded, const OnFail& onFail) {
    Log.Debug("Loading...");
    Of(userId).mustWrite = true; // what earlier runs have left
    auto read = [=, this] {
        Log.Debug(Of(userId).journal.Version().isEmpty() ? "User data doesn't exist." : "User data exists.");
        onLoaded(Of(userId).journal.Fields());
    };
    auto failed = [=, this](const std::exception_ptr& error) {
        Log.Error("Loading error");
        Log.Error("Fault: {0}", error);
        onFail(error);
    };
    Refresh(userId, {this, read}, {this, failed});
}

void UserDataRepository::Refresh(const QString& userId, const OnDone& onDone, const OnFail& onFail) {
    Of(userId).mustRead = true;
    Of(userId).readers.emplace_back(onDone, onFail);
    Run(userId);
}

void UserDataRepository::Save(const QString& userId, const DocumentFields& fields, const OnDone& onDone, const OnFail& onFail) {
    Log.Debug("Saving...");
    Keep(userId, fields);
    Of(userId).writers.emplace_back(onDone, onFail);
    Of(userId).mustWrite = true;
    Run(userId);
}

void UserDataRepository::Delete(const QString& userId, const OnDone& onDone, const OnFail& onFail) {
    Log.Debug("Deleting...");
    Of(userId).isBeingDeleted = true;
    auto deleted = [=, this] {
        Log.Debug("Deleted");
        Of(userId).isBeingDeleted = false;
        Of(userId).journal.Clear();
        onDone();
    };
    auto failed = [=, this](const DocumentException& error) {
        Log.Error("Deletion error");
        Log.Error(error);
        Of(userId).isBeingDeleted = false;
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
        if (!token.isEmpty()) Of(userId).journal.SetToken(token);
        use({"users", userId, Of(userId).journal.Token()});
    };
    if (!IsSignedIn(userId)) return useToken({});
    Of(userId).journal.SetToken(AuthController->User()->AccessToken);
    AuthController->GetAccessToken({this, useToken});
}

// One request at a time, until there is nothing more to do.
void UserDataRepository::Run(const QString& userId) {
    if (!std::exchange(Of(userId).isRunning, true)) WithAddress(userId, [this](const Address& document) { Step(document); });
}

void UserDataRepository::Step(const Address& document) {
    Exchange& exchange = Of(document.id);
    auto failed = [=, this](const DocumentException& error) { OnStepFail(document, error); };
    if (exchange.isBeingDeleted) return failed({DocumentException::Reason::Unavailable, "The document is being deleted"});
    if (exchange.mustRead) {
        auto read = [=, this](const StoredDocument& cloud) { OnRead(document, cloud); };
        return Documents->Read(document, {this, read}, {this, failed});
    }
    if (exchange.mustWrite && exchange.journal.HasPending()) {
        exchange.mustWrite = exchange.journal.IsUnanswered(); // then that goes first, as it was
        auto written = [=, this](const QString& version) {
            Of(document.id).wasOutrun = false;
            Of(document.id).journal.Confirm(version);
            Step(document);
        };
        auto notWritten = [=, this](const DocumentException& error) {
            if (error.reason == DocumentException::Reason::Refused) Of(document.id).journal.Withdraw();
            failed(error);
        };
        return Documents->Write(document, exchange.journal.NextWrite(), exchange.journal.Version(), {this, written}, {this, notWritten});
    }
    exchange.isRunning = exchange.mustWrite = false;
    if (!exchange.writers.empty()) Log.Debug("Saved");
    for (const auto& [onDone, onFail] : std::exchange(exchange.writers, {})) Tell(onDone);
}

void UserDataRepository::OnRead(const Address& document, const StoredDocument& cloud) {
    Exchange& exchange = Of(document.id);
    exchange.mustRead = false;
    onMerge();
    const records::Config* config = ConfigController->IsLoaded() ? &ConfigController->Config() : nullptr;
    const UserAccount fresh = UserAccount::New(config, IsSignedIn(document.id) ? AuthController->User() : nullptr);
    const DocumentFields news = exchange.journal.Merge(cloud, {{fresh.DtoKey(), UserDataSerializer::Serialize(fresh)}}, config);
    if (!news.empty()) Tell([&] { onNews(document.id, news); });
    for (const auto& [onDone, onFail] : std::exchange(exchange.readers, {})) Tell(onDone);
    Step(document);
}

// Whatever is not tried again waits for the user's next save or load on this device.
void UserDataRepository::OnStepFail(const Address& document, const DocumentException& error) {
    using enum DocumentException::Reason;
    Exchange& exchange = Of(document.id);
    if (error.reason == Changed) {
        exchange.mustRead = exchange.mustWrite = true;
        if (!std::exchange(exchange.wasOutrun, true)) return Step(document); // else there is a crowd, or something is wrong there
    }
    if (exchange.mustRead && !exchange.mustWrite) {
        Log.Debug("Reading error: {0}", error);
    } else {
        Log.Error("Save error");
        Log.Error(error);
    }
    exchange.isRunning = false;
    if (error.reason == Unauthenticated && exchange.journal.Token() == document.idToken) exchange.journal.ForgetToken();
    if (error.reason == Unavailable || error.reason == Changed) {
        AsyncResolver->CancelCall(exchange.retry);
        exchange.retry = AsyncResolver->DelayedCall({this, [this, userId = document.id] { Retry(userId); }}, RetrySeconds);
    }
    for (auto* waiting : {&exchange.readers, &exchange.writers})
        for (const auto& [onDone, onFail] : std::exchange(*waiting, {})) Tell([&] { onFail(std::make_exception_ptr(error)); });
}

// A listener's fault must not end the exchange with the cloud.
void UserDataRepository::Tell(const std::function<void()>& listener) { Stage::Guard("user data", listener); }

void UserDataRepository::Retry(const QString& userId) {
    const UserDataJournal& journal = Of(userId).journal;
    if (!journal.HasPending() || (!IsSignedIn(userId) && journal.Token().isEmpty())) return;
    Of(userId).mustWrite = true;
    Run(userId);
}
}
