/*
 * Binds the keys of the map files to fields and turns outlines into drawable points. FromText
 * parses a list of regions and refuses duplicates before it hands out the Atlas, so Find can stop
 * at its first match.
 */
#include "records/steps/atlas.h"
#include <algorithm>

namespace records {
void AtlasPlace::Members(Fields& f) {
    f("id", id, Field::Required);
    f("name", name);
    f("note", note);
    f("association", association);
    f("description", description);
    f("countryId", countryId);
    f("x", x);
    f("y", y);
    f("small", small);
}

void AtlasRegion::Members(Fields& f) {
    f.ByName("region", region);
    f("width", width, Field::Required);
    f("height", height, Field::Required);
    f("hasPictures", hasPictures);
    f("countries", countries);
    f("cities", cities);
}

Atlas Atlas::FromText(const QByteArray& json) {
    Atlas atlas{fromJsonText<std::vector<AtlasRegion>>(json)};
    // Find gives the first match, so with ASIA at 0 and 2 the third pass gets the address of
    // element 0 and throws. The loop needs a reference, as a copy would have another address.
    for (const AtlasRegion& one : atlas.regions)
        if (atlas.Find(one.region) != &one) throw RecordException("has more than one map of " + nameOf(one.region));
    return atlas;
}

// The pointer leads into regions and dies with the Atlas or when that vector reallocates.
const AtlasRegion* Atlas::Find(Region region) const {
    const auto found = std::ranges::find(regions, region, &AtlasRegion::region);
    return found == regions.end() ? nullptr : &*found;
}

std::vector<QList<QPointF>> AtlasOutline::Points() const {
    std::vector<QList<QPointF>> all;
    for (const auto& steps : rings) {
        auto& points = all.emplace_back();
        // Each ring starts from the origin again, so its first pair is a position and the later
        // pairs are offsets.
        QPoint at;
        // Sums stay in whole tenths, so no rounding piles up: 105, 200, -5, 10 gives (10.5, 20)
        // and (10, 21). An odd last number is dropped.
        for (std::size_t i = 0; i + 1 < steps.size(); i += 2) points << QPointF(at += QPoint(steps[i], steps[i + 1])) / 10;
    }
    return all;
}

void AtlasOutline::Members(Fields& f) {
    f("id", id);
    f("rings", rings);
    f("unlisted", unlisted);
}
}
