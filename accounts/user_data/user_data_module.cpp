#include "accounts/user_data/user_data_module.h"
#include "accounts/user_data/internal/user_data_controller.h"
#include "accounts/user_data/internal/user_data_replay_command.h"
#include "accounts/user_data/internal/user_data_repository.h"
#include "accounts/user_data/user_data_commands.h"
#include "engine/cloud/documents/http_documents.h"
#include "engine_layer/app_controller.h"

namespace accounts {

void UserDataModule::PostConstruct() {
    InjectionBinder->Bind<IDocuments, HttpDocuments>();
    InjectionBinder->Bind<IUserDataRepository, UserDataRepository>();
    InjectionBinder->Bind<IUserDataController, UserDataController>();

    // The user may go on with another device, and come back from it. A window that is not minimised only loses the focus.
    CommandBinder->Bind(::AppEvent::Pause).TriggerCondition(true).To<UserDataTrySaveCommand>();
    CommandBinder->Bind(::AppEvent::Focus).TriggerCondition(false).To<UserDataTrySaveCommand>();
    CommandBinder->Bind(::AppEvent::Pause).TriggerCondition(false).To<UserDataRefreshCommand>();
    CommandBinder->Bind(::AppEvent::Focus).TriggerCondition(true).To<UserDataRefreshCommand>();
    CommandBinder->Bind(::AppEvent::Quitting).And(::AppEvent::Restarting).And(AuthEvent::LogOutStart).To<UserDataTrySaveCommand>();
    // Somebody else may be about to take over the session.
    CommandBinder->Bind(AuthEvent::LogInStart).And(AuthEvent::SignUpStart).To<UserDataTrySaveCommand>();

    CommandBinder->Bind(AuthEvent::SilentLogInSuccess).And(AuthEvent::SilentLoginFail).To<UserDataReplayCommand>();
}
}
