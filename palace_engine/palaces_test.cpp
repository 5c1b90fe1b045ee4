// The palaces of the content, each checked in the engine. A fault is told as "room: thing: what is wrong".
#include <QImage>
#include <QSet>
#include <deque>
#include "engine/space/space_picture.h"
#include "palace_engine/controls/on_screen_controls.h"
#include "palace_engine/internal/animation/animations.h"
#include "palace_engine/internal/items/item_spot_component.h"
#include "palace_engine/internal/palace/palace_component.h"
#include "palace_engine/internal/player/player.h"
#include "records/config/config.h"
#include "records/palace_scene/scene.h"
#include "tests/support/on_own_display.h"
#include "tests/support/palace_fixture.h"
#include "tests/support/patience.h"

namespace palace_engine {
namespace {
using records::scene::FenceLayer;
using records::scene::MarkerLayer;
using records::scene::SolidLayer;
using Faults = std::vector<std::string>;
// FloorMap widens obstacles by this radius, and CheckVolume takes from it the thickest wall
// allowed at a door: 2 * 0.3 - 0.1 = 0.5.
constexpr double bodyRadius = 0.3;

// Parsed on the first call and kept for the whole run, so the references that fixtures and surveys
// hold into it stay valid. The suite's instantiation also asks it for the number of palaces, so it
// must work before a fixture exists.
const std::vector<records::MemoryPalaceData>& configuredPalaces() {
    static const auto palaces = [] {
        QFile file(QUORVIA_SOURCES "/content/configuration.json");
        file.open(QFile::ReadOnly);
        return records::fromJsonText<records::Config>(file.readAll()).MemoryPalaces.Palaces;
    }();
    return palaces;
}

Vector3 level(Vector3 v) { return {v.x, 0, v.z}; }
// The node must have a collider with a box: value() throws where the box is missing.
const Collider::Box& boxOf(const SpaceNode& node) { return node.Get<Collider>()->GetBox().value(); }

// How far a point lies outside a node's box, along each of its axes.
Vector3 beyondBox(const SpaceNode& node, Vector3 point) {
    // The point is turned into the node's own axes and measured from the box's centre. With a half
    // size of 2, a point 2.5 along an axis gives 0.5 and one at -1.5 gives -0.5, so negative means
    // within. The node's scale is not reckoned with.
    const Vector3 in = node.Rotation().Inverse() * (point - node.Position()) - boxOf(node).center, half = boxOf(node).size * 0.5;
    return {std::abs(in.x) - half.x, std::abs(in.y) - half.y, std::abs(in.z) - half.z};
}

bool boxHolds(const SpaceNode& node, Vector3 point) {
    const Vector3 out = beyondBox(node, point);
    // The axis with the largest excess decides, and a point exactly on a face still counts as
    // inside.
    return std::max({out.x, out.y, out.z}) <= 0;
}

// Empty when nothing solid stands within reach. Triggers are ignored, as they mark places and stop
// nobody.
std::optional<RayHit> wallOn(Vector3 from, Vector3 way, double reach) {
    return Physics::Now()->Raycast({from, way}, reach, maskOf(SolidLayer), Physics::Triggers::Ignore);
}

// What can be told from a palace that stands, without a step in it.
class Survey {
public:
    // The checks run here, so a survey shows the palace as it was at construction; after a change
    // a new one is needed. Faults are collected instead of ending at the first. The palace and its
    // configuration are held by reference and must outlive the survey.
    Survey(const PalaceComponent& palace, const records::MemoryPalaceData& configured) : palace(palace), configured(configured) {
        CheckHall();
        CheckNames();
        for (const auto& door : palace.Doors) CheckDoor(*door);
        for (const auto& room : palace.Rooms) CheckVolume(*room);
        for (const auto& item : palace.Items) CheckItem(*item);
    }
    Faults faults;

private:
    // Returns nothing, which lets a check write "return Demand(false, ...)" to tell a fault and
    // leave at once when its later steps would have nothing to work on.
    void Demand(bool holds, const QString& room, const QString& thing, const char* fault) {
        if (!holds) faults.push_back((room + ": " + thing + ": " + fault).toStdString());
    }
    // The id must belong to a room of this palace, since the result of the search is dereferenced
    // without a test.
    const RoomComponent& Room(RoomId id) const { return **std::ranges::find(palace.Rooms, id, &RoomComponent::roomId); }

    void CheckHall() {
        // The hall is known by having no loci. The first such room is taken for it; a second one
        // goes through the loop below and is told as a room without loci.
        const auto hall = std::ranges::find(palace.Rooms, 0, [](auto& room) { return room->SpotsTree.TotalCount; });
        if (hall == palace.Rooms.end()) return Demand(false, configured.Alias, "hall", "there is none");
        QStringList others, listed;
        for (const auto& room : palace.Rooms) {
            if (room == *hall) continue;
            others << room->alias;
            Demand(room->SpotsTree.TotalCount > 0, room->alias, "room", "has no loci");
            Demand(room->Node().Get<RoomRecreationModeInfoComponent>(), room->alias, "room", "cannot be recalled");
        }
        int before = 0;
        for (const auto& room : configured.Rooms) {
            Demand(room.Index == listed.size(), room.Alias, "room", "has an `n` that is not its place in the list");
            listed << room.Alias;
            // The exchange gives the id of the room before and stores this one's for the next
            // turn. With ids 1, 2 and 3, the rooms must be blocked by 0, 1 and 2.
            Demand(room.BlockedByRoomId == std::exchange(before, room.Id), room.Alias, "room", "does not open after the one before it");
        }
        // Lists are compared in order, so the rooms must also stand in the palace in the order of
        // the configuration.
        Demand(others == listed, configured.Alias, "rooms", "are not those of the configuration, which leaves the hall out");
        Demand((*hall)->isUnlockedByDefault, (*hall)->alias, "room", "is not open");
        int initial = 0;
        // An initial point in the hall adds 1 and one elsewhere adds 2, so the sum is 1 just when
        // there is a single point and it is in the hall. One elsewhere gives 2, one of each gives
        // 3. The test is made 1 above the point, clear of the floor where the box may end.
        for (const auto& point : palace.SpawnPoints)
            if (point->type == SpawnPointType::Initial) initial += boxHolds((*hall)->Node(), point->Node().ToWorld({0, 1, 0})) ? 1 : 2;
        Demand(initial == 1, (*hall)->alias, "initial point", "is not the only one, or not here");
    }

