/*
 * Runs a paged introduction on one screen. Once the pictures have been answered for, the mediator
 * hands tour and pictures to the view, which makes pages when they are first needed, keeps them,
 * and activates one at a time behind a fading mask. A press on a page's button travels up as a
 * signal, then as a view event, to the mediator, which alone moves currentStep or ends the
 * tutorial. The view's SetContent has to come before ShowStep, because pages are built from the
 * copies it stores.
 */
#include "onboarding/guided_tour/view/guided_tour_screen.h"
#include <QRegularExpression>
#include "onboarding/guided_tour/guided_tour_screen_event.h"
#include "onboarding/pictures.h"
#include "ui/reuse_children.h"

namespace onboarding {

// Its bold words stand a little closer together. Tags come in pairs.
static QString adjustText(const QString& text) {
    // The lazy group ends at the nearest closing tag, so "<b>a</b> x <b>b</b>" gives two runs; a
    // greedy one would swallow the x between them. The option lets a run span line breaks.
    static const QRegularExpression boldRun("<b>(.*?)</b>", QRegularExpression::DotMatchesEverythingOption);
    return QString(text).replace(boldRun, "<b><cspace=-3.3>\\1</cspace></b>");
}

void BulletPointComponent::SetContent(const Image& picture, const QString& words, const QString& wordsDarkTheme) {
    showPicture(*icon, picture);
    text->SetTexts(words, wordsDarkTheme);
}

void GuidedTourStepComponent::SetContent(const records::GuidedTourStep& step, const GuidedTourPictures& pictures) {
    SetImage(pictureAt(pictures, step.ImageUrl), pictureAt(pictures, step.ImageUrlDarkTheme));
    headline->SetTexts(adjustText(step.Title), adjustText(step.TitleDarkTheme));
    subheading->SetTexts(adjustText(step.Text), adjustText(step.TextDarkTheme));
    // A step of another type leaves both containers as the template has them.
    if (step.Type == records::GuidedTourStepType::LessonsTab) SetBulletPoints(step.BulletPoints, pictures);
    if (step.Type == records::GuidedTourStepType::PalacesTab) SetImages(step.PalaceIcons, pictures);
    SpawnButtons(step.Buttons);
}

// A picture's pixels are canvas units.
void GuidedTourStepComponent::SetImage(const Image& light, const Image& dark) {
    // Either theme's picture stands in for the other, and the widget is hidden only when both are
    // missing.
    const Image& any = light ? light : dark;
    image->SetActive(bool(any));
    if (!any) return;
    // With two pictures the light one sets the size for both.
    image->Item().SetProperty("pixels", QSizeF(any.Size()));
    image->SetData(dark ? dark : light, any);
}

void GuidedTourStepComponent::SetBulletPoints(const std::vector<records::GuidedTourBulletPoint>& points,
                                              const GuidedTourPictures& pictures) {
    // The loop indexes points by what comes back from here, so that must not be longer than
    // points.
    const auto shown = ui::reuseChildren<BulletPointComponent>(*bulletPointsContainer, "BulletPointComponent", points.size());
    for (std::size_t i = 0; i < shown.size(); ++i)
        shown[i]->SetContent(pictureAt(pictures, points[i].IconUrl), adjustText(points[i].Text), adjustText(points[i].TextDarkTheme));
}

// The template has a few places, and shows those that are filled.
void GuidedTourStepComponent::SetImages(const QStringList& urls, const GuidedTourPictures& pictures) {
    // value() gives an empty string past the end of the list. With three places and two urls the
    // third place finds no picture and is hidden; urls beyond the last place are ignored.
    int index = 0;
    for (SceneNode* place : imagesContainer->Children())
        showPicture(dynamic_cast<Picture&>(*place), pictureAt(pictures, urls.value(index++)));
}

void GuidedTourStepComponent::SpawnButtons(const std::vector<records::GuidedTourButton>& wanted) {
    const auto buttons = ui::reuseChildren<Button>(*buttonsContainer, "GuidedTourButtonComponent", wanted.size());
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        buttons[i]->SetText(wanted[i].Label);
        // Set on each button, false included, because a reused one may hold the value of an
        // earlier place.
        buttons[i]->SetProperty("first", i == 0);
        // The action is copied into the handler, since wanted is only a reference and the press
        // comes long after this call.
        BindTorvikEvent(buttons[i]->OnClick, [this, action = wanted[i].Action] { OnContinue(action); });
    }
}

void GuidedTourScreenView::SetContent(const records::ConfigGuidedTour& tour, const GuidedTourPictures& pictures) {
    // Copies, because MakeSteps reads them again whenever a later page is first reached.
    data = tour;
    dataPictures = pictures;
    waiting->SetActive(false);
    guidedTourProgressBar->Init(tour.ProgressMax);
    guidedTourProgressBar->SetState(ui::GuidedTourProgressBarState::Ongoing);
}

