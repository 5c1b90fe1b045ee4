#pragma once
#include "engine_layer/view.h"

namespace lesson_screens {

// The caption of a place: it fades in, stays as long as it takes to read, and fades out.
class FadeTextComponent final : public TorvikView {
public:
    void ShowMessage(const QString& name, const QString& addition, const QString& description, const QString& note);
    void Hide();

private:
    Panel& Item() const { return dynamic_cast<Panel&>(Node()); }
    Routine FadeOutAfter(double seconds);
    void FadeTo(double alpha);

    Widget<Label> textHeader{this, "title"};
    Widget<Label> textDescription{this, "description"};
    Tween fade;
};
}
