/*
 * Fills a card and ticks it the first time it opens, telling its listeners once.
 */
#include "lesson_screens/view/expandable_list/expandable_list_item_component.h"
#include "ui/widgets/tween_animation.h"

namespace lesson_screens {

void ExpandableListItemComponent::Configure(const ExpandableListItemData& data) {
    imageTop->Show(data.SpriteUrl);
    imageTop->SetActive(!data.SpriteUrl.isEmpty());
    textTitle->SetText(data.Title);
    textTitle->SetActive(!data.Title.trimmed().isEmpty());
    textContent->SetText(data.Content);
    tick->SetActive(false);
}

void ExpandableListItemComponent::OnToggleValueChanged(bool on) {
    ExpandableToggle::OnToggleValueChanged(on);
    // Closing is tested first, so it never uses up the first opening. Later openings stop here
    // too, after the base class has handled them.
    if (!on || std::exchange(expandedOnce, true)) return;
    tick->SetActive(true);
    ui::bounce(*tick);
    OnFirstTimeExpanded();
}
}
