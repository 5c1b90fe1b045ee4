#pragma once
#include "engine_layer/logger.h"
#include "learning/curriculum/lessons_states_controller.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/curriculum/view/module_view_base.h"

namespace learning {

// Draws a card when it is given its module, and again when that module or one that blocks it gets on. It listens while
// the card is hidden too, so that coming back to the list draws nothing.
class ModuleCardMediator : public Mediator {
protected:
    void Watch(ModuleViewBase& card);
    // For what else the card follows in `states`, once its module is known.
    virtual void Bind() {}
    virtual void Draw() = 0;

    const records::ModuleInfo& Module() const { return *card->ModuleInfo(); }
    const ModuleState& State() const { return *state; }
    ModuleInfos UnfinishedBlockers() const;                // whatever their status; none for developers
    static QString JoinTitles(const ModuleInfos& modules); // "A, B and C"
    // Warns, and gives null, unless the module has exactly one. `kind` begins the warning.
    const records::Lesson* OnlyLesson(const QString& kind) const;

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IModulesController> ModulesController{this};
    Inject<ILessonsStatesController> StatesController{this};
    SignalBindings states;

private:
    void OnModuleInfoSet();

    ModuleViewBase* card = nullptr;
    std::shared_ptr<const ModuleState> state;
};
}
