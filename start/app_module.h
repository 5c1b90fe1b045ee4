#pragma once
#include <optional>
#include "engine/scene/routine.h"
#include "engine_layer/asset_bundle_info.h"
#include "framework/module.h"
#include "ui/screens/screens.h"

namespace start {

// The start-up chain: the app's whole life as bindings, from the context's start to the main screen, and back at a log-out.
class AppModule final : public Module {
    void PostConstruct() override;
    void BindInitialize();
    void PrepareSplash();
    void BindPreload();
    void BindFirstTimeExperience();
    void BindLoad();
    void BindLoadComplete();
    void BindFollowUps();
    void BindUnload();

    Routine PrepareMainScreens();
    bool HasUser() const;
    void EndFollowUps();
    // Adds the commands that drop all of a user's state. None of them waits.
    CommandBinding<> UnloadUser(CommandBinding<> binding);

    // The failure shows its popup, whose "Try Again" dispatches `retry`.
    void BindRetry(const Event<std::exception_ptr>& failure, const Event<>& retry);
    // The same for a phase after the preload: the configuration is fetched and checked again first.
    void BindCheckedRetry(const Event<std::exception_ptr>& failure, const Event<>& retry);
    void BindRecheck();

    Event<> afterRecheck;
    std::optional<CommandBinding<AssetBundleInfo::Ptr, std::exception_ptr>> uiFailureBinding;
    std::optional<CommandBinding<const ui::ScreenBase*>> appEnterFlowBinding;
    bool hasMuchToTidy = true;
    Routines::Id tidying = 0, preparing = 0;
    bool appEnterFlowExecuted = false;      // since the last sign-in
    bool lessonFinishedFlowExecuted = true; // since the last start of a lesson
    bool postMindPalaceFlowExecuted = true; // since the last entry into a palace
};
}
