#pragma once

namespace palace {

// Re-recall: going through a palace's rooms again when they are due.
class ITransferController {
public:
    virtual ~ITransferController() = default;
    virtual bool FeatureEnabled() const = 0;
};

class ITransferPalacesController {
public:
    virtual ~ITransferPalacesController() = default;
    virtual int GetUrgentCount() const = 0; // the rooms that are due now
};
}
