#pragma once

// The screen does not go to sleep while one of these lives.
class ScreenWakeLock {
public:
    ScreenWakeLock();
    ScreenWakeLock(const ScreenWakeLock&) = delete;
    ~ScreenWakeLock();

private:
    static inline int count = 0;
};
