/*
 * Moves the keyboard from field to field of an answer. Follow takes the fields and listens to
 * them, and Start or Continue selects one. Enter then leads through GoOnFrom to the next field or
 * to OnDone. Which field comes next depends on its place on the canvas and on its turn, worked out
 * afresh from its text and the verdicts noted by the last Stop for good.
 */
#include "lesson_screens/view/shell/answer_typing.h"
#include <algorithm>

namespace lesson_screens {

// Goes depth first, so a field comes before those nested in it. The node itself isn't included.
std::vector<InputField*> AnswerTyping::FieldsBelow(const SceneNode& node) {
    std::vector<InputField*> found;
    for (auto* child : node.Children()) {
        if (auto* field = dynamic_cast<InputField*>(child)) found.push_back(field);
        std::ranges::copy(FieldsBelow(*child), std::back_inserter(found));
    }
    return found;
}

void AnswerTyping::Follow(const std::vector<InputField*>& to) {
    // The old handlers must go before the new fields come, or a field no longer followed could
    // still change left and move the selection.
    bindings.RemoveAll();
    fields.clear();
    for (auto* field : to) {
        fields.push_back(field->Weak());
        bindings.Add(field->OnBeginEdit, {this, [this] { OnChanged(); }});
        bindings.Add(field->OnValueChanged, {this, [this](const QString&) { OnChanged(); }});
        bindings.Add(field->OnEndEdit, {this, [this, field](const QString&, EndEditReason reason) {
                                            OnChanged();
                                            // Enter clears left, as the next field is chosen at
                                            // once. After another way of leaving, the field is
                                            // remembered so that Start can go back to it.
                                            left = reason == EndEditReason::Submitted ? nullptr : field;
                                            if (!left) GoOnFrom(*field);
                                        }});
    }
}

static bool isReadBefore(const InputField* a, const InputField* b) {
    const auto place = [](const InputField* field) {
        // Rounding puts fields with tiny differences in height on one line: at y 100.2 and 100.4
        // both count as 100, and x decides.
        const auto corner = field->ToCanvas({}).toPoint();
        return std::pair(corner.y(), corner.x());
    };
    return place(a) < place(b);
}

// Fields are held weakly, so those that were destroyed just drop out. The sort is done on each
// call because the layout may have changed since.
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
    // The pointer in left may be stale, so it is compared with the usable fields before it is
    // used.
    if (usable.empty() || IsUnderWay()) return;
    (std::ranges::count(usable, left) ? left : NextOf(usable))->Select();
}

AnswerTyping::Turn AnswerTyping::TurnOf(const InputField* field) const {
    if (field->Text().trimmed().isEmpty()) return Turn::Open;
    const auto verdict = std::ranges::find(verdicts, field, &Verdict::field);
    // A verdict holds for the exact text it was given on. If "cat" was wrong, the field is Open;
    // once changed to "car" it is Filled.
    if (verdict == verdicts.end() || verdict->text != field->Text()) return Turn::Filled;
    return verdict->isRight ? Turn::Right : Turn::Open;
}

InputField* AnswerTyping::NextOf(const std::vector<InputField*>& usable) const {
    // Takes the lowest turn and, among equals, the first in reading order: Filled, Open, Open
    // gives the second field.
    const auto next = std::ranges::min_element(usable, {}, [this](auto* field) { return TurnOf(field); });
    return next == usable.end() ? nullptr : *next;
}

bool AnswerTyping::Continue() {
    auto* next = NextOf(UsableFields());
    const bool isOpen = next && TurnOf(next) == Turn::Open;
    if (isOpen) next->Select();
    return isOpen;
}

void AnswerTyping::Stop(bool forNow) {
    for (auto* field : UsableFields()) field->Deselect();
    if (forNow) return;
    // Cleared after the loop, because ending an edit may have just set it.
    left = nullptr;
    NoteVerdicts();
}

// Some steps mark only what is wrong. Where no field is, they were not judged, or the fault lies in a list among them.
void AnswerTyping::NoteVerdicts() {
    verdicts.clear();
    for (const auto& weak : fields)
        if (auto* field = static_cast<InputField*>(weak.lock().get()))
            verdicts.push_back({field, field->Text(), field->Property("mood") != "wrong"});
    // If no field is marked wrong, there is nothing to tell them apart by, so filled ones stay
    // Filled instead of being skipped as Right.
    if (std::ranges::all_of(verdicts, &Verdict::isRight)) verdicts.clear();
}

void AnswerTyping::GoOnFrom(const InputField& field) {
    if (IsUnderWay()) return; // the step has moved on by itself
    const auto usable = UsableFields();
    // The search starts behind the given field and doesn't wrap round, so an open field above
    // isn't picked here. It needs the order in which UsableFields sorts.
    auto* next = NextOf({std::ranges::upper_bound(usable, &field, isReadBefore), usable.end()});
    // Nothing follows, or only what was right before, so Enter finishes the answer.
    if (!next || TurnOf(next) == Turn::Right) return OnDone();
    next->Select();
}
}
