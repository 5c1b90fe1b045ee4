/*
 * Builds a house from its plan in two passes. The first gives each room its frame by joining it to
 * an earlier room through a door or a lift, and records that join as a passage. The second works
 * in each room's own axes: first floor, ceiling and walls, with the openings its passages ask for,
 * then the furniture, which needs that floor to stand on. A passage holds a frame for each of its
 * two rooms, and each room cuts and trims its own side from it.
 */
#include "tools/palace_builder/house.h"

namespace tools {
namespace {
constexpr float halfWall = wallThickness / 2;

// As a map has it: the floor's frame has y to the north, the ceiling's to the south.
Outline groundPlan(const RoomPlan& room) {
    // The edges come in the order in which wallsOf names them, south first and then against the
    // clock. The plan is symmetric, so it fits floor and ceiling alike though their y axes run
    // opposite ways.
    const float x = vecOf(room.size).x / 2, y = vecOf(room.size).z / 2, b = room.bevel;
    if (b == 0) return rectangle(-x, -y, x, y);
    return {{b - x, -y}, {x - b, -y}, {x, b - y}, {x, y - b}, {x - b, y}, {b - x, y}, {-x, y - b}, {-x, b - y}};
}

// The roof from east to west, as it meets the north wall.
Outline roofLine(const RoomPlan& room) {
    const Vec size = vecOf(room.size);
    demand(room.roof == "gable" || room.roof == "vault", "a roof is a gable or a vault");
    // Both are points on a half ellipse over the walls. A gable takes only 0, 90 and 180 degrees,
    // which are the two eaves and the ridge; a vault gets eight straight parts.
    const int parts = room.roof == "gable" ? 2 : 8;
    Outline line;
    for (int i = 0; i <= parts; ++i) {
        const float angle = radians(180.f * i / parts);
        line.push_back({size.x / 2 * std::cos(angle), size.y + room.rise * std::sin(angle)});
    }
    return line;
}

// Floor, walls and ceiling, with the ways in and out.
class Mason {
public:
    // All the work is done on construction. The passages must come first, because they fill the
    // lists of doors and shafts by which the floor, ceiling and walls are then cut.
    Mason(Room& room, int index, const std::vector<Passage>& passages) :
        room(room), plan(*room.plan), size(vecOf(plan.size)), trim(plan.trim) {
        for (const Passage& passage : passages)
            for (const Passage::Side* side : {&passage.from, &passage.to}) {
                if (side->room != index) continue;
                passage.IsLift() ? AddCage(side->frame, side == &passage.from, passage.plan->color) : AddCasing(side->frame);
                // The board reaches 0.14 above and below signHeight.
                room.solids.AddBox(side->frame.Moved({0, signHeight - 0.14f, 0.02f}), {1.5f, 0.28f, 0.04f}, Paint("#2E2A3F"));
            }
        AddFloorAndCeiling();
        for (const Wall& wall : wallsOf(plan)) AddWall(wall);
    }

private:
    void Box(const Frame& frame, Vec foot, Vec extent, const Paint& paint) { room.solids.AddBox(frame.Moved(foot), extent, paint); }

    void AddCasing(const Frame& door) {
        doors.push_back(door);
        // From the middle of the wall to 4 cm into the room, so the casings of the two rooms meet
        // inside the wall.
        const float depth = halfWall + 0.04f, z = depth / 2 - halfWall;
        for (float sign : {-1, 1}) Box(door, {sign * (doorWidth / 2 + 0.055f), 0, z}, {0.13f, doorHeight, depth}, trim);
        Box(door, {0, doorHeight - 0.01f, z + 0.005f}, {doorWidth + 0.3f, 0.12f, depth + 0.01f}, trim);
        Box(door, {0, 0, z}, {doorWidth, 0.008f, depth}, trim);
    }

