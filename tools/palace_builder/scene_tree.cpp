/*
 * Turns a house and the palace's configuration into one tree of scene nodes: first the rooms with
 * their contents, then the doors and lifts between them. Nodes refer to one another by ids from
 * one counter, so a node gets its id before another can name it. Most nodes are completed before
 * they are put into their parent, which takes a copy or a move, and later changes to the local one
 * would be lost. Room contents are placed in the room's own coordinates, doors and lifts in the
 * world's.
 */
#include "tools/palace_builder/scene_tree.h"

namespace tools {
namespace {
namespace scene = records::scene;
using scene::Node;

constexpr int firstRoomId = 1000, firstDoorId = 1000, mostRooms = 18; // the rooms' numbers have a gap after that
constexpr int secondsToSeeALocus = 3;
constexpr int initialSpawn = 0, doorSpawn = 1, surfaceSpot = 1, wallSpot = 2;

// Rounds to thousandths. Adding zero turns a negative zero into a plain one: -0.0004 rounds to -0
// and is written as 0.
scene::Triple triple(Vec v) {
    const auto rounded = [](float value) { return std::round(value * 1000) / 1000 + 0.f; };
    return {rounded(v.x), rounded(v.y), rounded(v.z)};
}

// Only the heading is passed on, so a tilt or roll of the frame does not reach the node.
Node nodeAt(const QString& name, const Frame& frame) {
    return {.name = name, .position = triple(frame.origin), .rotation = {0, frame.Heading(), 0}};
}

Node boxed(Node node, const Bounds& bounds, scene::Layer layer) {
    node.layer = layer;
    node.boxCollider = {triple(bounds.Middle()), triple(bounds.Size()), layer == scene::VolumeLayer || layer == scene::InteractableLayer};
    return node;
}

// Centred on x and z with its bottom at 0, so a node with this box has its origin at its foot.
Bounds standing(float width, float height, float depth) { return {{-width / 2, 0, -depth / 2}, {width / 2, height, depth / 2}}; }

// Null when the configuration lacks the room. RoomNode then still builds it, with the plan's name
// and without spots.
const records::MemoryPalaceRoom* configuredRoom(const records::MemoryPalaceData& palace, const Room& room) {
    const auto found = std::ranges::find(palace.Rooms, room.plan->alias, &records::MemoryPalaceRoom::Alias);
    return found == palace.Rooms.end() ? nullptr : &*found;
}

// Holds references to the house and the configuration, which must outlive it. One writer serves
// one scene, so that its ids are unique there.
class SceneWriter {
public:
    SceneWriter(const House& house, const records::MemoryPalaceData& palace) : house(house), palace(palace) {}

    Node Top(float speed) {
        // Rooms are numbered from 1000 by their place in the house, so eighteen of them end at
        // 1017, just before the gap.
        demand(house.rooms.size() <= mostRooms, "has too many rooms");
        Node top{.name = "Palace"};
        const int music = Add(top, {.name = "Music", .audioSource = {{asset::music, "Music", true}}});
        top.palace = {.movementSpeedMultiplier = speed,
                      .sourceBackgroundMusic = music,
                      .mixer = asset::mixer,
                      .mixerMusic = "Music",
                      .mixerSound = "Sound"};
        for (size_t i = 0; i < house.rooms.size(); ++i) top.children.push_back(RoomNode(i));
        for (const Passage& passage : house.passages) {
            top.children.push_back(DoorNode(passage));
            if (passage.IsLift()) top.children.push_back(LiftNode(passage));
        }
        return top;
    }

private:
    // Gives the child an id, by which others name it.
    int Add(Node& parent, Node child) {
        // An id set beforehand is kept, for nodes that had to be named before they were attached.
        if (!child.id) child.id = ++lastId;
        // Only the id is handed out, because a reference to the child could dangle once the parent
        // gets another one.
        return parent.children.emplace_back(std::move(child)).id;
    }
    int AddSound(Node& parent, const QString& clip) { return Add(parent, {.name = "Sound", .audioSource = {{clip, "Sound"}}}); }

