/*
 * Lets others hear of a press on the streak counter, without any data.
 */
#pragma once
#include "framework/core/event.h"

namespace profile {

struct TopPanelEvent {
    inline static constexpr Event<> StreaksButtonClicked{type<TopPanelEvent>, "StreaksButtonClicked"};
};
}