    void CheckNames() {
        QSet<QString> taken;
        // Aliases and numbers go into one set, so an alias that reads like another's number
        // clashes too. The kind in front keeps rooms, doors and items apart: room 3 and item 3 may
        // both exist. Items share one set across the rooms, so theirs must be unique in the whole
        // palace.
        const auto claim = [&](const QString& room, const QString& kind, const QString& alias, int id) {
            for (const QString& name : {kind + alias, kind + QString::number(id)}) {
                Demand(!taken.contains(name), room, alias, "shares its alias or number");
                taken << name;
            }
            Demand(alias == alias.toLower(), room, alias, "is not in lower case");
        };
        for (const auto& room : palace.Rooms) claim(room->alias, "room", room->alias, int(room->roomId));
        // Doors have no alias here, so the node's name is used in lower case. Two doors whose
        // names differ in case alone therefore clash.
        for (const auto& door : palace.Doors) claim(configured.Alias, "door", door->Node().Name().toLower(), int(door->doorId));
        std::map<QString, QStringList> found;
        for (const auto& item : palace.Items) {
            const QString room = item->Node().Above<RoomComponent>()->alias;
            claim(room, "item", item->alias, int(item->id));
            found[room] << item->alias;
        }
        for (const auto& room : configured.Rooms) {
            QStringList listed;
            for (const auto& item : room.Items) {
                Demand(item.Index == listed.size(), room.Alias, item.Alias, "has an `n` that is not its place in the list");
                listed << item.Alias;
            }
            // A room for which nothing was found gets an empty list from the map, and is told as a
            // fault if the configuration lists items for it.
            Demand(found[room.Alias] == listed, room.Alias, "loci", "are not those of the configuration, in its order");
        }
    }

    void CheckDoor(const DoorComponent& door) {
        const QString name = door.Node().Name();
        Demand(door.ConnectedRooms.size() == 2, configured.Alias, name, "does not have two triggers");
        for (const RoomId id : door.ConnectedRooms) {
            const auto& room = Room(id);
            // Serves triggers and spawn points alike, since both carry a door and a room. The ids
            // alone are not enough: the part must also stand inside that room's box, so one with
            // swapped rooms is found out.
            const auto isHere = [&](const auto& part) {
                return part->doorId == door.doorId && part->roomId == id && boxHolds(room.Node(), part->Node().ToWorld({0, 1, 0}));
            };
            Demand(std::ranges::count_if(palace.Triggers, isHere) == 1, room.alias, name, "has no trigger here");
            Demand(std::ranges::count_if(palace.SpawnPoints, isHere) == 1, room.alias, name, "has no spawn point here");
            for (const auto& point : palace.SpawnPoints) {
                // Height is left out, so that the door's origin may lie above or below the point.
                // A dot product over 0.9 lets the view be about 25 degrees off the door.
                // JustInside relies on this, as it turns the point by 180 degrees to look into the
                // room.
                const Vector3 toDoor = level(door.Node().Position() - point->Node().Position()).Normalized();
                if (isHere(point))
                    Demand(point->Node().Rotation().Forward().Dot(toDoor) > 0.9, room.alias, name, "its spawn point faces away");
            }
        }
    }

    void CheckVolume(const RoomComponent& room) {
        const SpaceNode& node = room.Node();
        // The rays start at the centre, 0.1 under the top of the box, so that they pass over
        // furniture that stands lower.
        const Vector3 half = boxOf(node).size * 0.5, underTheRoof = node.ToWorld(boxOf(node).center + Vector3{0, half.y - 0.1, 0});
        for (const Vector3 way : {Vector3{1, 0, 0}, {-1, 0, 0}, {0, 0, 1}, {0, 0, -1}}) {
            const auto wall = wallOn(underTheRoof, node.Rotation() * way, 100);
            // The dot product picks the half size along the ray. A room 6 wide must have its wall
            // between 2.98 and 3.02 from the centre.
            Demand(wall && std::abs(wall->distance - std::abs(half.Dot(way))) < 0.02, room.alias, "volume", "does not end at a wall");
        }
        for (const auto& other : palace.Rooms) {
            // Rooms stand square to each other, so the other's reach along this one's axes is that of its turned box.
            const Vector3 reach = node.Rotation().Inverse() * (other->Node().Rotation() * (boxOf(other->Node()).size * 0.5));
            // The excess of the other room's centre beyond this box, less the other's own half
            // size, is the gap along an axis; the widest of the three counts. Two rooms 4 wide
            // with centres 4.3 apart give 2.3 - 2 = 0.3, which passes both demands below. Against
            // itself a room's gap is negative, hence the exception.
            const Vector3 out = beyondBox(node, other->Node().ToWorld(boxOf(other->Node()).center));
            const double gap = std::max({out.x - std::abs(reach.x), out.y - std::abs(reach.y), out.z - std::abs(reach.z)});
            Demand(other.get() == &room || gap > 0.1, room.alias, other->alias, "reaches through the wall");
            // The order matters: the door must lead from this room to the other, so a pair is held
            // to the wall's thickness once, from the side of the first room.
            const bool joined = std::ranges::any_of(palace.Doors, [&](auto& door) {
                return door->ConnectedRooms == std::vector{room.roomId, other->roomId};
            });
            Demand(!joined || gap < 2 * bodyRadius - 0.1, room.alias, other->alias, "lies behind a wall as thick as the player");
        }
    }

