#pragma once
#include "framework/module.h"

namespace ui {

// The popups service and the message popup.
void bindPopups(IInjectionBinder& injection, IMediationBinder& mediation);
}
