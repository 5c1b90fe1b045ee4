/*
 * Closes the palace's space and unloads its bundle, each step tolerating that the info, the space
 * or the bundle is missing.
 */
#include "palace_engine/internal/palace/exit_commands.h"

namespace palace_engine {

void MemoryPalaceDestroyInstanceCommand::Leave() {
    const auto* info = MemoryPalaceController->CurrentPalaceInfo();
    // Comes before the check of info: an open space is closed even when the info is gone.
    if (Space::Now()) return Space::Close();
    if (!info) return Log.Warn("Current palace info is null. Scene unloading skipped.");
    Log.Warn(info->assetBundleInfo->IsLoaded() ? "Scene not found." : "Palace asset bundle not loaded. Scene unloading skipped.");
}

void MemoryPalaceAssetBundleUnloadCommand::Leave() {
    const auto* info = MemoryPalaceController->CurrentPalaceInfo();
    if (!info) return Log.Warn("Current palace info is null. Bundle unloading skipped.");
    if (AssetsController->CheckBundleLoaded(info->assetBundleInfo)) AssetsController->UnloadBundle(info->assetBundleInfo, true);
}
}
