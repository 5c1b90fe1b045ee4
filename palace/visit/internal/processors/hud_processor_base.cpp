/*
 * Stops the command chains made with On, or removes them altogether when the HUD goes.
 */
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

void HUDProcessorBase::BreakSequences() {
    for (const auto& sequence : sequences) CommandBinder->Break(sequence);
}

void HUDProcessorBase::UnbindSequences() {
    sequences.clear();
    // The member is emptied first, so the loop walks a list that nothing else can change.
    for (const auto& binding : std::exchange(bindingsToUnbind, {})) {
        CommandBinder->Break(binding);
        CommandBinder->Unbind(binding);
    }
}
}