    void CheckItem(const ItemComponent& item) {
        const SpaceNode& node = item.Node();
        const QString room = node.Above<RoomComponent>()->alias;
        const auto* spot = node.Parent()->Get<ItemSpotComponent>();
        // The steps below need the spot, so the check ends here without one.
        if (!spot || spot->originalItem != item.id) return Demand(false, room, item.alias, "has no spot of its own");
        Demand(spot->isAccessory == item.HasAccessory(), room, item.alias, "does not stand on its holder's spot");
        // An item on a holder must fit both the holder's spot and the spot that the holder belongs
        // to, because the two are put back together. Without a holder the same spot is looked at
        // twice, and a fault is told twice.
        for (const auto* under : {spot, spot->isAccessory ? spot->ParentSpot() : spot})
            Demand(under->itemSize >= item.size, room, item.alias, "is too large for its spot");
        // A swapped item would take the spots on it along, and with them the items that stand
        // there.
        Demand(!item.isRandomizable || !node.FirstBelow<ItemSpotComponent>(), room, item.alias, "carries another, and may be swapped");

        const Collider::Box& box = boxOf(node);
        // Rays go out from the middle of the item's box every 15 degrees, 24 in all, as long as
        // half its width along x. A wall met by one of them would be cut when the item turns
        // around.
        bool cuts = false;
        for (int heading = 0; heading < 360; heading += 15)
            cuts |= wallOn(node.ToWorld(box.center), Quaternion::FromEuler({0, double(heading), 0}).Forward(), box.size.x / 2).has_value();
        Demand(!cuts, room, item.alias, "cuts into a wall when it turns");
        Demand(boxHolds(node.Above<RoomComponent>()->Node(), node.ToWorld({0, box.size.y, 0})), room, item.alias, "is not all in its room");
    }

    const PalaceComponent& palace;
    const records::MemoryPalaceData& configured;
};

// Where in a room a body can get to from a point, and by which way. It keeps off lifts.
class FloorMap {
public:
    // Marks the cells that obstacles take, then spreads from the start over the free ones. The
    // floor is taken as level at the height of the start. Obstacles are read once, so a map made
    // before things move or change no longer fits.
    FloorMap(const SpaceNode& room, Vector3 start) : floor(start.y), first(CellOf(start)) {
        std::set<Cell> blocked;
        for (const auto* collider : Space::Now()->Node().Below<Collider>()) {
            const SpaceNode& node = collider->Node();
            const bool stops =
                !collider->isTrigger && collider->GetBox() && (collider->layer == SolidLayer || collider->layer == FenceLayer);
            // Doors are passed over because they give way to a body. Still things count when they
            // belong to this room, while moving ones count wherever they belong, which is what
            // keeps the way off lifts.
            if (!stops || node.Get<DoorComponent>() || (!collider->moves && node.Above<RoomComponent>() != room.Get<RoomComponent>()))
                continue;
            const auto [center, size] = *collider->GetBox();
            // Still things matter where they meet a band from 0.22 to 1.78 above the floor, that
            // is 0.78 to either side of 1. A step 0.2 high has its centre at 0.1: 0.9 is more than
            // 0.1 + 0.78, so it is walked over. At a height of 0.3 it blocks.
            if (!collider->moves && std::abs(node.ToWorld(center).y - floor - 1) > size.y / 2 + 0.78) continue;
            // With the box widened by the body's radius, the body can be treated as a point in the
            // rest of the search.
            const Vector3 half = size * 0.5 + Vector3{bodyRadius, 0, bodyRadius};
            // The sampling steps are at most half a cell long, so that a turned box leaves no
            // unmarked cell within it. A half size of 0.5 gives 4 * 0.5 / 0.15, rounded up to 14
            // steps of about 0.071.
            const int across = std::ceil(4 * half.x / side), along = std::ceil(4 * half.z / side);
            const Vector3 corner = node.ToWorld(center - half), x = node.Rotation() * Vector3{2 * half.x / across, 0, 0},
                          z = node.Rotation() * Vector3{0, 0, 2 * half.z / along};
            for (int i = 0; i <= across; ++i)
                for (int j = 0; j <= along; ++j) blocked.insert(CellOf(corner + x * i + z * j));
        }
        // The start leads to itself, which marks it as visited. It is not tested against the
        // obstacles, so a body that stands close to furniture can still set out.
        cameFrom[first] = first;
        // Breadth first, so the way found to a cell has the fewest steps. The front cell is popped
        // after its four neighbours are done, because they are recorded as reached from it.
        for (std::deque<Cell> open{first}; !open.empty(); open.pop_front())
            for (auto [i, j] : {Cell(1, 0), {-1, 0}, {0, 1}, {0, -1}}) {
                const Cell next(open.front().first + i, open.front().second + j);
                // The room's box bounds the spread; without it the search would run out through a
                // doorway and not end. The point is tested 1 above the floor, clear of the bottom
                // face.
                if (blocked.contains(next) || cameFrom.contains(next) || !boxHolds(room, PointOf(next) + Vector3{0, 1, 0})) continue;
                cameFrom[next] = open.front();
                open.push_back(next);
            }
    }

