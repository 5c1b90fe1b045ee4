/*
 * Keeps the menu, the mode button and the loci balance at hand above a popup. The menu press goes
 * straight to the HUD's mediator, while the mode press is only signalled, so the popup that owns
 * the bar decides what it does.
 */
#pragma once
#include "engine_layer/view.h"
#include "learning/loci/loci_controller.h"
#include "palace/visit/hud_mediator_behaviour.h"
#include "ui/hud/palace_presence.h"

namespace palace {

// What stays in reach above a popup in a palace: the HUD's menu and, if its template says so, the user's loci.
class PalacePopupBar final : public TorvikViewDispatcher {
public:
    void HideMenu() { buttonMenu->SetActive(false); }
    void OfferModeButton() {
        // The binding is tested first, because HUD() dereferences what it gets and may be asked
        // only when a HUD is bound.
        buttonModeMenu->SetActive(InjectionBinder->IsBound<IHUDMediatorBehaviour>() && !HUD().Switches().DoNotShowModeButton());
    }
    // Looked up on each call and not stored, so the bar holds on to no HUD.
    IHUDMediatorBehaviour& HUD() const { return *InjectionBinder->Get<IHUDMediatorBehaviour>(); }

    Signal<> OnModeMenu;

private:
    void PostConstruct() override {
        BindTorvikEvent(buttonMenu->OnClick, [this] { HUD().OnMenu(); });
        BindTorvikEvent(buttonModeMenu->OnClick, [this] { OnModeMenu(); });
    }

    void OnViewEnable() override {
        // Outside a palace the bar stays hidden, though its balance is still kept up to date.
        bar->SetActive(PalacePresence->IsInMemoryPalace());
        EventMap->Map(learning::LociEvent::Changed, this, &PalacePopupBar::ShowBalance);
        ShowBalance();
    }

    void OnViewDisable() override { EventMap->UnmapAll(); }
    void ShowBalance() { textLociBalance->SetText(QString::number(LociController->Loci())); }

    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<IEventMap> EventMap{this};
    Inject<ui::IPalacePresence> PalacePresence{this};
    Inject<learning::ILociController> LociController{this};
    Widget<Panel> bar{this, "bar"};
    Widget<Button> buttonMenu{this, "menu"}, buttonModeMenu{this, "modeMenu"};
    Widget<Label> textLociBalance{this, "balance"};
};
}
