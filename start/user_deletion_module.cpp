/*
 * Binds the events of an account deletion to sequences of commands, so the order of the steps is
 * set here and the work is done in the commands. The start leads to DeleteProceed, whose sequence
 * ends in success, failure or Spared. These three endings take down the wait message, then pause
 * before they go on.
 */
#include "start/user_deletion_module.h"
#include "accounts/auth/auth_commands.h"
#include "accounts/auth/spare_linked_account_command.h"
#include "accounts/user/user_deletion_commands.h"
#include "accounts/user_data/user_data_commands.h"
#include "engine_layer/delay_command.h"
#include "learning/curriculum/curriculum_commands.h"
#include "ui/popups/popup_commands.h"

namespace start {

void UserDeletionModule::PostConstruct() {
    using accounts::UserEvent;
    constexpr double secondsBetweenMessages = 0.35;

    // This binding names no command, just where the start leads.
    CommandBinder->Bind(UserEvent::DeleteStart).InSequence().OnComplete(UserEvent::DeleteProceed).OnFail(UserEvent::DeleteFail);

    // What has been deleted before a failure stays deleted.
    CommandBinder->Bind(UserEvent::DeleteProceed)
        .To<accounts::UserDeleteShowWaitMessageCommand>()
        .To<accounts::SpareLinkedAccountCommand>()
        .To<learning::LessonsDataDeleteCommand>()
        .To<accounts::UserDataDeleteCommand>()
        .To<accounts::UserDeleteCommand>()
        .InSequence()
        .OnComplete(UserEvent::DeleteSuccess)
        .OnBreak(accounts::SpareLinkedAccountCommand::Spared)
        .OnFail(UserEvent::DeleteFail);

    // The delete commands stand after SpareLinkedAccountCommand, so a break there reaches this log
    // out with the data untouched.
    CommandBinder->Bind(accounts::SpareLinkedAccountCommand::Spared)
        .To<accounts::UserDeleteHideWaitMessageCommand>()
        .To<DelayCommand>(secondsBetweenMessages)
        .To<accounts::LogOutCommand>()
        .InSequence();

    CommandBinder->Bind(UserEvent::DeleteSuccess)
        .To<ui::PopupTryCloseCommand>(&ui::Popups::Login)
        .To<accounts::UserDeleteHideWaitMessageCommand>()
        .To<DelayCommand>(secondsBetweenMessages)
        .To<accounts::UserHandleDeleteSuccessCommand>()
        .To<accounts::LogOutCommand>()
        .InSequence();

    // Unlike the other two endings this one does not log out, so saving has to go on for the user
    // who stays.
    CommandBinder->Bind(UserEvent::DeleteFail)
        .To<accounts::UserDataResumeSavingCommand>()
        .To<accounts::UserDeleteHideWaitMessageCommand>()
        .To<DelayCommand>(secondsBetweenMessages)
        .To<accounts::UserHandleDeleteFailCommand>()
        .InSequence();
}
}
