/*
 * Compares the running version with the configured minimum. A blank minimum or a version at least
 * as new lets the binding go on; an older one is kept on the update screen.
 */
#include "start/internal/force_update_check_client_version_command.h"
#include "records/version_number.h"
#include "services/platform/build_info.h"

namespace start {

void ForceUpdateCheckClientVersionCommand::Execute() {
    const auto minimumText = ConfigController->Config().Environment.GetMinClientVersion();
    if (minimumText.trimmed().isEmpty()) return Log.Warn("Client version not set");
    const records::VersionNumber minimum(minimumText, false);
    // The build number is the last part: version 1.9.9 with build 5 meets a minimum of 1.9.9, but
    // not 1.9.9.6.
    const records::VersionNumber current(Format("{0}.{1}", AppController->Version(), services::BuildNumber::Get()), false);

    if (current >= minimum) {
        Log.Debug("Client version compatible");
        Log.Debug("Current client version: {0}", current);
        Log.Debug("Required min client version: {0}", minimum);
        return;
    }
    Log.Warn("Client update requested");
    Log.Warn("Current client version: {0}", current);
    Log.Warn("Required min client version: {0}", minimum);
    run = Retain();
    ScreensController->Show(ui::Screens::ForceUpdate, ui::Transition::RightToLeft);
}
}
