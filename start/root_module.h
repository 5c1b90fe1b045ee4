#pragma once
#include "framework/module.h"

namespace start {

// Adds every feature, and opens and closes the start-up chain with the context.
class RootModule final : public Module {
public:
    static void SetLogging(bool isSandboxBuild, bool isDebugBuild);

private:
    void PostConstruct() override;
    void AddFeatures();
};
}
