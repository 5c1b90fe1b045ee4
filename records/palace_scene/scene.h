#pragma once
#include <functional>
#include "records/record.h"

// A palace's scene: a tree of nodes with components, as the builder writes it and the palace engine loads it.
//
// Metres, y up, right-handed; a node's forward is its +z. Rotations are Euler angles in degrees, applied about z, then x, then y.
// Fields of type `NodeId` name another node, those of type `AssetName` a file of the scene's bundle. Ids of rooms, doors and items
// and the kinds and sizes of things are the numbers of the palace engine's enumerations.
namespace records::scene {
using NodeId = int; // 0: none
using AssetName = QString;

struct Triple {
    float x = 0, y = 0, z = 0;
    bool operator==(const Triple&) const = default;
    void Members(Fields& f);
};

enum Layer {
    SolidLayer = 0,        // stops rays and the player: walls, floors, a shut door
    VolumeLayer = 2,       // triggers for the player: rooms, the space before a door, activators
    InteractableLayer = 6, // triggers for rays: items, and things that answer a tap
    SightLayer = 7,        // stops rays alone: the triangles of furniture
    MarkerLayer = 8,       // triggers for rays: numbers and names, which are meant before what stands around them
    FenceLayer = 31,       // stops the player alone: the boxes around furniture
};

// What is drawn: triangles in their corners' colours, times the picture if there is one.
struct Model {
    AssetName mesh, picture;
    void Members(Fields& f);
};

// An upright picture that turns to the player. Its node is at the middle of its lower edge.
struct Sprite {
    AssetName picture;
    float width = 0, height = 0;
    void Members(Fields& f);
};

// Centred on its node, and read from the node's +z.
struct Label {
    QString text;
    float height = 0.1f; // of a line
    float maxWidth = 0;  // a longer text shrinks; 0: never
    QString color;       // "#RRGGBB"
    void Members(Fields& f);
};

// Light is baked: this one only dims models, from as they are at intensity 1 to `dark` times that at 0.
struct Light {
    float intensity = 1, dark = 0;
    std::vector<NodeId> models;
    void Members(Fields& f);
};

struct BoxCollider {
    Triple center, size;
    bool isTrigger = false;
    void Members(Fields& f);
};

struct MeshCollider {
    AssetName mesh;
    void Members(Fields& f);
};

struct AudioSource {
    AssetName clip; // may be absent
    QString group;  // of the palace's mixer
    bool loop = false;
    float volume = 1;
    void Members(Fields& f);
};

// Moves its own node from key to key, evenly. Keys add to the node's position and rotation, and multiply its scale.
struct Animation {
    struct Key {
        float time = 0;
        Triple position, rotation;
        float scale = 1;
        void Members(Fields& f);
    };
    std::vector<Key> keys;
    void Members(Fields& f);
};

// Small pictures that fly apart from the node.
struct VisualEffect {
    AssetName picture;
    int count = 8;
    float size = 0.1f, reach = 0.5f, duration = 1;
    void Members(Fields& f);
};

struct Palace {
    NodeId player = 0;
    float movementSpeedMultiplier = 1;
    NodeId spotMarkerWall = 0, spotMarkerSurface = 0, spotMarkerCeiling = 0;
    NodeId sourceBackgroundMusic = 0;
    AssetName mixer;
    QString mixerMusic, mixerSound; // its groups
    void Members(Fields& f);
};

struct Room {
    int roomId = 0;
    QString alias, roomName;
    bool isUnlockedByDefault = false, instantiateItemsAnyway = false;
    void Members(Fields& f);
};

// Only a room with this can be recalled.
struct RoomRecreationModeInfo {
    int sequentialModeObservationTime = 3; // seconds
    void Members(Fields& f);
};

struct RoomContentActivator {
    float deactivationDelay = 0.1f;
    std::vector<NodeId> objects, lights;
    float lightFadeDuration = 0.25f;
    bool invertActivation = false;
    void Members(Fields& f);
};

struct RoomSign {
    NodeId textElement = 0;
    bool isVertical = false;
    int room = 0;
    void Members(Fields& f);
};

struct SpawnPoint {
    int type = 0, roomId = 0, doorId = 0;
    void Members(Fields& f);
};

// A box collider on a door's own node is solid only while the door is shut.
struct Door {
    int doorId = 0;
    void Members(Fields& f);
};

struct DoorTrigger {
    int roomId = 0, doorId = 0, doorSide = 0;
    void Members(Fields& f);
};

struct DoorAnimation {
    struct MovingPart {
        NodeId movingObject = 0;
        Triple closedPos, closedRot, openPos, openRot;
        float openTime = 0, closeTime = 0;
        void Members(Fields& f);
    };
    int type = 0;
    std::vector<MovingPart> movingParts;
    NodeId openDoorSoundSource = 0;
    void Members(Fields& f);
};

struct DoorSound {
    NodeId audioSource = 0;
    AssetName sndOpen, sndClose;
    void Members(Fields& f);
};

// Stands on the platform's trigger, which is a child of the platform. The platform's box collider moves with it.
struct Elevator {
    NodeId elevatorRigidbody = 0, audioSource = 0, pointGroundFloor = 0, pointSecondFloor = 0;
    float movementStartDelaySeconds = 0, movementSpeed = 0;
    void Members(Fields& f);
};

// A surface spot is where its item's foot stands; so is a wall spot, whose +z points away from the wall, and a ceiling spot.
struct ItemSpot {
    int originalItem = 0, itemSize = 0, spotType = 0;
    bool isAccessory = false;
    void Members(Fields& f);
};

struct Item {
    int id = 0;
    QString alias, itemName;
    int size = 0;
    bool isRandomizable = true;
    AssetName iconSprite;
    NodeId accessory = 0, audioSourceItemPlaced = 0, animationComponent = 0;
    float captionHeight = 0.2f;
    Triple extraOffset;
    bool captionHeightIgnoresCollider = false;
    void Members(Fields& f);
};

struct ItemSound {
    NodeId source = 0;
    std::vector<AssetName> clips;
    NodeId animationObject = 0;
    void Members(Fields& f);
};

// The top of a palace's own kind of marker, with a trigger box. The nodes that it names lie below it.
struct SpotMarker {
    NodeId label = 0, circleSprite = 0, objectHint = 0;
    QString colorDefault, colorSelected;
    bool facesPlayer = false;
    void Members(Fields& f);
};

// All that a scene can have done.
enum class Action { PlayAnimations, PlayOpenSound, PlayCloseSound };

struct Clickable {
    struct Call {
        NodeId target = 0;
        Action action{};
        void Members(Fields& f);
    };
    std::vector<Call> onClick;
    void Members(Fields& f);
};

struct AnimationPlayer {
    bool getAnimationsInRuntime = false;
    void Members(Fields& f);
};

struct DelayAnimation {
    float delay = 0;
    bool stopAfterTimeout = false;
    float timeout = 0;
    void Members(Fields& f);
};

struct VisualEffectAnimation : DelayAnimation {
    NodeId VFXComponent = 0;
    float VFXSpeed = 1;
    void Members(Fields& f);
};

struct MaterialAnimation : DelayAnimation {
    struct Property {
        QString name; // "brightness" or "opacity"
        float valueFrom = 0, valueTo = 0, duration = 0;
        void Members(Fields& f);
    };
    std::vector<Property> animationNodes;
    std::vector<NodeId> renderers;
    void Members(Fields& f);
};

struct EnableObjectAnimation : DelayAnimation {
    NodeId objectToEnable = 0;
    void Members(Fields& f);
};

struct AnimationAnimation : DelayAnimation {
    NodeId animationComponent = 0;
    void Members(Fields& f);
};

struct Node {
    QString name;
    NodeId id = 0; // only a node that others name needs one
    bool active = true;
    int layer = SolidLayer;
    Triple position, rotation, scale{1, 1, 1};

