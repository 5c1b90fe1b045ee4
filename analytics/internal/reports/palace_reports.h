/*
 * Declares the reporter for palaces, transfers and streaks. PostConstruct runs the subscribing
 * methods once, and the handlers they leave behind call the senders and parameter builders. The
 * class adds no fields of its own, so nothing is remembered between events.
 */
#pragma once
#include "analytics/internal/reports/reports.h"
#include "palace/transfer/transfer_data.h"
#include "palace_engine/memory_palace_engine.h"

namespace analytics {

// Visits to palaces, re-recall and the streak. "palace_id" and "room_id" are titles.
class PalaceReports final : public Reports {
    void PostConstruct() override;
    void ReportVisits();
    void ReportRecalls();
    void ReportTransfers();
    void ReportStreaks();

    void SendWithTwin(const QString& name, const Parameters& parameters) const;
    // `moment` is "start" or "complete".
    void SendTransfer(const palace::TransferData& transfer, const QString& moment) const;
    // Needs both the kept and the last reached milestone in the transfer, and throws without
    // either.
    void SendLostMilestones(const palace::TransferData& transfer) const;
    // The property is text, so the day is converted; the events send it as a number under the same
    // name.
    void SetStreakDay(int day) const { Sender->SetUserProperty("streak_day", QString::number(day)); }

    std::shared_ptr<palace_engine::IMemoryPalaceEngine> Engine() const { return Get<palace_engine::IMemoryPalaceEngine>(); }
    IProductAnalytics::Parameter PalaceId() const;
    IProductAnalytics::Parameter PalaceMode() const;
    IProductAnalytics::Parameter RoomId(const QString& alias) const;
    Parameters TransferParameters(const palace::TransferData& transfer, const records::TransferMilestoneData* milestone) const;
    static QString GetTransferWindow(const palace::TransferData& transfer);
};
}
