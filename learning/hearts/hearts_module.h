/*
 * Registers the hearts feature and holds the conditions for its reminder.
 */
#pragma once
#include "framework/module.h"

namespace learning {

class HeartsModule final : public Module {
    void PostConstruct() override;
    bool IsReminderAllowed() const;
    bool IsReminderWanted() const;

    ICommandBinding onChange, onTutorialClosed;
};
}
