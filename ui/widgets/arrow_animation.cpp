/*
 * Builds one wiggle from the item's properties and repeats it with a pause for as long as the
 * arrow is meant to play and is enabled. Playing a disabled arrow only activates it, and enabling
 * then starts the sequence.
 */
#include "ui/widgets/arrow_animation.h"

namespace ui {

void ArrowAnimation::PostConstruct() {
    wiggle.emplace(Item(), AnimationParameters{Number("duration"), Number("angle"), Number("verticalMovement"),
                                               Number("horizontalMovement"), Number("scaling"), int(Number("loopsCount"))});
    playing = Flag("animateOnCreate");
}

void ArrowAnimation::OnViewEnable() {
    if (!playing) return;
    constexpr double pause = 2;
    // A restart in mid-swing would otherwise begin away from rest.
    wiggle->SetInitialState();
    Tween::Sequence(Node()).Append(wiggle->Trigger()).AppendInterval(pause).Loops(-1);
}

void ArrowAnimation::PlayAnimation() {
    playing = true;
    if (Enabled())
        OnViewEnable();
    else
        SetActive(true);
}

void ArrowAnimation::StopAnimation() {
    playing = false;
    wiggle->SetInitialState();
    if (Flag("hideWhenNotAnimated")) SetActive(false);
}
}
