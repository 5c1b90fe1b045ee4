/*
 * Drives one run of a plan from its first step to its outcome. Advance starts steps while
 * MayStartNext allows it, and a command that retains itself stays in open until endCommand reaches
 * OnCommandEnded, which gives it back and advances again. CommandProgress carries the end from the
 * command or its handle to the run. Finish then unbinds if the plan says so, and announces the
 * outcome or rethrows the first error.
 */
#include "framework/commands/internal/command_run.h"
#include <algorithm>
#include "framework/commands/internal/command_registry.h"
#include "framework/core/errors.h"

namespace {
std::exception_ptr commandError(CommandExceptionType type, const CommandBase& command) {
    return std::make_exception_ptr(CommandException(type, className(typeid(command))));
}

// Each run raises runsStarted, so a handle from run 1 is recognised as old once the plan counts 2.
// If the plan is gone, the answer is false.
bool isOfEarlierRun(const CommandProgress& progress) {
    auto plan = progress.plan.lock();
    return plan && plan->runsStarted != progress.runNumber;
}

// It waits, and no handle is left that could end it.
bool isAbandoned(const std::shared_ptr<CommandProgress>& heldByCommand) {
    // A count of 1 means the command's own pointer is the last one. Copying that pointer in a
    // caller would hide an abandoned command.
    return heldByCommand->isRetained && !heldByCommand->end && heldByCommand.use_count() == 1;
}

void cutOffWith(CommandProgress& progress, std::exception_ptr error) {
    progress.end = CommandEnd::Fail;
    progress.error = std::move(error);
    progress.isCutOff = true;
}
}

void endCommand(const std::shared_ptr<CommandProgress>& progress, CommandEnd end, std::exception_ptr error) {
    if (!progress || progress->isCutOff) return;
    if (progress->end) {
        if (isOfEarlierRun(*progress)) return;
        throw CommandException(end == CommandEnd::Fail ? CommandExceptionType::AttemptToFailResolvedCommand
                                                       : CommandExceptionType::AttemptToReleaseResolvedCommand);
    }
    if (end == CommandEnd::Fail && !error) error = commandError(CommandExceptionType::CommandFailedWithoutError, *progress->command);
    progress->end = end;
    progress->error = std::move(error);
    if (!progress->isExecuting) progress->run->OnCommandEnded(*progress->command); // else the run looks when Execute returns
}

CommandRun::CommandRun(std::shared_ptr<CommandRegistry> in, std::shared_ptr<CommandPlan> of, Values given) :
    registry(std::move(in)), plan(std::move(of)) {
    // Commands may outlast the dispatch, so the run reads its own copy of the values and
    // copiedValues keeps their storage.
    copiedValues = plan->copyValues(given, values);
    plan->run = this;
    ++plan->runsStarted;
}

bool CommandRun::MayStartNext() const {
    if (isFinished || isBroken || next == plan->steps.size()) return false;
    // If the second of three steps fails, a sequence does not start the third; otherwise the third
    // still starts.
    return !plan->isSequence || (open.empty() && !firstError);
}

void CommandRun::Advance() {
    if (isStarting) return; // a command ended while another starts: the loop below goes on
    isStarting = true;
    while (MayStartNext()) Start(plan->steps[next++]);
    isStarting = false;

    if (open.empty()) registry->Forget(*this);
    // A break can finish the run with commands still open: if step 1 of 3 waits and step 2 breaks,
    // next is 2, so the run ends now. It stays in the registry until step 1 ends.
    if (!isFinished && (open.empty() || isEndingEarly)) Finish();
}

