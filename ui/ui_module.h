#pragma once
#include "framework/module.h"

namespace ui {

// The layers, the popups and the basic screens service. Comes before every other module that shows something.
class UIModule final : public Module {
    void PostConstruct() override;
};
}
