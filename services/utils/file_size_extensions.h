/*
 * Converts bytes to units of 1,048,576 bytes, keeping the fraction.
 */
#pragma once

namespace services {

struct FileSizeExtensions {
    static constexpr double ToMb(double bytes) { return bytes / (1 << 20); }
};
}
