/*
 * Declares the main menu's tab bar and the mediator behind it. The view knows nothing of screens
 * being opened: it sends one event for each tab and is told which screen is active and how many
 * transfers are urgent. The mediator gets these from the injected controllers, and owns the
 * interval call that keeps the count fresh.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/view.h"
#include "palace/transfer/transfer_controller.h"
#include "palace/transfer/transfer_palaces_controller.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screens_controller.h"

namespace profile {

// The main menu's tabs.
class BottomPanelView final : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnMicroLessons{type<BottomPanelView>, "OnMicroLessons"};
    inline static constexpr Event<> OnMindPalaces{type<BottomPanelView>, "OnMindPalaces"};
    inline static constexpr Event<> OnTransfer{type<BottomPanelView>, "OnTransfer"};
    inline static constexpr Event<> OnProfile{type<BottomPanelView>, "OnProfile"};

    // Hides the whole tab, whereas UpdateActiveScreen merely stops a tab from being pressed.
    void SetTransferEnabled(bool on) { buttonTransfer->SetActive(on); }
    // The badge is seen if active is true and the counter is above zero.
    void UpdateTransferCounter(bool active, int counter);
    void UpdateActiveScreen(const ui::ScreenBase* screen); // its tab cannot be pressed, and looks selected

private:
    void OnViewEnable() override;
    // Undoes the bindings of OnViewEnable, so that enabling the view again does not bind them
    // twice.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<Button> buttonMicroLessons{this, "buttonMicroLessons"}, buttonMindPalaces{this, "buttonMindPalaces"};
    Widget<Button> buttonTransfer{this, "buttonTransfer"}, buttonProfile{this, "buttonProfile"};
    Widget<Panel> objectTransfersCounter{this, "objectTransfersCounter"};
    Widget<Label> textTransfersCounter{this, "textTransfersCounter"};
};

class BottomPanelMediator final : public MediatorOf<BottomPanelView> {
    void PostConstruct() override;
    void OnViewEnable() override;
    void OnViewDisable() override;
    // Has the event open the screen, and selects the tab at once if that screen is already active.
    void MapTab(const Event<>& pressed, const ui::Screen<>& screen);
    void OnScreenShown(const ui::ScreenBase* screen);
    void TryOpenScreen(const ui::Screen<>& screen);
    void TryUpdateTransferCounter();

    Inject<ui::IPopupController> PopupController{this};
    Inject<ui::IScreensController> ScreensController{this};
    Inject<palace::ITransferController> TransferController{this};
    Inject<palace::ITransferPalacesController> TransferPalacesController{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    // Set when the view is enabled with the transfer feature on, and cancelled when it is
    // disabled.
    IAsyncResolver::CallId transferCounterIntervalCallId = IAsyncResolver::DefaultCallId;
};
}