void CommandRun::Start(const CommandStep& step) {
    std::shared_ptr<CommandBase> command;
    try {
        command = registry->GetCommand(step);
    } catch (...) {
        if (!firstError) firstError = std::current_exception();
        return;
    }
    command->ownProgress =
        std::make_shared<CommandProgress>(CommandProgress{command.get(), this, plan, plan->runsStarted, step.pooledClass != nullptr});
    // Listed before it executes, so that CutOff finds it even when the command closes its own
    // binder.
    open.push_back(command);

    auto& progress = *command->ownProgress;
    try {
        Execute(*command, step);
    } catch (...) { cutOffWith(progress, std::current_exception()); }
    progress.isExecuting = false;

    if (isAbandoned(command->ownProgress)) cutOffWith(progress, commandError(CommandExceptionType::CommandAbandoned, *command));
    if (!progress.isRetained && !progress.end) progress.end = CommandEnd::Release;
    if (progress.end) GiveBack(*command);
}

void CommandRun::Execute(CommandBase& command, const CommandStep& step) {
    Object::Pin pin(command);
    registry->injection.Construct(command);
    // Construct may have led to CutOff, and then the command must not execute.
    if (isFinished) return;

    const void* parameters[3] = {values[0], values[1], values[2]};
    std::shared_ptr<const void> read[3];
    // Given values overwrite the event's from this place on: with fromEvent 1 and one given value,
    // parameter 0 comes from the event and parameter 1 from the step. The read array keeps what
    // getters return alive during the call.
    auto place = step.fromEvent;
    for (auto& given : step.given) {
        if (given.getter) read[place] = given.getter();
        parameters[place] = given.getter ? read[place].get() : given.fixed.get();
        ++place;
    }
    step.execute(command, parameters);
}

void CommandRun::OnCommandEnded(CommandBase& command) {
    auto kept = shared_from_this();
    GiveBack(command);
    Advance();
}

// Takes note of a command's end and lets go of it. Once the run is over, how it ended interests nobody.
void CommandRun::GiveBack(CommandBase& command) {
    auto place = std::find_if(open.begin(), open.end(), [&](auto& other) { return other.get() == &command; });
    if (place == open.end()) return;
    auto kept = std::move(*place);
    open.erase(place);

    auto& progress = *command.ownProgress;
    progress.command = nullptr;
    progress.run = nullptr;
    if (progress.end == CommandEnd::Break) isBroken = true;
    if (progress.end == CommandEnd::Fail && !firstError) firstError = progress.error;
    if (isBroken && next < plan->steps.size()) isEndingEarly = true;

    registry->ReturnCommand(kept, progress);
}

void CommandRun::FailAbandoned() {
    for (auto waiting = open; auto& command : waiting) {
        if (command->ownProgress->run != this || !isAbandoned(command->ownProgress)) continue; // a pooled one may serve another by now
        cutOffWith(*command->ownProgress, commandError(CommandExceptionType::CommandAbandoned, *command));
        reportingErrors("command", [&] { OnCommandEnded(*command); });
    }
}

void CommandRun::CutOff() {
    BecomeIdle();
    // Each one is marked before the first is given back, so a command that releases another while
    // being destroyed causes no error.
    for (auto& command : open) cutOffWith(*command->ownProgress, nullptr);
    while (!open.empty()) GiveBack(*open.back());
}

void CommandRun::BecomeIdle() {
    isFinished = true;
    // After an early finish the plan may already have a newer run, which cutting off this one must
    // not clear.
    if (plan->run == this) plan->run = nullptr;
}

// The binding is idle, and unbound if its rule says so, before anybody hears of the end.
void CommandRun::Finish() {
    BecomeIdle();
    // A break outranks an error. Without a fail event the first error goes to whoever caused the
    // last step, be it the dispatch or the release of a handle.
    if (isBroken) {
        registry->UnbindIfOnce(plan, UnbindOnBreak);
        registry->Announce(plan->breakEvent, values);
    } else if (firstError) {
        registry->UnbindIfOnce(plan, UnbindOnFail);
        if (!plan->failEvent) std::rethrow_exception(firstError);
        const void* error[] = {&firstError};
        registry->Announce(plan->failEvent, error);
    } else {
        registry->UnbindIfOnce(plan, UnbindOnComplete);
        registry->Announce(plan->completeEvent, values);
    }
}
