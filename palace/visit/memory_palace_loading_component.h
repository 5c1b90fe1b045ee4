#pragma once
#include "engine/format.h"
#include "engine_layer/asset_bundle_info.h"
#include "engine_layer/view.h"

namespace palace {

// How far a palace has come: in percent, or for a download in megabytes, once its size can be guessed.
class MemoryPalaceLoadingComponent final : public TorvikViewDispatcher {
public:
    void UpdateProgress(const AssetBundleInfo& info) {
        const double share = info.LoadingProgress;
        if (!info.IsEmbedBundle && total < 0 && share >= 0.12 && share < 1) total = double(info.DownloadedBytes) / share / (1024 * 1024);
        const bool knowsSize = share >= 0.12 && total > 0;
        textProgress->SetText(info.IsEmbedBundle ? Format("{0}%", qRound(share * 100))
                              : knowsSize        ? Format("{0}/{1} mb", qRound(total * std::min(share, 1.)), qRound(total))
                                                 : QString());
        bar->SetActive(info.IsEmbedBundle || (share >= 0.01 && (share < 1 || knowsSize)));
        bar->SetValue(share);
    }

private:
    Widget<Label> textProgress{this, "amount"};
    Widget<Progress> bar{this, "bar"};
    double total = -1; // megabytes
};
}
