/*
 * Builds the nodes and components of a palace scene from its record. loadScene reads the record
 * into a SceneSource, and TreeBuilder works in two passes: Fill makes all the nodes and notes them
 * by id, then AddAll puts on the components kind by kind, so that they can refer to nodes anywhere
 * in the piece. Templates for items and spot markers hold on to the source and run the same Build
 * on a part of the record later. If building fails, the half-made tree is destroyed, the space
 * closed and the exception passed on.
 */
#include "palace_engine/internal/scene/scene_loader.h"
#include "palace_engine/internal/animation/animations.h"
#include "palace_engine/internal/doors/door_components.h"
#include "palace_engine/internal/doors/space_palace_elevator_component.h"
#include "palace_engine/internal/items/item_component.h"
#include "palace_engine/internal/items/item_spot_component.h"
#include "palace_engine/internal/palace/palace_component.h"
#include "palace_engine/internal/rooms/room_components.h"
#include "palace_engine/internal/scene/scene_assets.h"
#include "palace_engine/internal/scene/text_label.h"
#include "records/palace_scene/scene.h"

namespace palace_engine {

namespace {
namespace scene = records::scene;

Vector3 vectorOf(scene::Triple t) { return {t.x, t.y, t.z}; }

// A scene as it was read. Its items keep it, to be built again.
struct SceneSource {
    // The top is read through assets, so assets has to stay declared before it.
    SceneSource(const std::shared_ptr<Bundle>& bundle, const QString& path) : assets(bundle), top(scene::readScene(assets.Read(path))) {
        top.Visit([&](const scene::Node& node) {
            // The pointers lead into top, which is const and lives as long as this map.
            if (node.id) named[node.id] = &node;
            // Loaded before any building starts, because audio sources ask for their mixer groups
            // long before the palace component has its turn.
            if (node.palace) assets.LoadMixer(node.palace->mixer);
            if (node.elevator) moving.insert(node.elevator->elevatorRigidbody);
            if (node.doorAnimation)
                for (const auto& part : node.doorAnimation->movingParts) moving.insert(part.movingObject);
        });
    }
    SceneAssets assets;
    const scene::Node top;
    std::map<scene::NodeId, const scene::Node*> named;
    // Nodes moved by an elevator or a door animation. They are gathered up front because colliders
    // are made earlier than doors and elevators, and need to know.
    std::set<scene::NodeId> moving;
};

// Makes the nodes and components of a scene, or of a piece of it once more.
class TreeBuilder {
public:
    // A further copy goes without the items that stand on it or in it.
    enum class Kind { Original, Copy };

    // Makes a whole tree from one node of the record and hangs it under the parent only when it is
    // complete, so a failure leaves the parent untouched.
    static SpaceNode& Build(const std::shared_ptr<SceneSource>& source, const scene::Node& top, SpaceNode& parent, Kind kind) {
        auto& node = SpaceNode::New(nullptr, top.name);
        try {
            TreeBuilder builder(source, kind);
            builder.Fill(node, top, false);
            // Each row of the table needs only what the rows above it have made, on any node.
            using N = scene::Node;
            // The order inside a row counts too: light looks for the cards that sprite has made,
            // and clickable for the animation player named just before it.
            builder.AddAll(&N::model, &N::sprite, &N::label, &N::boxCollider, &N::meshCollider, &N::audioSource, &N::light, &N::animation,
                           &N::visualEffect, &N::room, &N::roomRecreationModeInfo, &N::roomContentActivator, &N::roomSign, &N::spawnPoint,
                           &N::doorAnimation, &N::doorSound, &N::doorTrigger, &N::door, &N::elevator, &N::itemSpot, &N::item, &N::itemSound,
                           &N::spotMarker, &N::visualEffectAnimation, &N::materialAnimation, &N::enableObjectAnimation,
                           &N::animationAnimation, &N::animationPlayer, &N::clickable, &N::palace);
        } catch (...) {
            // No parent has the tree yet, so it has to be destroyed here.
            node.Destroy();
            throw;
        }
        // A copy is handed over switched off, whatever the record says, and this comes before
        // MoveTo so that it does not enter the parent switched on.
        if (kind == Kind::Copy) node.SetActive(false);
        node.MoveTo(parent);
        return node;
    }

private:
    struct Made {
        SpaceNode& node;
        const scene::Node& data;
        // Whether the node, or one above it in this piece, is moved by something.
        bool moves;
    };

