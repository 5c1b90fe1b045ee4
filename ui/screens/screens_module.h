#pragma once
#include "framework/module.h"

namespace ui {

// The app's navigation. Takes the place of UIModule's basic screens service.
class ScreensModule final : public Module {
    void PostConstruct() override;
};
}
