#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// Shows pictures of content/art one after the other.
class ImageAnimator final : public WidgetView<Picture> {
public:
    const QStringList& Sprites() const { return sprites; }
    void SetSprites(const QStringList& names);
    int CurrentFrame() const { return frame; }
    int TotalFrames() const { return int(sprites.size()); }
    void Play(); // from the start, when it has run to its end
    void Pause() { playing = false; }
    bool Reverse = false;
    Signal<int> OnFrameChanged;
    Signal<> OnComplete; // whenever the last picture comes

private:
    void PostConstruct() override;
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
    void Update(double seconds);
    bool Step();
    QStringList sprites;
    int frame = 0;
    double waited = 0;
    bool playing = false;
};
}
