/*
 * Makes the controller forget the link that opened the app; the links activated later stay.
 */
#pragma once
#include "framework/commands/command.h"
#include "services/deep_links/deep_links_controller.h"

namespace services {

class ResetAppEnterDeepLinkCommand final : public Command<> {
    Inject<IDeepLinksController> DeepLinksController{this};
    void Execute() override { DeepLinksController->ResetAppEnterLink(); }
};
}
