#pragma once
#include "engine_layer/async_resolver.h"
#include "palace/visit/view/hud/hud_fade.h"

namespace palace {

// Names the room that was entered, for some seconds.
class HUDRoomTitle final : public ui::WidgetView<Panel> {
public:
    void Adjust(const QString& name, int number, int loci) {
        textNumber->SetActive(number > 0);
        textNumber->SetText(QString::number(number));
        textTitle->SetText(loci > 0 ? Format("{0}    {1}", name, loci) : name);
        lociGroup->SetActive(loci > 0);
    }

    void Glimpse() {
        FadeTo(1);
        hold = AsyncResolver->DelayedCall({this, [this] { FadeTo(0); }}, HUDFadeSeconds + HoldSeconds);
    }

    void Cancel() {
        if (AsyncResolver->CancelCall(hold)) FadeTo(0);
    }

private:
    static constexpr double HoldSeconds = 5;

    void FadeTo(double alpha) {
        AsyncResolver->CancelCall(hold);
        fade.Kill();
        fade = Item().Fade(alpha, HUDFadeSeconds);
    }

    Inject<IAsyncResolver> AsyncResolver{this};
    Widget<Label> textNumber{this, "roomNumber"}, textTitle{this, "roomName"};
    Widget<Panel> lociGroup{this, "roomLoci"};
    IAsyncResolver::CallId hold = IAsyncResolver::DefaultCallId;
    Tween fade;
};
}
