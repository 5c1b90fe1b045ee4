/*
 * Turns a click on the update button into opening the store: the view sends OnUpdate, and the
 * mediator picks the link.
 */
#include "onboarding/start_screens/view/force_update_screen.h"
#include "engine/sound/audio.h"
#include "engine_layer/platform_utils.h"

namespace onboarding {

void ForceUpdateScreenView::OnViewEnable() {
    BindTorvikEvent(buttonUpdate->OnClick, OnUpdate);
    Audio::Now().Play("popup");
}

void ForceUpdateScreenMediator::OnViewEnable() {
    EventMap->Map(*View, ForceUpdateScreenView::OnUpdate, this, &ForceUpdateScreenMediator::OnUpdate);
}

void ForceUpdateScreenMediator::OnUpdate() {
    const auto& info = ConfigController->Config().AppInfo;
    // Any platform other than Android gets the App Store link.
    URLUtil::Open(DeviceController->DevicePlatform() == DevicePlatform::Android ? info.GooglePlayLink : info.AppStoreLink);
}
}
