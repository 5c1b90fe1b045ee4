#pragma once
#include <optional>
#include "engine/scene/scene_node.h"
#include "framework/core/listeners.h"

namespace ui {

// Scales a layer. Left alone, a layer has the canvas's own scale, at which a phone's whole page is always visible.
class CanvasScaler final : public Behaviour {
public:
    // 0: a phone's page is exactly as wide as the column; 1: as high as the canvas; between: a mean of the two scales.
    using MatchWeight = std::optional<double>;
    static CanvasScaler* Above(const SceneNode& node); // null when the node stands on no layer
    MatchWeight Match() const { return match; }
    void SetMatch(MatchWeight weight);

private:
    void Fit();
    MatchWeight match;
    SignalBindings frames;
};

// A layer's match in the hands of a view that stands on it.
class BorrowedMatch {
public:
    void Take(const SceneNode& node);
    CanvasScaler::MatchWeight Usual() const { return usual; } // as it was found
    void Set(CanvasScaler::MatchWeight weight);
    void GiveBack(); // as it was found, and leaves it alone from then on

private:
    CanvasScaler* scaler = nullptr;
    CanvasScaler::MatchWeight usual;
};
}