    // The start's cell is included, so the result is not empty. The points are centres of cells,
    // at the height of the start.
    std::vector<Vector3> Places() const {
        std::vector<Vector3> places;
        for (const auto& [cell, from] : cameFrom) places.push_back(PointOf(cell));
        return places;
    }

    std::deque<Vector3> WayTo(Vector3 goal) const { // empty when there is none
        std::deque<Vector3> way;
        if (!cameFrom.contains(CellOf(goal))) return way;
        // Goes back from the goal's cell to the start and puts each cell in front, so the way
        // reads forwards. The start's own cell is left out, as the body is already there.
        for (Cell cell = CellOf(goal); cell != first; cell = cameFrom.at(cell)) way.push_front(PointOf(cell));
        // The centre of a cell can lie up to 0.075 off the goal along each axis, so the goal
        // itself ends the way. A goal in the starting cell gives a way of this one point, which
        // sets it apart from no way at all.
        way.push_back(goal);
        return way;
    }

private:
    using Cell = std::pair<int, int>;
    static constexpr double side = 0.15;
    // Rounds to the nearest centre: 0.4 / 0.15 is 2.67, so the point belongs to cell 3, whose
    // centre is at 0.45. Height is dropped.
    static Cell CellOf(Vector3 point) { return {std::lround(point.x / side), std::lround(point.z / side)}; }
    Vector3 PointOf(Cell cell) const { return {cell.first * side, floor, cell.second * side}; }

    double floor;
    Cell first;
    // For a reached cell, the one it was entered from. It doubles as the set of visited cells.
    std::map<Cell, Cell> cameFrom;
};

// The parameter is the place of a palace in configuredPalaces(), so each test runs once per
// palace. A test must call Enter before the other helpers, which need the palace and the running
// engine.
class Palaces : public PalaceTest, public testing::WithParamInterface<int> {
protected:
    void Enter(bool allOpen) {
        const QString built = '/' + configured.Alias;
        // The bundle must lie in the storage's folder before the engine is asked to enter.
        QFile::link(QCoreApplication::applicationDirPath() + "/bundles" + built, Storage::BundleFolder() + built);
        On(Events::ItemHoldStart, [this](const auto& spot) { tapped = spot; });
        Info info(configured.Alias, configured.Title, AssetBundleInfo::FromId(configured.Alias), {}, ModeInfo(Mode::Exploration));
        PalaceTest::Enter(info.SetAllRoomsUnlocked(allOpen));
        // An exception ends the whole test, whereas an ASSERT would leave just this helper and let
        // the test run on with a null palace. What was printed tells why the entry failed.
        if (!Engine().IsInMemoryPalace()) throw std::runtime_error(testing::PrintToString(printed));
        palace = Space::Now()->Node().FirstBelow<PalaceComponent>();
    }

    RoomComponent& Room(RoomId id) const { return **std::ranges::find(palace->Rooms, id, &RoomComponent::roomId); }
    // The door must have a spawn point in the given room, as the result of the search is
    // dereferenced without a test. CheckDoor demands one on both sides.
    const SpaceNode& PointAt(const DoorComponent& door, RoomId room) const {
        return (*std::ranges::find_if(palace->SpawnPoints,
                                      [&](auto& point) { return point->doorId == door.doorId && point->roomId == room; }))
            ->Node();
    }
    // A spawn point at a door faces the door, so it is turned around to look into the room. A room
    // that no door leads into, such as the hall, gives the first spawn point below it, unturned.
    SpawnPointData JustInside(const RoomComponent& room) const {
        for (const auto& door : palace->Doors)
            if (door->ConnectedRooms.back() == room.roomId) return SpawnPointData::At(PointAt(*door, room.roomId), room.roomId).Rotate180();
        return SpawnPointData::At(room.Node().FirstBelow<SpawnPointComponent>()->Node(), room.roomId);
    }
    void PutPlayer(const SpawnPointData& point) {
        Get<IPlayerController>()->MovePlayerToSpawnPoint(point);
        Frames(2, 0.06);
    }

    void PushStick(QPointF to) {
        OnScreenControls::Value(Control::Move) = to;
        Frames(1, 0); // the player hears of it before the body's next step
    }

    // Walks straight at the goal without going around anything, so a longer way must come in short
    // legs, as from FloorMap. It gives up after 200 steps, which is how a body held by a wall or a
    // closed door is noticed.
    bool Reach(Vector3 goal) {
        constexpr double speed = 5;
        // Dividing by the palace's multiplier cancels it: with a multiplier of 2 the engine is
        // given 2.5, and the body still moves at 5.
        Engine().SetPlayerMovementSpeed(1, 0, speed / palace->MovementSpeedMultiplier);
        for (int frames = 0; frames < 200 && level(goal - Feet()).Length() > 0.11; ++frames) {
            const Vector3 forward = level(Engine().GetPlayerRotation().Forward()).Normalized(), way = level(goal - Feet()).Normalized();
            // The direction is split into a sideways and a forward share of the view, so the body
            // can walk to the goal without turning its head.
            PushStick({forward.Cross({0, 1, 0}).Dot(way), forward.Dot(way)});
            Frames(1, Stage::fixedStep);
        }
        // The stick must be let go, or the body would walk on during the frames that follow.
        PushStick({});
        return level(goal - Feet()).Length() <= 0.11;
    }

