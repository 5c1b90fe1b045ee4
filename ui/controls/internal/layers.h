/*
 * Makes one panel on the stage's top node for each root layer id after construction, hands them
 * out by id, and destroys them before its own end.
 */
#pragma once
#include <map>
#include "engine/stage.h"
#include "framework/core/injection.h"
#include "ui/controls/layers.h"

namespace ui {

class UILayersController final : public Object, public IUILayersController {
    void PostConstruct() override {
        for (auto id : RootLayer::all) layers[id] = &Panel::New(*Stage::Now().Top(), QStringLiteral("Layer%1").arg(int(id)));
    }
    void PreDestroy() override {
        for (auto& [id, layer] : layers) layer->Destroy();
    }
    /* An unknown id throws std::out_of_range. */
    Panel& GetLayerView(RootLayer::Id id) override { return *layers.at(id); }
    std::map<RootLayer::Id, Panel*> layers;
};
}
