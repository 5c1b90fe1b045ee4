#pragma once
#include "engine/canvas/image.h"

namespace services {

struct ImageResizer {
    // The largest picture of the same proportions that fits the box: larger than the given one, if that is small.
    static Image ScaleImageToSize(const Image& image, int maxWidth, int maxHeight);
};
}