    Node RoomNode(int index) {
        const Room& room = house.rooms[index];
        const auto* listed = configuredRoom(palace, room);
        const Bounds volume = Volume(room);
        Node node = boxed(nodeAt(room.plan->alias, room.frame), volume, scene::VolumeLayer);
        node.room = {firstRoomId + index, room.plan->alias, listed ? listed->Title : room.plan->name, index == 0};
        // Grows with the loci: five of them give 15 seconds.
        if (!room.loci.empty()) node.roomRecreationModeInfo = {secondsToSeeALocus * int(room.loci.size())};

        for (const Block& wall : room.walls) node.children.push_back(boxed(nodeAt("Wall", wall.frame), wall.bounds, scene::SolidLayer));
        for (const Block& fence : room.fences)
            node.children.push_back(boxed(nodeAt("Fence", fence.frame), fence.bounds, scene::FenceLayer));
        const QString shell = asset::of(room, "shell.mesh"), furniture = asset::of(room, "furniture.mesh");
        // Collects the ids of the models that the room's light is to shine on: the shell, and the
        // furniture if there is any.
        std::vector lit{Add(
            node,
            {.name = "Shell", .layer = scene::SightLayer, .model = {{shell, asset::of(room, "light.jpg")}}, .meshCollider = {{shell}}})};
        Node contents{.name = "Contents"};
        if (!room.solids.facets.empty()) {
            // The collider hangs on the room itself and not in Contents, which is the node the
            // activator names. The visible furniture goes into Contents.
            node.children.push_back({.name = "Sight", .layer = scene::SightLayer, .meshCollider = {{furniture}}});
            lit.push_back(Add(contents, {.name = "Furniture", .model = {{furniture}}}));
        }
        // The configuration decides what appears: a locus of the plan that stands by itself and is
        // not listed gets no spot, while a listed item without a locus is an error. Carried loci
        // are passed over here, because SpotNode adds them beneath their carriers.
        for (size_t i = 0; listed && i < listed->Items.size(); ++i) {
            const auto locus = std::ranges::find(room.loci, listed->Items[i].Alias, &Locus::alias);
            demand(locus != room.loci.end(), room.plan->alias + ": the plan has no place for " + listed->Items[i].Alias);
            if (locus->carrier.isEmpty()) contents.children.push_back(SpotNode(index, *locus, {}));
        }
        for (size_t i = 0; i < room.answering.size(); ++i) contents.children.push_back(AnsweringNode(room, i));
        // Contents has to be complete by now, as it is moved into the room. From here on it is
        // known by its id.
        const int contentsId = Add(node, std::move(contents));

        if (index == 0) {
            node.children.emplace_back(nodeAt("Start", room.start)).spawnPoint = {initialSpawn, firstRoomId};
            return node; // the hall is seen from everywhere
        }
        const int light = Add(node, {.name = "Light", .light = {{1, 0.5f, lit}}});
        node.children.emplace_back(boxed({.name = "Activator"}, InSightOf(index), scene::VolumeLayer)).roomContentActivator = {
            .objects = {contentsId}, .lights = {light}};
        return node;
    }

    // Its tap starts what it does, all at once.
    Node AnsweringNode(const Room& room, size_t index) {
        const auto& [frame, solids, plan] = room.answering[index];
        const Vec touch = vecOf(plan->touch);
        // Without a touch size in the plan, the box is that of the thing's own solids. A given
        // size stands on the thing's origin.
        Node node = boxed(nodeAt("Answering", frame), plan->touch.empty() ? solids.Extent() : standing(touch.x, touch.y, touch.z),
                          scene::InteractableLayer);
        // Set before the node is attached, since its tap actions name the node itself.
        node.id = ++lastId;
        node.clickable = {{{node.id, scene::Action::PlayAnimations}, {node.id, scene::Action::PlayOpenSound}}};
        node.doorSound = {AddSound(node, {}), asset::sound(plan->sound)};
        node.animationPlayer.emplace();
        // Without solids there is no body to move, and the thing answers with its sound and
        // perhaps its puffs.
        if (!solids.Extent().IsEmpty()) {
            scene::Animation moves;
            // Numbers left off the end of a key count as zero, so {0.5, 0, 0.2} sets the first
            // number and the y of the first triple, and all else is 0.
            for (const Numbers& key : plan->moves)
                moves.keys.push_back({numberOf(key, 0),
                                      {numberOf(key, 1), numberOf(key, 2), numberOf(key, 3)},
                                      {numberOf(key, 4), numberOf(key, 5), numberOf(key, 6)}});
            node.animationAnimation = {
                {}, Add(node, {.name = "Body", .model = {{asset::answering(room, index, ".mesh")}}, .animation = moves})};
        }
        if (!plan->puffs.isEmpty()) {
            // Placed by the size of the touch box: one 1.2 high and 0.6 deep puts the puffs at
            // height 1.2 and 0.3 + 0.5 = 0.8 forward.
            const scene::VisualEffect puffs{asset::answering(room, index, ".png"), 18, 1.1f, 1.2f, 3};
            node.visualEffectAnimation = {{},
                                          Add(node, {.name = "Puffs",
                                                     .position = triple({0, node.boxCollider->size.y, node.boxCollider->size.z / 2 + 0.5f}),
                                                     .visualEffect = puffs})};
        }
        return node;
    }