    // Bars up to the ceiling where the lift starts, and a railing where it arrives.
    void AddCage(const Frame& gate, bool below, const Paint& paint) {
        constexpr float half = liftWidth / 2;
        // The gate's frame is at the front of the cage, so the middle of the shaft is half a lift
        // behind it.
        const Frame middle = gate.Moved({0, 0, -half});
        (below ? shaftsUp : shaftsDown).push_back(middle.origin);
        const float height = below ? size.y : 1.05f;
        for (float heading : {0, 90, 180, 270}) {
            const Frame side = middle.Turned(heading).Moved({0, 0, half});
            // Lines the cut edge between the storeys: the lower cage covers the half above its
            // ceiling, the upper one the half below its floor.
            Box(side, {0, below ? size.y - 0.06f : -halfWall, 0}, {liftWidth, halfWall + 0.06f + (below ? 0 : -0.04f), 0.06f}, paint);
            // Each side sets only the post at its right end, which makes one for each corner.
            // Those of 0 and 270 degrees stand beside the gate and go up at least to the sign.
            Box(side, {half, 0, 0}, {0.08f, below || heading == 0 || heading == 270 ? std::max(height, signHeight) : height, 0.08f}, paint);
            // The gate's side stays open, without rail, bars or fence.
            if (heading == 0) continue;
            Box(side, {0, 1, 0}, {liftWidth, 0.05f, 0.05f}, paint);
            for (int bar = -2; bar <= 2; ++bar) Box(side, {bar * 0.25f, 0, 0}, {0.025f, height, 0.025f}, paint);
            room.fences.push_back({side, {{-half, 0, -0.02f}, {half, size.y + halfWall, 0.08f}}});
        }
    }

    static std::vector<Outline> Pierced(const Outline& whole, const std::vector<Vec>& shafts, float north) {
        std::vector<Outline> parts{whole};
        const float half = liftWidth / 2;
        // Shafts are in the room's axes, where north is -z. If y runs north, a shaft at z = 2 is
        // cut at y = -2; if y runs south, at y = 2.
        for (Vec at : shafts) parts = without(parts, rectangle(at.x - half, -north * at.z - half, at.x + half, -north * at.z + half));
        return parts;
    }

    void AddFloorAndCeiling() {
        room.solids.surfaces.push_back({Frame().Turned(0, -90), Pierced(groundPlan(plan), shaftsDown, 1), plan.floor});
        const float x = size.x / 2 + halfWall, z = size.z / 2 + halfWall;
        // The slab below the floor is laid out in x and z directly, hence -1. It reaches to the
        // middle of the walls and is split around the same shafts, one box for each part.
        for (const Outline& part : Pierced(rectangle(-x, -z, x, z), shaftsDown, -1)) {
            const auto [low, high] = boundsOf({part});
            room.walls.push_back({{}, {{low.x, -wallThickness, low.y}, {high.x, 0, high.y}}});
        }

        Surface ceiling{Frame{{0, size.y, 0}}.Turned(0, 90), Pierced(groundPlan(plan), shaftsUp, -1), plan.ceiling};
        ceiling.isOpening = ceiling.paint.glows;
        if (plan.roof.isEmpty()) return room.solids.surfaces.push_back(ceiling);
        const Outline line = roofLine(plan);
        for (size_t i = 1; i < line.size(); ++i) {
            const Vec across = line[i - 1] - line[i], along{0, 0, 1};
            // The origin is the western end of this part, so x runs east and y south, and their
            // cross product faces down into the room.
            ceiling.frame = {line[i], across.Unit(), along, across.Unit().Cross(along)};
            ceiling.outlines = {rectangle(0, -size.z / 2, across.Length(), size.z / 2)};
            room.solids.surfaces.push_back(ceiling);
            // Bays of about 1.5 m: a length of 6 gives 4 bays and 5 ribs, the outer two at the end
            // walls.
            const int bays = std::lround(size.z / 1.5f);
            for (int rib = 0; rib <= bays; ++rib)
                Box(ceiling.frame, {across.Length() / 2, size.z * rib / bays - size.z / 2 - 0.04f, 0.03f}, {across.Length(), 0.08f, 0.08f},
                    trim);
        }
    }

