/*
 * Turns the options of a lesson step into pairs, shows them and judges where the items were put. A
 * mediator builds the pairs, at once for texts and after loading for pictures, and the view passes
 * them on to the system component. From then on the signals for placed and returned items keep the
 * main button in step with the number of empty places. Judging reads the occupiers directly and
 * keeps no answer of its own.
 */
#include "lesson_screens/view/pairs/lesson_drag_and_drop_screen.h"
#include <QJsonArray>

namespace lesson_screens {

Routine LessonDragAndDropScreenView::SetContent(std::vector<DragAndDropPair> pairs, QString instruction, double holdTime) {
    SetHeader(instruction);
    co_await systemComponent->SetContent(pairs, holdTime);
    // The first count has to wait for the filling to end, since the places are added one by one
    // over several frames.
    ShowItemsLeft();
}

void LessonDragAndDropScreenView::OnViewEnable() {
    BindTorvikEvent(systemComponent->onItemPlaced, &LessonDragAndDropScreenView::ShowItemsLeft);
    BindTorvikEvent(systemComponent->onItemReturned, &LessonDragAndDropScreenView::ShowItemsLeft);
}

void LessonDragAndDropScreenView::ShowItemsLeft() {
    const auto& places = systemComponent->Places();
    // Counts the places without an occupier: with 2 of 5 filled, the button reads "3/5 items
    // left". An item in the hand still occupies the place it was taken from, so the count changes
    // at the drop and not at the grab.
    const auto left = std::ranges::count(places, nullptr, &DragAndDropPlaceComponent::Occupier);
    if (left == 0 && !places.empty())
        SetMainButtonKind(LessonButtonKind::Check);
    else
        SetMainButtonKind(LessonButtonKind::Custom, QString("%1/%2 items left").arg(left).arg(places.size()));
    SetMainButtonEnabled(left == 0);
}

// If places 0, 1 and 2 hold item 0, nothing and item 1, the options are [0, -1, 1] and the answer
// is wrong, because only place 0 holds its own item.
JudgedAnswer LessonDragAndDropScreenView::GetAnswer() const {
    QJsonArray options;
    for (const auto* place : systemComponent->Places()) options.append(place->Occupier() ? place->Occupier()->ID() : -1);
    return {options, std::ranges::all_of(systemComponent->Places(), &DragAndDropPlaceComponent::OccupierIsCorrect)};
}

// An empty place has no item to carry the mark, so the place itself shows the mood.
void LessonDragAndDropScreenView::ValidateAnswers(bool) {
    for (auto* place : systemComponent->Places())
        place->Occupier() ? place->Occupier()->SetMark(place->OccupierIsCorrect()) : place->SetMood("wrong");
}

void LessonDragAndDropScreenView::HideValidation() {
    for (auto* place : systemComponent->Places()) place->Occupier() ? place->Occupier()->SetMark({}) : place->SetMood("");
}

void LessonDragAndDropScreenView::HideWrongAnswersValidation() {
    for (auto* place : systemComponent->Places()) {
        if (place->OccupierIsCorrect()) continue;
        // The mark is removed before ClearPlace, after which the item can no longer be reached
        // through this place.
        place->Occupier() ? place->Occupier()->SetMark({}) : place->SetMood("");
        // This adds a home and leaves the vector of Places() alone, so the loop can go on. Each
        // item sent home also raises onItemReturned, which updates the button.
        systemComponent->ClearPlace(*place);
    }
}

// A correct item no longer takes touches, so it can be neither dragged nor tapped home.
void LessonDragAndDropScreenView::LockCorrectAnswers() {
    for (auto* place : systemComponent->Places())
        if (place->OccupierIsCorrect()) place->Occupier()->SetBlockRaycasts(false);
}

void LessonDragAndDropScreenMediator::OnAwake() {
    View->SetMainButtonEnabled(false);
    QStringList urls;
    for (const auto& option : StepData.dragToMatchOptions) urls << option.dragToMatchOptionImageUrl;
    LoadPictures(urls, {this, &LessonDragAndDropScreenMediator::OnPicturesLoaded});
}

void LessonDragAndDropScreenMediator::OnPicturesLoaded() {
    std::vector<DragAndDropPair> pairs;
    for (const auto& option : StepData.dragToMatchOptions)
        pairs.push_back({.label = option.dragToMatchOptionTitle, .pictureUrl = option.dragToMatchOptionImageUrl});
    // The lambda holds its own copy of the pairs, as the local vector ends with this function.
    FillOverFrames([this, pairs] {
        return View->SetContent(pairs, StepData.dragToMatchQuestion, ConfigController->Config().Features.DragAndDropHoldTime);
    });
}

// Nothing has to be loaded here: the pictureUrl of each pair stays empty and only the text is
// shown.
void LessonDragAndDropTextScreenMediator::OnAwake() {
    View->SetMainButtonEnabled(false);
    std::vector<DragAndDropPair> pairs;
    for (const auto& option : StepData.dragToMatchTextOptions)
        pairs.push_back({.label = option.dragToMatchTextOptionTextTop, .text = option.dragToMatchTextOptionTextBottom});
    FillOverFrames([this, pairs] {
        return View->SetContent(pairs, StepData.dragToMatchTextQuestion, ConfigController->Config().Features.DragAndDropHoldTime);
    });
}
}