    TreeBuilder(std::shared_ptr<SceneSource> s, Kind k) : source(std::move(s)), assets(source->assets), kind(k) {}

    // Makes the children of a node recursively and lists each node before those below it.
    // Components come later, when all ids of the piece are known.
    void Fill(SpaceNode& node, const scene::Node& data, bool moves) {
        // Movement is passed down: whatever hangs on a door's moving part moves with it. A
        // keyframe animation on the node has the same effect.
        moves = moves || data.animation || source->moving.contains(data.id);
        node.localPosition = vectorOf(data.position);
        node.localRotation = Quaternion::FromEuler(vectorOf(data.rotation));
        node.localScale = vectorOf(data.scale);
        node.SetActive(data.active);
        made.push_back({node, data, moves});
        if (data.id) named[data.id] = &node;
        // The test is on the children, so the top itself may be an item, as it is when an item is
        // copied. An item left out takes its whole branch with it.
        for (const auto& child : data.children)
            if (kind == Kind::Original || !child.item) Fill(SpaceNode::New(&node, child.name), child, moves);
    }

    // Goes through all nodes for one field before it turns to the next, which is what keeps the
    // order of the table. The fold over the comma runs from left to right, and the type of the
    // record picks the Add.
    template <class... Fields> void AddAll(Fields... fields) {
        auto addEach = [&](auto field) {
            for (const auto& at : made)
                if (const auto& component = at.data.*field) Add(at, *component);
        };
        (addEach(fields), ...);
    }

    SpaceNode* Named(scene::NodeId id) const { return named.contains(id) ? named.at(id) : nullptr; }
    // Looks in this piece alone. A copy whose record names a node elsewhere in the scene fails
    // here instead of being tied to the original's node. Id zero is not in the map and throws as
    // well.
    SpaceNode& Needed(scene::NodeId id) const {
        if (!Named(id)) throw std::runtime_error("A piece of the scene names a node outside itself");
        return *Named(id);
    }
    // Id zero gives null and so does a node that lacks the component, but an id outside the piece
    // throws. The component must have been added already, hence the order of the table.
    template <class C> std::shared_ptr<C> On(scene::NodeId id) const { return id ? shared(Needed(id).Get<C>()) : nullptr; }
    // A sprite's card is a child of its node.
    SpaceNode& Drawn(scene::NodeId id) const { return source->named.at(id)->sprite ? *Needed(id).Children().back() : Needed(id); }
    // The references are weak, so such a list keeps no node alive.
    std::vector<NodeRef> Drawn(const std::vector<scene::NodeId>& ids) const {
        std::vector<NodeRef> nodes;
        for (auto id : ids) nodes.push_back(&Drawn(id));
        return nodes;
    }
    // The captured source keeps the record and the decoded assets alive after loadScene has
    // returned. Since data is captured by reference, it has to be a node of that same source.
    NodeTemplate TemplateOf(const scene::Node& data) const {
        return [source = source, &data](SpaceNode& parent) -> SpaceNode& { return Build(source, data, parent, Kind::Copy); };
    }
    // Searches the whole source, unlike Needed, so the node may lie outside the piece being built.
    // Id zero gives an empty template.
    NodeTemplate TemplateOf(scene::NodeId id) const { return id ? TemplateOf(*source->named.at(id)) : NodeTemplate(); }

    // What is seen, touched and heard

    void Add(const Made& at, const scene::Model& data) {
        // Either name may be empty, and that part of the look then stays empty.
        at.node.look = {.mesh = assets.MeshOf(data.mesh), .picture = assets.PictureOf(data.picture)};
    }

    void Add(const Made& at, const scene::Sprite& data) {
        // Drawn takes the last child of a sprite's node for this card. The recorded children are
        // there already, and nothing may add another before Drawn is asked.
        auto& card = SpaceNode::New(&at.node, "Card");
        // Raised by half its height, so a card of height 2 that is centred on its own node at y =
        // 1 stands on the origin of the sprite's node.
        card.localPosition.y = data.height / 2;
        card.look = {.size = {data.width, data.height}, .picture = assets.PictureOf(data.picture), .turnsToCamera = true};
    }

    void Add(const Made& at, const scene::Label& data) {
        at.node.look.tint = Color::FromName(data.color);
        auto label = at.node.Add<TextLabel>();
        label->style = {.height = data.height, .maxWidth = data.maxWidth};
        label->SetText(data.text);
    }

