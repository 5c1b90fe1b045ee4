/*
 * Lets command chains start, complete or test a tutorial by its id, through the tutorials
 * controller.
 */
#pragma once
#include "framework/commands/command.h"
#include "learning/tutorials/tutorials_controller.h"

namespace learning {

class TutorialStartCommand final : public Command<TutorialId> {
    Inject<ITutorialsController> TutorialsController{this};

    void Execute(TutorialId id) override { TutorialsController->Start(id); }
};

class TutorialCompleteCommand final : public Command<TutorialId> {
    Inject<ITutorialsController> TutorialsController{this};

    void Execute(TutorialId id) override {
        // A second completion would send Complete and Finished again, and would turn a skipped
        // tutorial into a complete one.
        if (!TutorialsController->CheckCompleteOrSkipped(id)) TutorialsController->Complete(id);
    }
};

// With false, it breaks while the tutorial is not done.
class TutorialBreakIfCompleteOrSkippedCommand final : public Command<TutorialId, bool> {
    Inject<ITutorialsController> TutorialsController{this};

    void Execute(TutorialId id, bool isDone) override {
        // With true, a tutorial that is done breaks the chain, and one still open lets it go on.
        if (TutorialsController->CheckCompleteOrSkipped(id) == isDone) Break();
    }
};
}
