/*
 * Shows a caption for a time that depends on the length of its text. Each new message replaces the
 * text, cancels the pending fade-out and starts a new cycle.
 */
#include "lesson_screens/view/geography/fade_text_component.h"

namespace lesson_screens {

void FadeTextComponent::SetContent(const QString& name, const QString& addition, const QString& description, const QString& note) {
    const bool isNameAlone = addition.isEmpty() && description.isEmpty();
    // "Rome", the note "old" and the addition "Tiber" give "Rome (old): Tiber".
    textHeader->SetText(name + (note.isEmpty() ? "" : " (" + note + ")") + (addition.isEmpty() ? "" : ": " + addition));
    textHeader->SetActive(!isNameAlone);
    // A name alone moves to the description label, and the header is hidden.
    textDescription->SetText(isNameAlone ? name : description);
    textDescription->SetActive(!textDescription->Text().isEmpty());
}

void FadeTextComponent::ShowMessage(const QString& name, const QString& addition, const QString& description, const QString& note) {
    SetContent(name, addition, description, note);
    const double showTime = CalculateShowTime(name + addition + description + note);
    // The timer of the previous message would otherwise fade out this one too early.
    StopAllCoroutines();
    FadeTo(1);
    // The time for fading in is added, so reading time starts at full opacity.
    StartCoroutine([this, showTime] { return FadeOutAfter(FadeDuration + showTime); });
}

Routine FadeTextComponent::FadeOutAfter(double seconds) {
    co_await Seconds(seconds);
    FadeTo(0);
}

void FadeTextComponent::FadeTo(double alpha) {
    fade.Kill();
    fade = Item().Fade(alpha, FadeDuration);
}

void FadeTextComponent::Hide() {
    StopAllCoroutines();
    fade.Kill();
    Item().SetAlpha(0);
}
}
