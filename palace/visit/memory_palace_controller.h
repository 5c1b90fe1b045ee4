#pragma once
#include "palace_engine/memory_palace_info.h"
#include "records/config/memory_palace_data.h"
#include "ui/screens/screens.h"

namespace palace {

// The way into a palace. devVersionRequested asks for the developers' bundle, where the palace has one.
class IMemoryPalaceController {
public:
    virtual ~IMemoryPalaceController() = default;
    // To explore it, with the user's rooms open.
    virtual void Enter(const records::MemoryPalaceData& palace, bool devVersionRequested) = 0;
    virtual void Enter(const records::MemoryPalaceData& palace, const QString& roomAlias, bool devVersionRequested) = 0;
    virtual void CustomEnter(const records::MemoryPalaceData& palace, const palace_engine::MemoryPalaceModeInfo& modeInfo,
                             bool devVersionRequested) = 0;
    // With only these rooms open.
    virtual void CustomEnter(const records::MemoryPalaceData& palace, const palace_engine::MemoryPalaceModeInfo& modeInfo,
                             const QStringList& unlockedRoomsAliases, bool devVersionRequested) = 0;
    virtual const ui::Screen<>& GetMainScreenEnteredFrom() const = 0;
};
}
