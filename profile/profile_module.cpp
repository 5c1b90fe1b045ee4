/*
 * Tells the mediation binder which mediator serves which view, for the profile, settings, account,
 * support and about screens and the popup for deleting an account. The pairs do not depend on each
 * other here, so their order carries no meaning.
 */
#include "profile/profile_module.h"
#include "profile/view/about_screen.h"
#include "profile/view/account/change_email_screens.h"
#include "profile/view/account/change_password_screen.h"
#include "profile/view/account/delete_account_popup.h"
#include "profile/view/account/personal_information_screen.h"
#include "profile/view/profile_screen.h"
#include "profile/view/profile_settings_screen.h"
#include "profile/view/support_screen.h"

namespace profile {

void ProfileModule::PostConstruct() {
    MediationBinder->Bind<ProfileScreenView>().To<ProfileScreenMediator>();
    MediationBinder->Bind<ProfileSettingsScreenView>().To<ProfileSettingsScreenMediator>();
    MediationBinder->Bind<PersonalInformationScreenView>().To<PersonalInformationScreenMediator>();
    // Changing the email takes two pairs, and the mediator of the second takes over the address
    // that the first one accepted.
    MediationBinder->Bind<ChangeEmailEmailScreenView>().To<ChangeEmailEmailScreenMediator>();
    MediationBinder->Bind<ChangeEmailPasswordScreenView>().To<ChangeEmailPasswordScreenMediator>();
    MediationBinder->Bind<ChangePasswordScreenView>().To<ChangePasswordScreenMediator>();
    MediationBinder->Bind<SupportScreenView>().To<SupportScreenMediator>();
    MediationBinder->Bind<AboutScreenView>().To<AboutScreenMediator>();
    // A popup is bound in the same way as a screen.
    MediationBinder->Bind<DeleteAccountPopupView>().To<DeleteAccountPopupMediator>();
}
}
