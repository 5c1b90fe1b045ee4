#pragma once
#include "framework/module.h"

namespace ui {

class NotificationsModule final : public Module {
    void PostConstruct() override;
};
}