    static Collider& AddCollider(const Made& at) {
        auto collider = at.node.Add<Collider>();
        // A marker goes to the marker layer whatever its record says, since the click check casts
        // a ray of its own for that layer.
        collider->layer = at.data.spotMarker ? scene::MarkerLayer : at.data.layer;
        // Markers count as moving even if nothing in the record moves them.
        collider->moves = at.moves || at.data.spotMarker;
        return *collider;
    }

    void Add(const Made& at, const scene::BoxCollider& data) {
        auto& collider = AddCollider(at);
        collider.isTrigger = data.isTrigger;
        collider.SetBox({vectorOf(data.center), vectorOf(data.size)});
    }

    // The record's mesh serves as the shape; isTrigger is not set here, as it is for a box.
    void Add(const Made& at, const scene::MeshCollider& data) { AddCollider(at).SetMesh(assets.MeshOf(data.mesh)); }

    void Add(const Made& at, const scene::AudioSource& data) {
        auto sound = at.node.Add<AudioSource>();
        sound->SetClip(assets.ClipOf(data.clip));
        sound->SetLoop(data.loop);
        sound->SetVolume(data.volume);
        // With no mixer, no name or no match there is no group, and the source stays as it was.
        if (const auto group = assets.GroupOf(data.group)) sound->SetGroup(*group);
    }

    void Add(const Made& at, const scene::Light& data) {
        auto light = at.node.Add<Light>();
        light->dark = data.dark;
        // Goes through Drawn because a sprite's picture is on its card and not on the named node.
        light->models = Drawn(data.models);
        light->SetIntensity(data.intensity);
    }

    // The house

    void Add(const Made& at, const scene::Palace& data) {
        auto palace = at.node.Add<PalaceComponent>();
        if (data.player) palace->SetPlayer(PlayerComponent::AddTo(Needed(data.player)));
        palace->MovementSpeedMultiplier = data.movementSpeedMultiplier;
        // The markers are kept as templates, each of which builds a new copy under the parent it
        // is given. A type without a marker in the record gets an empty template.
        palace->ItemSpotMarkersOverload = {{ItemSpotType::Wall, TemplateOf(data.spotMarkerWall)},
                                           {ItemSpotType::Surface, TemplateOf(data.spotMarkerSurface)},
                                           {ItemSpotType::Ceiling, TemplateOf(data.spotMarkerCeiling)}};
        palace->sourceBackgroundMusic = On<AudioSource>(data.sourceBackgroundMusic);
        // A group name that matches nothing gives nullopt and does not stop the load.
        palace->MixerMusic = assets.GroupOf(data.mixerMusic);
        palace->MixerSound = assets.GroupOf(data.mixerSound);
    }

    void Add(const Made& at, const scene::Room& data) {
        auto room = at.node.Add<RoomComponent>();
        // The record's number is converted as it stands, here and for the other ids and types, so
        // both sides have to number them alike.
        room->roomId = RoomId(data.roomId);
        room->alias = data.alias;
        room->roomName = data.roomName;
        room->isUnlockedByDefault = data.isUnlockedByDefault;
        room->instantiateItemsAnyway = data.instantiateItemsAnyway;
    }

    void Add(const Made& at, const scene::RoomRecreationModeInfo& data) {
        at.node.Add<RoomRecreationModeInfoComponent>()->sequentialModeObservationTime = data.sequentialModeObservationTime;
    }

    void Add(const Made& at, const scene::RoomContentActivator& data) {
        auto activator = at.node.Add<RoomContentActivator>();
        activator->deactivationDelay = data.deactivationDelay;
        // The two lists differ for id zero: it throws among the objects, but gives a null entry
        // among the lights.
        for (auto id : data.objects) activator->objects.push_back(&Needed(id));
        for (auto id : data.lights) activator->lights.push_back(On<Light>(id));
        activator->lightFadeDuration = data.lightFadeDuration;
        activator->invertActivation = data.invertActivation;
    }

    void Add(const Made& at, const scene::RoomSign& data) {
        auto sign = at.node.Add<RoomSignComponent>();
        // Null if the record names no text element.
        sign->textElement = On<TextLabel>(data.textElement);
        sign->isVertical = data.isVertical;
        sign->room = RoomId(data.room);
    }

    void Add(const Made& at, const scene::SpawnPoint& data) {
        auto point = at.node.Add<SpawnPointComponent>();
        point->type = SpawnPointType(data.type);
        point->roomId = RoomId(data.roomId);
        point->doorId = DoorId(data.doorId);
    }

