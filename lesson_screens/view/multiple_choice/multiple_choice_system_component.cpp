/*
 * Turns a list of options into toggle tiles. The public methods differ only in the template and
 * the setter that they hand to SetItems, which makes the tiles, fills them in the order of the
 * options and routes every toggle's change into one signal.
 */
#include "lesson_screens/view/multiple_choice/multiple_choice_system_component.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void MultipleChoiceSystemComponent::SetItems(const char* templateName, void (MultipleChoiceItemComponent::*fill)(const QString&),
                                             const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode) {
    // Made once, before the loop, so that all tiles of a Single question share it; one made for
    // each tile would tie nothing together.
    const ToggleGroup toggleGroup;
    items = ui::reuseChildren<MultipleChoiceItemComponent>(dynamic_cast<Panel&>(Node()), templateName, options.size());
    for (std::size_t i = 0; i < items.size(); ++i) {
        auto& item = *items[i];
        item.ID = int(i);
        item.CorrectAnswer = options[i].isCorrect;
        (item.*fill)(options[i].content);
        if (mode == MultipleChoiceSystemMode::Single) item.Item().SetGroup(toggleGroup);
        item.Item().SetProperty("several", mode == MultipleChoiceSystemMode::Multiple);
        // Only the new state is passed on, not which tile changed, so a listener has to look
        // through Items() for that.
        BindTorvikEvent(item.Item().OnValueChanged, [this](bool isOn) { onItemChangedValue(isOn); });
    }
}

void MultipleChoiceSystemComponent::SetItemsMultipleChoice(const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode) {
    SetItems("ChoiceText", &MultipleChoiceItemComponent::SetLabelLeft, options, mode);
}

void MultipleChoiceSystemComponent::SetItemsCategorise(const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode) {
    SetItems("ChoiceCategory", &MultipleChoiceItemComponent::SetLabelCenter, options, mode);
}

void MultipleChoiceSystemComponent::SetItemsImage(const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode) {
    SetItems("ChoicePicture", &MultipleChoiceItemComponent::SetImage, options, mode);
}
}
