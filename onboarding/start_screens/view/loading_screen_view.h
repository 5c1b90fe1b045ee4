/*
 * A screen that adds nothing to its base class.
 */
#pragma once
#include "ui/screens/screen_view.h"

namespace onboarding {

class LoadingScreenView final : public ui::ScreenViewCanvas {};
}