    void AddWall(const Wall& wall) {
        const float half = wall.length / 2;
        const auto withDoorways = [&](float bottom, float top, float longer = 0) {
            std::vector<Outline> parts{rectangle(-half - longer, bottom, half + longer, top)};
            // Only doors that face the way this wall does are cut. The hole begins at -1, well
            // below the wall, so no strip is left under the door.
            for (const Frame& door : doors)
                if (const float x = wall.frame.Inside(door.origin).x; door.z.Dot(wall.frame.z) > 0.99f)
                    parts = without(parts, rectangle(x - doorWidth / 2, -1, x + doorWidth / 2, doorHeight));
            return parts;
        };
        const auto addMoulding = [&](float bottom, float height, float depth) {
            // A band at door height is broken at each doorway, while one above the doors runs
            // through.
            for (const Outline& part : withDoorways(bottom, bottom + height)) {
                const Bounds run = boundsOf({part});
                Box(wall.frame, {run.Middle().x, bottom, depth / 2}, {run.Size().x, height, depth}, trim);
            }
        };

        Surface surface{wall.frame, withDoorways(0, size.y), plan.walls};
        if (!plan.dado.isEmpty())
            surface.dado = plan.dado, surface.dadoHeight = plan.dadoHeight, addMoulding(plan.dadoHeight, 0.05f, 0.03f);
        if (!plan.roof.isEmpty() && (wall.name == "north" || wall.name == "south")) {
            Surface gable{wall.frame, {roofLine(plan)}, plan.ceiling};
            // A glowing gable needs a surface of its own for the ceiling's paint. Any other joins
            // the wall's outlines and takes the wall's paint.
            Paint(plan.ceiling).glows ? room.solids.surfaces.push_back(gable) : surface.outlines.push_back(roofLine(plan));
        }
        room.solids.surfaces.push_back(surface);
        addMoulding(0, 0.14f, 0.025f);
        addMoulding(size.y - 0.1f, 0.1f, 0.06f);
        // These boxes rise to the ridge and run half a wall further at each end, which closes the
        // corners between walls. A rectangle cut by rectangles leaves rectangles, so the bounds of
        // a part are exactly that part.
        for (const Outline& part : withDoorways(0, size.y + plan.rise, halfWall)) {
            const auto [low, high] = boundsOf({part});
            room.walls.push_back({wall.frame, {low - Vec{0, 0, halfWall}, high}});
        }
    }

