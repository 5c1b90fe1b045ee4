/*
 * Small commands that open popups, screens and the default camera's panel around a visit. They
 * take what they need by injection and hold no state between runs, so their order is set wherever
 * they are bound.
 */
#pragma once
#include "engine/canvas/templates.h"
#include "engine/scene/stage.h"
#include "engine/space/space_picture.h"
#include "palace/visit/memory_palace_controller.h"
#include "palace/visit/view/screens/default_camera_view.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screen_commands.h"

namespace palace {

class MemoryPalaceEnterFailPopupShowCommand final : public Command<std::exception_ptr> {
    Inject<ui::IPopupController> PopupController{this};
    static ui::GenericPopupData MessageFor(const std::exception_ptr& error);
    void Execute(const std::exception_ptr& error) override;
};

class ShowMainScreenOnPalaceExitCommand final : public Command<> {
    Inject<IMemoryPalaceController> MemoryPalaceController{this};
    Inject<ui::IScreensController> ScreensController{this};

    void Execute() override { ScreensController->Show(MemoryPalaceController->GetMainScreenEnteredFrom(), ui::Transition::LeftToRight); }
};

class DefaultCameraShowCommand final : public Command<> {
    void Execute() override {
        auto& top = *Stage::Now().Top();
        // The cast is to a reference, so a template whose root is no Panel throws std::bad_cast
        // here.
        dynamic_cast<Panel&>(Templates::Now().Make(":/bundles/ui/DefaultCamera.qml", top)).MoveTo(top, 0);
    }
};

// The scene is gone before the loading screen has slid in: meanwhile a picture of it stands behind.
class HoldPalacePictureCommand final : public Command<bool> {
    Inject<services::ICameraController> CameraController{this};

    void Execute(bool holds) override {
        // Without a default camera nothing happens. A call with false hands over an empty Image in
        // place of the still, so a call with true needs one with false after it.
        if (auto* camera = CameraController->DefaultCamera())
            camera->Get<DefaultCameraView>()->ShowStill(holds ? SpacePicture::Still() : Image());
    }
};
}
