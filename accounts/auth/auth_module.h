/*
 * Declares the module that ties account events to the commands answering them.
 */
#pragma once
#include <optional>
#include "framework/module.h"

namespace accounts {

class AuthModule final : public Module {
    void PostConstruct() override;
    void BindSession();
    void BindPasswordReset();
    void BindLinking();
    void BindVerification();
    /* Kept so that their trigger conditions can ask whether a run is under way. */
    std::optional<CommandBinding<>> mailAfterLoad, sessionEnd;
};
}
