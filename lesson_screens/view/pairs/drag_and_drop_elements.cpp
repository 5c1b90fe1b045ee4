#include "lesson_screens/view/pairs/drag_and_drop_elements.h"

namespace lesson_screens {

void DragAndDropItemComponent::Show(int option, const DragAndDropPair& pair) {
    id = option;
    shown = pair;
    picture->Show(pair.pictureUrl);
    text->SetText(pair.text);
    Rect().SetProperty("entry", option);
}

void DragAndDropPlaceComponent::MakeTarget(int option, const QString& label) {
    id = option;
    Rect().SetProperty("entry", option);
    Rect().SetProperty("label", label);
}

// A home keeps a faint copy of its item, which is seen while that is in the hand.
void DragAndDropPlaceComponent::SetOccupier(DragAndDropItemComponent* item) {
    occupier = item;
    if (item) item->Place = this;
    const auto ghost = item && !IsTargetPlace() ? item->Shown() : DragAndDropPair();
    ghostPicture->Show(ghost.pictureUrl);
    ghostText->SetText(ghost.text);
    SetMood("");
}
}
