/*
 * Declares the event constants of the permission flow, each built from an owner type and a name,
 * so the two called AuthorisationStart differ by their type.
 */
#pragma once
#include "framework/core/event.h"

namespace ui {

// Each comes just before the start-up asks for its permission.
struct ATTEvent {
    inline static constexpr Event<> AuthorisationStart{type<ATTEvent>, "AuthorisationStart"};
};

struct NotificationsEvent {
    inline static constexpr Event<> AuthorisationStart{type<NotificationsEvent>, "AuthorisationStart"};
};

// Sent by the screen's mediator once it has blocked both buttons.
struct NotificationsRequestScreenEvent {
    inline static constexpr Event<> OnAllow{type<NotificationsRequestScreenEvent>, "OnAllow"};
    inline static constexpr Event<> OnLater{type<NotificationsRequestScreenEvent>, "OnLater"};
};
}
