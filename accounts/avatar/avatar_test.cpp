/*
 * Tests the avatar together with the sign-in, profile and storage modules against a test server.
 * One test follows the picture through changes of the profile's URL and repeated failures; the
 * other puts its own gallery in place to reach the later steps of a replacement.
 */
#include "accounts/account/account_module.h"
#include "accounts/avatar/avatar_controller.h"
#include "accounts/avatar/avatar_module.h"
#include "accounts/avatar/internal/avatar_commands.h"
#include "engine/device/gallery.h"
#include "services/storage/storage_module.h"
#include "tests/support/auth_fixture.h"

namespace accounts::avatar_test {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Replaces the modules of the base fixture by the wider set that the avatar needs, then signs in
// as a guest, who starts without a photo URL.
struct AccountLifeAvatar : AuthTest {
    AccountLifeAvatar() {
        Stop();
        Start<services::ConfigModule, services::ValidationModule, services::ServerModule, services::StorageModule, CustomerIdModule,
              AuthModule, UserModule, UserDataModule, AccountModule, AvatarModule>();
        Configure(configuration);
        Hear(AuthEvent::LogInSuccess);
        LogIn(AuthMethod::Guest);
    }
};

TEST_F(AccountLifeAvatar, TheAvatarFollowsTheProfileAndNoChainWaitsForEver) {
    auto& avatar = *Get<IAvatarController>();
    Hear(AvatarEvent::LoadFail, AvatarEvent::DeleteError, AvatarEvent::SetFromGalleryFail);
    avatar.Load();
    EXPECT_THAT(Heard(), ElementsAre("LoadFail PhotoUrlIsEmpty"));
    // A failed load counts as loaded, which is what makes the avatar empty here.
    EXPECT_TRUE(avatar.IsEmpty());

    // The long delay keeps the downloads pending while the URL changes twice.
    Switch({.slow = {"/media"}, .delay = std::chrono::minutes(10)});
    for (const QString picture : {"/media/fox.webp", "/media/moon.webp"}) { // the second while the first is on its way
        services::ValidationFailReason reason{};
        ASSERT_TRUE(Auth().TryChangeProfileAvatarUrl(server.BaseUrl() + picture, true, reason));
        FramesUntil([&] { return Auth().User()->PhotoUrl.endsWith(picture) && !avatar.IsLoaded(); });
    }
    // AvatarTryUpdateCommand did nothing for the second URL, as the avatar was not loaded then. It
    // is OnDownloaded that notices the old URL and loads again.
    Switch({});
    FramesUntil([&] { return avatar.IsLoaded(); });
    ASSERT_TRUE(avatar.Avatar());
    EXPECT_EQ(avatar.Avatar()->Sprite.Size(), QSize(256, 256));

    // Deletion fails for want of a storage, and the replacement because EmptyGallery picks
    // nothing. The second round shows that both chains can start again after a failure.
    for (int round = 0; round < 2; ++round) {
        avatar.Delete();
        avatar.SetFromGallery();
        EXPECT_THAT(Outcome(), ElementsAre("DeleteError", "SetFromGalleryFail"));
    }
    // Loading again drops the picture, although the profile still has its URL.
    avatar.Load();
    EXPECT_THAT(Heard(), ElementsAre("LoadFail AlreadyLoaded"));
    EXPECT_TRUE(avatar.IsEmpty());
}

TEST_F(AccountLifeAvatar, APickedPictureIsScaledAndItsAddressGoesIntoTheProfile) {
    struct Gallery final : IGallery {
        void PickImage(const QString&, const QString&, const Callback<QString>& onPicked) override {
            // Answers after the call has returned, with the path as it was during the call.
            Stage::Post([onPicked, picked = path] { onPicked(picked); });
        }
        QString path;
    };
    const auto gallery = std::make_shared<Gallery>();
    Get<IInjectionBinder>()->RebindValue<IGallery>(gallery);
    QSize scaled;
    Get<IEventDispatcher>()->AddListener(AvatarEvent::GetFromGallerySuccess,
                                         {owner.get(), [&](const Image& sprite, const QString&) { scaled = sprite.Size(); }});
    Hear(AvatarEvent::GetFromGalleryFail, AvatarEvent::UploadFail, AvatarEvent::SetFromGalleryFail);
    const auto pick = [&](const QByteArray& file) {
        Storage::Write(gallery->path = Storage::DataPath("picked"), file);
        Get<IAvatarController>()->SetFromGallery();
        return Outcome();
    };
    EXPECT_THAT(pick("no picture"), ElementsAre("GetFromGalleryFail LoadFromPathFail", "SetFromGalleryFail"));
    // A binary PGM of 4 by 3 pixels, one byte each. It decodes, and the failed deletion of an old
    // picture does not stop the chain, so the upload is the step that fails.
    EXPECT_THAT(pick("P5 4 3 255 " + QByteArray(4 * 3, 'x')), ElementsAre("UploadFail UploadToStorageFail", "SetFromGalleryFail"));
    // The width sets the factor: 1024 / 4 = 256, and 3 * 256 = 768.
    EXPECT_EQ(scaled, QSize(1024, 768));

    // What would follow an upload, and a deletion.
    const auto avatar = std::make_shared<Avatar>(Avatar{.Url = server.BaseUrl() + "/media/moon.webp"});
    Run<AvatarUrlUpdateCommand>(avatar);
    EXPECT_THAT(Outcome(), Contains("done"));
    // The same URL is refused, and the command has to fail rather than wait for a profile event.
    Run<AvatarUrlUpdateCommand>(avatar);
    EXPECT_THAT(Outcome(), Contains(HasSubstr("SameValue")));
    // When the profile cannot be saved the removal fails, and the URL must still be there after
    // coming back.
    Switch({.failing = {"/identity"}});
    Run<AvatarRemoveFromProfileCommand>();
    EXPECT_THAT(Outcome(), Contains(testing::StartsWith("failed:")));
    Switch({});
    ComeBack();
    EXPECT_EQ(Auth().User()->PhotoUrl, avatar->Url);
}
}