    void Add(const Made& at, const scene::Door& data) { at.node.Add<DoorComponent>()->doorId = DoorId(data.doorId); }

    void Add(const Made& at, const scene::DoorTrigger& data) {
        auto trigger = at.node.Add<DoorTriggerComponent>();
        trigger->roomId = RoomId(data.roomId);
        trigger->doorId = DoorId(data.doorId);
        trigger->doorSide = DoorSide(data.doorSide);
    }

    void Add(const Made& at, const scene::DoorAnimation& data) {
        auto animation = at.node.Add<DoorAnimationComponent>();
        animation->type = DoorType(data.type);
        animation->openDoorSoundSource = On<AudioSource>(data.openDoorSoundSource);
        // Each part has two poses, closed first and then open. Every pose brings its own time,
        // closeTime with the closed one and openTime with the open one.
        for (const auto& part : data.movingParts)
            animation->movingParts.push_back({&Needed(part.movingObject),
                                              {vectorOf(part.closedPos), vectorOf(part.closedRot), part.closeTime},
                                              {vectorOf(part.openPos), vectorOf(part.openRot), part.openTime}});
    }

    void Add(const Made& at, const scene::DoorSound& data) {
        auto sound = at.node.Add<DoorSoundComponent>();
        sound->audioSource = On<AudioSource>(data.audioSource);
        sound->sndOpen = assets.ClipOf(data.sndOpen);
        sound->sndClose = assets.ClipOf(data.sndClose);
    }

    void Add(const Made& at, const scene::Elevator& data) {
        auto elevator = at.node.Add<SpacePalaceElevatorComponent>();
        elevator->elevatorRigidbody = &Needed(data.elevatorRigidbody);
        elevator->audioSource = On<AudioSource>(data.audioSource);
        // The stops are kept as positions read at this moment, before the tree hangs under its
        // parent. Moving the two points later does not move the stops.
        elevator->groundFloorPosition = Needed(data.pointGroundFloor).Position();
        elevator->secondFloorPosition = Needed(data.pointSecondFloor).Position();
        elevator->movementStartDelaySeconds = data.movementStartDelaySeconds;
        elevator->movementSpeed = data.movementSpeed;
    }

    // The things

    void Add(const Made& at, const scene::ItemSpot& data) {
        auto spot = at.node.Add<ItemSpotComponent>();
        spot->originalItem = ItemId(data.originalItem);
        spot->itemSize = ItemSize(data.itemSize);
        spot->spotType = ItemSpotType(data.spotType);
        spot->isAccessory = data.isAccessory;
    }

    void Add(const Made& at, const scene::Item& data) {
        auto item = at.node.Add<ItemComponent>();
        item->id = ItemId(data.id);
        item->alias = data.alias;
        item->itemName = data.itemName;
        item->size = ItemSize(data.size);
        item->isRandomizable = data.isRandomizable;
        item->iconSprite = assets.PictureOf(data.iconSprite);
        item->audioSourceItemPlaced = On<AudioSource>(data.audioSourceItemPlaced);
        // Finds the animation because that kind comes before items in the table.
        item->animationComponent = On<KeyframeAnimation>(data.animationComponent);
        item->captionHeight = data.captionHeight;
        item->extraOffset = vectorOf(data.extraOffset);
        item->captionHeightIgnoresCollider = data.captionHeightIgnoresCollider;
        if (kind == Kind::Copy) return; // instances come from the original
        // The template builds this same record as a copy. That copy has returned above and gets no
        // templates, so instances do not bring forth further ones. The node made here is passed
        // along with the template.
        item->items.emplace(at.node, TemplateOf(at.data));
        // The accessory has to lie inside this piece, as Needed looks for its node there.
        if (data.accessory) item->accessories.emplace(Needed(data.accessory), TemplateOf(data.accessory));
    }

    void Add(const Made& at, const scene::ItemSound& data) {
        auto sound = at.node.Add<ItemSoundComponent>();
        sound->source = On<AudioSource>(data.source);
        // Clips keep the order of the record, and an empty name leaves an empty clip in its place.
        for (const auto& clip : data.clips) sound->clips.push_back(assets.ClipOf(clip));
        sound->animationObject = On<KeyframeAnimation>(data.animationObject);
    }

    void Add(const Made& at, const scene::SpotMarker& data) {
        auto marker = ItemSpotMarkerComponent::AddTo(at.node, at.node, data.facesPlayer);
        marker->label = On<TextLabel>(data.label);
        // For a sprite this is the card, since the look with the picture is there.
        marker->circleSprite = &Drawn(data.circleSprite);
        marker->colorDefault = Color::FromName(data.colorDefault);
        marker->colorSelected = Color::FromName(data.colorSelected);
        marker->objectHint = &Needed(data.objectHint);
    }