    // The body must stand in the first room, on floor from which the door's spawn point can be
    // reached; it ends at the spawn point on the other side. What goes wrong is thrown and ends
    // the test, since later rooms could not be reached anyway.
    void GoThrough(const DoorComponent& door, const RoomComponent& from, const RoomComponent& to) {
        const auto fault = [&](const char* what) {
            return std::runtime_error((from.alias + ": " + door.Node().Name() + ": " + what).toStdString());
        };
        const SpaceNode &near = PointAt(door, from.roomId), &far = PointAt(door, to.roomId);
        const auto way = FloorMap(from.Node(), Feet()).WayTo(near.Position());
        if (way.empty() || !std::ranges::all_of(way, [&](Vector3 point) { return Reach(point); })) throw fault("no way leads to it");
        // Spawn points more than 1 apart in height mean that the door is a lift. The body then
        // steps in and waits up to 100 frames of 0.1, ten seconds, until it is level with the
        // other side within 0.05.
        if (std::abs(far.Position().y - Feet().y) > 1) {
            Reach(door.Node().ToWorld({1, 0, -1.75})); // into the back corner, as far as the bars let
            for (int frames = 0; frames < 100 && std::abs(far.Position().y - Feet().y) > 0.05; ++frames) Frames(1, 0.1);
            if (std::abs(far.Position().y - Feet().y) > 0.05) throw fault("the lift does not move");
        }
        if (!Reach(far.Position())) throw fault("cannot be passed");
        Frames(4, 0.1); // whoever is where they may not be is set back by now
        // The name of the room alone would not show that the body was pushed back a little, so its
        // place is compared too. Reach leaves it within 0.11, and 0.3 allows for some settling.
        if (Engine().GetCurrentRoomAlias() != to.alias || Feet().DistanceTo(far.Position()) > 0.3)
            throw fault("does not lead into its room");
    }

    // Goes depth first and comes back through the same door, so that the loop goes on from the
    // room it began in. With doors from the hall to a, from a to b and from the hall to c, the
    // order is a, b, c. The doors must form no ring, or the recursion would not end.
    void WalkOnFrom(const RoomComponent& room, QStringList& visited) {
        for (const auto& door : palace->Doors) {
            if (door->ConnectedRooms.front() != room.roomId) continue;
            const RoomComponent& next = Room(door->ConnectedRooms.back());
            // Unlocked just before its door is used, so rooms further on are still locked while
            // the body walks here.
            Engine().UnlockRoom(next.alias);
            GoThrough(*door, room, next);
            WalkOnFrom(next, visited << next.alias);
            GoThrough(*door, next, room);
        }
    }

    // Whether the middle of what the spot shows can be tapped from one of these places.
    bool Tap(const ItemSpotComponent& spot, std::vector<Vector3> places) {
        // Whatever collider comes first below the spot is the target: the item when it stands
        // there, otherwise the marker.
        const Collider& shown = *spot.Node().FirstBelow<Collider>();
        const Vector3 middle = shown.Node().ToWorld(shown.GetBox()->center);
        // Places about 2 away on the floor come first: 1.8 is tried before 2.5. The list was
        // passed by value, so the sorting leaves the caller's untouched for the next item.
        std::ranges::sort(places, {}, [&](Vector3 feet) { return std::abs(level(feet - middle).Length() - 2); });
        int tries = 0;
        for (const Vector3 feet : places) {
            const Vector3 eye = feet + Vector3{0, PlayerComponent::eyeHeight, 0}, way = (middle - eye).Normalized();
            const auto hit =
                Physics::Now()->Raycast({eye, way}, 6, maskOf(shown.layer) | maskOf(SolidLayer) | maskOf(records::scene::SightLayer));
            // Something else stands in the way or the target is over 6 away. Such a place costs no
            // try; the limit of five counts real taps.
            if (!hit || hit->collider != &shown) continue;
            PutPlayer({spot.Node().Above<RoomComponent>()->roomId, feet, Quaternion::Facing(way)});
            // Cleared so that the event of an earlier tap is not taken for this one.
            tapped = nullptr;
            visitor.Tap(shown.Node());
            if (tapped.get() == &spot) return true;
            if (++tries == 5) break;
        }
        return false;
    }

