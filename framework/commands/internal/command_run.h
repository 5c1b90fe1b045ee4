#pragma once
#include <optional>
#include "framework/commands/internal/command_plan.h"

// How far one command has come. The command and its handles share it, so a handle that outlives its command still knows.
struct CommandProgress {
    CommandBase* command = nullptr; // these two until the run has taken note of the end
    CommandRun* run = nullptr;
    std::weak_ptr<CommandPlan> plan;
    std::size_t runNumber = 0;
    bool isPooled = false;

    std::optional<CommandEnd> end;
    std::exception_ptr error;
    bool isExecuting = true;
    bool isRetained = false;
    bool isCutOff = false; // ended by somebody else, so its own end is no mistake and does nothing
};

// What a command or its handle does when it releases, breaks or fails.
void endCommand(const std::shared_ptr<CommandProgress>& progress, CommandEnd end, std::exception_ptr error);

// One run of a plan: which commands are open, which comes next, what failed first. The registry keeps it while any is open.
class CommandRun : public std::enable_shared_from_this<CommandRun> {
public:
    CommandRun(std::shared_ptr<CommandRegistry> registry, std::shared_ptr<CommandPlan> plan, Values values);

    // Starts what may start, and ends the run when nothing is left to wait for.
    void Advance();
    void OnCommandEnded(CommandBase& command);
    void Break() { isBroken = true; }
    void FailAbandoned();
    // Ends the run and its open commands without a word.
    void CutOff();

private:
    bool MayStartNext() const;
    void Start(const CommandStep& step);
    void Execute(CommandBase& command, const CommandStep& step);
    void GiveBack(CommandBase& command);
    void BecomeIdle();
    void Finish();

    std::shared_ptr<CommandRegistry> registry;
    std::shared_ptr<CommandPlan> plan;
    const void* values[3] = {};
    std::shared_ptr<void> copiedValues;
    std::vector<std::shared_ptr<CommandBase>> open;
    std::exception_ptr firstError;
    std::size_t next = 0;
    bool isStarting = false;
    bool isBroken = false;
    bool isEndingEarly = false; // a command ended in a broken run while others had still to start
    bool isFinished = false;
};
