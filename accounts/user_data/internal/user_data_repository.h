#pragma once
#include <functional>
#include "accounts/auth/auth_controller.h"
#include "accounts/user_data/internal/user_data_journal.h"
#include "accounts/user_data/user_data_repository.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"
#include "services/config/config_controller.h"

namespace accounts {

// The cloud's documents behind a journal for each user. One request at a time: a write is for the version that was read last,
// and when another device has been faster, the document is read and joined anew.
class UserDataRepository final : public Object, public IUserDataRepository {
public:
    static constexpr double RetrySeconds = 30;

private:
    using Address = IDocuments::Address;

    // One user's document, and what is to be done about it.
    struct Exchange {
        explicit Exchange(const QString& userId) : journal(userId) {}
        UserDataJournal journal;
        bool isRunning = false;
        bool mustRead = true;
        bool mustWrite = false;
        bool wasOutrun = false; // the last write, by another device's
        bool isBeingDeleted = false;
        std::vector<std::pair<OnDone, OnFail>> readers, writers; // who wait for the next read, and for the last write
        IAsyncResolver::CallId retry = IAsyncResolver::DefaultCallId;
    };

    Logger Log{this, LogLevel::Warning};
    Inject<IDocuments> Documents{this};
    Inject<IAuthController> AuthController{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<services::IConfigController> ConfigController{this};

    void Follow(const Callback<>& merge, const Callback<QString, DocumentFields>& news) override {
        onMerge = merge;
        onNews = news;
    }
    void Load(const QString& userId, const OnLoaded& onLoaded, const OnFail& onFail) override;
    void Refresh(const QString& userId, const OnDone& onDone, const OnFail& onFail) override;
    void Keep(const QString& userId, const DocumentFields& fields) override { Of(userId).journal.Keep(fields); }
    void Save(const QString& userId, const DocumentFields& fields, const OnDone& onDone, const OnFail& onFail) override;
    void Delete(const QString& userId, const OnDone& onDone, const OnFail& onFail) override;
    void Replay() override;

    Exchange& Of(const QString& userId) { return exchanges.try_emplace(userId, userId).first->second; }
    bool IsSignedIn(const QString& userId) const { return AuthController->User() && AuthController->User()->UserId == userId; }
    void WithAddress(const QString& userId, const std::function<void(const Address&)>& use);
    void Run(const QString& userId);
    void Step(const Address& document);
    void OnRead(const Address& document, const StoredDocument& cloud);
    void OnStepFail(const Address& document, const DocumentException& error);
    void Retry(const QString& userId);
    static void Tell(const std::function<void()>& listener);

    std::map<QString, Exchange> exchanges; // by user id
    OptionalCallback<> onMerge;
    OptionalCallback<QString, DocumentFields> onNews;
};
}
