/*
 * Shows the user's name, ID and learning totals, and reacts to taps on them. The view formats
 * values and dispatches events, while the mediator reads the controllers and pushes results into
 * the view. OnViewEnable maps the events first and then fills the screen by calling some of the
 * same handlers. The copied-ID message runs on a tap counter and a delayed reset inside the view.
 */
#include "profile/view/profile_screen.h"
#include "engine/format.h"
#include "engine_layer/platform_utils.h"

namespace profile {

// Twice through these, then the last word, then from the start.
static QString copyingPattern(int tap) {
    static const QStringList patterns{"Copied!",
                                      "Ultra copy!",
                                      "Ultra mega copy!",
                                      "Ultra mega hyper copy!",
                                      "ULTRA MEGA HYPER COPY!",
                                      "Stop it",
                                      "It's really copied, trust us",
                                      "You won't stop, right?",
                                      "A lot of things to do, huh?",
                                      "Don't waste your time on this",
                                      "What's wrong with you?",
                                      "We have so many questions",
                                      "But we don't know answers",
                                      "Well, you're stuck in a loop"};
    // The 14 phrases twice and the last word make 29 entries: tap 0 and tap 14 both give
    // "Copied!", tap 28 gives the last word, and tap 29 wraps to "Copied!".
    static const QStringList copyingPatterns = patterns + patterns + QStringList{"(PLEEEEASE STOOOOP)"};
    return copyingPatterns[tap % copyingPatterns.size()];
}

void ProfileScreenView::PostConstruct() {
    BindTorvikEvent(buttonSettings->OnClick, OnSettings);
    BindTorvikEvent(buttonLinkAccount->OnClick, OnLinkAccount);
    BindTorvikEvent(buttonID->OnClick, OnID);
    BindTorvikEvent(buttonGotoNumbersCheatsheet->OnClick, OnNumbersCheatsheet);
    BindTorvikEvent(rateAppGroup->onRateApp, OnRateAppClick);
}

void ProfileScreenView::SetProfileInfo(const QString& profileName, qint64 id) {
    // Stored before ResetIDLabel, which builds its text from this field.
    profileID = id;
    labelProfileName->SetText(profileName);
    ResetIDLabel();
}

void ProfileScreenView::SetStatisticsLessonsProgress(int currentLessons, int totalLessons) {
    labelStatisticProgressLessons->SetText(Format("{0} / {1}", currentLessons, totalLessons));
}

void ProfileScreenView::SetStatisticsAnswersAccuracy(int gainedScore, int maxScore) {
    // Widened to 64 bits before the multiplication, so a large score times 100 does not overflow
    // an int. The division drops the fraction: 7 of 9 is 700 / 9, shown as "77%". With no possible
    // score yet the text is a plain "0", which also avoids dividing by zero.
    labelStatisticAnswersAccuracy->SetText(maxScore < 1 ? "0" : Format("{0}%", qint64(gainedScore) * 100 / maxScore));
}

void ProfileScreenView::IDCopied() {
    labelProfileID->SetText(copyingPattern(copyingPatternIndex++));
    // Each tap drops the reset still pending from the tap before; otherwise that older call would
    // cut the new message short and restart the phrases. The counter therefore grows only while
    // taps come within IDResetDelay of each other.
    AsyncResolver->CancelCall(asyncCallID);
    asyncCallID = AsyncResolver->DelayedCall({this, &ProfileScreenView::ResetIDLabel}, IDResetDelay);
}

// Runs after the delay and also from SetProfileInfo, so fresh account data replaces a copy message
// at once and the next tap starts again at the first phrase.
void ProfileScreenView::ResetIDLabel() {
    labelProfileID->SetText(Format("ID: {0}", profileID));
    copyingPatternIndex = 0;
}

void ProfileScreenMediator::OnViewEnable() {
    using Self = ProfileScreenMediator;
    using ui::Screens, ui::Transition;
    EventMap->Map(accounts::AuthEvent::LoginMethodChanged, this, &Self::OnLoginMethodChanged);
    EventMap->Map(accounts::UserEvent::LogInSuccess, this, &Self::ShowAccount);
    EventMap->Map(learning::LessonEvent::AttemptsLoaded, this, &Self::UpdateProfileData);
    // The lambda takes the event's argument and drops it, because UpdateProfileData reads
    // everything anew from the controllers.
    EventMap->Map(learning::LessonEvent::AttemptUpdated, this, [this](const auto&) { UpdateProfileData(); }); // on another device
    EventMap->Map(learning::LociEvent::Changed, this, &Self::UpdateLoci);
    EventMap->Map(*View, ProfileScreenView::OnSettings, this,
                  [this] { ScreensController->Show(Screens::ProfileSettings, Transition::RightToLeft); });
    EventMap->Map(*View, ProfileScreenView::OnNumbersCheatsheet, this,
                  [this] { ScreensController->Show(Screens::PegList, Transition::RightToLeft); });
    EventMap->Map(*View, ProfileScreenView::OnLinkAccount, this, [this] { PopupController->Open(ui::Popups::Login); });
    EventMap->Map(*View, ProfileScreenView::OnID, this, &Self::OnID);
    FollowAccount();
    UpdateProfileData();
    OfferRating();
    // The event tells only of later changes, so the current method is applied by hand once.
    OnLoginMethodChanged(AuthController->Method());
}

// For a moment after a link the server's user is not loaded.
void ProfileScreenMediator::ShowAccount() {
    // The name comes from the sign-in account and the ID from the server's user, so the label
    // waits until both can be read.
    if (UserController->IsLoaded()) View->SetProfileInfo(AuthController->User()->DisplayName, UserController->User()->Id);
}

void ProfileScreenMediator::UpdateProfileData() {
    UpdateLoci();
    const int completed = LessonController->GetCompletedLessonsCount();
    // The total is raised to the completed count when fewer lessons are visible: 12 completed with
    // 10 visible shows "12 / 12", not "12 / 10".
    View->SetStatisticsLessonsProgress(completed, std::max(completed, int(ModulesController->GetVisibleLessons().size())));
    const auto statistics = LessonController->GetLessonsStatistics();
    View->SetStatisticsTotalScore(statistics.gainedScore);
    View->SetStatisticsAnswersAccuracy(statistics.gainedScore, statistics.maxScore);
}

// Spent loci are added back, so spending does not lower the figure: 30 held and 70 spent shows
// 100. The cast makes the addition 64-bit.
void ProfileScreenMediator::UpdateLoci() { View->SetStatisticLociProgress(qint64(LociController->Loci()) + LociController->LociSpent()); }

void ProfileScreenMediator::OfferRating() {
    const bool available = RateAppController->CheckProfileBlockAvailable();
    View->SetRateAppGroupVisible(available);
    // Without the offer no handler is mapped and no content is set, so the block stays hidden
    // until OnViewEnable runs again.
    if (!available) return;
    EventMap->Map(*View, ProfileScreenView::OnRateAppClick, this, &ProfileScreenMediator::OnRateAppClick);
    EventMap->Map(learning::RateAppEvent::Success, this, [this] { View->SetRateAppGroupVisible(false); });
    // OnRateAppClick has already hidden the block, so a failure brings it back, unless the reward
    // was given before.
    EventMap->Map(learning::RateAppEvent::Fail, this, [this] { View->SetRateAppGroupVisible(!RateAppController->RateApp().Rewarded()); });
    // This can only hide the block: if the newer user data makes the offer available, nothing is
    // shown here.
    EventMap->Map(accounts::UserDataEvent::Overtaken, this, [this] {
        if (!RateAppController->CheckProfileBlockAvailable()) View->SetRateAppGroupVisible(false);
    });
    View->SetRateAppContent(learning::RateAppGroup::Content::Prepare(ConfigController->Config().RateApp, *SupportController));
}

void ProfileScreenMediator::OnLoginMethodChanged(const accounts::AuthMethodBase* method) {
    // Methods are compared by address, so linking is offered only when the current method is the
    // Guest object itself.
    View->SetAccountLinkingEnabled(method == &accounts::AuthMethod::Guest);
}

void ProfileScreenMediator::OnID() {
    // The button can be tapped before the server's user is loaded, and then there is no ID to
    // copy.
    if (!UserController->IsLoaded()) return;
    Clipboard::CopyToClipboard(QString::number(UserController->User()->Id));
    View->IDCopied();
}

void ProfileScreenMediator::OnRateAppClick() {
    // Hidden before the request starts, so a second tap cannot start another; the Fail handler
    // shows the block again.
    View->SetRateAppGroupVisible(false);
    RateAppController->TryRequestingReview(learning::RateAppContext::Profile);
}
}
