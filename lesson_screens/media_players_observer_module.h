/*
 * Declares the module that binds the observer of media players.
 */
#pragma once
#include "framework/module.h"

namespace lesson_screens {

class MediaPlayersObserverModule final : public Module {
    void PostConstruct() override;
};
}
