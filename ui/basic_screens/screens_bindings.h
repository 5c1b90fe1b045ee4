/*
 * Declares the binding of the basic screens service for an injection binder.
 */
#pragma once
#include "framework/module.h"

namespace ui::basic {

void bindScreens(IInjectionBinder& injection);
}
