/*
 * Fills in the room's title and shows it for a limited time.
 */
#include "palace/visit/view/hud/hud_room_title.h"

namespace palace {

// A number or loci of 0 hides its part. "Attic" with 3 loci becomes "Attic    3".
void HUDRoomTitle::Adjust(const QString& name, int number, int loci) {
    textNumber->SetActive(number > 0);
    textNumber->SetText(QString::number(number));
    textTitle->SetText(loci > 0 ? Format("{0}    {1}", name, loci) : name);
    lociGroup->SetActive(loci > 0);
}

void HUDRoomTitle::Glimpse() {
    FadeTo(1);
    // Must follow FadeTo, which would cancel this call.
    hold = AsyncResolver->DelayedCall({this, [this] { FadeTo(0); }}, HUDFadeSeconds + HoldSeconds);
}

void HUDRoomTitle::Cancel() {
    // Fades out only if the title was still waiting to go.
    if (AsyncResolver->CancelCall(hold)) FadeTo(0);
}

void HUDRoomTitle::FadeTo(double alpha) {
    AsyncResolver->CancelCall(hold);
    fade.Kill();
    fade = Item().Fade(alpha, HUDFadeSeconds);
}
}
