/*
 * Declares the screen that lists rooms to recall again: the view with its row data, and the
 * mediator that connects it to the controllers. The view knows nothing of hearts, locks or
 * palaces; it sends a transfer's type and id in its events, and the mediator looks up the rest.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "learning/hearts/hearts_controller.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/transfer/view/transfer_item_component.h"
#include "palace/visit/memory_palace_controller.h"
#include "services/settings/settings_controller.h"
#include "ui/screens/screen_mediator.h"
#include "ui/widgets/recycling_list.h"

namespace palace {

class CellViewExplainer final : public TorvikView {
public:
    Widget<Label> textDescription{this, "description"};
    Widget<Button> buttonLearnMore{this, "learnMore"};
};

// Chooses the cell and the height of a row in RowOf. The numbers do not give the order on the
// screen, which FormScreenData decides.
enum class TransferScreenItemType { None = 0, Explainer = 1, Header = 2, Transfer = 3, Title = 4 };

// A row of the list.
struct TransferScreenItemData {
    TransferScreenItemType Type{};
    // Empty for a transfer, whose card is filled from the type and id below instead.
    QString Text;
    std::pair<TransferType, QString> TransferInfo;
};

// The rooms to recall again, urgent ones first. The rows stand for as long as it is shown; each card keeps itself current.
class TransferScreenView final : public ui::ScreenViewCanvasNoAnimation {
public:
    inline static constexpr Event<TransferType, QString> OnTransfer{type<TransferScreenView>, "OnTransfer"};
    inline static constexpr Event<TransferType, QString> OnInfo{type<TransferScreenView>, "OnInfo"};
    inline static constexpr Event<> OnExplainer{type<TransferScreenView>, "OnExplainer"};
    void SetTransfers(const TransferLists& transfers, const records::TransferExplainer& explainer);

private:
    static constexpr char Header00[] = "My Urgent Transfers", Header01[] = "My Transfers";

    // Bound before the first reload, so that the cells it creates already pass through
    // OnCellCreated and get their buttons connected.
    void PostConstruct() override { BindTorvikEvent(list->OnCellCreated, &TransferScreenView::OnCellCreated); }
    void OnViewDisable() override;
    void FormScreenData(const TransferLists& transfers, const records::TransferExplainer& explainer);
    ui::RecyclingList::Row RowOf(TransferScreenItemType type);
    void OnCellCreated(Panel* cell);
    void Fill(Panel& cell, int index);

    Inject<IAsyncResolver> AsyncResolver{this};
    Widget<ui::RecyclingList> list{this, "list"};
    QString leadingId; // of the room to recall first
    // Fill reads this by row index whenever a cell needs content, also long after the reload.
    // Changing it without reloading the list would put content into cells of the wrong kind.
    std::vector<TransferScreenItemData> items;
    // Kept so that OnViewDisable can cancel the delayed jump; it holds the default id until a jump
    // has been scheduled.
    IAsyncResolver::CallId jumpCall = IAsyncResolver::DefaultCallId;
};

class TransferScreenMediator final : public ui::ScreenMediator<TransferScreenView> {
    void OnViewEnable() override;
    void OnTransfer(TransferType type, const QString& id);
    void OnInfo(TransferType type, const QString& id);
    void OnExplainer();
    const records::TransferExplainer& Explainer() const { return ConfigController->Config().Transfer.Explainer; }

    Logger Log{this, LogLevel::Warning};
    Inject<ITransferController> TransferController{this};
    Inject<ITransferPalacesController> TransferPalacesController{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
    Inject<IMemoryPalaceController> MemoryPalaceController{this};
    Inject<learning::IHeartsController> HeartsController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::ISettingsController> SettingsController{this};
};
}
