#pragma once
#include "lesson_screens/view/components/bottom_sheet.h"

namespace lesson_screens {

// A plain sheet of praise or comfort: no sound, and its whole text at once. No page uses it; a step's is LessonPopupComponent.
class PopupComponent final : public BottomSheet {
public:
    static constexpr auto HeaderPositive = "Well done!", HeaderNegative = "Almost there.";

    void SetPositiveText(const QString& text) { contentPositive = text; }
    void SetNegativeText(const QString& text) { contentNegative = text; }
    void Show(PopupType type, const QString& buttonText);
    void Show(const QString& title, const QString& text, const QString& buttonText);
    void Show();
    void Hide();

private:
    QString contentPositive = "Incredible result! Keep it up!";
    QString contentNegative = "With some practice you will be able to do the task flawlessly";
};
}
