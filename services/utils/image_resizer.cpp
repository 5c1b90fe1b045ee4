/*
 * Scales by the smaller of the two side ratios, so that neither side leaves the box.
 */
#include "services/utils/image_resizer.h"

namespace services {

Image ImageResizer::ScaleImageToSize(const Image& image, int maxWidth, int maxHeight) {
    if (!image) return image;
    const float width = image.Size().width();
    const float height = image.Size().height();
    const float scale = std::min(maxWidth / width, maxHeight / height);
    // Truncation can bring a thin side to 0, so each is kept at 1 or more.
    return image.Scaled(QSize(int(width * scale), int(height * scale)).expandedTo({1, 1}));
}
}
