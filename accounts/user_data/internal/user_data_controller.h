#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/user_data/internal/user_data_composite.h"
#include "accounts/user_data/user_data_controller.h"
#include "accounts/user_data/user_data_repository.h"
#include "engine_layer/app_controller.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "services/config/config_controller.h"

namespace accounts {

class UserDataController final : public Object, public IUserDataController {
    // One user's document, from its load to its unload.
    struct Loaded {
        QString userId;
        UserData data;
        std::map<const UserDataNode*, int> keptChanges; // how far the repository has each node
        bool isDeleted = false;
        bool isRefreshing = false;
    };

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IAuthController> AuthController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<IUserDataRepository> Repository{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IAppController> AppController{this};

    void PostConstruct() override;
    void PreDestroy() override;

    UserData* Data() const override { return loaded ? &loaded->data : nullptr; }
    void Load() override;
    void Unload() override;
    void Save() override;
    void Refresh() override;
    void Delete() override;
    void ResumeSaving() override;

    bool IsSignedIn(const QString& userId) const { return AuthController->IsAuthenticated() && AuthController->User()->UserId == userId; }
    bool EndLoading(const QString& userId);
    void OnRead(const QString& userId, const DocumentFields& fields);
    void OnNews(const QString& userId, const DocumentFields& fields);
    void ExchangeChanges();
    void FailLoad(const std::exception_ptr& error);
    void KeepChanges();
    UserDataComposite Compose(const std::vector<UserDataNode*>& nodes);

    std::shared_ptr<Loaded> loaded;
    QString loadingUserId;
    IAsyncResolver::CallId nextRefresh = IAsyncResolver::DefaultCallId;
};
}
