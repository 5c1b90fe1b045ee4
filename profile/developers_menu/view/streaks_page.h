/*
 * Declares the streaks page: a row for one streak entry, the view with its controls and
 * statistics, and the mediator between the view and the streak controller. Clicks leave the view
 * as events, and the mediator answers by having Configure redraw everything at once, so no widget
 * is updated on its own.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "learning/streaks/streak_controller.h"
#include "learning/streaks/streak_timeline_component.h"
#include "profile/developers_menu/view/developers_page.h"

namespace profile {

// One row of the entries list. Configure requests these rows under the name "StreakItemComponent"
// and calls Setup on each with its entry.
class StreakItemComponent final : public TorvikView {
public:
    void Setup(const accounts::UserStreakEntry& entry);

private:
    Widget<Label> textDay{this, "textDay"}, textLabel{this, "textLabel"}, textReward{this, "textReward"},
        textRepairsCount{this, "textRepairsCount"};
    Widget<Panel> image{this, "image"};
};

class DevelopersMenuStreaksScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuStreaksScreenView>;
    inline static constexpr Event<int, int> OnAdd{owner, "OnAdd"}; // hours, minutes
    inline static constexpr Event<> OnExtend{owner, "OnExtend"};
    inline static constexpr Event<> OnRepair{owner, "OnRepair"};
    inline static constexpr Event<> OnLose{owner, "OnLose"};
    inline static constexpr Event<> OnReset{owner, "OnReset"};

    // Needs both sources: the current day, its state, the repair price and the timeline come from
    // the controller, while the records, totals and entries come from the stored user data.
    void Configure(const learning::IStreakController& streak, const accounts::UserStreaks& stored);

private:
    Widget<Button> buttonAdd1Min{this, "buttonAdd1Min"}, buttonAdd1Hour{this, "buttonAdd1Hour"}, buttonAdd24Hours{this, "buttonAdd24Hours"},
        buttonExtend{this, "buttonExtend"}, buttonRepair{this, "buttonRepair"}, buttonLose{this, "buttonLose"},
        buttonReset{this, "buttonReset"};
    // These toggles only display state. BindWidgets connects neither, so flipping one by hand
    // changes nothing in the streak.
    Widget<Toggle> toggleIsExtended{this, "toggleIsExtended"}, toggleIsLost{this, "toggleIsLost"};
    Widget<Label> textHeader{this, "textHeader"}, textMaxStreak{this, "textMaxStreak"}, textRepairsCount{this, "textRepairsCount"},
        textStreaksLost{this, "textStreaksLost"}, textRepairsOutlays{this, "textRepairsOutlays"}, textTimeline{this, "textTimeline"};
    Widget<Panel> separatorItems{this, "separatorItems"}, containerItems{this, "containerItems"};
    Widget<learning::StreakTimelineComponent> timelineComponent{this, "timelineComponent"};

    void BindWidgets() override {
        // The fixed values follow the event's order, hours before minutes: 0, 1 is one minute and
        // 1, 0 one hour. A full day is sent as 24 hours.
        BindTorvikEvent(buttonAdd1Min->OnClick, OnAdd, 0, 1);
        BindTorvikEvent(buttonAdd1Hour->OnClick, OnAdd, 1, 0);
        BindTorvikEvent(buttonAdd24Hours->OnClick, OnAdd, 24, 0);
        BindTorvikEvent(buttonExtend->OnClick, OnExtend);
        BindTorvikEvent(buttonRepair->OnClick, OnRepair);
        BindTorvikEvent(buttonLose->OnClick, OnLose);
        BindTorvikEvent(buttonReset->OnClick, OnReset);
    }
};

// Reads streak data from two controllers but changes it only through StreakController;
// UserDataController serves Refresh alone.
class DevelopersMenuStreaksScreenMediator final : public DevelopersPageMediator<DevelopersMenuStreaksScreenView> {
    using Page = DevelopersMenuStreaksScreenView;
    Inject<accounts::IUserDataController> UserDataController{this};
    Inject<learning::IStreakController> StreakController{this};

    void OnViewEnable() override;
    void MapButtons();
    void MapResults();
    // Fetches the loaded data on every call instead of keeping a reference, so a redraw after a
    // change or reset uses what is loaded at that moment.
    void Refresh() { View->Configure(*StreakController, UserDataController->LoadedData().Streaks); }
    // For successful results only: they change what the page shows, so it is redrawn along with
    // the message.
    void TellSuccess(const QString& title, const QString& message);
};
}
