/*
 * Steps a picture through a list of sprites as time passes, and shows and announces, at most once
 * per update, the frame that the steps end on.
 */
#include "ui/widgets/image_animator.h"
#include "engine/scene/stage.h"

namespace ui {

void ImageAnimator::PostConstruct() {
    sprites = Item().Property("sprites").toStringList();
    playing = Flag("playOnStart");
    Reverse = Flag("reverse");
    Item().SetProperty("art", sprites.value(int(Number("startFrame"))));
}

void ImageAnimator::OnViewEnable() { BindTorvikEvent(Stage::Now().OnLateUpdate, &ImageAnimator::Update); }

void ImageAnimator::SetSprites(const QStringList& names) {
    sprites = names;
    if (frame >= TotalFrames()) frame = 0;
}

void ImageAnimator::Play() {
    if (!Reverse && frame == TotalFrames() - 1) frame = 0;
    playing = true;
}

void ImageAnimator::Update(double seconds) {
    if (!playing || sprites.isEmpty()) return;
    double frameDuration = 1 / Number("framesPerSecond");
    bool changed = false;
    // At 10 frames per second, 0.25 seconds make two steps and leave 0.05 for the next update.
    for (waited += seconds; waited >= frameDuration; waited -= frameDuration) changed |= Step();
    if (!changed) return;
    Item().SetProperty("art", sprites[frame]);
    OnFrameChanged(frame);
    if (frame == TotalFrames() - 1) OnComplete();
}

bool ImageAnimator::Step() {
    int next = frame + (Reverse ? -1 : 1);
    playing = Flag("loop") || (next >= 0 && next < TotalFrames());
    // The total is added so that the remainder is not negative: back from frame 0 of 5 is (-1 + 5)
    // % 5 = 4.
    if (playing) frame = (next + TotalFrames()) % TotalFrames();
    return playing;
}
}
