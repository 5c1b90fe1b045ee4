#pragma once
#include "engine/format.h"
#include "framework/commands/command_binder.h"
#include "framework/core/event_dispatcher.h"
#include "tests/support/stage_fixture.h"
#include "tests/support/user.h"

// For whatever modules the test starts: a user in front of the window, and an ear on their events.
// Whatever is left in `errors` fails the test.
class ContextTest : public StageTest {
protected:
    using StageTest::StageTest;

    ~ContextTest() override {
        Stop();
        EXPECT_THAT(errors, testing::IsEmpty());
    }

    void Stop() {
        if (Corvane::IsRunning()) Corvane::Stop();
        hearsEnds = false;
    }

    template <class T> static std::shared_ptr<T> Get() { return Corvane::Get<T>(); }
    static void Dispatch(const Event<>& event) { Get<IEventDispatcher>()->Dispatch(event); }

    Callback<> Say(const char* word) {
        return {owner.get(), [=, this] { heard.push_back(word); }};
    }

    // From now on the event is heard as the word, followed by its value.
    template <class... Ts> void Note(const Event<Ts...>& event, const QString& word) {
        auto note = [=, this](Arg<Ts>... values) {
            heard.push_back(QStringList{word, Format("{0}", values)...}.join(' ').trimmed().toStdString());
        };
        Get<IEventDispatcher>()->AddListener(event, {owner.get(), note});
    }

    std::vector<std::string> Heard() { return std::exchange(heard, {}); }

    // How it ends is heard as "done", "broke", or "failed:" and the error.
    template <class C, class... Values> void Run(Values... values) {
        if (!std::exchange(hearsEnds, true)) {
            Note(Done, "done");
            Note(Broke, "broke");
            Note(Failed, "failed:");
        }
        Get<ICommandBinder>()->Flow().To<C>(values...).OnComplete(Done).OnBreak(Broke).OnFail(Failed).Execute();
    }

    User user{window.Surface()};
    std::shared_ptr<Object> owner = Make<Object>();
    std::vector<std::string> heard;

private:
    static constexpr Event<> Done{type<ContextTest>, "Done"};
    static constexpr Event<> Broke{type<ContextTest>, "Broke"};
    static constexpr Event<std::exception_ptr> Failed{type<ContextTest>, "Failed"};
    bool hearsEnds = false;
};