// Each before it is first shown.
void GuidedTourScreenView::MakeSteps(int count) {
    // Pages are appended in order and never dropped, so steps[i] belongs to data.Steps[i]. With
    // one page made and a count of 3, this makes those at 1 and 2. The count must not exceed the
    // number of configured steps.
    while (std::ssize(steps) < count) {
        auto* step = ui::makeChild(*content, "GuidedTourStepComponent").GetAwake<GuidedTourStepComponent>();
        step->SetContent(data.Steps.at(steps.size()), dataPictures);
        // All pages raise the same event, which doesn't say which page it came from; the mediator
        // goes by its own currentStep.
        BindTorvikEvent(step->OnContinue, OnButtonClick);
        steps.push_back(step);
    }
}

void GuidedTourScreenView::ShowStep(int index, bool animated) {
    // IsSwitching reads this flag, so the mediator ignores presses from here until OnComplete
    // clears it. The page changes in the callback between the two fades, when the mask is at full
    // alpha.
    switchingMask->SetActive(animated);
    if (!animated) return ShowStepImpl(index);
    switchingMask->SetAlpha(0);
    Tween::Sequence(Node())
        .Append(switchingMask->Fade(1, showDuration))
        .AppendCallback([this, index] { ShowStepImpl(index); })
        .Append(switchingMask->Fade(0, showDuration))
        .OnComplete([this] { switchingMask->SetActive(false); });
}

// The first page is the introduction, and has no dot.
void GuidedTourScreenView::ShowStepImpl(int index) {
    // An index of 0 needs one page. Going back makes none, as the earlier ones are still there.
    MakeSteps(index + 1);
    for (int i = 0; i < int(steps.size()); ++i) steps[i]->Node().SetActive(i == index);
    buttonBack->SetActive(data.BackButtonEnabled && index > 0);
    guidedTourProgressBar->SetActive(index > 0);
    guidedTourProgressBar->SetCurrentStep(index);
    guidedTourProgressBar->SetTime(data.Steps.at(index).TimerStep);
}

void GuidedTourScreenMediator::LoadAllImages() {
    StorageController->Get<Image>(IGuidedTourController::GetAssetsUrls(Tour()), {this, &GuidedTourScreenMediator::SetupContent});
}

void GuidedTourScreenMediator::OnViewEnable() {
    EventMap->Map(*View, GuidedTourScreenView::OnPageBack, this, &GuidedTourScreenMediator::OnPageBack);
    EventMap->Map(*View, GuidedTourScreenView::OnButtonClick, this, &GuidedTourScreenMediator::OnButtonClick);
}

void GuidedTourScreenMediator::OnViewStart() {
    Log.Debug("OnStart");
    EventMap->Dispatch(GuidedTourScreenEvent::Shown);
}

void GuidedTourScreenMediator::SetupContent(const GuidedTourPictures& pictures) {
    View->SetContent(Tour(), pictures);
    // The first page appears at once, without a fade. A tour with no steps shows none, as there
    // would be nothing at index 0.
    if (!Tour().Steps.empty()) View->ShowStep(currentStep, false);
}

void GuidedTourScreenMediator::OnPageBack() {
    if (!TakesPresses()) return;
    if (currentStep < 1) return Log.Error("OnBack: current step index is {0}!", currentStep);
    Log.Debug("OnBack");
    // Lowered before the call, so from page 2 this shows page 1. No Step event is sent on the way
    // back.
    View->ShowStep(--currentStep, true);
}

void GuidedTourScreenMediator::OnButtonClick(records::GuidedTourButtonAction action) {
    using enum records::GuidedTourButtonAction;
    if (!TakesPresses()) return;
    Log.Debug("OnButtonClick: {0}", action);
    // Relies on the order of the enumeration: a value placed outside these two bounds is refused
    // until the check is changed too.
    if (action < NextStep || action > FinishAndStartMemoryPalacesIntroLesson)
        return Log.Error("OnButtonClick: unexpected button action `{0}`!", action);
    if (action != NextStep) return FinishTutorial(action);
    // NextStep on the last page finishes instead. With four steps and currentStep 3, 3 + 1 >= 4
    // holds.
    if (currentStep + 1 >= int(Tour().Steps.size())) return FinishTutorial(Finish);
    View->ShowStep(++currentStep, true);
    EventMap->Dispatch(GuidedTourScreenEvent::Step, currentStep);
}

void GuidedTourScreenMediator::FinishTutorial(records::GuidedTourButtonAction action) {
    Log.Debug("FinishTutorial: {0}", action);
    // Set before anything is told of the end, so that no further press can finish the tour twice.
    finished = true;
    // Stored ahead of Skip and Complete, so the action is already there for whoever reacts to
    // them.
    GuidedTourController->SetFinishedContext(action);
    if (action == records::GuidedTourButtonAction::Skip) {
        TutorialsController->Skip(learning::TutorialId::GuidedTour);
        EventMap->Dispatch(GuidedTourScreenEvent::Skip);
    } else {
        TutorialsController->Complete(learning::TutorialId::GuidedTour);
        EventMap->Dispatch(GuidedTourScreenEvent::Complete);
    }
}
}
