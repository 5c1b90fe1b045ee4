#pragma once
#include "framework/module.h"

namespace ui {

// The layers, and what makes the things that stand on them.
void bindControls(IInjectionBinder& injection, IMediationBinder& mediation);
void makeLayers(); // once all that they need is bound
}
