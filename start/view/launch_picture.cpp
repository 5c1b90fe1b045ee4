/*
 * Makes the launch picture from its template on the top of the stage, and later finds it there by
 * name to destroy it.
 */
#include "start/view/launch_picture.h"
#include "engine/canvas/panel.h"
#include "engine/canvas/templates.h"
#include "engine/scene/stage.h"

namespace start {

void showLaunchPicture() {
    auto& top = *Stage::Now().Top();
    dynamic_cast<Panel&>(Templates::Now().Make(":/bundles/ui/LaunchPicture.qml", top)).MoveTo(top, 0);
}

void LaunchPictureLeaveCommand::Execute() {
    if (auto* picture = Stage::Now().Top()->Find("LaunchPicture")) picture->Destroy();
}
}
