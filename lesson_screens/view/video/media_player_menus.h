/*
 * Declares the menus as their owner sees them: it sets the current values, opens or closes them
 * and listens to two signals. Which panel is shown rests on a single pointer, so an open submenu
 * counts as open too.
 */
#pragma once
#include "engine_layer/view.h"
#include "services/settings/settings.h"

namespace lesson_screens {

using services::StreamingResolution;

// The player's menus of quality and speed. A choice closes them, and is told when it is a new one.
class MediaPlayerMenus final : public TorvikViewDispatcher {
public:
    Signal<StreamingResolution> OnQualityChosen;
    Signal<float> OnSpeedChosen;

    // Static, so that a stored speed can be checked before any menu has been made.
    static bool OffersSpeed(float speed);
    void SetQualityInfo(StreamingResolution quality, bool offersAuto);
    void SetSpeedInfo(float speed);
    bool IsOpen() const { return open; }
    // Opening leads to the main menu even from a submenu, which is what the back buttons rely on.
    void SetOpen(bool on) { Show(on ? &*optionsMenu : nullptr); }

private:
    void PostConstruct() override;
    template <class T, std::size_t Count>
    void Offer(Panel& list, const std::pair<T, const char*> (&choices)[Count], Label& label, Signal<T>& onChosen);
    void Show(Panel* menu);

    Widget<Panel> optionsMenu{this, "optionsMenu"};
    Widget<Panel> optionsQualityMenu{this, "qualityMenu"};
    Widget<Panel> optionsSpeedMenu{this, "speedMenu"};
    Widget<Button> buttonQualityMenu{this, "qualityEntry"};
    Widget<Button> buttonSpeedMenu{this, "speedEntry"};
    Widget<Button> buttonQualityMenuBack{this, "qualityBack"};
    Widget<Button> buttonSpeedMenuBack{this, "speedBack"};
    Widget<Panel> qualityToggles{this, "qualities"};
    Widget<Panel> speedToggles{this, "speeds"};
    Widget<Label> textVideoQuality{this, "quality"};
    Widget<Label> textVideoSpeed{this, "speed"};
    // Null when closed, else one of the three panels above. Only Show may change it, or a panel
    // could stay visible unnoticed.
    Panel* open = nullptr;
};
}
