#pragma once

namespace services {

// What was fixed when the app was built.
struct IBuildInfo {
    int BuildNumber = 0;
    bool IsSandboxBuild = false;
};

struct BuildInfo {
    static constexpr auto FileName = "build-info";

    // Read once. Without the resource it is build 0 and no sandbox; one that cannot be read throws.
    static const IBuildInfo& Get();
    static IBuildInfo Load();

#ifdef NDEBUG
    static constexpr bool IsDebugBuild = false;
#else
    static constexpr bool IsDebugBuild = true;
#endif
};

struct BuildNumber {
    static int Get() { return BuildInfo::Get().BuildNumber; }
};
}
