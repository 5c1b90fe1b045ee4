/*
 * Carries an option's state over to the look of its marker and its shape.
 */
#include "lesson_screens/view/geography/map_buttons.h"

namespace lesson_screens {

void ButtonBase::SetState(OptionState to) {
    // Setting the same state again does nothing, so a running fade is not restarted.
    if (std::exchange(state, to) == to) return;
    marker.SetProperty("look", records::nameOf(to));
    SetStateImpl(to);
}

void ButtonCountry::SetStateImpl(OptionState to) { map.SetLook(shape, records::nameOf(to)); }

void ButtonPicture::SetStateImpl(OptionState to) {
    constexpr double fadeDuration = 0.2;
    // When correct, the old colour is kept, for it is still seen while the cover fades from 1 to 0
    // over the picture.
    if (to != OptionState::Correct) map.SetLook(shape, to == OptionState::Default && wasClicked ? "Clicked" : records::nameOf(to));
    const auto get = [&map = map, shape = shape] { return map.Cover(shape); };
    const auto set = [&map = map, shape = shape](double cover) { map.SetCover(shape, cover); };
    fade.Kill();
    fade = Tween::To(map, fadeDuration, get, set, to == OptionState::Correct ? 0. : 1.);
}
}
