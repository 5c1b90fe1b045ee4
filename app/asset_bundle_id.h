#pragma once

namespace app {

// The bundles that come with the app. A bundle's id is its member's name in lower case.
enum class AssetBundleId { UI = 2 };
}
