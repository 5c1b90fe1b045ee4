#include "palace/transfer/view/transfer_screen.h"
#include <algorithm>
#include "learning/hearts/not_enough_hearts_popup_mode.h"
#include "palace/catalogue/room_popup_data.h"
#include "palace/transfer/transfer_popup_data.h"
#include "services/settings/settings.h"
#include "ui/popups/info_popup_data.h"

namespace palace {

void TransferScreenView::SetTransfers(const TransferLists& transfers, const records::TransferExplainer& explainer) {
    std::vector<ui::RecyclingList::Row> rows;
    items.clear();
    const auto add = [&](const char* cell, const char* height, const TransferScreenItemData& item) {
        rows.push_back({cell, Rect().Property(height).toDouble()});
        items.push_back(item);
    };
    const auto addGroup = [&](const char* header, const std::vector<TransferData>& group) {
        if (!group.empty()) add("CellViewHeader", "heightHeader", {header});
        for (const auto& transfer : group) add("TransferItemComponent", "heightTransfer", {transfer.Id, transfer.Type});
    };
    add("CellViewTitle", "heightTitle", {"Re-recall"});
    if (explainer.Enabled) add("CellViewExplainer", "heightExplainer", {explainer.ShortDescription});
    addGroup("My Urgent Transfers", transfers.urgent);
    addGroup("My Transfers", transfers.upcoming);
    list->ReloadData(rows, [this](Panel& cell, int index) { Fill(cell, index); });

    // With nothing urgent, what matters is the first room that can be started.
    const auto& upcoming = transfers.upcoming;
    const auto startable = std::ranges::find_if(upcoming, &TransferData::IsUnstarted);
    if (!transfers.urgent.empty() || startable == upcoming.begin() || startable == upcoming.end()) return;
    const int row = int(rows.size()) - int(upcoming.end() - startable);
    jumpCall = AsyncResolver->DelayedCall({this, [this, row] { list->JumpToDataIndex(row, 0.4, 0.5); }}, 0.2);
}

// The cards let go of their transfers: the next user of this screen may be somebody else.
void TransferScreenView::OnViewDisable() {
    AsyncResolver->CancelCall(jumpCall);
    list->ReloadData({}, {});
}

void TransferScreenView::OnCellCreated(Panel* cell) {
    if (auto* explainer = cell->GetAwake<CellViewExplainer>()) BindTorvikEvent(explainer->buttonLearnMore->OnClick, OnExplainer);
    if (auto* card = cell->GetAwake<TransferItemComponent>()) {
        BindTorvikEvent(card->onTransfer, OnTransfer);
        BindTorvikEvent(card->onInfo, OnInfo);
    }
}

void TransferScreenView::Fill(Panel& cell, int index) {
    const auto& item = items[index];
    if (auto* card = cell.Get<TransferItemComponent>())
        card->UpdateInfo(item.transferType, item.text);
    else if (auto* explainer = cell.Get<CellViewExplainer>())
        explainer->textDescription->SetText(item.text);
    else
        dynamic_cast<Label&>(cell).SetText(item.text);
}

void TransferScreenMediator::OnViewEnable() {
    EventMap->Map(MemoryPalacesEvent::RoomUnlocked, this,
                  [this](const MemoryPalaceRoom* room) { PopupController->Open(ui::Popups::OpenRoomSuccess, {room}); });
    EventMap->Map(*View, TransferScreenView::OnTransfer, this, &TransferScreenMediator::OnTransfer);
    EventMap->Map(*View, TransferScreenView::OnInfo, this, [this](TransferType type, const QString& id) {
        PopupController->Open(ui::Popups::TransferRoomInfo, {TransferController->GetTransfer(type, id)});
    });
    EventMap->Map(*View, TransferScreenView::OnExplainer, this, &TransferScreenMediator::OnExplainer);
    View->SetTransfers(TransferPalacesController->GetAllTransfers(), Explainer());
}

void TransferScreenMediator::OnTransfer(TransferType type, const QString& id) {
    if (SettingsController->Get(services::Settings::TransferDevMode)) {
        TransferController->TryRegisterTransferAction(type, id);
        return;
    }
    const auto* room = TransferPalacesController->TryGetRoom(id);
    if (!MemoryPalacesController->CheckRoomUnlocked(*room)) return PopupController->Open(ui::Popups::RoomUnlock, {room});
    if (HeartsController->IsNoHearts())
        return PopupController->Open(ui::Popups::NotEnoughHearts, learning::NotEnoughHeartsPopupMode::StartingTransfer);
    const auto mode = TransferPalacesController->GetTransferModeInfo(TransferController->GetTransfer(type, id));
    MemoryPalaceController->CustomEnter(*MemoryPalacesController->TryGetPalace(room->PalaceId), mode,
                                        SettingsController->Get(services::Settings::PalacesDevMode));
}

void TransferScreenMediator::OnExplainer() {
    ui::InfoPopupData data;
    for (const auto& page : Explainer().Pages) data.Pages.emplace_back(page);
    PopupController->Open(ui::Popups::Info, data);
}
}
