/*
 * Declares a bottom sheet with a text that a button unfolds and folds, and with signals for its
 * owner.
 */
#pragma once
#include "lesson_screens/view/components/bottom_sheet.h"

namespace lesson_screens {

// The sheet that explains an answer. While it moves, it ignores Show and Hide.
class LessonPopupComponent final : public BottomSheet {
public:
    // Raised as soon as the slide has been asked for, not when it ends. An ignored Show or Hide
    // raises neither.
    Signal<> onOpen, onClose;

    void Show(const QString& title, const QString& message, const QString& label, bool positive);
    void Show();
    void Hide(bool animate);
    void SetLoadingState() { button->SetKind(ui::LessonButtonKind::Loading); }
    void SetDefaultState() { button->SetKind(ui::LessonButtonKind::Continue); }
    void ScaleInRuntime(double factor) { sheet->SetScale(factor); }

private:
    void PostConstruct() override;
    void SetExpanded(bool on);

    Widget<Button> buttonExpandShrink{this, "more"};
    Widget<ScrollView> textArea{this, "text"};
    // The plain Show picks its sound by this.
    PopupType popupType = PopupType::Positive;
    Tween expansion;
    bool expanded = false;
};
}