    const records::MemoryPalaceData& configured = configuredPalaces().at(GetParam());
    PalaceComponent* palace = nullptr;
};

TEST_P(Palaces, AreSoundlyBuilt) {
    Enter(true);
    EXPECT_THAT(Survey(*palace, configured).faults, testing::IsEmpty());

    // And the survey sees what is not.
    auto& item = *palace->Items.front();
    item.alias = "Twin";
    item.size = ItemSize::XL;
    // Put 0.1 inside the edge of a room's box: in a room 6 deep z is 0.1 - 3 = -2.9, so the rays
    // of the turning check meet the wall.
    item.Node().SetPosition(item.Node().Above<RoomComponent>()->Node().ToWorld({1.5, 0, 0.1 - boxOf(palace->Rooms[1]->Node()).size.z / 2}));
    // One change gives two faults: the number is now taken twice, and the spot of the last item no
    // longer names it as its own.
    palace->Items.back()->id = item.id;
    palace->SpawnPoints.back()->Node().localRotation = Quaternion::FromEuler({0, 90, 0}) * palace->SpawnPoints.back()->Node().localRotation;
    // Far larger than the room, so the walls are met long before the box ends.
    palace->Rooms.back()->Node().Get<Collider>()->SetBox({{0, 1.5, 0}, {30, 3, 30}});
    const std::string told = testing::PrintToString(Survey(*palace, configured).faults);
    for (auto* fault : {"Twin: is not in lower case", "Twin: is too large", "Twin: cuts into a wall", "loci: are not those",
                        "shares its alias or number", "has no spot of its own", "faces away", "volume: does not end at a wall"})
        EXPECT_THAT(told, testing::HasSubstr(fault));
}

// The rooms start locked and are opened by the walk itself, which shows that each can be reached
// with just the ones before it open.
TEST_P(Palaces, LetABodyWalkIntoEveryRoomAsItOpensAndBack) {
    Enter(false);
    QStringList visited, inOrder;
    WalkOnFrom(*palace->Rooms.front(), visited);
    for (const auto& room : configured.Rooms) inOrder << room.Alias;
    EXPECT_EQ(visited, inOrder);
}

// Through the doorway, or at least its sign over the lift.
TEST_P(Palaces, ShowEachRoomToWhoeverGoesThere) {
    Enter(true);
    for (const auto& configuredRoom : configured.Rooms) {
        Engine().SwitchMode(ModeInfo(Mode::Exploration).SetStartRoom(configuredRoom.Alias));
        Frames(3, 0.1);
        const auto& room = **std::ranges::find(palace->Rooms, configuredRoom.Alias, &RoomComponent::alias);
        const Vector3 eye = Engine().GetPlayerPosition();
        // A point 2 ahead of the eye that lies in the room means that the player looks in through
        // the doorway, and no sign is needed.
        if (boxHolds(room.Node(), eye + Engine().GetPlayerRotation().Forward() * 2)) continue;
        // Signs of other rooms count as infinitely far, so the nearest one of this room wins.
        const auto& sign = *std::ranges::min(palace->RoomSigns, {}, [&](const auto& one) {
            return one->room == room.roomId ? one->Node().Position().DistanceTo(eye) : HUGE_VAL;
        });
        EXPECT_NO_THROW(visitor.PointOf(sign.Node())) << qPrintable(room.alias);
    }
}

TEST_P(Palaces, LetEveryLocusAndItsMarkerBeTapped) {
    Enter(true);
    std::map<RoomId, std::vector<Vector3>> places;
    // Worked out once per room, before anything is tapped, and used for its items in both rounds.
    for (const auto& room : palace->Rooms) places[room->roomId] = FloorMap(room->Node(), JustInside(*room).position).Places();
    Faults faults;
    // The first round taps the items as they stand, the second their markers while all are to be
    // put back.
    for (const bool recalls : {false, true}) {
        recalls ? Engine().SwitchMode(ModeInfo(Mode::EntirePalace)) : Engine().SetCaptionsEnabled(false, true); // a name takes the tap
        Frames(3, 0.1);
        for (const auto& item : palace->Items) {
            const RoomComponent& room = *item->Node().Above<RoomComponent>();
            PutPlayer(JustInside(room));
            auto* spot = item->Node().Above<ItemSpotComponent>();
            if (!spot->Node().IsActive()) spot = spot->ParentSpot(); // a holder comes with its item
            if (!Tap(*spot, places[room.roomId]))
                faults.push_back(
                    (room.alias + ": " + item->alias + (recalls ? ": its marker" : ": it") + " cannot be tapped").toStdString());
            // Done even after a failed tap, so that one fault does not keep the holders on this
            // item from appearing for those that follow. It also leads to the empty inventory
            // demanded at the end.
            if (recalls) Engine().TryPlaceItemToSpot(item, shared(spot));
        }
    }
    EXPECT_THAT(faults, testing::IsEmpty());
    EXPECT_EQ(Engine().InventoryItemsCount(), 0);
}

// From each room's door and from its middle, as it stands and with other rooms in sight.
TEST_P(Palaces, AnswerTheFirstTapOnEveryNumberAndNameInSight) {
    Enter(true);
    Faults faults;
    int numbers = 0, names = 0;
    // The collider being tapped. The handlers and lambdas below read it, so it must be set before
    // placeInSight or a tap.
    const Collider* shown = nullptr;
    bool isHeard = false;
    On(Events::SpotClicked, [&](const auto& spot) { isHeard = shown->Node().Above<ItemSpotComponent>() == spot.get(); });
    const auto text = [&] { return shown->Node().Children().front()->look.text; };
    // A caption may have a number in front of the name, so the end of the text is compared.
    On(Events::CaptionClicked, [&](const auto& item) { isHeard = text().endsWith(item->GetName()); });
    const auto eye = [] { return Engine().GetPlayerPosition(); };
    // Where it is to be seen, with some room for the finger: furniture or another name may cover a part.
    const auto placeInSight = [&]() -> std::optional<Vector3> {
        const auto isSeen = [&](Vector3 aside) {
            const Ray look{eye(), (shown->Node().ToWorld(shown->GetBox()->center + aside) - eye()).Normalized()};
            const auto hit = Physics::Now()->Raycast(look, RaycastUtil::MaxClickDistance,
                                                     maskOf(MarkerLayer) | maskOf(SolidLayer) | maskOf(records::scene::SightLayer));
            return hit && hit->collider == shown;
        };
        // Keeps the outermost samples on the label. With a width of 0.8 this is 0.33, and the
        // sample 0.06 further out lies at 0.39, still short of the edge at 0.4.
        const double toTheEdge = shown->GetBox()->size.x / 2 - 0.07;
        // The middle is tried first, then halfway to either side, then the ends. A spot is taken
        // when it and four points around it are in sight.
        for (const double share : {0., 0.5, -0.5, 1., -1.}) {
            const Vector3 at{share * toTheEdge, 0, 0}, around[]{{}, {0.06, 0, 0}, {-0.06, 0, 0}, {0, 0.05, 0}, {0, -0.05, 0}};
            if (std::ranges::all_of(around, [&](Vector3 aside) { return isSeen(at + aside); }))
                return shown->Node().ToWorld(shown->GetBox()->center + at);
        }
        return {};
    };
    const auto tapAll = [&](const char* when, int& count) {
        for (const auto& room : palace->Rooms) {
            const Vector3 door = JustInside(*room).position, center = room->Node().Position();
            // The centre itself may be under furniture, so the nearest place that a body can reach
            // is used.
            const Vector3 middle =
                std::ranges::min(FloorMap(room->Node(), door).Places(), {}, [&](Vector3 place) { return place.DistanceTo(center); });
            for (const Vector3 feet : {door, middle}) {
                PutPlayer({room->roomId, feet, {}});
                Frames(3, 0.1);
                for (const auto* one : Space::Now()->Node().Below<Collider>()) {
                    shown = one;
                    if (one->layer != MarkerLayer || !one->Node().IsActive()) continue;
                    auto place = placeInSight();
                    if (!place) continue;
                    // Turning can move the labels, so the place is looked for again before the
                    // tap, and a label no longer in sight is left out of the count.
                    PutPlayer({room->roomId, feet, Quaternion::Facing(*place - eye())});
                    if (!(place = placeInSight())) continue; // names make room for each other
                    isHeard = false;
                    visitor.Tap(one->Node(), *place);
                    ++count;
                    if (!isHeard) faults.push_back((room->alias + ": " + when + ": " + text()).toStdString());
                }
            }
        }
    };
    Engine().SetCaptionsMode(CaptionsMode::Permanent, true);
    tapAll("with all in place", names);
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace));
    tapAll("with none in place", numbers);
    for (bool places = false; const auto& item : palace->Items) {
        auto* spot = item->Node().Above<ItemSpotComponent>();
        if (!spot->Node().IsActive()) spot = spot->ParentSpot();
        // The exchange gives false and true by turns, beginning with false: of items a, b, c and
        // d, b and d are placed.
        if (std::exchange(places, !places)) Engine().TryPlaceItemToSpot(item, shared(spot));
    }
    tapAll("with half in place", numbers);
    EXPECT_THAT(faults, testing::IsEmpty());
    // Guards against a pass in which hardly anything was in sight. With 10 items, more than 10
    // names must have been tapped, and more than 20 numbers over the two rounds.
    EXPECT_GT(names, int(palace->Items.size()));
    EXPECT_GT(numbers, int(2 * palace->Items.size()));
}

