/*
 * Gathers the toggles among the node's children once, in PostConstruct, and answers from their
 * current state. A toggle added later is neither listened to, nor listed, nor blocked.
 */
#include "ui/widgets/tags_selection_component.h"

namespace ui {

void TagsSelectionComponent::PostConstruct() {
    for (auto* child : Node().Children())
        if (auto* item = dynamic_cast<Toggle*>(child)) items.push_back(item);
    for (auto* item : items) BindTorvikEvent(item->OnValueChanged, [this](bool) { onChoiceChanged(); });
}

QStringList TagsSelectionComponent::GetTags() const {
    QStringList tags;
    for (auto* item : items)
        if (item->IsOn()) tags << item->Text();
    return tags;
}

void TagsSelectionComponent::SetBlockInput(bool blocked) {
    for (auto* item : items) item->SetInteractable(!blocked);
}
}
