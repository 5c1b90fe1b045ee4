/*
 * Fills the palace card, swaps the groups at the bottom and fades the screen. The still picture is
 * kept in two versions, and the one that fits is picked again whenever the device reports a
 * change. The bottom groups and the whole screen have a tween each, and the old tween is killed
 * before a new one starts, so a call may come in the middle of a fade.
 */
#include "lesson_screens/view/memory_palace/lesson_memory_palace_screen_view.h"
#include "engine/device/device.h"

namespace lesson_screens {

void LessonMemoryPalaceScreenView::OnViewEnable() {
    BindTorvikEvent(Device::Now().OnChanged, &LessonMemoryPalaceScreenView::UpdateOrientation);
    // The event tells only of later changes, so the first picture is chosen here.
    UpdateOrientation();
}

void LessonMemoryPalaceScreenView::UpdateOrientation() {
    const bool isLandscape = Device::Now().Profile().IsLandscape();
    screenshotImage->SetImage(isLandscape ? screenshotLandscape : screenshotPortrait);
}

void LessonMemoryPalaceScreenView::SetPalaceInfo(const records::MemoryPalaceData& palace, const QString& description) {
    textTitle->SetText(palace.Title);
    textDescription->SetText(description);
    icon->Show(palace.IconUrl);
}

// What goes has gone before the other comes.
void LessonMemoryPalaceScreenView::SetBottomElements(BottomElements elements, bool immediate) {
    bottomFade.Kill();
    const bool isLoading = elements == BottomElements::Loading;
    // None falls on the hint's side here, which is why the branches below have to test for it
    // again.
    Panel &coming = isLoading ? *loadingGroup : *hintGroup, &going = isLoading ? *hintGroup : *loadingGroup;
    if (immediate) {
        going.SetAlpha(0);
        // The comparison yields 1 or 0, so None leaves both groups invisible.
        coming.SetAlpha(elements != BottomElements::None);
    } else if (elements == BottomElements::None) {
        // The more visible group sets the time for both: alphas of 0.4 and 0 give 0.5 * 0.4 = 0.2
        // seconds.
        const double seconds = FadeDuration * std::max(going.Alpha(), coming.Alpha());
        bottomFade = Tween::Sequence(Node()).Append(going.Fade(0, seconds)).Join(coming.Fade(0, seconds));
    } else {
        // A group that is partly gone needs less time, and the coming one gets the rest, so the
        // total stays 0.5: an alpha of 0.4 gives 0.1 seconds out and 0.4 in.
        const double seconds = HalfFadeDuration * going.Alpha();
        bottomFade = Tween::Sequence(Node()).Append(going.Fade(0, seconds)).Append(coming.Fade(1, FadeDuration - seconds));
    }
}

void LessonMemoryPalaceScreenView::SetScreenshots(const Image& portrait, const Image& landscape) {
    screenshotPortrait = portrait;
    screenshotLandscape = landscape;
    screenshotImage->SetActive(true);
    UpdateOrientation();
}

void LessonMemoryPalaceScreenView::GlobalFade(double to, Tween::Action onComplete) {
    // Otherwise two fades could pull the same alpha in opposite directions.
    globalFade.Kill();
    globalFade = Rect().Fade(to, FadeDuration).OnComplete(std::move(onComplete));
}
}
