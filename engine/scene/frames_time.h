#pragma once

// The seconds that have passed in frames since the program began, on whichever stage.
struct FramesTime {
    static inline double passed = 0;
};
