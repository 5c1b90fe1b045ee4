#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

void HUDProcessorBase::UnbindSequences() {
    for (const auto& binding : std::exchange(bindingsToUnbind, {})) {
        CommandBinder->Break(binding);
        CommandBinder->Unbind(binding);
    }
}
}
