#pragma once
#include <tuple>
#include "framework/core/injection.h"

enum class CommandExceptionType {
    AttemptToReleaseResolvedCommand = 1,
    AttemptToFailResolvedCommand = 2,
    AttemptToRetainResolvedCommand = 3,
    CommandAbandoned = 4,
    CommandFailedWithoutError = 5
};

struct CommandException : std::runtime_error {
    explicit CommandException(CommandExceptionType type, std::string_view detail = {});
};

class CommandRun;
struct CommandProgress;
enum class CommandEnd { Release, Break, Fail };

// Ends a command that goes on after Execute. Copies end the same one; a second end raises, unless it is left over from
// an earlier run of the binding. When the last copy goes without an end, the command fails at the end of that frame: a
// callback that never comes blocks nothing. If none outlives Execute, it fails at once. A callback may hold [this, run]:
// the command and its fields stay until the end of the frame in which it ends. A command that keeps a handle in a field
// must listen to everything that can end it.
class RunHandle {
public:
    RunHandle() = default;

    void Release() const;
    void Break() const;
    void Fail(std::exception_ptr error) const;
    template <class E> void Fail(E error) const { Fail(std::make_exception_ptr(std::move(error))); }
    explicit operator bool() const { return progress != nullptr; }

private:
    friend class CommandBase;
    std::shared_ptr<CommandProgress> progress;
};

// One step of work, made anew for each run. It has ended when Execute returns, unless it called Retain; what Execute
// throws is its failure.
class CommandBase : public Object {
public:
    CommandBase();
    ~CommandBase() override;

protected:
    [[nodiscard]] RunHandle Retain();
    void Release();
    // The run ends without a failure, and without its further commands.
    void Break();
    void Fail(std::exception_ptr error);
    template <class E> void Fail(E error) { Fail(std::make_exception_ptr(std::move(error))); }

private:
    friend class CommandRun;
    std::shared_ptr<CommandProgress> ownProgress; // null outside a run
};

template <class... Ts> class Command : public CommandBase {
    static_assert(sizeof...(Ts) <= 3, "more than three values belong in a record");

public:
    using Parameters = std::tuple<Ts...>;
    virtual void Execute(Arg<Ts>... ts) = 0;
};

// A second base for a command without state: it is injected once, and serves run after run. Nothing silences its callbacks
// or empties an event map between two runs, so it ends through the handle of each.
struct Poolable {};
