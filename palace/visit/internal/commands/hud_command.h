#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "palace/visit/hud_mediator_behaviour.h"
#include "palace/visit/view/hud/mind_palace_hud_view.h"
#include "palace_engine/memory_palace_engine.h"

// The HUD's sequences are made of commands of three kinds: they act, they set a switch, or they wait.
namespace palace {
using EngineEvent = palace_engine::MemoryPalaceEngineEvent;

template <class... Ts> class HUDCommand : public Command<Ts...> {
protected:
    Inject<IHUDMediatorBehaviour> Mediator{this};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
};

// Calls this method of the view.
template <auto Method> class HUDViewCommand;
template <class... As, void (MindPalaceHUDView::*Method)(As...)>
class HUDViewCommand<Method> final : public Command<HUDEvent::View, std::decay_t<As>...> {
    void Execute(HUDEvent::View view, Arg<std::decay_t<As>>... values) override { (view->*Method)(values...); }
};

// Calls this method of the engine.
template <auto Method> class HUDEngineCommand;
template <class... As, void (palace_engine::IMemoryPalaceEngine::*Method)(As...)>
class HUDEngineCommand<Method> final : public HUDCommand<As...> {
    void Execute(Arg<As>... values) override { (*this->Engine.*Method)(values...); }
};

template <HUDSwitches::Switch Which> class HUDSwitchCommand final : public HUDCommand<bool> {
    void Execute(bool value) override { Mediator->Set(Which, value); }
};

// Listens, then starts what it waits for, and ends with whatever comes first; BreakAllWaitCommands is always among that.
// Its listeners and timers go with it.
template <class... Ts> class HUDWaitCommand : public HUDCommand<Ts...> {
protected:
    virtual void Wait(Arg<Ts>... ts) = 0;
    virtual void OnBroken() {}

    void GoOn() {
        if (const auto ending = std::exchange(run, {})) ending.Release();
    }
    void Stop() {
        const auto ending = std::exchange(run, {});
        if (!ending) return;
        OnBroken();
        ending.Break();
    }

    template <class... Us> void GoOnAt(const Event<Us...>& event) {
        EventMap->Map(event, this, [this](const Us&...) { GoOn(); });
    }
    void GoOnAt(HUDEvent::View view, const Event<>& event) {
        EventMap->Map(*view, event, this, [this] { GoOn(); });
    }
    void StopAt(const Event<>& event) {
        EventMap->Map(event, this, [this] { Stop(); });
    }
    void StopAt(HUDEvent::View view, const Event<>& event) {
        EventMap->Map(*view, event, this, [this] { Stop(); });
    }
    void GoOnAfter(double seconds) {
        timer = AsyncResolver->DelayedCall({this, [this] { GoOn(); }}, seconds);
    }
    // Asks now, and then at this interval.
    void GoOnWhen(const std::function<bool()>& isMet, double interval) {
        if (isMet()) return GoOn();
        const auto check = [this, isMet] {
            if (isMet()) GoOn();
        };
        timer = AsyncResolver->IntervalCall({this, check}, interval);
    }
    // Asks of the room that the player is in, and then of each that is entered.
    void GoOnInRoom(const std::function<bool(const QString&)>& fits) {
        const auto check = [this, fits](const QString& alias) {
            if (fits(alias)) GoOn();
        };
        EventMap->Map(EngineEvent::RoomChanged, this, check);
        check(this->Engine->GetCurrentRoomAlias());
    }

    void PreDestroy() override { AsyncResolver->CancelCall(timer); }

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};

private:
    void Execute(Arg<Ts>... ts) final {
        run = this->Retain();
        StopAt(HUDEvent::BreakAllWaitCommands);
        Wait(ts...);
    }

    Inject<IAsyncResolver> AsyncResolver{this};
    RunHandle run;
    IAsyncResolver::CallId timer = IAsyncResolver::DefaultCallId;
};
}
