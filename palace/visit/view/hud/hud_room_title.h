/*
 * Declares the title that appears on entering a room: Adjust sets the text, Glimpse shows it, and
 * Cancel ends it early.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "palace/visit/view/hud/hud_fade.h"

namespace palace {

// Names the room that was entered, for some seconds.
class HUDRoomTitle final : public ui::WidgetView<Panel> {
public:
    void Adjust(const QString& name, int number, int loci);
    void Glimpse();
    void Cancel();

private:
    // Counted from the end of the fade in, so the title starts to go 0.3 + 5 = 5.3 seconds after
    // Glimpse.
    static constexpr double HoldSeconds = 5;

    void FadeTo(double alpha);

    Inject<IAsyncResolver> AsyncResolver{this};
    Widget<Label> textNumber{this, "roomNumber"}, textTitle{this, "roomName"};
    Widget<Panel> lociGroup{this, "roomLoci"};
    IAsyncResolver::CallId hold = IAsyncResolver::DefaultCallId;
    Tween fade;
};
}
