#pragma once
#include "lesson_screens/view/multiple_choice/multiple_choice_item_component.h"

namespace lesson_screens {

enum class MultipleChoiceSystemMode { Single, Multiple };

template <class Content> struct ChoiceOption {
    Content content;
    bool isCorrect = false;
};

// The options of a question, in the order given; it stands on a Tiles. Each screen fills it once.
class MultipleChoiceSystemComponent final : public TorvikViewDispatcher {
public:
    Signal<bool> onItemChangedValue;

    void SetItemsMultipleChoice(const std::vector<ChoiceOption<QString>>& options, MultipleChoiceSystemMode mode);
    void SetItemsCategorise(const std::vector<ChoiceOption<QString>>& options, MultipleChoiceSystemMode mode);
    void SetItemsImage(const std::vector<ChoiceOption<Image>>& options, MultipleChoiceSystemMode mode);
    const std::vector<MultipleChoiceItemComponent*>& Items() const { return items; }

private:
    template <class Content>
    void SetItems(const char* templateName, void (MultipleChoiceItemComponent::*fill)(const Content&),
                  const std::vector<ChoiceOption<Content>>& options, MultipleChoiceSystemMode mode);

    std::vector<MultipleChoiceItemComponent*> items;
};
}
