/*
 * Binds the audio controller and times the changes of music.
 */
#pragma once
#include "framework/module.h"

namespace palace_engine {

class AudioModule final : public Module {
    void PostConstruct() override;
    Callback<> SetEntered(bool on);
    bool entered = false;
};
}
