/*
 * Remembers how far the picture fetch has come and which action ended the tour. Commands read both
 * through the interface; the fetch state is changed by PreloadAssets and its callback, the action
 * by SetFinishedContext.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "learning/tutorials/tutorials_controller.h"
#include "onboarding/guided_tour/guided_tour_controller.h"
#include "services/config/config_controller.h"
#include "services/storage/storage_controller.h"

namespace onboarding {

class GuidedTourController final : public Object, public IGuidedTourController {
public:
    records::GuidedTourButtonAction FinishedAction() const override { return finishedAction; }
    bool AssetsPreloading() const override { return pictures == Pictures::Preloading; }
    bool AssetsPreloaded() const override { return pictures == Pictures::Preloaded; }
    void SetFinishedContext(records::GuidedTourButtonAction action) override { finishedAction = action; }
    void PreloadAssets() override;

private:
    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::IStorageController> StorageController{this};
    Inject<learning::ITutorialsController> TutorialsController{this};

    /* Moves one way only. When the config or a finished tutorial rules the fetch out, it stays
       Untouched, so a later call can try again. */
    enum class Pictures { Untouched, Preloading, Preloaded } pictures = Pictures::Untouched;
    /* Read when the tutorial's finish event arrives, so a value set after that event comes too
       late. */
    records::GuidedTourButtonAction finishedAction{};
};
}
