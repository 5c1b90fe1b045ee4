/*
 * Lets a command end its own step, directly or through a handle kept after Execute. Both ways pass
 * the same shared progress to endCommand, so it makes no difference to the run which one is used.
 */
#include "framework/commands/internal/command_run.h"
#include "framework/core/enum_name.h"

CommandException::CommandException(CommandExceptionType type, std::string_view detail) : runtime_error(describeError(type, detail)) {}

void RunHandle::Release() const { endCommand(progress, CommandEnd::Release, nullptr); }

void RunHandle::Break() const { endCommand(progress, CommandEnd::Break, nullptr); }

void RunHandle::Fail(std::exception_ptr error) const { endCommand(progress, CommandEnd::Fail, std::move(error)); }

CommandBase::CommandBase() = default;

CommandBase::~CommandBase() = default;

RunHandle CommandBase::Retain() {
    RunHandle handle;
    // Outside a run, or once cut off, the caller gets an empty handle, which tests false; only a
    // step that has already ended raises.
    if (!ownProgress || ownProgress->isCutOff) return handle;
    if (ownProgress->end) throw CommandException(CommandExceptionType::AttemptToRetainResolvedCommand);
    ownProgress->isRetained = true;
    handle.progress = ownProgress;
    return handle;
}

void CommandBase::Release() { endCommand(ownProgress, CommandEnd::Release, nullptr); }

void CommandBase::Break() { endCommand(ownProgress, CommandEnd::Break, nullptr); }

void CommandBase::Fail(std::exception_ptr error) { endCommand(ownProgress, CommandEnd::Fail, std::move(error)); }
