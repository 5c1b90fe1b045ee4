#pragma once
#include "engine/space/space_node.h"

class SpaceCamera;

enum class AnisotropicFiltering { Disable = 0, Enable = 1, ForceEnable = 2 };

// How well any space is drawn. It outlasts them.
struct SpaceQuality {
    static inline AnisotropicFiltering anisotropicFiltering = AnisotropicFiltering::Disable; // forced, it also smooths edges
    static inline double renderScale = 1; // of the window's pixels
};

// The world in three dimensions that lies under the canvas: the behaviour of the stage's third top. There is at most one.
class Space final : public SpaceBehaviour {
public:
    static Space* Now();
    static Space& Open(); // an empty one, in place of the one that is there
    static void Close();  // it is gone at the end of the frame

    SpaceCamera* Camera() const { return camera; } // nothing is drawn without one

private:
    friend class SpaceCamera;
    SpaceCamera* camera = nullptr;
};
