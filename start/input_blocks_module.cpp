/*
 * Keeps touch blocked from an operation's start event to one of its end events. PostConstruct
 * names the events, and Block wires them: the start runs a command, the ends call the input
 * controller straight from the event map. Blocks are counted, so a start needs exactly one end to
 * balance it.
 */
#include "start/input_blocks_module.h"
#include "accounts/auth/auth_event.h"
#include "accounts/auth/spare_linked_account_command.h"
#include "accounts/user/user_controller.h"
#include "learning/lessons/lesson_event.h"
#include "ui/input/input_commands.h"

namespace start {

// The end is heard before any screen hears it. A command would come after them all, and not at all after the fault of one.
template <class Start, class... Ends> void InputBlocksModule::Block(const Start& from, const Ends&... until) {
    CommandBinder->Bind(from).template To<ui::DisableInputCommand>();
    // Takes whatever arguments an end event carries, so one lambda serves them all.
    const auto enable = [this](const auto&...) { InjectionBinder->Get<ui::IInputController>()->EnableInput(); };
    (EventMap->Map(until, this, enable), ...);
}

void InputBlocksModule::PostConstruct() {
    using accounts::AuthEvent;
    using accounts::UserEvent;
    using learning::LessonEvent;
    Block(AuthEvent::LogOutStart, AuthEvent::LogOutComplete);
    Block(AuthEvent::LogInStart, AuthEvent::LogInComplete);
    Block(AuthEvent::SignUpStart, AuthEvent::SignUpComplete);
    Block(AuthEvent::ResetCredentialsStart, AuthEvent::ResetCredentialsComplete);
    Block(AuthEvent::ReAuthenticateStart, AuthEvent::ReAuthenticateComplete);
    Block(AuthEvent::UpdateEmailStart, AuthEvent::UpdateEmailComplete);
    Block(UserEvent::LogInStart, UserEvent::LogInSuccess, UserEvent::LogInFail);
    // A deletion can also end with the account spared; without that event here, touch would stay
    // blocked.
    Block(UserEvent::DeleteProceed, UserEvent::DeleteSuccess, UserEvent::DeleteFail, accounts::SpareLinkedAccountCommand::Spared);
    Block(LessonEvent::AnswerStep, LessonEvent::AnswerStepSuccess, LessonEvent::AnswerStepFail);
}
}
