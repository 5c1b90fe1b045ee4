/*
 * Runs the answer sheet: the Show with texts stores type and wording, then the plain Show slides
 * the sheet in, plays the matching sound and signals. Hide folds the text back first, so that the
 * next Show starts folded.
 */
#include "lesson_screens/view/components/lesson_popup_component.h"
#include "engine/sound/audio.h"

namespace lesson_screens {

void LessonPopupComponent::PostConstruct() {
    BindTorvikEvent(buttonExpandShrink->OnClick, [this] { SetExpanded(!expanded); });
    BottomSheet::PostConstruct();
}

void LessonPopupComponent::Show(const QString& title, const QString& message, const QString& label, bool positive) {
    popupType = positive ? PopupType::Positive : PopupType::Negative;
    SetType(popupType);
    SetTexts(title, message, label);
    Show();
}

void LessonPopupComponent::Show() {
    if (IsShown() || IsMoving()) return;
    Slide(true, ShowTime);
    Audio::Now().Play(popupType == PopupType::Positive ? "right" : "wrong");
    onOpen();
}

void LessonPopupComponent::Hide(bool animate) {
    if (!IsShown() || IsMoving()) return;
    if (expanded) SetExpanded(false);
    // Without animation it still goes through Slide, only in 0.01 seconds.
    Slide(false, animate ? ShowTime : 0.01);
    onClose();
}

void LessonPopupComponent::SetExpanded(bool on) {
    expanded = on;
    buttonExpandShrink->SetText(on ? "Hide" : "See more");
    textArea->SetScrollPosition(0);
    expansion.Kill();
    expansion = TweenProperty("expansion", on ? 1 : 0, ShowTime);
}
}
