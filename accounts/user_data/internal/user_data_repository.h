#pragma once
#include <functional>
#include <set>
#include "accounts/auth/auth_controller.h"
#include "accounts/user_data/internal/user_data_journal.h"
#include "accounts/user_data/user_data_repository.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"

namespace accounts {

// The cloud's documents behind a journal for each user. A write always carries all that is pending at the moment it is
// sent, and the database's client keeps their order: so no older text ever follows a newer one.
class UserDataRepository final : public Object, public IUserDataRepository {
public:
    static constexpr double RetrySeconds = 30;

private:
    using Address = IDocuments::Address;

    Logger Log{this, LogLevel::Warning};
    Inject<IDocuments> Documents{this};
    Inject<IAuthController> AuthController{this};
    Inject<IAsyncResolver> AsyncResolver{this};

    void Load(const QString& userId, const OnLoaded& onLoaded, const OnFail& onFail) override;
    void ReadNews(const QString& userId, const Callback<DocumentFields>& onNews, const OnFail& onFail) override;
    void Keep(const QString& userId, const DocumentFields& fields) override { JournalOf(userId).Add(fields); }
    void Save(const QString& userId, const DocumentFields& fields, const OnDone& onDone, const OnFail& onFail) override;
    void Delete(const QString& userId, const OnDone& onDone, const OnFail& onFail) override;
    void Replay() override;

    UserDataJournal& JournalOf(const QString& userId) { return journals.try_emplace(userId, userId).first->second; }
    bool IsSignedIn(const QString& userId) const { return AuthController->User() && AuthController->User()->UserId == userId; }
    void WithAddress(const QString& userId, const std::function<void(const Address&)>& use);
    void CatchUp(const Address& document, const OnLoaded& onLoaded, const IDocuments::OnFail& onReadFail);
    void SendPending(const Address& document, const std::optional<OnDone>& onDone = {}, const std::optional<OnFail>& onFail = {});
    void OnSendFail(const Address& document, const DocumentException& error);
    void Retry(const QString& userId);

    std::map<QString, UserDataJournal> journals;
    // By user id.
    std::set<QString> beingDeleted;
    std::set<QString> awaitingRetry;
};
}