    // What moves

    void Add(const Made& at, const scene::Animation& data) {
        auto animation = at.node.Add<KeyframeAnimation>();
        for (const auto& key : data.keys) animation->keys.push_back({key.time, vectorOf(key.position), vectorOf(key.rotation), key.scale});
    }

    void Add(const Made& at, const scene::VisualEffect& data) {
        auto effect = at.node.Add<VisualEffect>();
        effect->particle = {.size = {data.size, data.size}, .picture = assets.PictureOf(data.picture), .turnsToCamera = true};
        effect->count = data.count;
        effect->reach = data.reach;
        effect->duration = data.duration;
    }

    // Fills in what the delayed animations have in common, and each Add that calls it sets the
    // rest. The reference may be returned because the node keeps the component.
    template <class C> static C& AddDelayed(const Made& at, const scene::DelayAnimation& data) {
        auto animation = at.node.Add<C>();
        animation->delay = data.delay;
        animation->stopAfterTimeout = data.stopAfterTimeout;
        animation->timeout = data.timeout;
        return *animation;
    }

    void Add(const Made& at, const scene::VisualEffectAnimation& data) {
        auto& animation = AddDelayed<VisualEffectAnimationComponent>(at, data);
        animation.VFXComponent = On<VisualEffect>(data.VFXComponent);
        animation.VFXSpeed = data.VFXSpeed;
    }

    void Add(const Made& at, const scene::MaterialAnimation& data) {
        auto& animation = AddDelayed<MaterialAnimationComponent>(at, data);
        for (const auto& node : data.animationNodes)
            animation.animationNodes.push_back({node.name, node.valueFrom, node.valueTo, node.duration});
        // Sprites among the renderers are replaced by their cards, as with the models of a light.
        animation.renderers = Drawn(data.renderers);
    }

    void Add(const Made& at, const scene::EnableObjectAnimation& data) {
        AddDelayed<EnableObjectAnimationComponent>(at, data).objectToEnable = &Needed(data.objectToEnable);
    }

    void Add(const Made& at, const scene::AnimationAnimation& data) {
        AddDelayed<AnimationAnimationComponent>(at, data).animationComponent = On<KeyframeAnimation>(data.animationComponent);
    }

    void Add(const Made& at, const scene::AnimationPlayer& data) {
        at.node.Add<AnimationPlayerComponent>()->getAnimationsInRuntime = data.getAnimationsInRuntime;
    }

    void Add(const Made& at, const scene::Clickable& data) {
        auto& onClick = at.node.Add<ClickableObjectComponent>()->OnClick;
        // Each entry adds a call of its own, so one click can set off several. PlayAnimations goes
        // to an animation player and everything else to a door sound, where PlayOpenSound opens
        // and any other action closes.
        for (const auto& [target, action] : data.onClick) {
            if (action == scene::Action::PlayAnimations)
                onClick.Add({On<AnimationPlayerComponent>(target).get(), &AnimationPlayerComponent::PlayAnimations});
            else
                onClick.Add({On<DoorSoundComponent>(target).get(),
                             action == scene::Action::PlayOpenSound ? &DoorSoundComponent::Open : &DoorSoundComponent::Close});
        }
    }

    std::shared_ptr<SceneSource> source;
    // Refers into source, which therefore has to be declared first and kept for as long as the
    // builder.
    SceneAssets& assets;
    Kind kind;
    // Filled before the first component is added. Nodes that an Add makes, such as a sprite's
    // card, are not listed.
    std::vector<Made> made;
    // The ids of this piece, while source->named has those of the whole scene.
    std::map<scene::NodeId, SpaceNode*> named;
};
}

// Opens a space and builds the whole scene under its top node. The source lives on in the
// templates after this returns.
SpaceNode& loadScene(const std::shared_ptr<Bundle>& bundle, const QString& path) {
    // Read before the space is opened, so a missing or damaged record throws without opening one.
    const auto source = std::make_shared<SceneSource>(bundle, path);
    try {
        return TreeBuilder::Build(source, source->top, Space::Open().Node(), TreeBuilder::Kind::Original);
    } catch (...) {
        // Build has destroyed its own tree by now; this closes the space opened for it.
        Space::Close();
        throw;
    }
}
}
