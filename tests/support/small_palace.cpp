/*
 * Builds a scene tree for tests and saves it with the few assets it names. The constructor puts up
 * the shell, the lift and the bell, then adds the rooms; a room's id, place and door follow from
 * the number of rooms before it, so the order of those calls matters. Nodes refer to each other by
 * id: 1 to 6 are fixed, and further ones are counted up from lastId, starting at 11.
 */
#include "tests/support/small_palace.h"
#include <QImage>
#include "engine/canvas/image.h"
#include "engine/files/storage.h"
#include "engine/sound/audio_clip.h"

using Node = SmallPalace::Node;
using Triple = SmallPalace::Triple;

namespace {
Node wall(Triple at, Triple size) { return {.name = "Wall", .position = at, .boxCollider = {{.size = size}}}; }

Node itemCalled(const QString& alias, int id, int size, bool isRandomizable = true) {
    auto node = SmallPalace::Volume(alias, {}, {0.3f, 0.3f, 0.3f}, records::scene::InteractableLayer);
    node.item = {
        .id = id, .alias = alias, .itemName = alias.toUpper(), .size = size, .isRandomizable = isRandomizable, .iconSprite = "picture.png"};
    node.children = {{.name = "Picture", .sprite = {{"picture.png", 0.3f, 0.3f}}}};
    return node;
}

Node spotFor(Triple at, const Node& standing) {
    // An item in a holder sits two levels down, as holder, inner spot, item. So the spot of the
    // bird's holder still takes the bird's id 10103 and size 2.
    const auto& item = *(standing.item ? standing : standing.children[0].children[0]).item;
    return {.name = item.alias + " spot", .position = at, .itemSpot = {{item.id, item.size, 1}}, .children = {standing}};
}

// Heights and edges are made to meet: at the upper point the platform's middle is at 2.95 and its
// top at 3.0, level with the gallery. Along x the platform reaches from -2.0 to -0.8, where the
// gallery begins.
Node lift() {
    auto platform = wall({-1.4f, 0.05f, -1.4f}, {1.2f, 0.1f, 1.2f});
    platform.name = "Platform";
    platform.id = 2;
    platform.children = {SmallPalace::Volume("Trigger", {}, {0.6f, 2, 0.6f})};
    platform.children[0].elevator = {
        .elevatorRigidbody = 2, .pointGroundFloor = 3, .pointSecondFloor = 4, .movementStartDelaySeconds = 0.5f, .movementSpeed = 1.7f};
    return {.name = "Lift",
            .children = {platform,
                         {.id = 3, .position = platform.position},
                         {.id = 4, .position = {-1.4f, 2.95f, -1.4f}},
                         wall({0.6f, 2.95f, -1.4f}, {2.8f, 0.1f, 1.2f})}};
}

Node bell() {
    auto bell = SmallPalace::Volume("Bell", {0.9f, 1.4f, 1.7f}, {0.3f, 0.3f, 0.3f}, records::scene::InteractableLayer);
    bell.id = 5;
    bell.sprite = {"picture.png", 0.3f, 0.3f};
    bell.animation = {{{.time = 0}, {.time = 1, .position = {0, 1, 0}}}};
    bell.visualEffect = {.picture = "picture.png"};
    bell.clickable.emplace().onClick.push_back({.target = 5});
    bell.animationPlayer.emplace();
    bell.visualEffectAnimation = {{.stopAfterTimeout = true, .timeout = 0.3f}, 5};
    bell.materialAnimation = {{}, {{"opacity", 1, 0.5f, 0.2f}}, {5}};
    bell.enableObjectAnimation = {{.delay = 1}, 6};
    bell.animationAnimation = {{}, 5};
    bell.children = {{.name = "Ghost", .id = 6, .active = false}};
    return bell;
}
}

SmallPalace::SmallPalace() {
    top.palace = {.sourceBackgroundMusic = 1, .mixer = "mixer.json", .mixerMusic = "Music", .mixerSound = "Sound"};
    // Room centres run from 0 to 16.8 and the floor from -2.6 to 19.4. The wall at +x is 18 long
    // around 10.4, so it starts only at 1.4, which leaves the hall its gap.
    top.children = {{.name = "Music", .id = 1, .audioSource = {{.clip = "music.wav", .group = "Music", .loop = true}}},
                    wall({0, -0.1f, 8.4f}, {4.4f, 0.2f, 22}),
                    wall({-2.1f, 3, 8.4f}, {0.2f, 6, 22}),
                    wall({2.1f, 3, 10.4f}, {0.2f, 6, 18}),
                    wall({0, 3, -2.1f}, {4.4f, 6, 0.2f}),
                    {.name = "Start", .spawnPoint = {{.type = 0}}},
                    lift(),
                    bell()};
    auto tray = itemCalled("tray", 10101, 3, false);
    tray.children.push_back(spotFor({0, 0.5f, 0}, InHolder(itemCalled("cup", 10102, 1, false))));
    AddRoom("hall", {});
    AddRoom("study", {spotFor({1.4f, 1.1f, 1.6f}, itemCalled("key", 10100, 1)), spotFor({0.8f, 1.1f, 1.6f}, tray),
                      spotFor({-1, 1.1f, 1.6f}, InHolder(itemCalled("bird", 10103, 2, false)))});
    AddRoom("den", {spotFor({1, 1.1f, 1.6f}, itemCalled("apple", 10200, 1)), spotFor({-1, 1.1f, 1.6f}, itemCalled("pear", 10201, 1))});
    AddRoom("attic", {spotFor({1, 1.1f, 1.6f}, itemCalled("hat", 10300, 2))});
    AddRoom("shed", {});
}

