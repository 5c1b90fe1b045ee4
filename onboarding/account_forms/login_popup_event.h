#pragma once
#include "framework/core/event.h"

namespace onboarding {

struct LoginPopupEvent {
    // The user leaves the popup that offers a guest a real sign-in, towards the e-mail form.
    inline static constexpr Event<> OptOut{type<LoginPopupEvent>, "OptOut"};
};
}
