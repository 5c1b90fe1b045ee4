/*
 * Fills the sheet, slides it and passes on taps on its button, but only while it is up or on its
 * way up.
 */
#include "lesson_screens/view/components/bottom_sheet.h"
#include "engine/canvas/input.h"

namespace lesson_screens {

void BottomSheet::PostConstruct() {
    BindTorvikEvent(button->onClick, [this] {
        if (shown) onClick();
    });
}

void BottomSheet::SetTexts(const QString& title, const QString& text, const QString& label) {
    header->SetText(title);
    content->SetText(text);
    button->SetKind(ui::LessonButtonKind::Custom, label);
}

void BottomSheet::SetType(PopupType type) { sheet->SetProperty("mood", type == PopupType::Positive ? "right" : "wrong"); }

void BottomSheet::Slide(bool up, double seconds) {
    Input::IgnoreSecondTap();
    // Set before the movement starts, so a tap during the slide down is already ignored.
    shown = up;
    slide.Kill();
    // Active during both movements; only a finished slide down switches the sheet off.
    sheet->SetActive(true);
    slide = TweenProperty("raised", up ? 1 : 0, seconds).OnComplete([this] { sheet->SetActive(shown); });
}

Tween BottomSheet::TweenProperty(const char* name, double to, double seconds) {
    const auto get = [this, name] { return sheet->Property(name).toDouble(); };
    const auto set = [this, name](double value) { sheet->SetProperty(name, value); };
    return Tween::To(Node(), seconds, get, set, to);
}
}
