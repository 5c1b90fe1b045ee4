/*
 * Wires the permission dialogues into the framework by pairing each view type with the mediator
 * that drives it.
 */
#include "ui/permissions/permissions_module.h"
#include "ui/permissions/view/app_data_tracking.h"
#include "ui/permissions/view/notifications_request_palaces_popup_view.h"
#include "ui/permissions/view/notifications_request_screen.h"
#include "ui/permissions/view/permission_prompt.h"

namespace ui {

void PermissionsModule::PostConstruct() {
    // Must exist from the start: it subscribes to the notification centre's prompts, and nothing
    // would open for a prompt raised before that.
    InjectionBinder->Bind<PermissionPromptOpener>().ConstructOnStart();
    MediationBinder->Bind<PermissionPromptView>().To<PermissionPromptMediator>();
    MediationBinder->Bind<AppDataTrackingView>().To<AppDataTrackingMediator>();
    MediationBinder->Bind<NotificationsRequestScreenView>().To<NotificationsRequestScreenMediator>();
    MediationBinder->Bind<NotificationsRequestPopupView>().To<NotificationsRequestPopupMediator<NotificationsRequestPopupView>>();
    // The mediator is a template over its view, so the derived view needs an instantiation of its
    // own.
    MediationBinder->Bind<NotificationsRequestPalacesPopupView>()
        .To<NotificationsRequestPopupMediator<NotificationsRequestPalacesPopupView>>();
}
}
