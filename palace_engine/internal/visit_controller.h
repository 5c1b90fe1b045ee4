#pragma once
#include "engine_layer/logger.h"
#include "framework/core/injection.h"

namespace palace_engine {

// A controller that lasts, and holds a palace from Initialize to Dispose. It keeps all that belongs to one visit in one
// record, so that nothing of it can be left for the next.
class VisitController : public Object {
protected:
    void Begin(const char* whenBegun) {
        if (std::exchange(isInitialized, true)) throw std::logic_error(whenBegun);
        Log.Debug("Initialize");
    }

    template <class Visit> void End(Visit& visit) {
        Log.Debug("Dispose");
        isInitialized = false;
        std::exchange(visit, Visit());
    }

    Logger Log{this, LogLevel::Warning};
    bool isInitialized = false;
};
}