    static Bounds Volume(const Room& room) {
        const Vec size = vecOf(room.plan->size);
        return standing(size.x, size.y + room.plan->rise, size.z);
    }

    // The room, and some steps beyond each of its doors. Of a lift's other end, what lies above a standing player's head.
    Bounds InSightOf(int index) const {
        // Everything here is in the room's own coordinates, as the frames of passage sides are,
        // and so is the Activator that gets the result.
        Bounds bounds = Volume(house.rooms[index]);
        for (const Passage& passage : house.passages) {
            const float reach = passage.plan->reach;
            // A side's z axis points into its room, so -reach lies beyond the doorway. One point
            // is enough to stretch the box: a doorway 4 from the middle with a reach of 2.5
            // extends it to 6.5.
            if (passage.to.room == index) bounds.Take(passage.to.frame(passage.IsLift() ? Vec{0, -1.1f, 0} : Vec{0, 0, -reach}));
            if (passage.from.room == index)
                bounds.Take(passage.from.frame(passage.IsLift() ? Vec{0, bounds.high.y + 1, 0} : Vec{0, 0, -reach}));
        }
        return bounds;
    }

    // `from` is where the node that will hold the spot stands.
    Node SpotNode(int index, const Locus& locus, const Frame& from) {
        const Room& room = house.rooms[index];
        const auto& listed = configured(palace, room, locus);
        // Palace 3, room 2 and the fifth item give 30000 + 200 + 4 = 30204. The item's number is
        // the distance between addresses, which works because configured returns a reference into
        // the list itself. Ids stay distinct while a room has no more than 100 items, and they
        // change when the list is reordered.
        const int id = 10000 * palace.Id + 100 * index + int(&listed - configuredRoom(palace, room)->Items.data());
        // The foot is given in room coordinates and becomes relative to the node that will hold
        // the spot.
        Node spot = nodeAt("Spot of " + locus.alias, Frame{from.Inside(locus.foot)}.Turned(locus.heading));
        spot.itemSpot = {id, locus.size, locus.hangs ? wallSpot : surfaceSpot};

        Node item = ItemNode(locus, listed, id);
        // Calls itself for what the item carries, so stacks of more than two work as well. A
        // carried locus that is not listed makes configured throw.
        for (const Locus& other : room.loci) {
            if (other.carrier != locus.alias) continue;
            item.children.push_back(SpotNode(index, other, {locus.PictureFoot()}));
            // The carried spot is a child of this item and would go wherever the item goes, so the
            // item is marked as not to be shuffled.
            item.item->isRandomizable = false;
            // The box ends where the carried item begins, so that it does not cover that one and
            // take its taps: feet at 0.8 and 1.1 leave it 0.3 high.
            item.boxCollider =
                boxed({}, standing(locus.Width(), other.foot.y - locus.PictureFoot().y, locus.Width()), scene::InteractableLayer)
                    .boxCollider;
            item.item->extraOffset.y = -locus.Width() / 2; // or the caption would hide what it carries
        }
        if (locus.holder.Extent().IsEmpty()) return spot.children.push_back(item), spot;

        // The id is given early, since the item names the holder as its accessory before the
        // holder is in the tree.
        Node holder{.name = "Holder", .id = ++lastId, .model = {{asset::holder(locus)}}};
        item.item->accessory = holder.id;
        item.item->isRandomizable = false;
        // This inner spot shares the id of the outer one and is raised to where the holder carries
        // the item.
        holder.children.push_back({.name = "Spot in holder",
                                   .position = triple({0, locus.holderHeight, 0}),
                                   .itemSpot = {{id, locus.size, surfaceSpot, true}},
                                   .children = {item}});
        spot.children.push_back(holder);
        return spot;
    }

