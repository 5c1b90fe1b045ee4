/*
 * Declares the module whose PostConstruct makes all bindings of transfers.
 */
#pragma once
#include "framework/module.h"

namespace palace {

class TransferModule final : public Module {
    void PostConstruct() override;
    void BindRecalls();
    void BindViews();
};
}
