/*
 * Puts text into a label and switches the label off when the text is empty or only white space.
 * The longer form also turns alignment flags into one Qt alignment.
 */
#include "ui/show_text.h"
#include "records/config/config_quiz.h"

namespace ui {

void showText(Label& label, const QString& text) {
    label.SetText(text);
    label.SetActive(!text.trimmed().isEmpty());
}

void showText(Label& label, const QString& text, int alignment) {
    using enum records::TextAlignment;
    const auto has = [alignment](records::TextAlignment flag) { return alignment & int(flag); };
    // The first match wins: Center together with Right gives the centre.
    const auto place = has(Center) || has(Geometry)   ? Qt::AlignHCenter
                       : has(Right)                   ? Qt::AlignRight
                       : has(Justified) || has(Flush) ? Qt::AlignJustify
                                                      : Qt::AlignLeft;
    showText(label, text);
    label.SetProperty("align", int(place));
}
}
