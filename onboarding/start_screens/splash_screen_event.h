#pragma once
#include <QString>
#include "framework/commands/command.h"
#include "framework/core/event_dispatcher.h"

namespace onboarding {

struct SplashScreenEvent {
    inline static constexpr Event<> Shown{type<SplashScreenEvent>, "Shown"}; // the logo is there
    inline static constexpr Event<QString> Message{type<SplashScreenEvent>, "Message"};
};

// Puts a status line on the splash.
class ShowSplashScreenMessage final : public Command<QString> {
    Inject<IEventDispatcher> Dispatcher{this};
    void Execute(const QString& message) override { Dispatcher->Dispatch(SplashScreenEvent::Message, message); }
};
}
