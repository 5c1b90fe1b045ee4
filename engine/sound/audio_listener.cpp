/*
 * Searches depth first, so a node's own listener wins over those below it.
 */
#include "engine/sound/audio_listener.h"

AudioListener* AudioListener::Below(const SceneNode& node) {
    if (auto* own = node.Get<AudioListener>()) return own;
    for (auto* child : node.Children())
        if (auto* found = Below(*child)) return found;
    return nullptr;
}
