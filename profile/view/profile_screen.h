/*
 * Declares the profile screen as a pair: a view that owns the widgets and a mediator that owns the
 * controllers. Taps leave the view as events without data, and the mediator answers through the
 * view's setters. The view keeps only what it needs to restore the ID label after a copy message.
 * The statistics are not stored, so the mediator must push them again whenever they change.
 */
#pragma once
#include "accounts/user/user_controller.h"
#include "engine_layer/async_resolver.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/loci/loci_controller.h"
#include "learning/rate_app/rate_app_controller.h"
#include "learning/rate_app/rate_app_group.h"
#include "profile/view/account_page.h"
#include "services/config/config_controller.h"

namespace profile {

// Who the user is, and how far they have come.
class ProfileScreenView final : public ui::ScreenViewCanvasNoAnimation {
public:
    // PostConstruct ties each of these events to a widget, and the mediator maps them when the
    // view is enabled.
    inline static constexpr Event<> OnSettings{type<ProfileScreenView>, "OnSettings"};
    inline static constexpr Event<> OnLinkAccount{type<ProfileScreenView>, "OnLinkAccount"};
    inline static constexpr Event<> OnID{type<ProfileScreenView>, "OnID"};
    inline static constexpr Event<> OnRateAppClick{type<ProfileScreenView>, "OnRateAppClick"};
    inline static constexpr Event<> OnNumbersCheatsheet{type<ProfileScreenView>, "OnNumbersCheatsheet"};

    void SetProfileInfo(const QString& profileName, qint64 id);
    // Switches the whole group that surrounds the link button, not the button alone.
    void SetAccountLinkingEnabled(bool enabled) { buttonLinkGroup->SetActive(enabled); }
    void SetStatisticLociProgress(qint64 lociSum) { labelStatisticProgressLoci->SetText(QString::number(lociSum)); }
    void SetStatisticsLessonsProgress(int currentLessons, int totalLessons);
    void SetStatisticsTotalScore(int totalScore) { labelStatisticTotalScore->SetText(QString::number(totalScore)); }
    void SetStatisticsAnswersAccuracy(int gainedScore, int maxScore);
    // Shows or hides the surrounding panel, while the content and the click belong to rateAppGroup
    // inside the same offer.
    void SetRateAppGroupVisible(bool visible) { rateAppBlock->SetActive(visible); }
    void SetRateAppContent(const learning::RateAppGroup::Content& content) { rateAppGroup->SetContent(content); }
    void IDCopied(); // says so for a while, and in other words each time

private:
    // Counted from the last tap, since each new copy cancels the earlier reset.
    static constexpr double IDResetDelay = 5;

    Inject<IAsyncResolver> AsyncResolver{this};
    Widget<Button> buttonSettings{this, "buttonSettings"}, buttonLinkAccount{this, "buttonLinkAccount"}, buttonID{this, "buttonID"},
        buttonGotoNumbersCheatsheet{this, "buttonGotoNumbersCheatsheet"};
    Widget<Panel> buttonLinkGroup{this, "buttonLinkGroup"}, rateAppBlock{this, "rateAppBlock"};
    Widget<learning::RateAppGroup> rateAppGroup{this, "rateAppGroup"};
    Widget<Label> labelProfileName{this, "labelProfileName"}, labelProfileID{this, "labelProfileID"},
        labelStatisticProgressLoci{this, "labelStatisticProgressLoci"},
        labelStatisticProgressLessons{this, "labelStatisticProgressLessons"}, labelStatisticTotalScore{this, "labelStatisticTotalScore"},
        labelStatisticAnswersAccuracy{this, "labelStatisticAnswersAccuracy"};

    void PostConstruct() override;
    void ResetIDLabel();
    // Kept because a copy message overwrites the label, and ResetIDLabel must be able to write the
    // ID again.
    qint64 profileID = 0;
    // Taps since the last reset. It may pass the number of phrases, as copyingPattern takes the
    // remainder.
    int copyingPatternIndex = 0;
    // The latest scheduled reset. It holds DefaultCallId until the first copy, and IDCopied passes
    // it to CancelCall even then.
    IAsyncResolver::CallId asyncCallID = IAsyncResolver::DefaultCallId;
};

// Joins the controllers to the view. The view, the event map and the controllers for sign-in,
// screens and popups are not declared here but come from the base.
class ProfileScreenMediator final : public AccountPageMediator<ProfileScreenView> {
    Inject<accounts::IUserController> UserController{this};
    Inject<accounts::ISupportController> SupportController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<learning::ILociController> LociController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<learning::IModulesController> ModulesController{this};
    Inject<learning::IRateAppController> RateAppController{this};

    void OnViewEnable() override;
    // Also the handler of LogInSuccess, so it must bear being called before the server's user is
    // loaded.
    void ShowAccount() override;
    // Takes no arguments and reads all totals afresh, so the same method serves the first fill and
    // the later events.
    void UpdateProfileData();
    void UpdateLoci();
    // Maps handlers as well as showing the block, so it belongs to OnViewEnable and is not a plain
    // refresh.
    void OfferRating();
    void OnLoginMethodChanged(const accounts::AuthMethodBase* method);
    void OnID();
    void OnRateAppClick();
};
}
