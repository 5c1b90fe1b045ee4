#pragma once

namespace services {

// Counts the app's starts on this device; a restart counts, too.
class ISessionController {
public:
    virtual ~ISessionController() = default;
    virtual int LocalSessionNumber() const = 0; // from 1
    bool IsFirstSessionOnTheDevice() const { return LocalSessionNumber() < 2; }

    // The next start is the first again.
    static void ResetCounter();
};
}
