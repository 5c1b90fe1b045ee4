/*
 * Fills the maintenance screen from the configuration each time it is enabled.
 */
#include "onboarding/start_screens/view/maintenance_mode_screen_view.h"
#include "engine/sound/audio.h"
#include "engine_layer/platform_utils.h"

namespace onboarding {

void MaintenanceModeScreenView::OnViewEnable() {
    const auto& environment = ConfigController->Config().Environment;
    const auto address = environment.MaintenanceModeEmail;
    textMessage->SetText(environment.MaintenanceModeMessage);
    buttonEmail->SetText(address);
    // Without an address there is nobody to write to, so the button is hidden.
    buttonEmail->SetActive(!address.isEmpty());
    // Captures a copy, as the click comes after this method returns.
    BindTorvikEvent(buttonEmail->OnClick, [address] { EmailUtil::MailTo(address, "Quorvia: Support Request"); });
    Audio::Now().Play("popup");
}
}
