#pragma once
#include "records/config/config_node.h"
#include "records/platform.h"

// The spaced re-recall of palace rooms. Times are in seconds.
namespace records {
enum class TransferType { Lesson = 1, MemoryPalaceRoom = 32 }; // flags
enum class TransferMilestoneLevel { None, Level1, Level2, Level3 };
enum class TimeoutType { None, BeforeDeadline, AfterStart }; // None never fires

// The state that a reminder is for. The states of a running re-recall are numbered differently.
enum class TransferStatus { None, Expired, PendingNextMilestone, PendingTransfer, PendingRecover };

// The milestone's day plus one.
enum class TransferMilestoneId {
    None = 0,
    D0 = 1,
    D1 = 2,
    D3 = 4,
    D7 = 8,
    D16 = 17,
    D30 = 31,
    D45 = 46,
    D60 = 61,
    D90 = 91,
    D120 = 121,
    D180 = 181,
    D270 = 271,
    D360 = 361,
    D480 = 481,
    D630 = 631,
    D810 = 811,
    D960 = 961,
    D1140 = 1141
};
EnumNames namesOf(TransferMilestoneId);

struct TransferMilestoneData {
    TransferMilestoneId Id{};
    qint64 Duration = 0;           // the wait after this milestone, until the window towards the next one opens
    qint64 TimeWindowTransfer = 0; // the window that leads to this milestone
    qint64 TimeWindowRecover = 0;  // the window in which it can be regained
    TransferMilestoneLevel Level{};
    QString Name;     // under its marker on the progress bar
    QString FullName; // in reminders and congratulations
    bool AllowObservation = false;
    bool OverrideObservationTime = false;
    int ObservationTimeSeconds = 0;
    bool OverrideObservationTimeScaleFactor = false;
    double ObservationTimeScaleFactor = 0;
    int RoomLociReward05 = 0; // for a room of up to 5 loci
    int RoomLociReward10 = 0;
    int RoomLociReward15 = 0;
    int RoomLociReward20 = 0;

    static TransferMilestoneData New(TransferMilestoneId id, TransferMilestoneLevel level) { return {.Id = id, .Level = level}; }
    TransferMilestoneData& SetId(TransferMilestoneId id);
    int GetRoomLociReward(int roomLociCount) const;

    void Members(Fields& f);
};

struct TransferUITimeouts {
    int CongratsLabelDuration = 0;
    int HeaderRedThreshold = 0;
    int HeaderOrangeThreshold = 0;
    int BarPendingTransferRedThreshold = 0;
    int BarPendingTransferWarningThreshold = 0;

    void Members(Fields& f);
};

// An alignment is the sum of a horizontal part (1 left, 2 centre, 4 right, 8 justified, 16 flush, 32 by geometry)
// and a vertical one (256 top, 512 middle, 1024 bottom, 2048 baseline, 4096 midline, 8192 capline).
struct TransferExplainerPageData {
    QString Title;
    int TitleAlignment = 0;
    QString ImageUrl;
    QString Description;
    int DescriptionAlignment = 0;

    void Members(Fields& f);
};

struct TransferExplainer {
    bool Enabled = false;
    QString ShortDescription;
    std::vector<TransferExplainerPageData> Pages;

    void Members(Fields& f);
};

// Formats: {0} the room's title, {1} its id, {2} its number of loci, {3} the palace's title, {4} the milestone's full name,
// and in rewarded texts {5} the reward.
struct TransferNotification {
    TransferStatus Status{};
    records::TimeoutType TimeoutType{};
    int Timeout = 0;
    QString TitleIos;
    QString TextIos;
    QString TitleRewardedIos;
    QString TextRewardedIos;
    QString TitleAndroid;
    QString TextAndroid;
    QString TitleRewardedAndroid;
    QString TextRewardedAndroid;

    static TransferNotification New();
    QString Title(Platform platform = BuildPlatform) const { return forPlatform(platform, TitleAndroid, TitleIos); }
    QString Text(Platform platform = BuildPlatform) const { return forPlatform(platform, TextAndroid, TextIos); }
    QString TitleRewarded(Platform platform = BuildPlatform) const { return forPlatform(platform, TitleRewardedAndroid, TitleRewardedIos); }
    QString TextRewarded(Platform platform = BuildPlatform) const { return forPlatform(platform, TextRewardedAndroid, TextRewardedIos); }

    void Members(Fields& f);
};

struct ConfigTransfer final : ConfigNode {
    TransferType EnabledTransfers{}; // 0 switches re-recall off
    std::vector<TransferMilestoneData> Milestones;
    TransferExplainer Explainer;
    TransferUITimeouts UITimeouts;
    bool GroupNotificationsInTreadsOnIos = false;
    std::vector<TransferNotification> Notifications;

    QString FaultInMilestones() const; // the first rule that they break; empty when they are a ladder

    void Members(Fields& f) override;
};
}
