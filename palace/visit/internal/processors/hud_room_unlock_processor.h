#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// Sells a room at its door. The door opens when the user has closed the popup that celebrates it.
class HUDRoomUnlockProcessor final : public HUDProcessorBase {
    void OnEnable() override;
    void Offer(const QString& alias);
    void OpenWhatIsUnlocked();
    void OnUnlock();

    QString availableRoom;
};
}
