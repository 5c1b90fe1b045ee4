/*
 * Declares what the headers of a lesson step share: a view with title, number, menu button and
 * hearts, and a mediator that feeds it. A derived mediator hands over its own view through
 * Header(), and the base works through that reference. An override of PostConstruct or
 * OnViewEnable has to call the base as well, which fetches stepRuntime and maps the common events.
 */
#pragma once
#include "engine_layer/view.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "services/config/config_controller.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screens_controller.h"
#include "ui/widgets/lesson_hearts_component.h"

namespace lesson_screens {
class LessonStepScreenView;

// What both headers of a step show. Where a screen has both, its template keeps one of them inactive.
class LessonHeaderView : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnMenu{type<LessonHeaderView>, "OnMenu"};
    inline static constexpr Event<> OnHearts{type<LessonHeaderView>, "OnHearts"};

    void UpdateHearts(int amount, bool isMaxHearts) { heartsComponent->SetAmount(amount, isMaxHearts); }
    void UpdateHeartsTimer(qint64 secondsLeft, int secondsPerHeart) { heartsComponent->UpdateTimer(secondsLeft, secondsPerHeart); }
    void UpdateHeartsVisibility(bool visible) { heartsComponent->SetActive(visible); }
    void ShowHeartLost();
    void SetMenuEnabled(bool on) { buttonMenu->SetActive(on); }
    const LessonStepScreenView* Screen() const; // the one it lies on

protected:
    void PostConstruct() override;

    Widget<Label> textLessonTitle{this, "title"};
    Widget<Label> textLessonNumber{this, "number"};

private:
    Widget<Button> buttonMenu{this, "menu"};
    Widget<ui::LessonHeartsComponent> heartsComponent{this, "hearts"};
};

class LessonHeaderMediator : public Mediator {
protected:
    Inject<IEventMap> EventMap{this};
    Inject<learning::ILessonController> LessonController{this};
    // PostConstruct throws if there is none, so the later methods use it without a null test.
    std::shared_ptr<const records::LessonStepRuntime> stepRuntime; // of its screen

    virtual LessonHeaderView& Header() const = 0;
    void PostConstruct() override;
    void OnViewEnable() override;
    // This also drops what a derived class has mapped through EventMap; a mapping that should
    // outlast the disabling has to be made again afterwards.
    void OnViewDisable() override { EventMap->UnmapAll(); }
    virtual void UpdateButtons();
    // OnViewEnable maps this method by a member pointer, and such a call is still virtual, so an
    // override receives the click.
    virtual void OnMenu() { ShowMenu(); }
    void ShowMenu();
    void GoBack();

private:
    void OnHeartsChanged(int hearts, int delta);
    void OnHeartsTick(qint64 secondsLeft);
    bool IsScreenAtRest() const;

    Inject<services::IConfigController> ConfigController{this};
    Inject<learning::IHeartsController> HeartsController{this};
    Inject<ui::IScreensController> ScreensController{this};
    Inject<ui::IPopupController> PopupController{this};
};
}
