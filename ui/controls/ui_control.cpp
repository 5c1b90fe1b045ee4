/*
 * Stores what describes a control; the name is kept as a pointer, so its text must outlive the
 * control.
 */
#include "ui/controls/ui_control.h"

namespace ui {

UIControl::UIControl(const char* n, UIBehavior b, Configurations c, TypeKey d) : name(n), behavior(b), configurations(c), dataType(d) {}

UIControl::~UIControl() = default;
}
