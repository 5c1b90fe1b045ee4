/*
 * Binds the gallery, the controller, the view's mediator and the command chains of the avatar. A
 * start event runs its commands one after the other and ends in a complete or a fail event.
 */
#include "accounts/avatar/avatar_module.h"
#include "accounts/avatar/internal/avatar_commands.h"
#include "accounts/avatar/internal/avatar_controller.h"
#include "accounts/avatar/internal/empty_gallery.h"
#include "accounts/avatar/view/avatar_view.h"

namespace accounts {

void AvatarModule::PostConstruct() {
    InjectionBinder->Bind<IGallery, EmptyGallery>();
    InjectionBinder->Bind<IAvatarController, AvatarController>();
    MediationBinder->Bind<AvatarView>().To<AvatarMediator>();

    // The order matters: the steps share the Avatar of the start event, and the last saves the URL
    // that the upload has filled in.
    CommandBinder->Bind(AvatarEvent::SetFromGalleryStart)
        .To<AvatarGetImageFromGalleryCommand>()
        .To<AvatarDeleteToReplaceCommand>()
        .To<AvatarUploadCommand>()
        .To<AvatarUrlUpdateCommand>()
        .InSequence()
        .OnComplete(AvatarEvent::SetFromGallerySuccess)
        .OnFail(AvatarEvent::SetFromGalleryFail);
    // Storage comes first, while the profile still holds the URL that DeleteFromStorage checks.
    CommandBinder->Bind(AvatarEvent::DeleteStart)
        .To<AvatarDeleteCommand>()
        .To<AvatarRemoveFromProfileCommand>()
        .InSequence()
        .OnComplete(AvatarEvent::DeleteComplete)
        .OnFail(AvatarEvent::DeleteError);
    CommandBinder->Bind(AuthEvent::UpdateProfileSuccess).And(AuthEvent::ProfileChanged).To<AvatarTryUpdateCommand>();
}
}
