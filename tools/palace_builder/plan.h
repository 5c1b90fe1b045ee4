#pragma once
#include <map>
#include "records/record.h"
#include "tools/palace_builder/geometry.h"

// A palace's plan, as content/palaces/README.md describes it.
namespace tools {
using Numbers = std::vector<float>;

inline float numberOf(const Numbers& numbers, size_t index, float otherwise = 0) {
    return index < numbers.size() ? numbers[index] : otherwise;
}
inline Vec vecOf(const Numbers& n, float otherwise = 0) {
    return {numberOf(n, 0, otherwise), numberOf(n, 1, otherwise), numberOf(n, 2, otherwise)};
}

// What a thing does when it is tapped.
struct Answer {
    QString sound, puffs;
    Numbers touch;
    std::vector<Numbers> moves;
    void Members(records::Fields& f);
};

struct Thing {
    QString wall;
    Numbers at, scale, repeat;
    float heading = 0, tilt = 0, roll = 0;
    int around = 1;
    bool passable = false;

    QString model, piece;
    float height = 1;
    Numbers box, cylinder, ball, window, panes;
    std::vector<Numbers> lathe;
    int sides = 12;
    bool round = false;
    std::vector<Thing> parts;

    QString color, top, front, curtains;
    std::vector<QString> paint;
    float light = 0;

    QString locus, holder, carries;
    Numbers spot;
    bool hangs = false;
    std::optional<Answer> answer;

    void Members(records::Fields& f);
};

// How a room is reached from one before it: by a door in that one's wall, or by a lift that stands in it.
struct Entrance {
    QString from, wall, color;
    float along = 0, own = 0, heading = 0, reach = 2.5f;
    Numbers lift;
    void Members(records::Fields& f);
};

struct RoomPlan {
    QString alias, name, floor, walls, dado, ceiling, trim, view, roof, ambient, daylight, sunlight;
    Numbers size, sun;
    float bevel = 0, rise = 0, dadoHeight = 1;
    std::optional<Entrance> entrance;
    std::vector<Thing> things;
    void Members(records::Fields& f);
};

using Pieces = std::map<QString, std::vector<Thing>>;

struct Plan {
    float speed = 1;
    std::vector<RoomPlan> rooms;
    Pieces pieces;
    void Members(records::Fields& f);
};

inline void demand(bool holds, const QString& fault) {
    if (!holds) throw records::RecordException(fault);
}

QByteArray readFile(const QString& path);
}
