#pragma once

namespace ui {

struct FileSizeExtensions {
    static constexpr double ToMb(double bytes) { return bytes / (1 << 20); }
};
}
