/*
 * Maps the re-recall settings to JSON and holds the rules for their milestones. FaultInMilestones
 * checks that the list forms a ladder, GetRoomLociReward picks a reward by room size, and
 * TransferNotification::New starts a reminder for a pending re-recall. Milestone ids grow with
 * their day, so the ladder check compares them directly.
 */
#include "records/config/config_transfer.h"

namespace records {
// The parameter only selects the overload. The values have gaps (2, 4, 8) and are listed by hand,
// so a new milestone must be added here as well as to the enum.
EnumNames namesOf(TransferMilestoneId) {
    using enum TransferMilestoneId;
    return namesOfValues<None, D0, D1, D3, D7, D16, D30, D45, D60, D90, D120, D180, D270, D360, D480, D630, D810, D960, D1140>;
}

void TransferMilestoneData::Members(Fields& f) {
    f("a", Id);
    f("b", Duration);
    f("c", TimeWindowTransfer);
    f("d", TimeWindowRecover);
    f("e", Level);
    f("j", Name);
    f("k", FullName);
    f("l", AllowObservation);
    f("o", OverrideObservationTime);
    f("s", ObservationTimeSeconds);
    f("z", OverrideObservationTimeScaleFactor);
    f("r", ObservationTimeScaleFactor);
    f("f", RoomLociReward05);
    f("g", RoomLociReward10);
    f("h", RoomLociReward15);
    f("i", RoomLociReward20);
}

TransferMilestoneData& TransferMilestoneData::SetId(TransferMilestoneId id) {
    Id = id;
    return *this;
}

// The bounds are inclusive and tested upwards: 5 loci give RoomLociReward05, 6 give
// RoomLociReward10 and 21 give 0. Counts below 1 fall into the first band as well.
int TransferMilestoneData::GetRoomLociReward(int roomLociCount) const {
    if (roomLociCount <= 5) return RoomLociReward05;
    if (roomLociCount <= 10) return RoomLociReward10;
    if (roomLociCount <= 15) return RoomLociReward15;
    return roomLociCount <= 20 ? RoomLociReward20 : 0;
}

void TransferUITimeouts::Members(Fields& f) {
    f("a", CongratsLabelDuration);
    f("b", HeaderRedThreshold);
    f("c", HeaderOrangeThreshold);
    f("d", BarPendingTransferRedThreshold);
    f("e", BarPendingTransferWarningThreshold);
}

void TransferExplainerPageData::Members(Fields& f) {
    f("a", Title);
    f("d", TitleAlignment);
    f("b", ImageUrl);
    f("c", Description);
    f("e", DescriptionAlignment);
}

void TransferExplainer::Members(Fields& f) {
    f("a", Enabled);
    f("b", ShortDescription);
    f("c", Pages);
}

void TransferNotification::Members(Fields& f) {
    f("a", Status);
    f("f", TimeoutType);
    f("g", Timeout);
    f("b", TitleIos);
    f("c", TextIos);
    f("d", TitleRewardedIos);
    f("e", TextRewardedIos);
    f("h", TitleAndroid);
    f("i", TextAndroid);
    f("j", TitleRewardedAndroid);
    f("k", TextRewardedAndroid);
}

// The enum is written records::TimeoutType because the plain name means the member here. Timeout
// stays 0 and the titles stay null.
TransferNotification TransferNotification::New() {
    return {.Status = TransferStatus::PendingTransfer,
            .TimeoutType = records::TimeoutType::AfterStart,
            .TextIos = "",
            .TextAndroid = "",
            .TextRewardedAndroid = ""};
}

QString ConfigTransfer::FaultInMilestones() const {
    if (Milestones.empty()) return "Milestones set is empty!";
    if (Milestones.front().Id != TransferMilestoneId::D0) return "First milestone must be D0!";
    for (std::size_t i = 1; i < Milestones.size(); ++i) {
        // Starting at D0 and rising strictly, the list can hold neither None nor duplicates. D0,
        // D3, D1 has the ids 1, 4, 2 and fails at the 2. Levels may repeat but not fall.
        if (Milestones[i].Id <= Milestones[i - 1].Id) return "Milestone ids must be in a strictly increasing order!";
        if (Milestones[i].Level < Milestones[i - 1].Level) return "Milestone levels must be in a non-decreasing order!";
    }
    for (const TransferMilestoneData& m : Milestones) {
        // Points to the name of the first time below 1, or is null when all three are positive.
        // This loop runs second, so a fault in the order is reported before one in the times.
        const char* empty = m.Duration < 1             ? "Duration"
                            : m.TimeWindowTransfer < 1 ? "TimeWindowTransfer"
                            : m.TimeWindowRecover < 1  ? "TimeWindowRecover"
                                                       : nullptr;
        if (empty) return QString("Milestone (id: %1) must have %2 greater than zero!").arg(nameOf(m.Id), empty);
    }
    return {};
}

void ConfigTransfer::Members(Fields& f) {
    f("a", EnabledTransfers);
    f("b", Milestones);
    f("c", Explainer);
    f("d", UITimeouts);
    f("g", GroupNotificationsInTreadsOnIos);
    f("e", Notifications);
}
}
