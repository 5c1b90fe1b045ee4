/*
 * Declares the card that shows one transfer. It stays blank to the clock and to events until
 * UpdateInfo has given it a transfer, and from then on it refreshes itself while enabled. The
 * owner listens to its two signals to act on clicks.
 */
#pragma once
#include "engine_layer/logger.h"
#include "palace/transfer/transfer_controller.h"
#include "palace/transfer/transfer_palaces_controller.h"
#include "palace/transfer/view/transfer_progress_bar_component.h"
#include "services/config/config_controller.h"
#include "ui/widgets/remote_picture.h"

namespace palace {

// The card of one room's transfer. It keeps itself current.
class TransferItemComponent final : public TorvikViewDispatcher {
public:
    void UpdateInfo(TransferType type, const QString& id);
    Signal<TransferType, QString> onTransfer, onInfo;

private:
    void PostConstruct() override;
    void OnViewEnable() override;
    // Takes back the mappings of OnViewEnable, which are made again each time the view is enabled.
    void OnViewDisable() override { EventMap->UnmapAll(); }
    Routine FollowTheClock();
    void RefreshIfMine(TransferType type, const QString& id);
    void Draw();
    // Needs a transfer, and records the second it drew, so that the coroutine leaves that second
    // alone.
    void DrawTime(qint64 now);
    void DrawCountdown(std::optional<qint64> left);
    bool IsNewLevelNext() const;
    const records::TransferUITimeouts& Timeouts() const { return ConfigController->Config().Transfer.UITimeouts; }
    // The cast is to a reference, so a node that is not a Panel throws std::bad_cast.
    Panel& Card() const { return dynamic_cast<Panel&>(Node()); }

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<ITransferController> TransferController{this};
    Inject<ITransferPalacesController> TransferPalacesController{this};
    Inject<services::IConfigController> ConfigController{this};
    Widget<Label> textLevel{this, "level"}, textCountdown{this, "countdown"}, textCaption{this, "caption"};
    Widget<Label> textTitle{this, "title"}, textReward{this, "reward"}, textCongrats{this, "congrats"};
    Widget<Button> buttonMain{this, "main"}, buttonInfo{this, "info"};
    Widget<ui::RemotePicture> preview{this, "preview"};
    Widget<TransferProgressBarComponent> progressBar{this, "progress"};
    std::optional<TransferData> transfer;
    // The value of now at the last DrawTime; a smaller now means that the clock went back.
    qint64 secondShown = 0;
};
}
