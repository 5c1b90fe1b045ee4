#include "ui/controls/ui_control.h"
#include <QRegularExpression>

namespace ui {

UIControl::UIControl(const char* n, UIBehavior b, Configurations c, TypeKey d, const char* s) :
    name(n), behavior(b), configurations(c), dataType(d), standIn(s) {}

UIControl::~UIControl() = default;

QString UIControl::PlainName() const {
    static const QRegularExpression kind("(Screen|Popup)$"), wordStart("(?<=[a-z])(?=[A-Z])");
    auto words = ToString().remove(kind).replace(wordStart, " ");
    return words.left(1) + words.mid(1).toLower();
}
}
