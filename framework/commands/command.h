#pragma once
#include <tuple>
#include "framework/core/injection.h"

enum class CommandExceptionType {
    AttemptToReleaseResolvedCommand = 1,
    AttemptToFailResolvedCommand = 2,
    AttemptToRetainResolvedCommand = 3,
    CommandAbandoned = 4
};
struct CommandException : std::runtime_error {
    explicit CommandException(CommandExceptionType type, std::string_view detail = {});
};
class CommandBase;
class CommandRun;
enum class CommandEnd { Release, Break, Fail };

// Ends a command that goes on after Execute. Copies end the same one, and only once. When the last copy goes without
// an end, the command has failed: a callback that never comes blocks nothing. A callback may hold [this, run]: the
// command stays until the frame after its end. A command that keeps a handle in a field must listen to everything
// that can end it.
class RunHandle {
public:
    RunHandle() = default;
    void Release() const { End(CommandEnd::Release, nullptr); }
    void Break() const { End(CommandEnd::Break, nullptr); }
    void Fail(std::exception_ptr error) const { End(CommandEnd::Fail, std::move(error)); }
    template <class E> void Fail(E error) const { Fail(std::make_exception_ptr(std::move(error))); }
    explicit operator bool() const { return !!token; }

private:
    friend class CommandBase;
    friend class CommandRun;
    struct Token;
    explicit RunHandle(std::shared_ptr<Token> t) : token(std::move(t)) {}
    void End(CommandEnd how, std::exception_ptr error) const;
    std::shared_ptr<Token> token;
};

// One step of work. It has ended when Execute returns, unless it called Retain.
class CommandBase : public Object {
public:
    ~CommandBase() override;

protected:
    [[nodiscard]] RunHandle Retain();
    void Fail(std::exception_ptr error) { Resolve(CommandEnd::Fail, std::move(error)); }
    template <class E> void Fail(E error) { Fail(std::make_exception_ptr(std::move(error))); }
    // The run ends without a failure, and without its further commands.
    void Break() { Resolve(CommandEnd::Break, nullptr); }

private:
    friend class CommandRun;
    friend class RunHandle;
    void Resolve(CommandEnd how, std::exception_ptr error);
    std::weak_ptr<CommandRun> run;
    std::weak_ptr<RunHandle::Token> token;
    std::exception_ptr failure;
    bool executing = false, retained = false, resolved = false, breaks = false;
};

template <class... Ts> class Command : public CommandBase {
    static_assert(sizeof...(Ts) <= 3);

public:
    using Parameters = std::tuple<Ts...>;
    virtual void Execute(Arg<Ts>... ts) = 0;
};
