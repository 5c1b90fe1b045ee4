/*
 * Declares the view with the three counters of the main menu. It holds no state beyond its
 * widgets: the mediator pushes values in through the setters, and presses leave as events. Looks
 * such as the selection are passed on as named properties of the buttons.
 */
#pragma once
#include "engine_layer/view.h"

namespace profile {

// Hearts, loci and streak at a glance.
class TopPanelView final : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnLoci{type<TopPanelView>, "OnLoci"};
    inline static constexpr Event<> OnHearts{type<TopPanelView>, "OnHearts"};
    inline static constexpr Event<> OnStreak{type<TopPanelView>, "OnStreak"};

    void UpdateHearts(int amount) { heartsComponent->SetText(QString::number(amount)); }
    void UpdateHeartsTimer(qint64 secondsLeft);
    // Apart from the text, so that the timer can be hidden without being cleared.
    void UpdateHeartsTimerVisible(bool visible) { heartsComponent->SetProperty("noteVisible", visible); }
    void UpdateLoci(int amount) { lociComponent->SetText(QString::number(amount)); }
    void UpdateStreak(bool enabled, int day, bool isExtended);
    void SetHeartsSelected(bool on) { heartsComponent->SetProperty("selected", on); }
    void SetLociSelected(bool on) { lociComponent->SetProperty("selected", on); }
    void SetStreakSelected(bool on) { streaksComponent->SetProperty("selected", on); }

private:
    void OnViewEnable() override;
    // Pairs with OnViewEnable, which binds the clicks again each time.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    // The quoted names end in "Counter" and the fields in "Component", so renaming one does not
    // rename the other.
    Widget<Button> heartsComponent{this, "heartsCounter"};
    Widget<Button> lociComponent{this, "lociCounter"};
    Widget<Button> streaksComponent{this, "streakCounter"};
};
}
