/*
 * Fits a layer to its parent panel by a weight between the page's width and height. SetMatch sets
 * the weight and, while there is one, fits again on each late update; without one the scale is 1.
 * BorrowedMatch changes that weight for a while: Take remembers it and GiveBack restores it.
 */
#include "ui/controls/canvas_scaler.h"
#include <cmath>
#include "engine/canvas/column.h"
#include "engine/canvas/panel.h"
#include "engine/device/device.h"
#include "engine/scene/stage.h"

namespace ui {

CanvasScaler* CanvasScaler::Above(const SceneNode& node) {
    for (auto* at = &node; at; at = at->Parent())
        if (auto* scaler = at->Get<CanvasScaler>()) return scaler;
    return nullptr;
}

void CanvasScaler::SetMatch(MatchWeight weight) {
    match = weight;
    // Without this, each further weight would add one more listener.
    frames.RemoveAll();
    if (match) frames.Add(Stage::Now().OnLateUpdate, {this, [this](double) { Fit(); }}); // the canvas may change its size
    Fit();
}

void CanvasScaler::Fit() {
    auto* parent = HasNode() ? dynamic_cast<Panel*>(Node().Parent()) : nullptr;
    if (!parent) return;
    auto canvas = parent->Size();
    auto& device = Device::Now().Profile();
    auto page = device.IsLandscape() ? QSizeF(2436, 1125) : QSizeF(1125, 2436);
    double width = device.IsLandscape() ? canvas.width() : columnWidth(device);
    // A geometric mean: ratios of 0.25 in width and 1 in height give a scale of 0.5 at a match of
    // 0.5.
    double scale = match ? std::pow(width / page.width(), 1 - *match) * std::pow(canvas.height() / page.height(), *match) : 1;
    // At scale 0.5 a canvas 1000 wide gives a size of 2000 and a margin of -500, so the shrunk
    // layer covers exactly 0 to 1000.
    auto size = canvas / scale;
    auto margin = (canvas - size) / 2; // a panel is scaled about its middle
    auto& layer = static_cast<Panel&>(Node());
    layer.SetScale(scale);
    layer.SetSize(size);
    layer.SetPosition({margin.width(), margin.height()});
}

void BorrowedMatch::Take(const SceneNode& node) {
    scaler = CanvasScaler::Above(node);
    if (scaler) usual = scaler->Match();
}

// Does nothing when Take found no scaler, or after GiveBack.
void BorrowedMatch::Set(CanvasScaler::MatchWeight weight) {
    if (scaler) scaler->SetMatch(weight);
}

void BorrowedMatch::GiveBack() {
    Set(usual);
    scaler = nullptr;
}
}
