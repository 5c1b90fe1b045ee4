/*
 * Draws the streaks page and connects its buttons to the streak controller. Requests and results
 * are kept apart: a button handler only starts an action, and the controller's events later report
 * success or failure. Success redraws the page and then shows a message, while failure only shows
 * the reason. Shifting the time is the exception, as its handler redraws the page itself.
 */
#include "profile/developers_menu/view/streaks_page.h"
#include "engine/device/clock.h"
#include "engine/format.h"
#include "learning/streaks/streak_event.h"
#include "ui/reuse_children.h"

namespace profile {
namespace {

// A template, because the extend, repair and lose failures can each bring their own reason type.
// Every such type must have StreakAlreadyExtended, which is named without a check; the other
// reasons are optional.
template <class Reason> QString streakRefusalText(Reason reason) {
    if (reason == Reason::StreakAlreadyExtended) return "Streak already extended";
    // The requires test asks whether the enum has this enumerator at all. If not, if constexpr
    // drops the branch, which would otherwise fail to compile for that type.
    if constexpr (requires { Reason::StreakIsLost; })
        if (reason == Reason::StreakIsLost) return "Streak is lost";
    if constexpr (requires { Reason::StreakIsNotLost; })
        if (reason == Reason::StreakIsNotLost) return "Streak is not lost";
    if constexpr (requires { Reason::InsufficientLociAmount; })
        if (reason == Reason::InsufficientLociAmount) return "Not enough loci coins";
    // Reached for any reason that has no text above, so a newly added enumerator shows up as this
    // message until it gets its own line.
    return "Unknown error";
}
}

// Rows are reused for other entries, so each optional part is switched on or off explicitly on
// every call. Otherwise a row could keep the icon or reward of the entry it showed before. Times
// are printed in UTC.
void StreakItemComponent::Setup(const accounts::UserStreakEntry& entry) {
    using accounts::StreakAction, accounts::StreakEntryType;
    textDay->SetText(QString::number(entry.StreakDay));
    textLabel->SetText(Format("{0:MMM d HH:mm} - {1:MMM d HH:mm}", QDateTime::fromSecsSinceEpoch(entry.Timestamp, Qt::UTC),
                              QDateTime::fromSecsSinceEpoch(entry.TimestampDeadline, Qt::UTC)));
    const bool isRepair = entry.Type == StreakEntryType::Repair;
    // A repair always has an icon; an action entry has one only if its action is not None. Entries
    // of other types show no icon.
    image->SetActive(isRepair || (entry.Type == StreakEntryType::Action && entry.Action != StreakAction::None));
    // Repair is tested first and wins over the action. After that, anything but Recreate becomes
    // "lesson", which includes None, but there the image is already hidden.
    image->SetState(isRepair ? "repair" : entry.Action == StreakAction::Recreate ? "recreate" : "lesson");
    textReward->SetText(Format("+{0}", entry.Reward));
    // Hides what would otherwise read "+0"; the repairs count below drops its "(0)" in the same
    // way.
    textReward->SetActive(entry.Reward > 0);
    textRepairsCount->SetText(Format("({0})", entry.DaysRepaired));
    textRepairsCount->SetActive(entry.DaysRepaired > 0);
}

// Redraws the whole page from the current state and can be called any number of times. A day below
// 1 means there is no streak to show.
void DevelopersMenuStreaksScreenView::Configure(const learning::IStreakController& streak, const accounts::UserStreaks& stored) {
    const int day = streak.CurrentStreakDay(), price = streak.GetCurrentStreakRepairPrice();
    const bool isExtended = streak.CurrentStreakDayExtended(), isLost = streak.CurrentStreakDayIsLost();
    textHeader->SetText(day < 1 ? "No Streak :(" : Format("{0} Day Streak!", day));
    textMaxStreak->SetText(QString::number(stored.MaxStreak()));
    textRepairsCount->SetText(QString::number(stored.RepairsCount()));
    textStreaksLost->SetText(QString::number(stored.StreaksLost()));
    textRepairsOutlays->SetText(QString::number(stored.RepairsOutlays()));
    toggleIsExtended->SetIsOnSilent(isExtended);
    toggleIsLost->SetIsOnSilent(isLost);
    // An extended streak disables all three buttons. If it is not extended, a lost one allows
    // Repair and Lose, and one that is not lost allows only Extend, so Extend and Repair are never
    // enabled together.
    buttonExtend->SetInteractable(!isExtended && !isLost);
    buttonRepair->SetInteractable(!isExtended && isLost);
    buttonLose->SetInteractable(!isExtended && isLost);
    buttonRepair->SetText(price < 1 ? "Repair" : Format("Repair for {0}", price));

    // The label adds the shift to the clock's time and also prints it: 25 h and 30 min add 90000 +
    // 1800 = 91800 seconds. The LL suffix makes the sum 64-bit, so a large shift does not overflow
    // an int.
    const auto [hours, minutes] = streak.GetShiftTime();
    textTimeline->SetText(Format("{0:MMM d HH:mm} (+{1}h +{2}m)", Clock::Now().addSecs(hours * 3600LL + minutes * 60LL), hours, minutes));
    timelineComponent->SetInfo(streak.GetTimelineInfos());

    const auto& entries = stored.StreakEntries();
    separatorItems->SetActive(!entries.empty());
    auto entry = entries.begin();
    // Rows and entries advance in step, so this relies on reuseChildren returning no more rows
    // than the size it is given; an extra one would read past the end of the entries.
    for (auto* row : ui::reuseChildren<StreakItemComponent>(*containerItems, "StreakItemComponent", entries.size())) row->Setup(*entry++);
}

void DevelopersMenuStreaksScreenMediator::OnViewEnable() {
    MapButtons();
    MapResults();
    Refresh();
}

void DevelopersMenuStreaksScreenMediator::MapButtons() {
    // The shift comes first so that the forced update works with the new time. Refresh follows
    // directly, since no event mapped in MapResults reports a shift.
    OnView(Page::OnAdd, [this](int hours, int minutes) {
        StreakController->ShiftTime(hours, minutes);
        StreakController->ForceUpdateStats();
        Refresh();
    });
    // No redraw here: the result comes back as ExtendSuccess or ExtendFail.
    OnView(Page::OnExtend, [this] { StreakController->Extend(accounts::StreakAction::LessonComplete); });
    // The price is read at the click, so the question shows the current one. It is for display
    // only, as Repair() takes no price.
    OnView(Page::OnRepair, [this] {
        const auto price = Format("It would cost you {0} loci coin(s)", StreakController->GetCurrentStreakRepairPrice());
        Ask({.title = "Confirm Repair?", .message = price, .loses = false}, [this] { StreakController->Repair(); });
    });
    OnView(Page::OnLose, [this] {
        Ask({"Confirm Lose?", "Would you really like to lose your streak?"}, [this] { StreakController->ConfirmLose(); });
    });
    // The time shift is dropped before the streak data, so it is already gone when
    // StreakEvent::Reset leads to a redraw.
    OnView(Page::OnReset, [this] {
        Ask({"Confirm Reset?", "This action will reset streak statistics, time shift and all the entries"}, [this] {
            StreakController->ResetShiftTime();
            StreakController->Reset();
        });
    });
}

void DevelopersMenuStreaksScreenMediator::MapResults() {
    using learning::StreakEvent;
    // A reward of 0 adds no second line, so the message then names only the day reached.
    EventMap->Map(StreakEvent::ExtendSuccess, this, [this](const accounts::UserStreakEntry& entry) {
        const QString reward = entry.Reward > 0 ? Format("\nYou also gained {0} loci coin(s)!", entry.Reward) : "";
        TellSuccess("Streak Extended", Format("You've reached {0} Day Streak!", entry.StreakDay) + reward);
    });
    EventMap->Map(StreakEvent::RepairSuccess, this, [this](const auto&) { TellSuccess("Streak Repaired", "Hooray!"); });
    EventMap->Map(StreakEvent::LoseSuccess, this,
                  [this](int) { TellSuccess("Streak Lost", "And now, start again from the very beginning..."); });
    EventMap->Map(StreakEvent::Reset, this,
                  [this] { TellSuccess("Streak Data Reset", "Statistics, time shift and streak entries were reset"); });
    // With auto, each lambda takes the reason type of its own event, and streakRefusalText is
    // instantiated for that type.
    EventMap->Map(StreakEvent::ExtendFail, this, [this](auto reason) { Tell("Extend Failed", streakRefusalText(reason)); });
    EventMap->Map(StreakEvent::RepairFail, this, [this](auto reason) { Tell("Repair Failed", streakRefusalText(reason)); });
    EventMap->Map(StreakEvent::LoseFail, this, [this](auto reason) { Tell("Lose Failed", streakRefusalText(reason)); });
}

// Redrawing first means the page behind the message already shows the new state.
void DevelopersMenuStreaksScreenMediator::TellSuccess(const QString& title, const QString& message) {
    Refresh();
    Tell(title, message);
}
}
