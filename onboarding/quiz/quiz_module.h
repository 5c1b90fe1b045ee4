/*
 * Declares the module that binds the quiz's controller and views.
 */
#pragma once
#include "framework/module.h"

namespace onboarding {

class QuizModule final : public Module {
    void PostConstruct() override;
};
}
