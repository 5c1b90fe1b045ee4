/*
 * Declares the module whose PostConstruct binds the counters' view.
 */
#pragma once
#include "framework/module.h"

namespace profile {

class TopPanelModule final : public Module {
    void PostConstruct() override;
};
}
