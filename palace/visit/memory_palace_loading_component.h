#pragma once
#include "engine_layer/asset_bundle_info.h"
#include "engine_layer/view.h"

namespace palace {

// How far a palace has come: in percent, or for a download in megabytes, once its size can be guessed.
class MemoryPalaceLoadingComponent final : public TorvikViewDispatcher {
public:
    void UpdateProgress(const AssetBundleInfo& info);

private:
    Widget<Label> textProgress{this, "amount"};
    Widget<Progress> bar{this, "bar"};
    double total = -1; // megabytes
};
}
