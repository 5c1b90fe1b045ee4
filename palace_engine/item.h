#pragma once
#include "engine/canvas/image.h"
#include "palace_engine/ids.h"

// Both may be kept beyond the visit: they still answer then, and do nothing.
namespace palace_engine {

// A thing to be remembered.
struct IItemData {
    using Ptr = std::shared_ptr<IItemData>;
    virtual ~IItemData() = default;
    virtual ItemId Id() const = 0;
    virtual const QString& Alias() const = 0; // the key of names, notes and overloads
    virtual palace_engine::ItemSize ItemSize() const = 0;
    virtual const Image& IconSprite() const = 0;
    virtual bool HasAccessory() const = 0;
    virtual bool IsRandomizable() const = 0;
    virtual QString GetName() const = 0;
};

struct IItemSpotInfo {
    virtual ~IItemSpotInfo() = default;
    virtual const QString& SpotId() const = 0; // new in each visit
    virtual palace_engine::ItemSize ItemSize() const = 0;
};

// A place for an item.
struct IItemSpot : IItemSpotInfo {
    using Ptr = std::shared_ptr<IItemSpot>;
    virtual ItemId DefaultItemId() const = 0;    // the scene's
    virtual ItemId ConfiguredItemId() const = 0; // the one that belongs there in this visit
    virtual ItemId VisibleItemId() const = 0;
    virtual void SetMarkerSelected(bool selected) = 0;
    virtual void CancelItemHold() = 0;
    bool IsEmpty() const { return DefaultItemId() == ItemId::None; }
};
}
