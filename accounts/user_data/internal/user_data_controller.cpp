#include "accounts/user_data/internal/user_data_controller.h"
#include "engine/scene/stage.h"

namespace accounts {
namespace {
constexpr double refreshRetrySeconds = 30;
constexpr double exchangeSeconds = 25; // twice that, from one device to the other, is within a minute

std::exception_ptr userDataRefusal(const char* text) { return std::make_exception_ptr(std::runtime_error(text)); }
}

void UserDataController::PostConstruct() {
    Stage::Now().OnFrameEnd.Add({this, &UserDataController::KeepChanges});
    Repository->Follow({this, &UserDataController::KeepChanges}, {this, &UserDataController::OnNews});
    AsyncResolver->IntervalCall({this, &UserDataController::ExchangeChanges}, exchangeSeconds);
}

void UserDataController::PreDestroy() { KeepChanges(); }

void UserDataController::Load() {
    if (loaded) return FailLoad(userDataRefusal("User data already loaded"));
    if (!AuthController->IsAuthenticated()) return FailLoad(userDataRefusal("User not authenticated"));
    const QString userId = AuthController->User()->UserId;
    if (std::exchange(loadingUserId, userId) == userId) return; // the read under way answers for both

    Log.Debug("Loading user data...");
    auto read = [this, userId](const DocumentFields& fields) {
        if (EndLoading(userId)) OnRead(userId, fields);
    };
    auto failed = [this, userId](const std::exception_ptr& error) {
        if (EndLoading(userId)) FailLoad(error);
    };
    Repository->Load(userId, {this, read}, {this, failed});
}

// False when another user's load has taken its place.
bool UserDataController::EndLoading(const QString& userId) {
    if (loadingUserId != userId) return false;
    loadingUserId.clear();
    return true;
}

void UserDataController::OnRead(const QString& userId, const DocumentFields& fields) {
    Log.Debug("Repository data loaded");
    if (!IsSignedIn(userId)) return FailLoad(userDataRefusal("User not authenticated"));
    try {
        const records::Config* config = &ConfigController->Config();
        const AuthUser* user = AuthController->User();
        loaded = std::make_shared<Loaded>(userId, UserData::FromDictionary(fields, config, user));
    } catch (const std::exception&) { return FailLoad(std::current_exception()); }
    if (loaded->data.CheckHasDirtyNodes()) Save();
    EventMap->Dispatch(UserDataEvent::LoadSuccess);
}

void UserDataController::FailLoad(const std::exception_ptr& error) {
    Log.Error(error);
    EventMap->Dispatch(UserDataEvent::LoadFail, error);
}

void UserDataController::Unload() {
    if (!loaded) return;
    KeepChanges();
    const auto leaving = std::exchange(loaded, nullptr); // its nodes stay until everybody has let go of them
    Log.Debug("Unloaded");
    EventMap->Dispatch(UserDataEvent::Unloaded);
}

void UserDataController::Save() {
    if (!AuthController->IsAuthenticated()) return Log.Debug("User not authenticated");
    if (!loaded) return Log.Debug("User data not loaded");
    if (loaded->isDeleted) return Log.Debug("User data deleted");
    const std::vector<UserDataNode*> nodes = loaded->data.GetDirtyNodes();
    if (nodes.empty()) return Log.Debug("No dirty data to compose");

    Log.Debug("Composing data...");
    const UserDataComposite composite = Compose(nodes);
    Log.Debug([&](const Logger& log) {
        log.Debug("Saving dirty nodes ({0})...", nodes.size());
        for (std::size_t i = 0; i < nodes.size(); ++i) log.Debug("{0}: {1}", i + 1, nodes[i]->DtoKey());
    });
    auto saved = [this, composite, owner = std::weak_ptr(loaded)] {
        Log.Debug("Saved");
        if (owner.expired()) return;
        composite.ResetDirtyNodes();
        Log.Debug("Dirty nodes reset");
    };
    auto failed = [this](const std::exception_ptr& error) {
        Log.Error("Saving error!");
        Log.Error(error);
    };
    Repository->Save(loaded->userId, composite.RawData(), {this, saved}, {this, failed});
}

void UserDataController::Refresh() {
    AsyncResolver->CancelCall(nextRefresh);
    if (!loaded || loaded->isDeleted || std::exchange(loaded->isRefreshing, true)) return;
    auto read = [this, owner = std::weak_ptr(loaded)] {
        if (owner.expired()) return;
        loaded->isRefreshing = false;
        EventMap->Dispatch(UserDataEvent::Refreshed);
    };
    auto failed = [this, owner = std::weak_ptr(loaded)](const std::exception_ptr& error) {
        if (owner.expired()) return;
        Log.Warn(error);
        loaded->isRefreshing = false;
        nextRefresh = AsyncResolver->DelayedCall({this, &UserDataController::Refresh}, refreshRetrySeconds);
    };
    Repository->Refresh(loaded->userId, {this, read}, {this, failed});
}

// Two devices may both stay in front for hours.
void UserDataController::ExchangeChanges() {
    if (!loaded || loaded->isDeleted || AppController->IsPaused() || !AppController->IsFocused()) return;
    Save();
    Repository->Refresh(loaded->userId, {this, [] {}}, {this, [](const std::exception_ptr&) {}});
}

void UserDataController::OnNews(const QString& userId, const DocumentFields& fields) {
    if (loaded && loaded->userId == userId && loaded->data.TakeOver(fields)) EventMap->Dispatch(UserDataEvent::Overtaken);
}

void UserDataController::KeepChanges() {
    if (!loaded || loaded->isDeleted) return;
    std::vector<UserDataNode*> nodes = loaded->data.GetDirtyNodes();
    std::erase_if(nodes, [this](const UserDataNode* node) { return node->Changes() == loaded->keptChanges[node]; });
    if (!nodes.empty()) Repository->Keep(loaded->userId, Compose(nodes).RawData());
}

UserDataComposite UserDataController::Compose(const std::vector<UserDataNode*>& nodes) {
    UserDataComposite composite;
    for (UserDataNode* node : nodes) {
        composite.Add(*node);
        loaded->keptChanges[node] = node->Changes();
    }
    return composite;
}

void UserDataController::Delete() {
    if (!loaded) return EventMap->Dispatch(UserDataEvent::DeleteFail, userDataRefusal("User data not loaded"));
    if (!IsSignedIn(loaded->userId)) return EventMap->Dispatch(UserDataEvent::DeleteFail, userDataRefusal("User not authenticated"));
    Log.Debug("Deleting...");
    auto deleted = [this, userId = loaded->userId] {
        Log.Debug("Deleted");
        if (loaded && loaded->userId == userId) loaded->isDeleted = true;
        EventMap->Dispatch(UserDataEvent::DeleteSuccess);
    };
    auto failed = [this](const std::exception_ptr& error) {
        Log.Error("Delete error");
        Log.Error(error);
        EventMap->Dispatch(UserDataEvent::DeleteFail, error);
    };
    Repository->Delete(loaded->userId, {this, deleted}, {this, failed});
}

void UserDataController::ResumeSaving() {
    if (loaded && std::exchange(loaded->isDeleted, false)) loaded->keptChanges.clear();
}
}
