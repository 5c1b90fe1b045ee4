/*
 * Turns a row of toggles into one rating: a press goes through SetStars, which clamps the number
 * and relights the whole row.
 */
#include "lesson_screens/view/components/stars_component.h"

namespace lesson_screens {

void StarsComponent::PostConstruct() {
    for (auto* child : Node().Children()) {
        stars.push_back(&dynamic_cast<Toggle&>(*child));
        // The size is read after the push, so the first star is worth 1. At rating 4, pressing
        // star 2 turns it off and gives 1.
        BindTorvikEvent(stars.back()->OnValueChanged, [this, value = int(stars.size())](bool on) { SetStars(on ? value : value - 1); });
    }
}

void StarsComponent::SetStars(int newRating) {
    newRating = std::clamp(newRating, 0, int(stars.size()));
    if (std::exchange(rating, newRating) == newRating) return;
    for (int i = 0; i < int(stars.size()); ++i) stars[i]->SetIsOnSilent(i < rating);
    onRatingChanged(newRating);
}

void StarsComponent::SetBlockInput(bool block) {
    for (auto* star : stars) star->SetInteractable(!block);
}
}
