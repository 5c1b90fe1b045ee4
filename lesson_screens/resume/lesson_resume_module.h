/*
 * Declares the module that binds the lesson resume popup.
 */
#pragma once
#include "framework/module.h"

namespace lesson_screens {

class LessonResumeModule final : public Module {
    void PostConstruct() override;
};
}
