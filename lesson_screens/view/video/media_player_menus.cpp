/*
 * Runs a main menu with two submenus, of which at most one panel is shown. The choices come from
 * two constant tables whose order must match the toggles in the panels, since the index alone
 * links a value, its text and its toggle. A user's choice sets the label, closes the menus and
 * raises a signal. Values that come from outside only mark a toggle and set the label.
 */
#include "lesson_screens/view/video/media_player_menus.h"

namespace lesson_screens {

// Adaptive has to stay first, because SetQualityInfo shows or hides the toggle at index 0.
static constexpr std::pair<StreamingResolution, const char*> videoQualities[] = {{StreamingResolution::Adaptive, "Auto"},
                                                                                 {StreamingResolution::x360p, "360"},
                                                                                 {StreamingResolution::x540p, "480"},
                                                                                 {StreamingResolution::x720p_HD, "720"},
                                                                                 {StreamingResolution::x1080p_FHD, "1080"}};
// These speeds are exact in binary floating point, so OffersSpeed and markChoice can compare them
// with plain equality.
static constexpr std::pair<float, const char*> videoSpeeds[] = {{0.5, "X0.5"},   {0.75, "X0.75"}, {1, "X1"},
                                                                {1.25, "X1.25"}, {1.5, "X1.5"},   {2, "X2"}};

// Each table entry needs a Toggle at its index; for a child of another type the cast throws.
static Toggle& toggleIn(Panel& list, std::size_t index) { return dynamic_cast<Toggle&>(*list.Children().at(index)); }

template <class T, std::size_t Count>
static void markChoice(Panel& list, const std::pair<T, const char*> (&choices)[Count], Label& label, T chosen) {
    for (std::size_t i = 0; i < Count; ++i) {
        // A value that is not in the table leaves the toggles and the label as they were.
        if (choices[i].first != chosen) continue;
        // Silent, so that showing a stored setting is not taken for a choice by the user.
        toggleIn(list, i).SetIsOnSilent(true);
        label.SetText(choices[i].second);
    }
}

template <class T, std::size_t Count>
void MediaPlayerMenus::Offer(Panel& list, const std::pair<T, const char*> (&choices)[Count], Label& label, Signal<T>& onChosen) {
    const ToggleGroup group;
    for (std::size_t i = 0; i < Count; ++i) {
        auto& toggle = toggleIn(list, i);
        toggle.SetText(choices[i].second);
        toggle.SetGroup(group);
        // The label and the signal are captured by reference, which works because both are members
        // of this object. The choice itself is copied.
        BindTorvikEvent(toggle.OnValueChanged, [this, &label, &onChosen, choice = choices[i]](bool isOn) {
            // In a group one tap changes two toggles. Ignoring the one that goes off leaves one
            // signal for each new choice.
            if (!isOn) return;
            label.SetText(choice.second);
            SetOpen(false);
            onChosen(choice.first);
        });
    }
}

void MediaPlayerMenus::PostConstruct() {
    BindTorvikEvent(buttonQualityMenu->OnClick, [this] { Show(&*optionsQualityMenu); });
    BindTorvikEvent(buttonSpeedMenu->OnClick, [this] { Show(&*optionsSpeedMenu); });
    // Back leads from a submenu to the main menu and does not close the whole.
    for (auto* back : {&*buttonQualityMenuBack, &*buttonSpeedMenuBack}) BindTorvikEvent(back->OnClick, [this] { SetOpen(true); });
    Offer(*qualityToggles, videoQualities, *textVideoQuality, OnQualityChosen);
    Offer(*speedToggles, videoSpeeds, *textVideoSpeed, OnSpeedChosen);
}

bool MediaPlayerMenus::OffersSpeed(float speed) { return std::ranges::count(videoSpeeds, speed, &std::pair<float, const char*>::first); }

void MediaPlayerMenus::SetQualityInfo(StreamingResolution quality, bool offersAuto) {
    toggleIn(*qualityToggles, 0).SetActive(offersAuto);
    // Default has no entry in the table, so it is shown as 720.
    markChoice(*qualityToggles, videoQualities, *textVideoQuality,
               quality == StreamingResolution::Default ? StreamingResolution::x720p_HD : quality);
}

void MediaPlayerMenus::SetSpeedInfo(float speed) { markChoice(*speedToggles, videoSpeeds, *textVideoSpeed, speed); }

void MediaPlayerMenus::Show(Panel* menu) {
    // Hiding comes first, so that no two panels show together. With null this is all that happens,
    // and the menus are closed.
    if (open) open->SetActive(false);
    open = menu;
    if (open) open->SetActive(true);
}
}
