/*
 * Hands one stop's bonus, place and checkmark to its label as text and properties, and keeps no
 * copy of them.
 */
#pragma once
#include "ui/widgets/widget_view.h"

namespace learning {

// One stop on a module's progress bar.
class LociProgressBarComponent final : public ui::WidgetView<Label> {
public:
    // Each call overwrites the text and all three properties, so a reused label keeps nothing of
    // its former stop. 25 loci read "+25".
    void Show(double shareOfBar, double shareOfALesson, int loci, bool isChecked) {
        Item().SetText(QStringLiteral("+%1").arg(loci));
        Item().SetProperty("share", shareOfBar);
        Item().SetProperty("lessonShare", shareOfALesson);
        Item().SetProperty("checked", isChecked);
    }
};
}
