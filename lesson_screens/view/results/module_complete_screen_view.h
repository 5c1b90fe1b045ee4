/*
 * Declares the module result screen and the summary block it uses twice, once for what was
 * finished and once for what is offered. The caller shows the loading state, fills in the
 * completed module and one offer, and then hides the loading state. Button presses leave the
 * screen as events, so the view knows nothing of controllers or of other screens.
 */
#pragma once
#include "lesson_screens/view/components/shift_component.h"
#include "records/lessons/curriculum.h"
#include "ui/screens/screen_view.h"
#include "ui/widgets/lesson_button_component.h"

namespace lesson_screens {

// A module or a palace with what has been done in it. A figure whose maximum is 0 is left out.
class ActivitySummary final : public TorvikView {
public:
    // Sets both figures, lessons and loci, and ticks a figure when its count equals its maximum.
    void ShowModule(const records::ModuleInfo& module, const records::ModuleStatistics& statistics, const Image& picture);
    // Hides the lessons figure and shows the unlocked loci out of the maximum, without a tick.
    void ShowPalace(const QString& name, const Image& picture, int unlockedLoci, int maxLoci);

private:
    Widget<Label> title{this, "title"};
    Widget<Picture> icon{this, "icon"};
    Widget<Label> lessons{this, "lessons"};
    Widget<Label> loci{this, "loci"};
};

class ModuleCompleteScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnGoToMenu{type<ModuleCompleteScreenView>, "OnGoToMenu"};
    inline static constexpr Event<> OnNextModule{type<ModuleCompleteScreenView>, "OnNextModule"};
    inline static constexpr Event<> OnGoToPalaces{type<ModuleCompleteScreenView>, "OnGoToPalaces"};

    // Stays up until HideLoading is called, so a caller has to pair the two on each path that ends
    // well.
    void ShowLoading() { loading->Show(); }
    void HideLoading() { loading->Hide(); }
    void ShowCompletedModule(const records::ModuleInfo& module, const records::ModuleStatistics& statistics, const Image& icon);
    // One of these three follows.
    void ShowNextModule(const records::ModuleInfo& module, const records::ModuleStatistics& statistics, const Image& icon);
    // Takes plain values instead of a palace record, so the caller looks up the loci counts first.
    void ShowPalace(const QString& title, const Image& icon, int unlockedLoci, int maxLoci);
    void ShowNoNextAction();

private:
    void OnViewEnable() override;
    // Removes the bindings made in OnViewEnable and in Offer, so that enabling the screen again
    // doesn't send an event twice for one press.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
    // Shared by the two offers that lead somewhere. ShowNoNextAction doesn't use it.
    void Offer(const QString& message, const QString& buttonLabel, const Event<>& event);

    Widget<ui::LessonButtonComponent> buttonNextActivity{this, "next"};
    Widget<Button> buttonGoToMenu{this, "menu"};
    Widget<ActivitySummary> completedModule{this, "completed"};
    Widget<ActivitySummary> nextActivity{this, "nextActivity"};
    Widget<Label> textNextActivityMessage{this, "message"};
    // Shown in place of the message, the summary and the button when there is nothing to offer.
    Widget<Panel> noActivity{this, "noActivity"};
    Widget<ShiftComponent> loading{this, "loading"};
};
}
