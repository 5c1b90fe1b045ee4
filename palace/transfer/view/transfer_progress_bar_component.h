#pragma once
#include <span>
#include "palace/transfer/transfer_data.h"
#include "ui/widgets/widget_view.h"

namespace palace {

// The milestones of a transfer's level: those behind it, the one at stake, and how much of the wait for the next has passed.
class TransferProgressBarComponent final : public ui::WidgetView<Panel> {
public:
    void SetData(const TransferData& transfer, std::span<const TransferMilestoneData> level);
    void UpdateRealtimeSegments(const TransferData& transfer, const records::TransferUITimeouts& timeouts, qint64 now);
};
}
