/*
 * Declares the commands behind the avatar's start events and the profile events. The steps of a
 * replacement share a base class and one Avatar, in which each finds what the steps before it have
 * left. The two steps of a deletion take no argument, since they work on the profile's current
 * URL.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/avatar/avatar_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"

// The steps that replace and remove the picture.
namespace accounts {

class AvatarStep : public Command<std::shared_ptr<Avatar>> {
protected:
    // The end of a step unmaps everything in here, so a listener that has to outlive the step does
    // not belong in it.
    Inject<IEventMap> EventMap{this};
    Inject<IAvatarController> AvatarController{this};
};

class AvatarGetImageFromGalleryCommand final : public AvatarStep {
    void Execute(const std::shared_ptr<Avatar>& avatar) override;
};

// The old picture never stands in the way of a new one.
class AvatarDeleteToReplaceCommand final : public AvatarStep {
    void Execute(const std::shared_ptr<Avatar>&) override;
};

// Needs the Sprite of the gallery step, and fills in Url.
class AvatarUploadCommand final : public AvatarStep {
    void Execute(const std::shared_ptr<Avatar>& avatar) override;
};

class AvatarUrlUpdateCommand final : public AvatarStep {
    Inject<IAuthController> AuthController{this};
    void Execute(const std::shared_ptr<Avatar>& avatar) override;
};

class AvatarDeleteCommand final : public Command<> {
    Inject<IEventMap> EventMap{this};
    Inject<IAvatarController> AvatarController{this};
    void Execute() override;
};

// Saves an empty URL, and fails when the profile refuses it or cannot be saved.
class AvatarRemoveFromProfileCommand final : public Command<> {
    Inject<IEventMap> EventMap{this};
    Inject<IAuthController> AuthController{this};
    void Execute() override;
};

// Fetches a loaded picture again, whose address may have changed.
class AvatarTryUpdateCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<IAuthController> AuthController{this};
    Inject<IAvatarController> AvatarController{this};
    void Execute() override;
};
}