    Room& room;
    const RoomPlan& plan;
    Vec size;
    Paint trim;
    std::vector<Frame> doors;
    std::vector<Vec> shaftsUp, shaftsDown;
};

// Gives the room its place: its south wall against the door, or its floor on the ceiling of the room with the lift.
Passage join(Room& room, const std::vector<Room>& before) {
    const Entrance& entrance = *room.plan->entrance;
    const auto from = std::ranges::find(before, entrance.from, [](const Room& other) { return other.plan->alias; });
    demand(from != before.end(), "is entered from no room before it");
    // The new room's index is before.size(), so the caller has to append it before joining
    // another.
    Passage passage{{int(from - before.begin())}, {int(before.size())}, &entrance};
    if (passage.IsLift()) {
        const Frame middle = Frame{{numberOf(entrance.lift, 0), 0, numberOf(entrance.lift, 1)}}.Turned(entrance.heading);
        // The upper room stands over the lower one with no turn or sideways shift, so one frame
        // holds in both.
        passage.from.frame = passage.to.frame = middle.Moved({0, 0, liftWidth / 2});
        room.frame = from->frame.Moved({0, vecOf(from->plan->size).y + wallThickness, 0});
    } else {
        passage.from.frame = wallNamed(*from->plan, entrance.wall).Moved({entrance.along, 0, 0});
        // The south wall's x points west, so the minus makes entrance.own count to the east.
        passage.to.frame = wallNamed(*room.plan, "south").Moved({-entrance.own, 0, 0});
        // Puts the new door one wall's thickness behind the old one. The new room takes its axes
        // from the wall it is entered by: through an east wall, its own north points east in the
        // room before.
        room.frame = from->frame * passage.from.frame.Moved(Vec{0, 0, -wallThickness} - passage.to.frame.origin);
    }
    room.start = passage.to.frame.Moved({0, 0, 0.15f});
    return passage;
}

// Adds the room's alias to a RecordException; other exceptions pass through unchanged.
template <class Work> void inRoom(const RoomPlan& room, Work work) {
    try {
        work();
    } catch (const records::RecordException& fault) { throw fault.Within(room.alias); }
}
}

std::vector<Wall> wallsOf(const RoomPlan& room) {
    const QStringList names = room.bevel == 0
                                  ? QStringList{"south", "east", "north", "west"}
                                  : QStringList{"south", "southeast", "east", "northeast", "north", "northwest", "west", "southwest"};
    const Outline corners = groundPlan(room);
    std::vector<Wall> walls;
    for (size_t i = 0; i < corners.size(); ++i) {
        // Left and right are as seen from inside, facing the wall. The map's y becomes -z, and x
        // cross up then points into the room. The south edge starts in the west, which is on the
        // right for someone facing south.
        const Vec right = corners[i], left = corners[(i + 1) % corners.size()], middle = (left + right) * 0.5f, way = (right - left).Unit();
        const Vec x{way.x, 0, -way.y}, up{0, 1, 0};
        walls.push_back({names[i], {{middle.x, 0, -middle.y}, x, up, x.Cross(up)}, (right - left).Length()});
    }
    return walls;
}

Frame wallNamed(const RoomPlan& room, const QString& name) {
    const auto walls = wallsOf(room);
    const auto wall = std::ranges::find(walls, name, &Wall::name);
    demand(wall != walls.end(), "has no wall \"" + name + '"');
    return wall->frame;
}

Solids Passage::Leaf(int sign) const {
    Solids leaf;
    const Paint paint(plan->color), inset(paint.colors.last());
    const float width = (IsLift() ? liftWidth : doorWidth) / 2;
    // The origin is the leaf's outer edge. It reaches to -sign * width, half the opening, where it
    // meets the other leaf.
    const Frame middle{{-sign * width / 2, 0, 0}};
    if (IsLift()) {
        for (float y : {0.05f, 1.f, doorHeight}) leaf.AddBox(middle.Moved({0, y, 0}), {width, 0.05f, 0.04f}, paint);
        for (int bar = -2; bar <= 2; ++bar) leaf.AddBox(middle.Moved({bar * 0.17f, 0.05f, 0}), {0.025f, doorHeight, 0.025f}, paint);
        return leaf;
    }
    leaf.AddBox(middle, {width - 0.006f, doorHeight, 0.04f}, paint);
    if (sign > 0) leaf.AddBox(Frame{{-width, 0, 0}}, {0.03f, doorHeight, 0.05f}, paint); // covers the slit between the two
    for (auto [y, height] : {std::pair(0.18f, 0.7f), {1.18f, 0.95f}}) leaf.AddBox(middle.Moved({0, y, 0}), {0.38f, height, 0.065f}, inset);
    leaf.AddBox(middle.Moved({-sign * 0.22f, 1, 0}), {0.05f, 0.05f, 0.13f}, Paint("#F2C14E"));
    return leaf;
}

Solids Passage::Platform() const {
    Solids platform;
    // The top is level with the origin, and 4 cm stay free on each side of the shaft.
    platform.AddBox(Frame{{0, -0.15f, 0}}, {liftWidth - 0.08f, 0.15f, liftWidth - 0.08f}, plan->color);
    platform.AddLathe({}, {{0.55f, 0.004f}, {0.45f, 0.004f}, {0.2f, 0.004f}, {0, 0.004f}}, 24, Paint("#FFF4DC #2E2A3F"));
    return platform;
}

House::House(const Plan& plan, const Rims& rims, const QString& furnitureFolder) {
    for (const RoomPlan& planned : plan.rooms)
        inRoom(planned, [&] {
            // Points into the plan, as the passages do, so the plan must outlive the house.
            Room room{&planned};
            demand(planned.entrance.has_value() != rooms.empty(), "every room but the first has an entrance");
            if (planned.entrance) passages.push_back(join(room, rooms));
            if (!planned.entrance) room.start = wallNamed(planned, "south").Moved({0, 0, 0.8f});
            rooms.push_back(room);
        });
    // A second pass, since a room also needs the passages to rooms listed after it. The vector has
    // stopped growing by now, so references into it and the index taken from the addresses hold.
    for (Room& room : rooms)
        inRoom(*room.plan, [&] {
            Mason(room, &room - rooms.data(), passages);
            furnish(room, plan.pieces, rims, furnitureFolder);
        });
}
}
