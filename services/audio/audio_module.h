/*
 * Declares the module that provides the audio controller to the injection binder.
 */
#pragma once
#include "framework/module.h"

namespace services {

class AudioModule final : public Module {
    void PostConstruct() override;
};
}
