/*
 * Declares the card step: the view counts openings and raises one event, and the mediator turns
 * that event into the end of the step.
 */
#pragma once
#include "lesson_screens/view/expandable_list/expandable_list_system_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/reading_and_choices.h"

namespace lesson_screens {

class LessonExpandableListScreenView final : public LessonStepScreenView {
public:
    inline static constexpr Event<> OnAllItemsExpanded{type<LessonExpandableListScreenView>, "OnAllItemsExpanded"};

    Routine SetContent(std::vector<ExpandableListItemData> items);

private:
    void OnViewEnable() override;

    Widget<ExpandableListSystemComponent> expandableSystem{this, "items"};
    Widget<ScrollView> scroll{this, "scroll"};
    /* Together with the count below it decides when all are open; neither is reset, so the content
       is meant to be set once. */
    int itemsCount = 0;
    int expandedItemsCount = 0;
};

class LessonExpandableListScreenMediator final
    : public LessonStepScreenMediator<LessonExpandableListScreenView, records::LessonStepDataExpandableList> {
    bool HasCorrectStatement() const override { return false; }
    void OnAwake() override;
    void OnEnabled() override;
    /* The button is off from OnAwake until the step is finished, by the cards or otherwise. */
    void OnFinished() override { View->SetMainButtonEnabled(true); }
    void OnPicturesLoaded();
};
}
