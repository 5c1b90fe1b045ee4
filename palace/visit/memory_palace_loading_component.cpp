/*
 * Shows a bundle's loading share as a percentage when it is embedded, otherwise as megabytes of a
 * guessed total.
 */
#include "palace/visit/memory_palace_loading_component.h"
#include "engine/format.h"

namespace palace {

void MemoryPalaceLoadingComponent::UpdateProgress(const AssetBundleInfo& info) {
    const double share = info.LoadingProgress;
    // The total is guessed once, from the first share of at least 0.12, and then kept: 6 MB at
    // 0.12 gives 50 MB.
    if (!info.IsEmbedBundle && total < 0 && share >= 0.12 && share < 1) total = double(info.DownloadedBytes) / share / (1024 * 1024);
    const bool knowsSize = share >= 0.12 && total > 0;
    textProgress->SetText(info.IsEmbedBundle ? Format("{0}%", qRound(share * 100))
                          : knowsSize        ? Format("{0}/{1} mb", qRound(total * std::min(share, 1.)), qRound(total))
                                             : QString());
    bar->SetActive(info.IsEmbedBundle || (share >= 0.01 && (share < 1 || knowsSize)));
    bar->SetValue(share);
}
}
