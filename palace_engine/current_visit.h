#pragma once
#include "palace_engine/ids.h"
#include "ui/hud/palace_presence.h"

namespace palace_engine {

// Where the user is, for those who ask and do not steer: it makes no engine. Outside a palace the answers are empty.
class ICurrentVisit : public ui::IPalacePresence {
public:
    virtual QString PalaceId() const = 0;
    virtual MemoryPalaceMode Mode() const = 0;
    virtual QString ActiveRecreateRoomAlias() const = 0;
};
}
