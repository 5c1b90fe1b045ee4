#pragma once
#include "app/deep_links/deep_links_controller.h"
#include "framework/commands/command.h"

namespace app {

class ResetAppEnterDeepLinkCommand final : public Command<> {
    Inject<IDeepLinksController> DeepLinksController{this};
    void Execute() override { DeepLinksController->ResetAppEnterLink(); }
};
}
