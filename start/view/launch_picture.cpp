#include "start/view/launch_picture.h"
#include "engine/canvas/templates.h"
#include "engine/scene/stage.h"
#include "ui/screens/screens_controller.h"

namespace start {

void LaunchPictureView::OnViewEnable() {
    EventMap->MapOnce(ui::ScreenEvent::Shown, this, [this](const ui::ScreenBase*) { Destroy(); });
}

void LaunchPictureShowCommand::Execute() {
    auto& top = *Stage::Now().Top();
    dynamic_cast<Panel&>(Templates::Now().Make(":/bundles/ui/LaunchPicture.qml", top)).MoveTo(top, 0);
}
}
