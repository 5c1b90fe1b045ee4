#pragma once
#include "engine/canvas/widgets.h"

namespace lesson_screens {

// Leads the keyboard through the fields of an answer, in the order in which they are read. It passes over those that are
// hidden or locked. After a wrong try, what was wrong is as open as what is empty, and it passes over what was right, too: each
// for as long as its text stands.
class AnswerTyping final : public Object {
public:
    Signal<> OnChanged; // a text, or which field is in use
    Signal<> OnDone;    // Enter in the last field, whose editing has ended by then

    static std::vector<InputField*> FieldsBelow(const SceneNode& node);

    void Follow(const std::vector<InputField*>& to); // in place of those before
    void Start();                                    // where it was left, or in the first open field, or else in the first
    bool Continue();                                 // in the first open field, if there is one
    void Stop(bool forNow);                          // or for good: any verdict is marked by then
    bool IsUnderWay() const;

private:
    enum class Turn { Open, Filled, Right }; // whose comes first
    struct Verdict {
        const InputField* field; // it may be gone
        QString text;
        bool isRight;
    };

    std::vector<InputField*> UsableFields() const;
    Turn TurnOf(const InputField* field) const;
    InputField* NextOf(const std::vector<InputField*>& usable) const;
    void NoteVerdicts();
    void GoOnFrom(const InputField& field);

    std::vector<std::weak_ptr<SceneNode>> fields;
    InputField* left = nullptr;    // other than by Enter; it may be gone
    std::vector<Verdict> verdicts; // of the last try
    SignalBindings bindings;
};
}
