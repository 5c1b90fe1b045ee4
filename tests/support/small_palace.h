#pragma once
#include "records/palace_scene/scene.h"

// A palace with one of everything. Its rooms are 4 m square and lie in a row along z, 4.2 m apart, with doors at x = 0:
//   hall   a lift in the corner to a gallery 3 m up, a bell to click, and a gap in the wall at +x
//   study  key (S), tray (L) with a cup (S) in a holder on it, bird (M) in a holder
//   den    apple, pear (S)
//   attic  hat (M)
//   shed   can be recalled, but is empty
// Spots stand at the far wall, at the eye's height.
class SmallPalace {
public:
    using Node = records::scene::Node;
    using Triple = records::scene::Triple;
    static constexpr float pitch = 4.2f;

    SmallPalace();
    ~SmallPalace(); // this and the next only so that not every test's file compiles them again, which takes seconds
    SmallPalace& operator=(const SmallPalace&);

    Node& Named(const QString& name);
    void Add(const Node& thing);
    void Write(const QString& folder) const;

    static Node Volume(const QString& name, Triple at, Triple size, int layer = records::scene::VolumeLayer);

    Node top{.name = "Palace"}; // the ids from 100 on are free

private:
    Node InHolder(Node item);
    void AddRoom(const QString& alias, std::vector<Node> spots);
    void AddDoor(const QString& alias, int into, float z);

    int lastId = 10, rooms = 0;
};