    std::optional<Model> model; // a node has one of these three at most,
    std::optional<Sprite> sprite;
    std::optional<Label> label;
    std::optional<BoxCollider> boxCollider; // and one of these two
    std::optional<MeshCollider> meshCollider;
    std::optional<Light> light;
    std::optional<AudioSource> audioSource;
    std::optional<Animation> animation;
    std::optional<VisualEffect> visualEffect;

    std::optional<Palace> palace;
    std::optional<Room> room;
    std::optional<RoomRecreationModeInfo> roomRecreationModeInfo;
    std::optional<RoomContentActivator> roomContentActivator;
    std::optional<RoomSign> roomSign;
    std::optional<SpawnPoint> spawnPoint;
    std::optional<Door> door;
    std::optional<DoorTrigger> doorTrigger;
    std::optional<DoorAnimation> doorAnimation;
    std::optional<DoorSound> doorSound;
    std::optional<Elevator> elevator;
    std::optional<ItemSpot> itemSpot;
    std::optional<Item> item;
    std::optional<ItemSound> itemSound;
    std::optional<SpotMarker> spotMarker;
    std::optional<Clickable> clickable;
    std::optional<AnimationPlayer> animationPlayer;
    std::optional<VisualEffectAnimation> visualEffectAnimation;
    std::optional<MaterialAnimation> materialAnimation;
    std::optional<EnableObjectAnimation> enableObjectAnimation;
    std::optional<AnimationAnimation> animationAnimation;

    std::vector<Node> children;

    // This node, then all below it in their order.
    void Visit(const std::function<void(const Node&)>& visit) const;
    void Members(Fields& f);
};

// The top node of a scene's file. Scenes are downloaded, so nothing in one is taken on trust: after this, every id that a field
// names belongs to one node that has the component wanted there, and every number is in its range. Throws RecordException.
// That the bundle holds the assets is found when they are loaded.
Node readScene(const QByteArray& file);
QByteArray writeScene(const Node& top);
}
