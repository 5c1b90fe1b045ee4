/*
 * Reports palace visits, recalls, room transfers and streaks. For visits and recalls the palace,
 * mode and room are read from the engine when the event arrives, so a palace must be current then;
 * otherwise Required throws, and Listener logs that in place of the report. Transfers are
 * described by the data that comes with their events. During an introduction lesson some events
 * also get a twin that begins with "mpi_".
 */
#include "analytics/internal/reports/palace_reports.h"
#include "accounts/user_data/user_transfer.h"
#include "engine/device/clock.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/streaks/streak_controller.h"
#include "learning/streaks/streak_event.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/transfer/transfer_event.h"
#include "palace_engine/memory_palace_engine_event.h"
#include "profile/main_menu/top_panel_event.h"
#include "records/enum_names.h"
#include "services/utils/string_utils.h"
#include "ui/popups/popup_controller.h"

namespace analytics {

using palace::TransferData;
using palace::TransferStatus;
using palace_engine::MemoryPalaceEngineEvent;
using services::StringUtils;

void PalaceReports::PostConstruct() {
    ReportVisits();
    ReportRecalls();
    ReportTransfers();
    ReportStreaks();
}

void PalaceReports::ReportVisits() {
    using Visit = MemoryPalaceEngineEvent;
    // The parameters are built before SendWithTwin is entered, so without a current palace neither
    // the event nor its twin goes out.
    On(Visit::PalaceEnterStart, [this] { SendWithTwin("palace_enter_intent", {PalaceId()}); });
    On(Visit::PalaceEnterComplete, [this] { SendWithTwin("palace_enter", {PalaceId()}); });
    On(Visit::PalaceExitStart, [this] { SendWithTwin("palace_exit", {PalaceId()}); });
    On(Visit::RoomUnlocked, [this](const QString& alias) { Send("palace_room_unlock", {PalaceId(), RoomId(alias)}); });
}

void PalaceReports::ReportRecalls() {
    using Visit = MemoryPalaceEngineEvent;
    using Mode = palace_engine::MemoryPalaceMode;
    On(Visit::ModeSwitchComplete, [this] {
        const auto mode = Engine()->CurrentMode();
        // Only the single-room mode names a room and can have a twin. The two modes below send the
        // palace and mode alone, and any other mode sends nothing.
        if (mode == Mode::SingleRoom)
            SendWithTwin("palace_recreate_start", {PalaceId(), PalaceMode(), RoomId(Engine()->GetActiveRecreateRoomAlias())});
        if (mode == Mode::Sequential || mode == Mode::EntirePalace) Send("palace_recreate_start", {PalaceId(), PalaceMode()});
    });
    On(Visit::RecreateSingleRoomComplete, [this](const QString& alias) {
        SendWithTwin("palace_recreate_complete", {PalaceId(), PalaceMode(), RoomId(alias)});
    });
    On(Visit::RecreateSequentialComplete, [this] { Send("palace_recreate_complete", {PalaceId(), PalaceMode()}); });
    On(Visit::RecreateEntirePalaceComplete, [this] { Send("palace_recreate_complete", {PalaceId(), PalaceMode()}); });
    On(Visit::WrongItemNotPlaced, [this](const palace_engine::IItemData::Ptr&, const palace_engine::IItemSpot::Ptr& spot) {
        // The event carries a spot and no room, so the engine is asked which room the spot belongs
        // to.
        SendWithTwin("palace_recreate_mistake", {PalaceId(), PalaceMode(), RoomId(Engine()->GetSpotRoom(spot))});
    });
}

void PalaceReports::ReportTransfers() {
    // Both handlers capture this lambda by value, because the local one is gone when the method
    // returns.
    const auto log = [this](const char* handler, const TransferData& transfer) {
        // Positions 1 and 2 are the room and the milestone, in the order TransferParameters lists
        // them. Another type at either place would make std::get throw, and as the log comes
        // first, the event would be lost with it.
        const auto parameters = TransferParameters(transfer, transfer.MilestoneData);
        Log.Debug("{0}: {1}, {2}, {3}", handler, std::get<QString>(parameters[1].value), std::get<QString>(parameters[2].value),
                  GetTransferWindow(transfer));
    };
    On(palace::TransferPalacesEvent::TransferStarted, [this, log](const TransferData& transfer) {
        log("OnTransferStarted", transfer);
        SendTransfer(transfer, "start");
    });
    // The state before the finish is the one reported, since its status and milestones show what
    // was at stake; the state after is not read.
    On(palace::TransferPalacesEvent::TransferFinished, [this, log](const TransferData& before, const TransferData&) {
        log("OnTransferFinished", before);
        SendTransfer(before, "complete");
        if (before.Status == TransferStatus::PendingRecover || before.Status == TransferStatus::Expired) SendLostMilestones(before);
    });
}

void PalaceReports::ReportStreaks() {
    using learning::StreakEvent;
    On(StreakEvent::ExtendSuccess, [this](const accounts::UserStreakEntry& entry) {
        // Set ahead of the event, so that the user's property already shows the new day when
        // streak_extend is sent.
        SetStreakDay(entry.StreakDay);
        Send("streak_extend", {{"streak_day", entry.StreakDay}});
    });
    On(StreakEvent::RepairSuccess, [this](const accounts::UserStreakEntry& entry) {
        SetStreakDay(entry.StreakDay);
        Send("streak_repair", {{"streak_day", entry.StreakDay}, {"streak_days_repaired", entry.DaysRepaired}, {"loci", entry.RepairCost}});
    });
    On(StreakEvent::LoseSuccess, [this](int day) {
        // The property and the event differ here: a LoseSuccess with day 12 sets the property to 0
        // and sends streak_day 12.
        SetStreakDay(0);
        Send("streak_lost", {{"streak_day", day}});
    });
    On(StreakEvent::Reset, [this] { SetStreakDay(0); });
    Report(profile::TopPanelEvent::StreaksButtonClicked, "streak_top_panel_button_click");
    On(ui::PopupEvent::Open, [this](const ui::PopupBase* popup) {
        // Compared by address: any other popup ends the handler here.
        if (popup != &ui::Popups::StreakLost) return;
        Send("streak_lost_popup_shown", {{"streak_day", Get<learning::IStreakController>()->CurrentStreakDay()}});
    });
}

void PalaceReports::SendWithTwin(const QString& name, const Parameters& parameters) const {
    // Null outside a lesson, and then only the plain event is sent. The twin goes first and
    // carries no parameters.
    const auto* lesson = Get<learning::ILessonController>()->CurrentLesson();
    if (lesson && CheckIsMemoryPalacesIntroLesson(*lesson)) Send("mpi_" + name);
    Send(name, parameters);
}

void PalaceReports::SendTransfer(const TransferData& transfer, const QString& moment) const {
    auto parameters = TransferParameters(transfer, transfer.MilestoneData);
    if (transfer.Status == TransferStatus::NotPresent) Send("transfer_first_" + moment, parameters);
    // Added only after the first send, so "transfer_first_" events go without a window and
    // "transfer_recover_" events have one. A status other than these two sends nothing.
    parameters.push_back({"transfer_window", GetTransferWindow(transfer)});
    if (transfer.Status == TransferStatus::PendingRecover) Send("transfer_recover_" + moment, parameters);
}

// From the highest down.
void PalaceReports::SendLostMilestones(const TransferData& transfer) const {
    // Both milestones are fetched before the loop, so if either is missing no loss is sent at all,
    // rather than a part of them.
    const auto reached = Required(transfer.LastReachedMilestoneData, "milestone").Id;
    const auto kept = Required(transfer.MilestoneData, "milestone").Id;
    const auto& milestones = Get<services::IConfigController>()->Config().Transfer.Milestones;
    // The walk stops at the first Id not above the kept one, which needs the config to list
    // milestones in rising order. With places 1 to 5, kept 2 and reached 4: 5 is passed over, 4
    // and 3 are sent, and 2 ends the loop.
    for (auto each = milestones.rbegin(); each != milestones.rend() && each->Id > kept; ++each)
        if (each->Id <= reached) Send("transfer_progress_loss", TransferParameters(transfer, &*each));
}

IProductAnalytics::Parameter PalaceReports::PalaceId() const {
    return {"palace_id", StringUtils::ToLowerUnderscore(Required(Engine()->CurrentPalaceInfo(), "palace").name)};
}

IProductAnalytics::Parameter PalaceReports::PalaceMode() const {
    return {"palace_mode", records::nameOf(Engine()->CurrentMode()).toLower()};
}

IProductAnalytics::Parameter PalaceReports::RoomId(const QString& alias) const {
    // The engine gives the id as text and the controller takes a number. Text that is not a number
    // becomes 0, and the room is then looked up in palace 0.
    const int palaceId = Required(Engine()->CurrentPalaceInfo(), "palace").id.toInt();
    return {"room_id", StringUtils::ToLowerUnderscore(Get<palace::IMemoryPalacesController>()->GetRoom(palaceId, alias).Title)};
}

// The milestone is passed separately so that SendLostMilestones can name each lost one in turn.
// Keep the order of the list, as the log in ReportTransfers reads it by position.
Parameters PalaceReports::TransferParameters(const TransferData& transfer, const records::TransferMilestoneData* milestone) const {
    // An Id that yields no room ids makes value() throw, and the event is left out.
    const auto ids = accounts::UserTransferInfo::TryGetRoomIds(transfer.Id).value();
    const auto palaces = Get<palace::IMemoryPalacesController>();
    return {{"palace_id", StringUtils::ToLowerUnderscore(Required(palaces->TryGetPalace(ids.palaceId), "palace").Title)},
            {"room_id", StringUtils::ToLowerUnderscore(palaces->GetRoom(ids.palaceId, ids.roomAlias).Title)},
            {"transfer_milestone", records::nameOf(Required(milestone, "milestone").Id).toLower()}};
}

QString PalaceReports::GetTransferWindow(const TransferData& transfer) {
    // The end depends on the status: a pending recovery runs to its deadline, a pending transfer
    // to the start of the recovery. Other statuses have no end, and -1 leads to "unknown".
    const qint64 end = transfer.Status == TransferStatus::PendingRecover    ? transfer.RecoverDeadlineTimestamp
                       : transfer.Status == TransferStatus::PendingTransfer ? transfer.RecoverStartTimestamp
                                                                            : -1;
    if (end < 0) return "unknown";
    // The end is in seconds and the clock in milliseconds. An end 18,000 seconds ahead is
    // 18,000,000 ms away, which is 5 hours and gives "orange".
    const double hours = double(end * 1000 - Clock::Now().toMSecsSinceEpoch()) / 3'600'000;
    // The limits are exclusive: exactly 8 hours is "orange" and exactly 3 is "red". An end already
    // past gives negative hours, also "red".
    return hours > 8 ? "grey" : hours > 3 ? "orange" : "red";
}
}
