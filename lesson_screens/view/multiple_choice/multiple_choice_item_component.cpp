/*
 * Fills one option tile with a text or a picture and shows its verdict. If the expected widget
 * isn't found, a warning is logged and the tile stays as it was.
 */
#include "lesson_screens/view/multiple_choice/multiple_choice_item_component.h"
#include "ui/widgets/remote_picture.h"
#include "ui/widgets/tween_animation.h"

namespace lesson_screens {

void MultipleChoiceItemComponent::SetLabel(const char* name, const QString& text, const char* warning) {
    // The cast gives null for a missing node as well as for one that is no label, so one check
    // serves both.
    auto* label = dynamic_cast<Label*>(Node().Find(name));
    if (!label) return Log.Warn(warning);
    label->SetText(text);
    Item().SetText(text);
}

void MultipleChoiceItemComponent::SetImage(const QString& url) {
    auto* node = Node().Find("image");
    auto* picture = node ? node->Get<ui::RemotePicture>() : nullptr;
    if (!picture) return Log.Warn("Image is not assigned!");
    picture->Show(url);
    // A picture has no text, so its place stands in for it: ID 0 becomes "Picture 1".
    Item().SetText(Format("Picture {0}", ID + 1));
}

// The tile shows by itself whether it is selected.
void MultipleChoiceItemComponent::SetState(MultipleChoiceItemVisualState state) {
    using enum MultipleChoiceItemVisualState;
    const QString verdict = state == CorrectSelected ? "right" : state == WrongSelected ? "wrong" : "";
    Item().SetState(verdict);
    // A missed correct option gets the mark but an empty verdict, which sets it apart from one the
    // user chose.
    Item().SetProperty("mark", state == Correct ? "right" : verdict);
    // Only options the user selected are animated.
    if (state == CorrectSelected) ui::bounce(Item());
    if (state == WrongSelected) ui::shake(Item());
}
}
