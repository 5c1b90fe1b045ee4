#pragma once
#include "palace_engine/internal/scene/clicks.h"
#include "palace_engine/internal/scene/text_label.h"

namespace palace_engine {

struct CaptionShowingData {
    CaptionsMode Mode{};
    bool Immediate = false;
    std::optional<bool> NoteIsEmpty; // absent: no mark
};

// The label that floats at an item, with a mark for its note. It turns to the player and can be clicked.
class ItemCaptionComponent final : public UpdatedComponent {
public:
    static ItemCaptionComponent& New(SpaceNode& parent); // inactive and hidden
    Signal<>& OnClick() { return caption->Get<ClickableObjectComponent>()->OnClick; }
    void Configure(const QString& text, const CaptionShowingData& data);
    void SetCaptionEnable(bool state, bool immediate);
    void Dismiss(bool immediate); // hides, and then is free again

private:
    static constexpr double CheckDistance = 4.5, AppearAnimationDuration = 0.5, DisappearAnimationDuration = 0.15;
    void Update(double) override;
    void OnDisable() override;
    void OnScaled();
    void Face(Vector3 camera);

    SpaceNode *caption = nullptr, *label = nullptr, *mark = nullptr;
    Tween scaling;
    bool activateByDistance = false, isShown = false, isDismissed = false;
};

// A caption is in use while it is active.
class PoolCaptionsComponent final : public SpaceBehaviour {
public:
    ItemCaptionComponent& GetInstance();

private:
    static constexpr int StartPoolCapacity = 15;
    void OnAwake() override {
        for (int i = 0; i < StartPoolCapacity; ++i) ItemCaptionComponent::New(Node());
    }
};
}
