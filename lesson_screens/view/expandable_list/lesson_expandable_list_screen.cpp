#include "lesson_screens/view/expandable_list/lesson_expandable_list_screen.h"

namespace lesson_screens {

void LessonExpandableListScreenView::SetContent(const std::vector<ExpandableListItemData>& items) {
    expandableSystem->SetContent(items, *scroll);
    itemsCount = int(items.size());
}

void LessonExpandableListScreenView::OnViewEnable() {
    BindTorvikEvent(expandableSystem->onItemFirstTimeExpanded, [this] {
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
    View->SetContent(items);
    Ready();
    if (items.empty()) Finished();
}

// A time limit may have answered the step before its last item is opened.
void LessonExpandableListScreenMediator::OnEnabled() {
    EventMap->Map(*View, LessonExpandableListScreenView::OnAllItemsExpanded, this, [this] {
        if (!IsFinished()) Finished();
    });
}
}
