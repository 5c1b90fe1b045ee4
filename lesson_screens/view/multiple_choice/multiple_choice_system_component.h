#pragma once
#include "lesson_screens/view/multiple_choice/multiple_choice_item_component.h"

namespace lesson_screens {

enum class MultipleChoiceSystemMode { Single, Multiple };

struct ChoiceOption {
    QString content; // a text, or a picture's address
    bool isCorrect = false;
};

// The options of a question, in the order given; it stands on a Tiles. Each screen fills it once.
class MultipleChoiceSystemComponent final : public TorvikViewDispatcher {
public:
    Signal<bool> onItemChangedValue;

    void SetItemsMultipleChoice(const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode);
    void SetItemsCategorise(const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode);
    void SetItemsImage(const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode);
    const std::vector<MultipleChoiceItemComponent*>& Items() const { return items; }

private:
    void SetItems(const char* templateName, void (MultipleChoiceItemComponent::*fill)(const QString&),
                  const std::vector<ChoiceOption>& options, MultipleChoiceSystemMode mode);

    std::vector<MultipleChoiceItemComponent*> items;
};
}