    Node ItemNode(const Locus& locus, const records::MemoryPalaceItem& listed, int id) {
        const float width = locus.Width();
        Node node = boxed({.name = locus.alias}, standing(width, width, width), scene::InteractableLayer);
        // The last key gives only its time, 0.36, so the bounce ends on the defaults of a key. It
        // is played by the Picture child, and the item's collider stays still meanwhile.
        const scene::Animation bounce{{{0, {0, 0.15f, 0}, {}, 0.4f}, {0.14f, {0, 0.06f, 0}, {}, 1.18f}, {0.26f, {}, {}, 0.94f}, {0.36f}}};
        const int picture = Add(node, {.name = "Picture",
                                       .position = triple({0, -locus.Sinks(), 0}),
                                       .sprite = {{asset::picture(listed), width, width}},
                                       .animation = bounce});
        const int sound = AddSound(node, asset::placed);
        // Only an item standing by itself has a shadow: not one that hangs, is carried or has a
        // holder.
        if (!locus.hangs && locus.carrier.isEmpty() && locus.holder.Extent().IsEmpty())
            node.children.push_back({.name = "Shadow",
                                     .position = {0, 0.012f, 0},
                                     .scale = {width, 1, width},
                                     .model = {{asset::shadowMesh, asset::shadowPicture}}});
        node.item = {.id = id,
                     .alias = locus.alias,
                     .itemName = listed.Title,
                     .size = locus.size,
                     .iconSprite = asset::picture(listed),
                     .audioSourceItemPlaced = sound,
                     .animationComponent = picture,
                     .captionHeight = 0.14f};
        return node;
    }

    // A side's frame is relative to its room, so the room's own frame is applied around it.
    Frame InWorld(const Passage::Side& side) const { return house.rooms[side.room].frame * side.frame; }

    // How far before a lift one stands who is to take it: where its sign can be read, as long as the way there is free.
    float StepsBefore(const Passage& lift) const {
        const Room& room = house.rooms[lift.from.room];
        const auto isFree = [&](float away) {
            // Tries a point 1 above the floor, this far in front of the lift.
            const auto stops = [at = lift.from.frame({0, 1, away})](const Block& block) {
                // Per axis, how far the point lies outside the block, negative where it is within.
                // The body is in the way only if it is too close on all three.
                const Vec in = block.frame.Inside(at), out = (block.bounds.low - in).Most(in - block.bounds.high);
                // With 0.8 up and down from height 1 the body spans 0.2 to 1.8, so a block whose
                // top is at 0.15 does not stop it.
                return out.x < 0.4f && out.y < 0.8f && out.z < 0.4f; // a body, from the ankles up
            };
            return std::ranges::none_of(room.walls, stops) && std::ranges::none_of(room.fences, stops);
        };
        // The first 0.75 is taken without a test. Steps of 0.25 follow up to 3.75 and end at the
        // first one blocked, so nothing behind an obstacle is chosen.
        float away = 0.75f;
        while (away < 3.75f && isFree(away + 0.25f)) away += 0.25f;
        return away;
    }