TEST_P(Palaces, HaveSomethingInTheHallThatAnswersATap) {
    Enter(false);
    const auto answering = palace->Rooms.front()->Node().Below<ClickableObjectComponent>();
    // Must stop the test, as front() of an empty list is undefined.
    ASSERT_FALSE(answering.empty());
    const SpaceNode& thing = answering.front()->Node();
    visitor.Tap(thing);
    EXPECT_TRUE(thing.FirstBelow<AudioSource>()->IsPlaying());
    // Either kind of motion will do, and a thing may lack one of them, so both are tested for
    // null. An effect counts as moving while it has children.
    const auto isMoving = [&] {
        const auto* body = thing.FirstBelow<KeyframeAnimation>();
        const auto* puffs = thing.FirstBelow<VisualEffect>();
        return (body && body->IsPlaying()) || (puffs && !puffs->Node().Children().empty());
    };
    Frames(2, 0.1);
    EXPECT_TRUE(isMoving());
    // Five seconds on, the motion must be over; one that runs without end fails here.
    Frames(50, 0.1);
    EXPECT_FALSE(isMoving());
}

// Also leaves each room in build/pictures/palaces/, as it is seen from its door, and towards it.
TEST_P(Palaces, HaveNoRoomThatLooksLikeAnother) {
    if (ranOnOwnDisplay()) return;
    window.Show();
    ASSERT_TRUE(QTest::qWaitForWindowExposed(&window.Surface(), patienceMs));
    Enter(true);
    // At 32 pixels details vanish, and what is left is the spread of colours in the view.
    const QSize coarse(8, 4);
    QImage black(coarse, QImage::Format_RGB32);
    black.fill(Qt::black);
    // Black stands in from the start, so a room that shows nothing fails like one that resembles
    // another.
    std::map<QString, QImage> glimpses{{"an empty view", black}};
    for (const auto& room : palace->Rooms) {
        PutPlayer(JustInside(*room));
        Frames(8, 0.1);
        user.Picture("palaces/" + configured.Alias + '-' + room->alias);
        // Items are shrunk to almost nothing after the picture is taken, so that rooms must differ
        // by themselves and not by what stands in them. They are restored before the next room's
        // picture.
        for (const auto& item : palace->Items) item->Node().localScale = {0.001, 0.001, 0.001};
        Frames();
        const QImage glimpse = SpacePicture::Still().Scaled(coarse).Pixels();
        for (const auto& item : palace->Items) item->Node().localScale = {1, 1, 1};
        for (const auto& [other, seen] : glimpses) {
            int difference = 0;
            for (int i = 0; i < seen.sizeInBytes(); ++i) difference += std::abs(seen.bits()[i] - glimpse.bits()[i]);
            // The mean difference per colour channel, over 3 * 8 * 4 = 96 of them. The division is
            // between integers, so the sum must be at least 2016 to give 21 and pass.
            EXPECT_GT(difference / (3 * coarse.width() * coarse.height()), 20) << qPrintable(room->alias + " looks like " + other);
        }
        glimpses[room->alias] = glimpse;

        const Vector3 door = Feet();
        // Distance from the door counts up to 5, and distance from the middle of the room counts
        // against a place by half. A place 6 from the door and 2 from the middle scores 5 - 1 = 4,
        // and beats one at 8 and 4, which scores 3.
        const Vector3 far = std::ranges::max(FloorMap(room->Node(), door).Places(), {}, [&](Vector3 place) {
            return std::min(place.DistanceTo(door), 5.) - place.DistanceTo(room->Node().Position()) / 2;
        });
        PutPlayer({room->roomId, far, Quaternion::Facing(door - far)});
        Frames(8, 0.1);
        user.Picture("palaces/" + configured.Alias + '-' + room->alias + "-back");
    }
}

