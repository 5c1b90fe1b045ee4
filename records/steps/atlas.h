#pragma once
#include "records/steps/cards_and_maps.h"

// What the maps hold, as content/maps has it. Places are in the units of their region's sheet.
namespace records {
// A country, a state or a city.
struct AtlasPlace {
    int id = 0;
    QString name;
    QString note;        // a country's two letters
    QString association; // its capital
    QString description; // a sentence to remember it by
    int countryId = 0;   // of a city
    double x = 0, y = 0;
    bool small = false; // too small for a finger

    void Members(Fields& f);
};

struct AtlasRegion {
    Region region{};
    int width = 0, height = 0;
    bool hasPictures = false;
    std::vector<AtlasPlace> countries, cities;

    void Members(Fields& f);
};

struct Atlas {
    static constexpr const char* File = "maps/atlas.json";
    // Throws RecordException, also when a region is there twice.
    static Atlas FromText(const QByteArray& json);
    const AtlasRegion* Find(Region region) const;

    std::vector<AtlasRegion> regions;
};

// Of every country on a region's sheet, the neighbours too. A list of these is the file maps/REGION.json.
struct AtlasOutline {
    int id = 0;
    std::vector<std::vector<int>> rings; // steps of x and y from point to point, in tenths
    bool unlisted = false;               // land of this region that no lesson can ask for

    std::vector<QList<QPointF>> Points() const;
    void Members(Fields& f);
};
}