    Node DoorNode(const Passage& passage) {
        // Named after the room it leads to. The first room has no entrance, so room 1 gets door
        // 1000. Doors are counted apart from rooms, which start at 1000 too.
        const int id = firstDoorId + passage.to.room - 1;
        const Room& behind = house.rooms[passage.to.room];
        // The leaves of a door swing almost all the way round, to lie beside the doorway. Those of
        // a lift turn a quarter, in the opposite direction.
        const float width = passage.IsLift() ? liftWidth : doorWidth, swing = passage.IsLift() ? -90 : 172;
        Node door =
            boxed(nodeAt("Door to " + behind.plan->alias, InWorld(passage.Hinged())), standing(width, doorHeight, 0.1f), scene::SolidLayer);
        door.door = {id};
        door.doorAnimation = {.openDoorSoundSource = AddSound(door, asset::door)};
        for (int sign : {-1, 1}) {
            // The two leaves mirror each other: for a width of 1.6 the hinges are at -0.8 and 0.8.
            // An opened door also comes forward by 0.08, to clear the wall it lies along.
            const scene::Triple hinge{sign * width / 2, 0, 0}, open{hinge.x, 0, passage.IsLift() ? 0 : 0.08f};
            const int leaf = Add(door, {.name = "Leaf", .position = hinge, .model = {{asset::leaf(behind, sign)}}});
            door.doorAnimation->movingParts.push_back({leaf, hinge, {}, open, {0, sign * swing, 0}, 1.2f, 0.8f});
        }

        // Copies the door, which therefore has to have its leaves and sound by now.
        Node way{.name = "Way to " + behind.plan->alias, .children = {door}};
        // Once for each side of the passage: `side` is where the trigger, spawn point and sign
        // stand, and `other` is the room the sign announces.
        for (const auto& [side, other] : {std::pair(&passage.from, &passage.to), {&passage.to, &passage.from}}) {
            const Frame frame = InWorld(*side);
            const int room = firstRoomId + side->room;
            const Node trigger = boxed(nodeAt("Trigger", frame.Moved({0, 0, 0.75f})), standing(1.6f, 2, 1.5f), scene::VolumeLayer);
            way.children.emplace_back(trigger).doorTrigger = {room, id, side == &passage.to};
            const float away = passage.IsLift() && side == &passage.from ? StepsBefore(passage) : 0.7f;
            // Turned round from the side's frame, so that its z axis points back to the door and
            // not into the room.
            way.children.emplace_back(nodeAt("Spawn point", frame.Moved({0, 0, away}).Turned(180))).spawnPoint = {doorSpawn, room, id};
            // The 0.05 brings the sign in front of the wall. Its label is left empty, and the sign
            // refers to the room by number.
            Node sign = nodeAt("Sign", frame.Moved({0, signHeight, 0.05f}));
            sign.roomSign = {Add(sign, {.name = "Text", .label = {{{}, 0.22f, 1.4f, "#FFF4DC"}}}), false, firstRoomId + other->room};
            way.children.push_back(sign);
        }
        return way;
    }

    Node LiftNode(const Passage& passage) {
        const Room& above = house.rooms[passage.to.room];
        // Built from a point alone, so a stop keeps the world's axes, whichever wall the lift is
        // in. Its middle is half a lift's width behind the opening.
        const auto stop = [&](const Passage::Side& side) { return Frame{InWorld(side)({0, 0.02f, -liftWidth / 2})}; };
        Node lift{.name = "Lift to " + above.plan->alias};
        Node platform = boxed(nodeAt("Platform", stop(passage.from)),
                              {{-liftWidth / 2, -0.15f, -liftWidth / 2}, {liftWidth / 2, 0, liftWidth / 2}}, scene::SolidLayer);
        // Needed now because the trigger names the platform, which joins the lift only when it is
        // complete.
        platform.id = ++lastId;
        platform.model = {asset::of(above, "lift.mesh")};
        Node trigger = boxed({.name = "Trigger"}, standing(0.5f, 1.5f, 0.5f), scene::VolumeLayer); // one is all in, and a corner counts
        // Trigger and sound are children of the platform and ride with it. Below and Above belong
        // to the lift node instead, so the ends of the ride do not move along.
        trigger.elevator = {platform.id,
                            AddSound(platform, asset::lift),
                            Add(lift, nodeAt("Below", stop(passage.from))),
                            Add(lift, nodeAt("Above", stop(passage.to))),
                            0.8f,
                            1.3f};
        platform.children.push_back(trigger);
        lift.children.push_back(platform);
        return lift;
    }

    const House& house;
    const records::MemoryPalaceData& palace;
    int lastId = 0;
};
}

// Returns a reference into the palace, not a copy, and SpotNode relies on that to number the item.
// The palace has to outlive its use.
const records::MemoryPalaceItem& configured(const records::MemoryPalaceData& palace, const Room& room, const Locus& locus) {
    if (const auto* listed = configuredRoom(palace, room))
        for (const records::MemoryPalaceItem& item : listed->Items)
            if (item.Alias == locus.alias) return item;
    // Reached both when the room is not configured and when it lacks the item.
    throw records::RecordException("the configuration does not have " + locus.alias + " here", room.plan->alias);
}

Node sceneOf(const House& house, const Plan& plan, const records::MemoryPalaceData& palace) {
    return SceneWriter(house, palace).Top(plan.speed);
}
}
