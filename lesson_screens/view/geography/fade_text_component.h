#pragma once
#include "engine_layer/view.h"

namespace lesson_screens {

// The caption of a place: it fades in, stays as long as it takes to read, and fades out.
class FadeTextComponent final : public TorvikView {
public:
    void ShowMessage(const QString& name, const QString& addition, const QString& description, const QString& note);
    void Hide();
    void SetAtTop(bool on) { Item().SetProperty("atTop", on); } // of the map, in place of its foot

private:
    static constexpr double FadeDuration = 0.2;

    static double CalculateShowTime(const QString& text) { return text.size() < 50 ? 5 : text.size() < 75 ? 8 : 10; }
    void SetContent(const QString& name, const QString& addition, const QString& description, const QString& note);
    Panel& Item() const { return dynamic_cast<Panel&>(Node()); }
    Routine FadeOutAfter(double seconds);
    void FadeTo(double alpha);

    Widget<Label> textHeader{this, "title"};
    Widget<Label> textDescription{this, "description"};
    Tween fade;
};
}
