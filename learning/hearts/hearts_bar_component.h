#pragma once
#include "engine_layer/view.h"

namespace learning {

class IHeartsController;

// A row of hearts and the countdown to the next one. In a template: HeartsBar { name: "hearts" }
class HeartsBarComponent final : public TorvikView {
public:
    void SetHeartsMax(int count);
    void UpdateHearts(int hearts);
    void UpdateTimer(qint64 seconds);
    void UpdateTimerVisibility(bool visible) { countdown->SetActive(visible); }
    // All four, as things stand.
    void Show(const IHeartsController& hearts);

private:
    Widget<Panel> container{this, "items"};
    Widget<Panel> countdown{this, "countdown"};
    Widget<Label> textTimer{this, "timer"};
    std::vector<Panel*> items;
};
}
