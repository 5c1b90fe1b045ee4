/*
 * Splits a paged introduction between page components, a screen view and a mediator. A page turns
 * one configured step into texts, pictures and buttons; the view owns the order of pages and the
 * fade between them; the mediator holds the position and decides when the tour is over. Calls go
 * downwards, from mediator to view to page, and presses come back up as signals and events.
 */
#pragma once
#include "engine_layer/logger.h"
#include "learning/tutorials/tutorials_controller.h"
#include "onboarding/guided_tour/guided_tour_controller.h"
#include "services/config/config_controller.h"
#include "services/storage/storage_controller.h"
#include "ui/screens/screen_mediator.h"
#include "ui/widgets/guided_tour_progress_bar.h"
#include "ui/widgets/runtime_image_theme_updater.h"
#include "ui/widgets/text_with_text_theme_updater.h"

namespace onboarding {

using GuidedTourPictures = services::StorageRequestResults<Image>;

// One line of a page. Without a picture the icon is hidden and the words remain.
class BulletPointComponent final : public TorvikView {
public:
    void SetContent(const Image& picture, const QString& words, const QString& wordsDarkTheme);

private:
    Widget<Picture> icon{this, "icon"};
    Widget<ui::TextWithTextThemeUpdater> text{this, "text"};
};

// A page of any kind: the lessons' has bullet points, the palaces' a row of pictures.
class GuidedTourStepComponent final : public TorvikViewDispatcher {
public:
    // Fills only the container that suits the step's type and doesn't empty the other, so a
    // component stays with the one step it was made for.
    void SetContent(const records::GuidedTourStep& step, const GuidedTourPictures& pictures);
    // Carries the action of the pressed button; the view passes it on as OnButtonClick.
    Signal<records::GuidedTourButtonAction> OnContinue;

private:
    void SetImage(const Image& light, const Image& dark);
    void SetBulletPoints(const std::vector<records::GuidedTourBulletPoint>& points, const GuidedTourPictures& pictures);
    void SetImages(const QStringList& urls, const GuidedTourPictures& pictures);
    void SpawnButtons(const std::vector<records::GuidedTourButton>& wanted);

    Widget<ui::RuntimeImageThemeUpdater> image{this, "image"};
    Widget<ui::TextWithTextThemeUpdater> headline{this, "headline"};
    Widget<ui::TextWithTextThemeUpdater> subheading{this, "subheading"};
    Widget<Panel> bulletPointsContainer{this, "bulletPointsContainer"};
    // Each child must be a Picture: SetImages casts them by reference, and a child of another kind
    // makes that throw.
    Widget<Panel> imagesContainer{this, "imagesContainer"};
    Widget<Panel> buttonsContainer{this, "buttonsContainer"};
};

class GuidedTourScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<records::GuidedTourButtonAction> OnButtonClick{type<GuidedTourScreenView>, "OnButtonClick"};
    // Not the screens' OnBack: the back key does nothing here.
    inline static constexpr Event<> OnPageBack{type<GuidedTourScreenView>, "OnPageBack"};

    void SetContent(const records::ConfigGuidedTour& tour, const GuidedTourPictures& pictures);
    void ShowStep(int index, bool animated);
    // True from the start of an animated change until its second fade is complete.
    bool IsSwitching() const { return switchingMask->IsActiveSelf(); }

private:
    static constexpr double showDuration = 0.15; // of each half of the fade

    void PostConstruct() override { BindTorvikEvent(buttonBack->OnClick, OnPageBack); }
    void MakeSteps(int count);
    void ShowStepImpl(int index);

    Widget<Button> buttonBack{this, "back"};
    Widget<ui::GuidedTourProgressBar> guidedTourProgressBar{this, "progress"};
    Widget<Panel> switchingMask{this, "switchingMask"};
    Widget<Panel> content{this, "content"};
    Widget<Panel> waiting{this, "waiting"};
    records::ConfigGuidedTour data;
    GuidedTourPictures dataPictures;
    // Pointers to children of content, in the order of data.Steps. It may be shorter than that
    // list, as pages are made on first showing.
    std::vector<GuidedTourStepComponent*> steps;
};

// Asks for the pictures as soon as it is constructed, and shows the first page when they are
// answered for. Every press goes through TakesPresses first.
class GuidedTourScreenMediator final : public ui::ScreenMediator<GuidedTourScreenView> {
    Logger Log{this, LogLevel::Warning};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::IStorageController> StorageController{this};
    Inject<learning::ITutorialsController> TutorialsController{this};
    Inject<IGuidedTourController> GuidedTourController{this};

    void PostConstruct() override { LoadAllImages(); }
    void PreDestroy() override { Log.Debug("OnDestroyed"); }
    void OnViewEnable() override;
    void OnViewStart() override;
    void LoadAllImages();
    void SetupContent(const GuidedTourPictures& pictures);
    void OnPageBack();
    void OnButtonClick(records::GuidedTourButtonAction action);
    void FinishTutorial(records::GuidedTourButtonAction action);
    const records::ConfigGuidedTour& Tour() const { return ConfigController->Config().GuidedTour; }
    bool TakesPresses() const { return !finished && !View->IsSwitching(); } // keys get past the mask

    // Stays within the list of steps: it is lowered only from 1 or more, and raised only when a
    // next step exists.
    int currentStep = 0;
    // Never set back, so a mediator serves a single run of the tour.
    bool finished = false;
};
}
