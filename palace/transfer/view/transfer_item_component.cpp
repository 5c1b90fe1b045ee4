/*
 * Draws the card of one transfer and keeps it in step with the clock and with events. UpdateInfo
 * takes a new snapshot, Draw shows what depends on the snapshot alone, and DrawTime shows what
 * changes from second to second. A coroutine looks at the clock each frame: within a status it
 * only redraws the time, and at the end of one it takes a new snapshot. Clicks leave the card as
 * signals with the type and id.
 */
#include "palace/transfer/view/transfer_item_component.h"
#include "accounts/user_data/user_data_controller.h"
#include "palace/transfer/transfer_event.h"
#include "services/utils/date_time_extensions.h"

namespace palace {
namespace {
constexpr qint64 transferHour = 3600;

// From just over 24 hours up to and including 40, which is 86401 to 144000 seconds.
bool isDueTomorrow(qint64 left) { return left > 24 * transferHour && left <= 40 * transferHour; }

// Up to 24 hours gives a timer. After that 90000 seconds read "tomorrow", 150000 "1 day" and
// 200000 "2 days", as the division drops the rest.
QString transferCountdownText(qint64 left) {
    using services::DateTimeExtensions;
    if (left <= 24 * transferHour) return DateTimeExtensions::FormatSeconds(left, DateTimeExtensions::SecondsFormat::TimerWithHours);
    const qint64 days = left / (24 * transferHour);
    return isDueTomorrow(left) ? "tomorrow" : Format(days == 1 ? "{0} day" : "{0} days", days);
}
}

void TransferItemComponent::PostConstruct() {
    // The id is passed as a copy, because a listener may call UpdateInfo, which overwrites
    // transfer. A click before the first UpdateInfo throws in value().
    BindTorvikEvent(buttonMain->OnClick, [this] { onTransfer(transfer.value().Type, QString(transfer->Id)); });
    BindTorvikEvent(buttonInfo->OnClick, [this] { onInfo(transfer.value().Type, QString(transfer->Id)); });
}

void TransferItemComponent::OnViewEnable() {
    // The last parameter is auto because one event carries a milestone pointer there and the other
    // an int; neither is needed.
    const auto refresh = [this](TransferType type, const QString& id, auto) { RefreshIfMine(type, id); };
    EventMap->Map(TransferEvent::TransferStageCompleteSuccess, this, refresh);
    EventMap->Map(TransferEvent::StageLociClaimed, this, refresh);
    EventMap->Map(accounts::UserDataEvent::Overtaken, this, [this] {
        if (transfer) UpdateInfo(transfer->Type, transfer->Id);
    });
    StartCoroutine([this] { return FollowTheClock(); });
}

void TransferItemComponent::UpdateInfo(TransferType type, const QString& id) {
    Log.Debug("UpdateInfo: {0}, {1}", type, id);
    const qint64 now = transferNow(); // first, so that the snapshot is never older
    // id can be a reference to the old snapshot's own Id, so it is used up before the assignment
    // replaces that.
    transfer = TransferController->GetTransfer(type, id);
    Draw();
    DrawTime(now);
}

void TransferItemComponent::RefreshIfMine(TransferType type, const QString& id) {
    if (transfer && transfer->Type == type && transfer->Id == id) UpdateInfo(type, id);
}

Routine TransferItemComponent::FollowTheClock() {
    for (;;) {
        co_await NextFrame();
        const qint64 now = transferNow();
        if (!transfer || now == secondShown) continue;
        // A clock that was set back also calls for a new snapshot. With an end at 1000, second 999
        // only redraws and 1000 asks again; without an end, now + 1 keeps the comparison false.
        if (now < secondShown || now >= transfer->EndOfStatus().value_or(now + 1))
            UpdateInfo(transfer->Type, transfer->Id);
        else
            DrawTime(now);
    }
}

bool TransferItemComponent::IsNewLevelNext() const {
    const auto* next = TransferController->TryGetNextMilestoneData(transfer->MilestoneData->Id);
    return next && next->Level > transfer->MilestoneData->Level;
}

void TransferItemComponent::Draw() {
    const auto* room = TransferPalacesController->TryGetRoom(transfer->Id);
    if (!room) throw std::out_of_range("No room for transfer " + transfer->Id.toStdString());
    const auto& milestone = *transfer->MilestoneData;
    const auto level = TransferExtensions::ConvertToString(milestone.Level);
    textLevel->SetText(level);
    textTitle->SetText(room->Title);
    preview->Show(room->PreviewUrl);

    const bool isPaid = transfer->HasClaimedRewardLoci;
    // Once paid, the amount is the one that was claimed, not what the milestone would give for the
    // room's present number of items.
    const int reward = isPaid ? transfer->ClaimedRewardLoci : milestone.GetRoomLociReward(int(room->Items.size()));
    textReward->SetText(Format("+{0}", reward));
    textReward->SetActive(!isPaid && reward > 0);
    Card().SetProperty("rewarding", reward > 0);
    Card().SetProperty("paid", isPaid);

    const bool isRecovery = transfer->Status == TransferStatus::PendingRecover;
    buttonMain->SetText(isRecovery ? "Recover" : transfer->IsUnstarted() ? "Start Transfer" : "Continue Transfer");
    // During the wait after a milestone the button reads "Continue Transfer" but cannot be
    // pressed.
    buttonMain->SetInteractable(transfer->IsUrgent() || transfer->IsUnstarted());
    // If the next milestone opens a higher level, the whole level just completed is congratulated
    // on, otherwise the single milestone.
    textCongrats->SetText((IsNewLevelNext() ? level : milestone.FullName) + " Transfer!");
    progressBar->SetData(*transfer, TransferController->GetMilestonesByLevel(milestone.Level));
}

void TransferItemComponent::DrawTime(qint64 now) {
    secondShown = now;
    // The limit is included: finished at 1000 with a duration of 60, the card still congratulates
    // at 1060 and no longer at 1061.
    const bool isFresh = transfer->Status == TransferStatus::PendingNextMilestone &&
                         now - transfer->CurrentTransferFinishedTimestamp <= Timeouts().CongratsLabelDuration;
    const bool congratulates = isFresh || transfer->Status == TransferStatus::Finished;
    textCongrats->SetActive(congratulates);
    buttonMain->SetActive(!congratulates);
    const auto end = transfer->EndOfStatus();
    DrawCountdown(end ? std::optional(*end - now) : std::nullopt);
    progressBar->UpdateRealtimeSegments(*transfer, Timeouts(), now);
}

void TransferItemComponent::DrawCountdown(std::optional<qint64> left) {
    QString caption, header;
    if (transfer->Status == TransferStatus::PendingRecover) {
        caption = "Loss of progress";
        header = "red";
    } else if (transfer->Status == TransferStatus::PendingTransfer) {
        caption = "Transfer expires";
        // left has a value here, since this status has an end. Red is tested first: with
        // thresholds of 3600 and 7200, 5000 seconds left give orange.
        header = *left <= Timeouts().HeaderRedThreshold ? "red" : *left <= Timeouts().HeaderOrangeThreshold ? "orange" : "";
    } else {
        caption = IsNewLevelNext() ? "New level starts" : "Transfer available";
    }
    textCountdown->SetText(left ? transferCountdownText(*left) : QString());
    // Makes "Transfer expires: tomorrow", but "Transfer expires in: 2 days".
    textCaption->SetText(left ? caption + (isDueTomorrow(*left) ? ":" : " in:") : QString());
    Card().SetProperty("header", header);
}
}
