#pragma once
#include "tools/palace_builder/solids.h"

// A plan worked out: everything has its shape and its place, each room in its own frame.
namespace tools {
constexpr float wallThickness = 0.2f, doorWidth = 1.2f, doorHeight = 2.3f, signHeight = 2.56f, liftWidth = 1.5f;

struct Block {
    Frame frame; // upright
    Bounds bounds;
};

struct Locus {
    QString alias;
    int size = 0; // 1 to 4
    Vec foot;
    float heading = 0;
    bool hangs = false;
    Solids holder;          // around its own foot
    float holderHeight = 0; // at which the item stands in it
    QString carrier;        // the locus that it stands on
    float rim = 0;          // the share of its picture that is empty below it

    float Width() const { return std::array{0.f, 0.42f, 0.56f, 0.78f, 1.15f}[size]; }
    float Sinks() const { return hangs ? 0 : rim * Width(); } // so that it stands, and does not hover
    Vec PictureFoot() const { return foot + Vec{0, holderHeight, 0}; }
};

// A thing that moves by itself, and so is none of the room's furniture.
struct Answering {
    Frame frame;
    Solids solids;
    const Answer* plan;
};

struct Room {
    const RoomPlan* plan;
    Frame frame;
    Solids solids;
    std::vector<Block> walls, fences;
    std::vector<Locus> loci;
    std::vector<Answering> answering;
    Frame start; // where one stands who has come in, looking along its +z
};

// Each side is a frame in its room, on the floor in the middle of the doorway, with +z into that room.
struct Passage {
    struct Side {
        int room;
        Frame frame;
    };
    Side from, to;
    const Entrance* plan;

    bool IsLift() const { return !plan->lift.empty(); }
    const Side& Hinged() const { return IsLift() ? from : to; }
    Solids Leaf(int sign) const; // around its hinge, at `sign` times half the door's width
    Solids Platform() const;
};

using Rims = std::map<QString, float>; // by the alias of a locus

struct House {
    House(const Plan& plan, const Rims& rims, const QString& furnitureFolder);
    std::vector<Room> rooms;
    std::vector<Passage> passages; // one less: the first leads into the second room
};

// A wall's frame is on the floor in its middle, with +z into the room.
struct Wall {
    QString name;
    Frame frame;
    float length;
};
std::vector<Wall> wallsOf(const RoomPlan& room);
Frame wallNamed(const RoomPlan& room, const QString& name);

void furnish(Room& room, const Pieces& pieces, const Rims& rims, const QString& furnitureFolder);
}
