/*
 * Keeps the popup's bar current: a tick moves just the countdown, a change redraws the whole bar.
 */
#include "learning/hearts/view/hearts_popup.h"

namespace learning {

void HeartsPopupMediator::OnViewEnable() {
    EventMap->Map(HeartsEvent::Tick, this, [this](qint64 seconds) { View->heartsBar->UpdateTimer(seconds); });
    EventMap->Map(HeartsEvent::Changed, this, [this](int, int) { View->heartsBar->Show(*HeartsController); });
    // The events bring only later news, so the present state is drawn here.
    View->heartsBar->Show(*HeartsController);
}
}
