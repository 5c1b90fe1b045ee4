#pragma once
#include "framework/core/callback.h"

// Asks a well-known site, or the address in QUORVIA_REACHABILITY_URL.
class IInternetReachabilityController {
public:
    virtual ~IInternetReachabilityController() = default;
    // Answers later, once; the time-out is in seconds.
    virtual void Check(const Callback<bool>& onComplete, double timeout = 3) = 0;
};