// Test names may hold letters, digits and underscores, so the hyphens of an alias are replaced.
INSTANTIATE_TEST_SUITE_P(Content, Palaces, testing::Range(0, int(configuredPalaces().size())),
                         [](const auto& row) { return QString(configuredPalaces()[row.param].Alias).replace('-', '_').toStdString(); });

// The builder, on a hut of one room that has the given things.
struct PalacesBuilder : FreshTest {
    // Takes a fragment of JSON that is put between the brackets of the hut's things, so several
    // things are parted by commas. Gives an empty text on success, otherwise what the builder
    // wrote to its error output.
    QString Build(const QByteArray& things, const QString& into) {
        const QString content = files.filePath("content/");
        const QByteArray looks =
            R"("size": [2, 3, 2], "floor": "planks 0.2 #C08D5E", "walls": "#FFFFFF", "ceiling": "#FFFFFF", "trim": "#FFFFFF",
                                    "ambient": "0.6 #FFFFFF")";
        Storage::Write(content + "palaces/lighthouse.json",
                       R"({"rooms": [{"alias": "hall", )" + looks + R"(}, {"alias": "hut", )" + looks +
                           R"(, "entrance": {"from": "hall", "wall": "north", "color": "#FF0000"}, "things": [)" + things + "]}]}");
        Storage::Write(content + "configuration.json",
                       R"({"m": {"p": [{"i": 1, "a": "lighthouse", "r": [{"a": "hut", "e": [{"a": "owl", "c": "media/owl.webp"}]}]}]}})");
        // The builds use the real furniture and sounds. On a second build in the same test the
        // links are there already and the call just returns false.
        for (const QString part : {"media", "mixer.json", "palaces/furniture", "palaces/sounds", "palaces/pieces.json"})
            QFile::link(QUORVIA_SOURCES "/content/" + part, content + part);
        QProcess builder;
        builder.start(QCoreApplication::applicationDirPath() + "/palace-builder",
                      {content, "lighthouse", files.filePath(into + "/bundles"), files.filePath(into)});
        // Waits without a limit, so a slow machine does not make a build look failed.
        builder.waitForFinished(-1);
        return builder.exitCode() == 0 ? QString() : "failed: " + builder.readAllStandardError();
    }
    QByteArray Packed(const QString& from) { return Storage::Read(files.filePath(from + "/lighthouse.bundle")).value(); }
};

TEST_F(PalacesBuilder, GivesTheSameBytesForTheSamePlanWhateverItBuiltBefore) {
    // Left open after "light", so that each build ends it with a number of its own: the plans
    // differ in that one value.
    const QByteArray stool = R"({"model": "stool", "locus": "owl M"}, {"at": [0, 2, 0], "light": )";
    ASSERT_EQ(Build(stool + "1}", "first"), "");
    ASSERT_EQ(Build(stool + "2}", "second"), "");
    EXPECT_TRUE(Packed("first") != Packed("second"));
    // The first plan is built over what the second one left in the folder. Anything carried over
    // from it would make the bytes differ from those of the clean build.
    ASSERT_EQ(Build(stool + "1}", "second"), "");
    EXPECT_TRUE(Packed("first") == Packed("second"));
}

TEST_F(PalacesBuilder, NamesWhatIsWrongWithAPlan) {
    // A plan and a part of the message it must give. The hut is 2 by 2, so a place at x = 9 is
    // outside it with nothing below.
    const std::pair<const char*, const char*> cases[] = {
        {"", "hut: the plan has no place for owl"},
        {R"({"locus": "owl M"}, {"locus": "fox M"})", "hut: the configuration does not have fox here"},
        {R"({"locus": "owl M", "at": [9, 0, 0]})", "hut: nothing lies under owl"},
        {R"({"piece": "throne"})", R"(hut: there is no piece "throne")"},
        {R"({"colour": "#FFFFFF"})", "rooms[1].things[0].colour: is not a known key"},
    };
    for (const auto& [things, fault] : cases) EXPECT_THAT(Build(things, "built").toStdString(), testing::HasSubstr(fault));
}

// One set serves all the palaces, so a picture may not return in another palace either. The bytes
// of the files are compared: the same picture stored in another way passes.
TEST(PalacesTogether, ShowNoPictureTwice) {
    QSet<QByteArray> pictures;
    for (const auto& palace : configuredPalaces())
        for (const auto& room : palace.Rooms)
            for (const auto& item : room.Items) {
                const QByteArray picture = Storage::Read(QUORVIA_SOURCES "/content/" + item.IconUrl).value();
                EXPECT_FALSE(pictures.contains(picture)) << qPrintable(room.Alias + ": " + item.Alias);
                pictures << picture;
            }
}
}
}
