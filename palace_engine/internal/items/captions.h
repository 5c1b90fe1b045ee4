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

    // Where it would float by itself, and how large it is there. How far it floats above that, or below, is the pool's to say.
    Vector3 Place(Vector3 camera) const;
    QSizeF Size() const;
    bool IsShown() const { return caption->IsActive() && isShown; }
    double lift = 0;

private:
    static constexpr double CheckDistance = 4.5, AppearAnimationDuration = 0.5, DisappearAnimationDuration = 0.15;
    void Update(double) override;
    void OnDisable() override;
    void OnScaled();
    double ScaleFrom(Vector3 camera) const;

    SpaceNode *caption = nullptr, *label = nullptr, *mark = nullptr;
    Tween scaling;
    bool activateByDistance = false, isShown = false, isDismissed = false;
};

// A caption is in use while it is active. Those that would lie on each other before the eye are moved apart.
class PoolCaptionsComponent final : public UpdatedComponent {
public:
    ItemCaptionComponent& GetInstance();

private:
    static constexpr int StartPoolCapacity = 15;
    void Update(double seconds) override;
    void OnAwake() override {
        for (int i = 0; i < StartPoolCapacity; ++i) ItemCaptionComponent::New(Node());
    }
};
}
