/*
 * Declares the views and mediators of three popups: an offer to unlock a room for loci, an
 * invitation to a closed room, and the news that a room is open. Views hold widgets bound by name
 * and send events; mediators hold the injected data and decide what a press does. The two that
 * present a room share RoomPopupView for its number, title and description.
 */
#pragma once
#include "engine_layer/logger.h"
#include "learning/loci/loci_controller.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/catalogue/room_popup_data.h"
#include "ui/popups/dismissible_popup_view.h"
#include "ui/popups/popup_mediator.h"
#include "ui/widgets/remote_picture.h"

// The popups on the way to a new room. Inside a palace their templates add a PalacePopupBar.
namespace palace {

// None is what a default option has, and it stands for no offer.
enum class RoomUnlockPopupOptionType { None = 0, SpendLoci = 3 };

struct RoomUnlockPopupOptionData {
    RoomUnlockPopupOptionType Type{};
    int LociToSpend = 0;

    static RoomUnlockPopupOptionData SpendLoci(int amount) { return {RoomUnlockPopupOptionType::SpendLoci, amount}; }
};

class RoomUnlockPopupView final : public ui::DismissiblePopupView {
public:
    // Carries the option itself, so the mediator need not ask the view what was on offer.
    inline static constexpr Event<RoomUnlockPopupOptionData> OnButtonClick{type<RoomUnlockPopupView>, "OnButtonClick"};
    // Without an option it says how many loci are missing.
    void Configure(const MemoryPalaceRoom& room, const std::optional<RoomUnlockPopupOptionData>& offer, int balance);

private:
    void OnViewEnable() override;

    Widget<Label> textTitle{this, "title"}, textMissing{this, "missing"};
    Widget<Toggle> option{this, "option"};
    Widget<Button> buttonUnlock{this, "unlock"};
    // Read at the press and not when the button is bound, because Configure may replace it while
    // the popup is open.
    RoomUnlockPopupOptionData offered;
};

class RoomUnlockPopupMediator final : public ui::PopupMediator<RoomUnlockPopupView> {
    void OnViewEnable() override;
    // Runs again on loci changes, so it must be repeatable: Configure writes each widget anew.
    void Offer();
    void OnLociChanged();
    // Called when the popup is shown, which may come after a wait behind another popup that sold
    // the same room.
    void CloseIfUnlocked();
    void OnButtonClick(const RoomUnlockPopupOptionData& option);

    Logger Log{this, LogLevel::Warning};
    Inject<RoomUnlockPopupData> Data{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
    Inject<learning::ILociController> LociController{this};
};

class RoomPopupView : public ui::DismissiblePopupView {
public:
    void SetInfo(const MemoryPalaceRoom& room, const QString& description);

private:
    Widget<Label> textRoomNumber{this, "number"}, textTitle{this, "title"}, textDescription{this, "description"};
};

class OpenRoomSuccessPopupView final : public RoomPopupView {
    void OnViewEnable() override;
};

class OpenRoomSuccessPopupMediator final : public ui::PopupMediator<OpenRoomSuccessPopupView> {
    void OnViewEnable() override;

    Inject<OpenRoomSuccessPopupData> Data{this};
};

class MemoryPalaceOpenRoomPopupView final : public RoomPopupView {
public:
    // Has no argument: the mediator knows the room from its data.
    inline static constexpr Event<> OnUnlock{type<MemoryPalaceOpenRoomPopupView>, "OnUnlock"};
    void SetPreview(const QString& url) { preview->Show(url); }

private:
    void OnViewEnable() override;

    Widget<ui::RemotePicture> preview{this, "preview"};
    Widget<Button> buttonUnlock{this, "unlock"};
};

class MemoryPalaceOpenRoomPopupMediator final : public ui::PopupMediator<MemoryPalaceOpenRoomPopupView> {
    void OnViewEnable() override;
    void OnUnlock();

    Logger Log{this, LogLevel::Warning};
    Inject<MemoryPalaceOpenRoomPopupData> Data{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
};
}
