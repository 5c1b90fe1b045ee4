#pragma once
#include "ui/widgets/lesson_button_component.h"

namespace lesson_screens {

enum class PopupType { Positive = 1, Negative = 2 };

// A header, a text and a button that slide up from the lower edge. Its template is a BottomSheet.
class BottomSheet : public TorvikViewDispatcher {
public:
    static constexpr double ShowTime = 0.2;
    Signal<> onClick;

    bool IsShown() const { return shown; }

protected:
    void PostConstruct() override;
    void SetTexts(const QString& title, const QString& text, const QString& label);
    void SetType(PopupType type);
    void Slide(bool up, double seconds);
    bool IsMoving() const { return slide.IsActive(); }
    // Moves one of the sheet's own numbers.
    Tween TweenProperty(const char* name, double to, double seconds);

    Widget<Panel> sheet{this, "sheet"};
    Widget<ui::LessonButtonComponent> button{this, "button"};

private:
    Widget<Label> header{this, "verdict"};
    Widget<Label> content{this, "content"};
    Tween slide;
    bool shown = false;
};
}