SmallPalace::~SmallPalace() = default;
SmallPalace& SmallPalace::operator=(const SmallPalace&) = default;

Node& SmallPalace::Named(const QString& name) {
    const Node* found = nullptr;
    // The last match wins, which matters for names used more than once, such as Trigger or Sign.
    // The name must be in the tree.
    top.Visit([&](const Node& node) { found = node.name == name ? &node : found; });
    return const_cast<Node&>(*found);
}

void SmallPalace::Add(const Node& thing) { top.children.push_back(thing); }

void SmallPalace::Write(const QString& folder) const {
    QImage picture(4, 4, QImage::Format_ARGB32);
    picture.fill(Qt::red);
    Storage::Write(folder + "/manifest.json",
                   R"({"assets": ["picture.png", "music.wav", "ding.wav", "mixer.json"], "scenes": ["Palace.json"]})");
    Storage::Write(folder + "/Palace.json", records::scene::writeScene(top));
    Storage::Write(folder + "/picture.png", Image(picture).EncodeToPng());
    Storage::Write(folder + "/music.wav", AudioClip(std::vector<qint16>(8000, 1), 1, 8000).EncodeToWav());
    Storage::Write(folder + "/ding.wav", AudioClip(std::vector<qint16>(2000, 1), 1, 8000).EncodeToWav());
    Storage::Write(folder + "/mixer.json", R"({"Music": "volumeMusic", "Sound": "volumeSound"})");
}

Node SmallPalace::Volume(const QString& name, Triple at, Triple size, int layer) {
    // The box is raised by half its height, so the position is the middle of its underside: the
    // bell at 1.4 with a height of 0.3 reaches up to 1.7.
    return {.name = name, .layer = layer, .position = at, .boxCollider = {{{0, size.y / 2, 0}, size, true}}};
}

Node SmallPalace::InHolder(Node item) {
    // The item and its holder share this new id, which links them. It must be set before spotFor,
    // which copies the item into the spot.
    item.item->accessory = ++lastId;
    auto spot = spotFor({0, 0.1f, 0}, item);
    spot.name = "Inner spot";
    spot.itemSpot->isAccessory = true;
    return {.name = item.name + " holder", .id = lastId, .children = {spot}};
}

void SmallPalace::AddRoom(const QString& alias, std::vector<Node> spots) {
    const int roomId = 1000 + rooms;
    const float z = pitch * float(rooms);
    auto room = Volume(alias, {0, 0, z}, {4, 6, 4});
    room.room = {.roomId = roomId, .alias = alias, .roomName = alias.toUpper(), .isUnlockedByDefault = rooms == 0};
    if (rooms > 0) room.roomRecreationModeInfo.emplace();
    // At 9 m it is deeper than the room: it reaches 4.5 m each way, past the middles of the
    // neighbouring rooms 4.2 m off.
    auto activator = Volume("Activator", {}, {4, 6, 9});
    activator.roomContentActivator = {.objects = {++lastId}};
    room.children = {{.name = "Contents", .id = lastId, .children = std::move(spots)}, activator};
    ++lastId;
    room.children.push_back(
        {.name = "Sign", .id = lastId, .label = {{.color = "#FFFFFF"}}, .roomSign = {{.textElement = lastId, .room = roomId}}});
    top.children.push_back(room);
    // rooms is counted up only now, because the id and place above rest on the old value. The
    // first room gets no door; the den, with rooms at 2, has id 1002, z 8.4 and a door at 6.3.
    if (rooms++ > 0) AddDoor(alias, roomId, z - pitch / 2);
}

void SmallPalace::AddDoor(const QString& alias, int into, float z) {
    Node door{.name = "Door to " + alias, .position = {0, 0, z}, .boxCollider = {{{0, 1.2f, 0}, {1.2f, 2.4f, 0.2f}}}, .door = {{into}}};
    door.doorAnimation = {.movingParts = {{.movingObject = ++lastId, .openRot = {0, 90, 0}, .openTime = 0.5f}}};
    // The side walls reach from 0.6 to 2.2 either way, which leaves an opening of 1.2 m, the width
    // of the door's box.
    door.children = {
        {.name = QString("Leaf %1").arg(into), .id = lastId}, wall({1.4f, 3, 0}, {1.6f, 6, 0.2f}), wall({-1.4f, 3, 0}, {1.6f, 6, 0.2f})};
    for (const int side : {0, 1}) {
        // Side 0 is the room before and side 1 the one the door leads into: for the door to the
        // den these are 1001 at -0.7 and 1002 at 0.7. The points stand 1 m off and are turned
        // opposite ways.
        const float away = side ? 1 : -1;
        door.children.push_back(Volume("Trigger", {0, 0, 0.7f * away}, {1.2f, 2, 1}));
        door.children.back().doorTrigger = {into - 1 + side, into, side};
        door.children.push_back({.name = "Point",
                                 .position = {0, 0, away},
                                 .rotation = {0, 180.f * float(side), 0},
                                 .spawnPoint = {{1, into - 1 + side, into}}});
    }
    top.children.push_back(door);
}
