#pragma once
#include "framework/module.h"

namespace start {

// Deletes an account with all that the features keep of it, and logs out.
class UserDeletionModule final : public Module {
    void PostConstruct() override;
};
}
