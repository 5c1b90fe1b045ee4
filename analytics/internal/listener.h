#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"

namespace analytics {

// Hears the app's events without ever standing in their way: what a handler throws is logged, and the event goes on.
template <class Base = Object> class Listener : public Base {
protected:
    Logger Log{this, LogLevel::Debug};

    // The handler takes all of the event's values, or none.
    template <class... Ts, class F> void On(const Event<Ts...>& event, F handler) {
        EventMap->Map(event, this, [this, handler]([[maybe_unused]] Arg<Ts>... values) {
            try {
                if constexpr (std::invocable<const F&>)
                    handler();
                else
                    handler(values...);
            } catch (...) { Log.Error(std::current_exception()); }
        });
    }

private:
    Inject<IEventMap> EventMap{this};
};
}
