/*
 * Shows cards to be opened and finishes the step when each has been opened once. The pictures are
 * loaded first, then the cards are added over several frames, and the view counts first openings
 * until they match the number of items.
 */
#include "lesson_screens/view/expandable_list/lesson_expandable_list_screen.h"

namespace lesson_screens {

Routine LessonExpandableListScreenView::SetContent(std::vector<ExpandableListItemData> items) {
    // Set before the cards are built, so opening early ones cannot reach the total too soon.
    itemsCount = int(items.size());
    return expandableSystem->SetContent(items, &*scroll);
}

void LessonExpandableListScreenView::OnViewEnable() {
    BindTorvikEvent(expandableSystem->onItemFirstTimeExpanded, [this] {
        // A card reports its first opening once, so reopening it does not count.
        if (++expandedItemsCount == itemsCount) Dispatch(OnAllItemsExpanded);
    });
}

void LessonExpandableListScreenMediator::OnAwake() {
    View->SetHeader(StepData.Question, StepData.Prompt);
    View->SetMainButtonEnabled(false);
    QStringList urls;
    for (const auto& option : StepData.Options) urls << option.SpriteUrl;
    LoadPictures(urls, {this, &LessonExpandableListScreenMediator::OnPicturesLoaded});
}

void LessonExpandableListScreenMediator::OnPicturesLoaded() {
    std::vector<ExpandableListItemData> items;
    for (const auto& option : StepData.Options) items.push_back({option.Title, option.Text, option.SpriteUrl});
    // With no cards there is no opening to wait for, and the step would never finish.
    if (items.empty()) return Finished();
    FillOverFrames([this, items] { return View->SetContent(items); });
}

// A time limit may have answered the step before its last item is opened.
void LessonExpandableListScreenMediator::OnEnabled() {
    EventMap->Map(*View, LessonExpandableListScreenView::OnAllItemsExpanded, this, [this] {
        if (!IsFinished()) Finished();
    });
}
}
