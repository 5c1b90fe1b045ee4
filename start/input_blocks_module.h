#pragma once
#include "framework/module.h"

namespace start {

// During which of the features' operations no touch gets through.
class InputBlocksModule final : public Module {
    void PostConstruct() override;
    template <class Start, class... Ends> void Block(const Start& from, const Ends&... until);
};
}
