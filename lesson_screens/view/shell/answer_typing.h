#pragma once
#include "engine/canvas/widgets.h"

namespace lesson_screens {

// Leads the keyboard through the fields of an answer, in the order in which they are read. It passes over those that are
// hidden or locked.
class AnswerTyping final : public Object {
public:
    Signal<> OnChanged; // a text, or which field is in use
    Signal<> OnDone;    // Enter in the last field, whose editing has ended by then

    static std::vector<InputField*> FieldsBelow(const SceneNode& node);

    void Follow(const std::vector<InputField*>& to); // in place of those before
    void Start();                                    // where it was left, or in the first empty field, or else in the first
    bool Continue();                                 // in the first empty field, if there is one
    void Stop(bool forNow);
    bool IsUnderWay() const;

private:
    std::vector<InputField*> UsableFields() const;
    void GoOnFrom(const InputField& field);

    std::vector<std::weak_ptr<SceneNode>> fields;
    InputField* left = nullptr; // other than by Enter; it may be gone
    bool wasJudged = false;     // then what is wrong is as open as what is empty, and Enter passes over neither
    SignalBindings bindings;
};
}
