/*
 * Redraws a module's card whenever a state it depends on changes. Watch maps the view's event, and
 * on each new module the handler drops the old bindings, finds the module's state, listens to it
 * and to the states of its blockers, and then lets the subclass bind and draw. The other methods
 * help subclasses to name blockers and to find a lone lesson.
 */
#include "learning/curriculum/view/module_card_mediator.h"
#include <QStringList>

namespace learning {

void ModuleCardMediator::Watch(ModuleViewBase& view) {
    card = &view;
    EventMap->Map(view, ModuleViewBase::OnModuleInfoSet, this, &ModuleCardMediator::OnModuleInfoSet);
}

void ModuleCardMediator::OnModuleInfoSet() {
    // Cards are reused, so without this the former module's updates would go on redrawing this
    // one.
    states.RemoveAll();
    state = StatesController->TryGetModuleState(Module().id);
    // Without a state neither Bind nor Draw runs, because State() dereferences it.
    if (!state) return Log.Error("Module note not found. ModuleID: {0}", Module().id);

    states.Add(state->OnUpdate, {this, &ModuleCardMediator::Draw});
    // A blocker that has no state is skipped here, yet it can still count in UnfinishedBlockers,
    // which asks the modules controller instead.
    for (const auto& blocker : Module().blockedBy)
        if (const auto blockerState = StatesController->TryGetModuleState(blocker.id))
            states.Add(blockerState->OnUpdate, {this, &ModuleCardMediator::Draw});
    // Comes after RemoveAll, so what a subclass adds to `states` here lasts until the next module
    // is set.
    Bind();
    Draw();
}

ModuleInfos ModuleCardMediator::UnfinishedBlockers() const {
    if (ModulesController->IsDevMode()) return {};
    ModuleInfos blockers;
    for (const auto& entry : Module().blockedBy) {
        const auto* blocker = ModulesController->GetModuleInfo(entry.id);
        if (blocker && !ModulesController->CheckModuleCompleted(*blocker)) blockers.push_back(blocker);
    }
    return blockers;
}

QString ModuleCardMediator::JoinTitles(const ModuleInfos& modules) {
    QStringList titles;
    for (const auto* module : modules) titles << module->userTitle;
    // value(0) gives an empty string for an empty list, and takeLast below needs at least one
    // title.
    if (titles.size() < 2) return titles.value(0);
    const auto last = titles.takeLast();
    return titles.join(", ") + " and " + last;
}

const records::Lesson* ModuleCardMediator::OnlyLesson(const QString& kind) const {
    const auto& lessons = Module().lessons;
    if (lessons.size() == 1) return &lessons.front();
    Log.Warn("{0} module '{1}' has {2} lessons in it! It must have exactly one!", kind, Module().userTitle, lessons.size());
    return nullptr;
}
}
