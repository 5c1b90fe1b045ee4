/*
 * Declares the view of a memory palace step: a section about the palace, a bottom area for loading
 * progress or an orientation hint, and a still picture. The mediator pushes content in through
 * setters. Fades of the whole screen take a callback, so that the caller can chain its next step
 * to their end.
 */
#pragma once
#include "lesson_screens/view/shell/lesson_step_screen_view.h"
#include "palace/visit/memory_palace_loading_component.h"
#include "records/config/memory_palace_data.h"
#include "ui/widgets/remote_picture.h"

namespace lesson_screens {

// Before the visit it names the palace, and after it shows the last that was seen there.
class LessonMemoryPalaceScreenView final : public LessonStepScreenView {
public:
    // The two groups share one place, so at most one of them is asked for at a time, and None
    // hides both.
    enum class BottomElements { None = 0, Loading = 1, OrientationHint = 2 };

    void SetPalaceInfo(const records::MemoryPalaceData& palace, const QString& description);
    void SetInfoSectionEnabled(bool on) { infoSection->SetActive(on); }
    // With immediate set the alphas jump to their end values; otherwise the change takes up to
    // half a second.
    void SetBottomElements(BottomElements elements, bool immediate);
    void UpdateLoadingProgress(const AssetBundleInfo& bundle) { progress->UpdateProgress(bundle); }
    void SetScreenshots(const Image& portrait, const Image& landscape); // without them it shows a palace from outside
    void ForceDarkTheme() { Rect().SetProperty("forceDark", true); }
    void GlobalFadeOut(Tween::Action onComplete) { GlobalFade(0, std::move(onComplete)); }
    void GlobalFadeIn(Tween::Action onComplete) { GlobalFade(1, std::move(onComplete)); }

private:
    static constexpr double FadeDuration = 0.5, HalfFadeDuration = FadeDuration / 2;

    bool ManageAudioListener() const override { return false; }
    void OnViewEnable() override;
    void UpdateOrientation();
    void GlobalFade(double to, Tween::Action onComplete);

    Widget<Panel> infoSection{this, "info"}, loadingGroup{this, "loadingGroup"}, hintGroup{this, "orientationHint"};
    Widget<ui::RemotePicture> icon{this, "icon"};
    Widget<Label> textTitle{this, "palace"}, textDescription{this, "description"};
    Widget<palace::MemoryPalaceLoadingComponent> progress{this, "palaceProgress"};
    Widget<Picture> screenshotImage{this, "still"};
    // Both are kept, so that turning the device only swaps the picture.
    Image screenshotPortrait, screenshotLandscape;
    // Held apart, so that starting a fade of one kind leaves the other running.
    Tween globalFade, bottomFade;
};
}
