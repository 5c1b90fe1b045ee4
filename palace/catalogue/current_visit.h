#pragma once
#include <QString>
#include "palace_engine/ids.h"

namespace palace {

// The little that catalogue and re-recall must know of the engine. Only meaningful inside a palace.
class ICurrentVisit {
public:
    virtual ~ICurrentVisit() = default;
    virtual QString PalaceId() const = 0;
    virtual palace_engine::MemoryPalaceMode Mode() const = 0;
    virtual QString ActiveRecreateRoomAlias() const = 0;
};
}
