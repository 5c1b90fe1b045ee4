/*
 * Builds the list of rooms due for another recall and answers what the user presses in it. Each
 * time the view is enabled, the mediator maps its events and then hands over the current lists.
 * The view turns them into items, makes one row per item and lets the list ask Fill for the
 * content by index, so items and rows must keep the same order. Presses travel from the cell
 * through the view's events to the mediator, which opens a popup or enters the palace.
 */
#include "palace/transfer/view/transfer_screen.h"
#include <algorithm>
#include "learning/hearts/not_enough_hearts_popup_mode.h"
#include "palace/catalogue/room_popup_data.h"
#include "palace/transfer/transfer_popup_data.h"
#include "services/settings/settings.h"
#include "ui/popups/info_popup_data.h"

namespace palace {

void TransferScreenView::FormScreenData(const TransferLists& transfers, const records::TransferExplainer& explainer) {
    using enum TransferScreenItemType;
    // An empty group adds nothing, not even its header. With the explainer off, nothing urgent and
    // two upcoming rooms, the items are Title, Header, Transfer, Transfer.
    const auto addGroup = [this](const char* header, const std::vector<TransferData>& group) {
        if (!group.empty()) items.push_back({Header, header});
        for (const auto& transfer : group) items.push_back({Transfer, {}, {transfer.Type, transfer.Id}});
    };
    items = {{Title, "Re-recall"}};
    if (explainer.Enabled) items.push_back({Explainer, explainer.ShortDescription});
    addGroup(Header00, transfers.urgent);
    addGroup(Header01, transfers.upcoming);
}

ui::RecyclingList::Row TransferScreenView::RowOf(TransferScreenItemType type) {
    using enum TransferScreenItemType;
    const auto row = [this](const char* cell, const char* height) {
        return ui::RecyclingList::Row{cell, Rect().Property(height).toDouble()};
    };
    if (type == Title) return row("CellViewTitle", "heightTitle");
    if (type == Explainer) return row("CellViewExplainer", "heightExplainer");
    if (type == Header) return row("CellViewHeader", "heightHeader");
    if (type == Transfer) return row("TransferItemComponent", "heightTransfer");
    // None has no cell, so it ends here, as does a type that is added to the enum without a row
    // above.
    throw std::out_of_range(Format("Unexpected data type: {0}!", type).toStdString());
}

void TransferScreenView::SetTransfers(const TransferLists& transfers, const records::TransferExplainer& explainer) {
    FormScreenData(transfers, explainer);
    // With nothing urgent, what matters is the first room that can be started.
    const auto& upcoming = transfers.upcoming;
    const auto startable = std::ranges::find_if(upcoming, &TransferData::IsUnstarted);
    // An urgent room leads before an upcoming one, and without either the id stays empty. Fill
    // compares the cards with this id, so it is set before the list reloads.
    leadingId = !transfers.urgent.empty() ? transfers.urgent.front().Id : startable != upcoming.end() ? startable->Id : QString();
    std::vector<ui::RecyclingList::Row> rows;
    for (const auto& item : items) rows.push_back(RowOf(item.Type));
    list->ReloadData(rows, [this](Panel& cell, int index) { Fill(cell, index); });
    if (!transfers.urgent.empty() || startable == upcoming.begin() || startable == upcoming.end()) return;
    // The upcoming rooms are the last rows, so the row is counted from the end. With title,
    // explainer, header and four upcoming rooms there are 7 rows; if the third room is the first
    // unstarted one, 2 remain from it to the end, and the row is 7 - 2 = 5.
    const int row = int(rows.size()) - int(upcoming.end() - startable);
    jumpCall = AsyncResolver->DelayedCall({this, [this, row] { list->JumpToDataIndex(row, 0.4, 0.5); }}, 0.2);
}

// The cards let go of their transfers: the next user of this screen may be somebody else.
void TransferScreenView::OnViewDisable() {
    // A jump still pending would otherwise scroll a list that the next line has emptied.
    AsyncResolver->CancelCall(jumpCall);
    list->ReloadData({}, {});
}

// Binds a cell once, when it is made. Fill runs again whenever the cell is given another row, and
// binding there would add a listener each time.
void TransferScreenView::OnCellCreated(Panel* cell) {
    if (auto* explainer = cell->GetAwake<CellViewExplainer>()) BindTorvikEvent(explainer->buttonLearnMore->OnClick, OnExplainer);
    if (auto* card = cell->GetAwake<TransferItemComponent>()) {
        BindTorvikEvent(card->onTransfer, OnTransfer);
        BindTorvikEvent(card->onInfo, OnInfo);
    }
}

void TransferScreenView::Fill(Panel& cell, int index) {
    const auto& item = items[index];
    if (auto* card = cell.Get<TransferItemComponent>()) {
        card->UpdateInfo(item.TransferInfo.first, item.TransferInfo.second);
        // Written for the other cards too, since a reused cell may still carry the mark from its
        // former row.
        cell.SetProperty("leads", item.TransferInfo.second == leadingId);
    } else if (auto* explainer = cell.Get<CellViewExplainer>()) {
        explainer->textDescription->SetText(item.Text);
    } else {
        // Titles and headers both end up here. The cell itself must be a Label, or the cast throws
        // std::bad_cast.
        dynamic_cast<Label&>(cell).SetText(item.Text);
    }
}

void TransferScreenMediator::OnViewEnable() {
    EventMap->Map(MemoryPalacesEvent::RoomUnlocked, this,
                  [this](const MemoryPalaceRoom* room) { PopupController->Open(ui::Popups::OpenRoomSuccess, {room}); });
    EventMap->Map(*View, TransferScreenView::OnTransfer, this, &TransferScreenMediator::OnTransfer);
    EventMap->Map(*View, TransferScreenView::OnInfo, this, &TransferScreenMediator::OnInfo);
    EventMap->Map(*View, TransferScreenView::OnExplainer, this, &TransferScreenMediator::OnExplainer);
    View->SetTransfers(TransferPalacesController->GetAllTransfers(), Explainer());
}

// The order of the checks decides what the user sees: a locked room asks to be unlocked even when
// there are no hearts left. In the developer mode the action is registered at once, for a transfer
// of whatever type, and no palace is entered.
void TransferScreenMediator::OnTransfer(TransferType type, const QString& id) {
    Log.Debug("OnTransfer: {0}, {1}", type, id);
    if (SettingsController->Get(services::Settings::TransferDevMode)) {
        TransferController->TryRegisterTransferAction(type, id);
        return;
    }
    if (type != TransferType::MemoryPalaceRoom) return;
    const auto* room = TransferPalacesController->TryGetRoom(id);
    if (!MemoryPalacesController->CheckRoomUnlocked(*room)) return PopupController->Open(ui::Popups::RoomUnlock, {room});
    if (HeartsController->IsNoHearts())
        return PopupController->Open(ui::Popups::NotEnoughHearts, learning::NotEnoughHeartsPopupMode::StartingTransfer);
    const auto mode = TransferPalacesController->GetTransferModeInfo(TransferController->GetTransfer(type, id));
    MemoryPalaceController->CustomEnter(*MemoryPalacesController->TryGetPalace(room->PalaceId), mode,
                                        SettingsController->Get(services::Settings::PalacesDevMode));
}

void TransferScreenMediator::OnInfo(TransferType type, const QString& id) {
    Log.Debug("OnInfo: {0}, {1}", type, id);
    if (type == TransferType::MemoryPalaceRoom)
        PopupController->Open(ui::Popups::TransferRoomInfo, {TransferController->GetTransfer(type, id)});
}

void TransferScreenMediator::OnExplainer() { PopupController->Open(ui::Popups::Info, ui::InfoPopupData().AddPages(Explainer().Pages)); }
}
