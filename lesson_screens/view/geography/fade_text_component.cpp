#include "lesson_screens/view/geography/fade_text_component.h"

namespace lesson_screens {

static constexpr double captionFadeDuration = 0.2;

void FadeTextComponent::ShowMessage(const QString& name, const QString& addition, const QString& description, const QString& note) {
    const bool isNameAlone = addition.isEmpty() && description.isEmpty();
    textHeader->SetText(name + (note.isEmpty() ? "" : " (" + note + ")") + (addition.isEmpty() ? "" : ": " + addition));
    textHeader->SetActive(!isNameAlone);
    textDescription->SetText(isNameAlone ? name : description);
    textDescription->SetActive(!textDescription->Text().isEmpty());

    const auto length = name.size() + addition.size() + description.size() + note.size();
    const double showTime = length < 50 ? 5 : length < 75 ? 8 : 10;
    StopAllCoroutines();
    FadeTo(1);
    StartCoroutine([this, showTime] { return FadeOutAfter(captionFadeDuration + showTime); });
}

Routine FadeTextComponent::FadeOutAfter(double seconds) {
    co_await Seconds(seconds);
    FadeTo(0);
}

void FadeTextComponent::FadeTo(double alpha) {
    fade.Kill();
    fade = Item().Fade(alpha, captionFadeDuration);
}

void FadeTextComponent::Hide() {
    StopAllCoroutines();
    fade.Kill();
    Item().SetAlpha(0);
}
}
