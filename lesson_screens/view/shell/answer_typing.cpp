#include "lesson_screens/view/shell/answer_typing.h"
#include <algorithm>

namespace lesson_screens {

std::vector<InputField*> AnswerTyping::FieldsBelow(const SceneNode& node) {
    std::vector<InputField*> found;
    for (auto* child : node.Children()) {
        if (auto* field = dynamic_cast<InputField*>(child)) found.push_back(field);
        std::ranges::copy(FieldsBelow(*child), std::back_inserter(found));
    }
    return found;
}

void AnswerTyping::Follow(const std::vector<InputField*>& to) {
    bindings.RemoveAll();
    fields.clear();
    for (auto* field : to) {
        fields.push_back(field->Weak());
        bindings.Add(field->OnBeginEdit, {this, [this] { OnChanged(); }});
        bindings.Add(field->OnValueChanged, {this, [this](const QString&) { OnChanged(); }});
        bindings.Add(field->OnEndEdit, {this, [this, field](const QString&, EndEditReason reason) {
                                            OnChanged();
                                            left = reason == EndEditReason::Submitted ? nullptr : field;
                                            if (!left) GoOnFrom(*field);
                                        }});
    }
}

static bool isReadBefore(const InputField* a, const InputField* b) {
    const auto place = [](const InputField* field) {
        const auto corner = field->ToCanvas({}).toPoint();
        return std::pair(corner.y(), corner.x());
    };
    return place(a) < place(b);
}

std::vector<InputField*> AnswerTyping::UsableFields() const {
    std::vector<InputField*> usable;
    for (const auto& weak : fields)
        if (auto* field = static_cast<InputField*>(weak.lock().get()); field && field->IsActive() && field->IsInteractable())
            usable.push_back(field);
    std::ranges::stable_sort(usable, isReadBefore);
    return usable;
}

bool AnswerTyping::IsUnderWay() const { return std::ranges::any_of(UsableFields(), &InputField::IsSelected); }

void AnswerTyping::Start() {
    const auto usable = UsableFields();
    if (usable.empty() || IsUnderWay()) return;
    if (std::ranges::count(usable, left)) return left->Select();
    if (!Continue()) usable.front()->Select();
}

static bool isEmpty(const InputField* field) { return field->Text().trimmed().isEmpty(); }

bool AnswerTyping::Continue() {
    const auto usable = UsableFields();
    const auto empty = std::ranges::find_if(usable, isEmpty);
    if (empty != usable.end()) (*empty)->Select();
    return empty != usable.end();
}

void AnswerTyping::Stop(bool forNow) {
    for (auto* field : UsableFields()) field->Deselect();
    if (forNow) return;
    left = nullptr;
    wasJudged = true;
}

void AnswerTyping::GoOnFrom(const InputField& field) {
    if (IsUnderWay()) return; // the step has moved on by itself
    const auto usable = UsableFields();
    const auto next = std::ranges::upper_bound(usable, &field, isReadBefore);
    if (next == usable.end()) return OnDone();
    const auto open = wasJudged ? next : std::find_if(next, usable.end(), isEmpty);
    (open == usable.end() ? *next : *open)->Select();
}
}
