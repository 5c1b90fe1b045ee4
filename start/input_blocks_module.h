#pragma once
#include "framework/core/event_map.h"
#include "framework/module.h"

namespace start {

// During which of the features' operations no touch gets through. None of them is one that the app begins by itself beside
// what the user does: on a line that hangs, it would take the app out of their hands.
class InputBlocksModule final : public Module {
    void PostConstruct() override;
    template <class Start, class... Ends> void Block(const Start& from, const Ends&... until);

    Inject<IEventMap> EventMap{this};
};
}
