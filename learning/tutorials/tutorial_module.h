/*
 * Declares a module that hooks into PostConstruct and privately asks about the palace intro.
 */
#pragma once
#include "framework/module.h"

namespace learning {

class TutorialModule final : public Module {
    void PostConstruct() override;
    bool IsInUnfinishedPalaceIntro() const;
    bool HasFinishedPalaceIntroUnseen() const;
};
}
