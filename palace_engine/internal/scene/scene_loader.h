#pragma once
#include "engine/files/bundle.h"
#include "engine/space/space_node.h"

namespace palace_engine {

// Opens a space with the bundle's scene in it, and gives the scene's top. The whole tree stands before its first awake
// moment. Throws for a damaged scene or asset; no space is open then.
SpaceNode& loadScene(const std::shared_ptr<Bundle>& bundle, const QString& path);
}
