/*
 * Starts the load of the UI bundle, lets a command chain wait for it, and tells a real failure of
 * that bundle from a load that was aborted. The load command ends as soon as it has asked, so a
 * chain that needs the bundle has to run the waiting command as well.
 */
#include "start/internal/ui_assets_commands.h"
#include "ui/controls/ui_control.h"

namespace start {

bool UIAssets::IsFailure(const AssetBundleInfo::Ptr& bundle, const std::exception_ptr& error) {
    if (bundle->BundleId != ui::UIBundle) return false;
    try {
        // An exception_ptr can be looked into only by throwing it again. It must not be null here.
        std::rethrow_exception(error);
    } catch (const AssetsException& failure) { return failure.type != AssetsExceptionType::BundleLoadingAborted; } catch (...) {
        return true;
    }
}

void AssetsLoadUICommand::Execute() {
    // A load under way counts too, so running this twice starts no second one.
    if (AssetsController->CheckBundleLoadedOrLoading(ui::UIBundle)) return;
    const QStringList atlases{"UIAtlas01",
                              "VideoLessonScreen",
                              "LoadingAnimation",
                              "HUD",
                              "PlayingCards",
                              "AfricaFlat",
                              "AfricaPictures",
                              "AmericaNorthFlat",
                              "AmericaNorthPictures",
                              "AmericaSouthFlat",
                              "AmericaSouthPictures",
                              "AsiaFlat",
                              "AsiaPictures",
                              "AustraliaFlat",
                              "EuropeFlat",
                              "EuropePictures",
                              "USA"};
    AssetsController->LoadBundle(AssetBundleInfo::FromId(ui::UIBundle)->AddAtlasesNames(atlases));
}

void WaitUIAssetsCommand::Execute() {
    if (AssetsController->CheckBundleLoaded(ui::UIBundle)) return;
    Log.Debug("Waiting for UI assets to load...");
    // The captured run keeps the command going until the bundle is there.
    EventMap->Map(AssetsEvent::BundleLoadingSuccess, this, [this, run = Retain()](const AssetBundleInfo::Ptr&) {
        // Other bundles send this event as well.
        if (!AssetsController->CheckBundleLoaded(ui::UIBundle)) return;
        Log.Debug("Done");
        run.Release();
    });
}
}
