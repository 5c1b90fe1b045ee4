/*
 * Runs the root page of the developers menu: it opens the submenus, resets onboarding, quiz and
 * tutorials, switches the FPS counter and shows build and device details. The view turns widget
 * signals into its own typed events and calls no controller. The mediator subscribes to those
 * events when the view is enabled, does the work through injected controllers and pushes values
 * back through the view's setters. The submenu buttons share one event whose payload is a section,
 * and the mediator turns that section into a screen.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "engine/format.h"
#include "engine_layer/app_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "onboarding/quiz/quiz_controller.h"
#include "profile/developers_menu/view/developers_page.h"
#include "services/platform/build_info.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"
#include "ui/widgets/torvik_ui.h"

namespace profile {

// Payload of OnSection. A value needs two partners: a button bound to it in BindWidgets, and a
// case in PageOf, which throws for a value it does not list. The numbers are set by hand and skip
// 4, 12 and 14, but nothing in this page reads them as numbers.
enum class DevelopersMenuSection {
    Lessons = 1,
    Palaces = 2,
    Consumables = 3,
    Notifications = 5,
    RateApp = 6,
    Config = 7,
    Logs = 8,
    DeepLinks = 9,
    Firebase = 10,
    Analytics = 11,
    Transfer = 13,
    Streaks = 15,
    Vibrations = 16
};

class DevelopersMenuScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuScreenView>;
    // A single event for all the submenu buttons keeps the mediator down to one handler; adding a
    // submenu means a new section value, not a new event.
    inline static constexpr Event<DevelopersMenuSection> OnSection{owner, "OnSection"};
    inline static constexpr Event<bool> OnFPSCounterChanged{owner, "OnFPSCounterChanged"};
    inline static constexpr Event<> OnResetOnboarding{owner, "OnResetOnboarding"};
    inline static constexpr Event<> OnResetQuiz{owner, "OnResetQuiz"};
    inline static constexpr Event<> OnResetTutorials{owner, "OnResetTutorials"};
    inline static constexpr Event<> OnDeviceInfo{owner, "OnDeviceInfo"};

    // The silent setter matters because OnValueChanged is bound to OnFPSCounterChanged, whose
    // handler writes the setting. A reported change here would store again the value that was just
    // read.
    void SetFPSCounter(bool on) { toggleFPSCounter->SetIsOnSilent(on); }
    // The build number becomes the last part of the version: "2.4" with build 31 reads "2.4.31".
    // Outside a sandbox build the type label is set to an empty text, so nothing left from the
    // layout stays in it.
    void SetBuildInfo(const QString& version, int buildNumber, bool isSandbox) {
        textVersion->SetText(Format("{0}.{1}", version, buildNumber));
        textBuildType->SetText(isSandbox ? "Sandbox" : "");
    }

private:
    Widget<Label> textVersion{this, "textVersion"}, textBuildType{this, "textBuildType"};
    Widget<Toggle> toggleFPSCounter{this, "toggleFPSCounter"};
    Widget<Button> buttonLessonsSubmenu{this, "buttonLessonsSubmenu"}, buttonPalacesSubmenu{this, "buttonPalacesSubmenu"},
        buttonConsumableSubmenu{this, "buttonConsumableSubmenu"}, buttonNotificationsSubmenu{this, "buttonNotificationsSubmenu"},
        buttonRateAppSubmenu{this, "buttonRateAppSubmenu"}, buttonConfigurationSubmenu{this, "buttonConfigurationSubmenu"},
        buttonLogsHistorySubmenu{this, "buttonLogsHistorySubmenu"}, buttonDeepLinksSubmenu{this, "buttonDeepLinksSubmenu"},
        buttonFirebaseSubmenu{this, "buttonFirebaseSubmenu"}, buttonAnalyticsSubmenu{this, "buttonAnalyticsSubmenu"},
        buttonTransferSubmenu{this, "buttonTransferSubmenu"}, buttonStreaksSubmenu{this, "buttonStreaksSubmenu"},
        buttonVibrationsSubmenu{this, "buttonVibrationsSubmenu"}, buttonResetOnboarding{this, "buttonResetOnboarding"},
        buttonResetQuiz{this, "buttonResetQuiz"}, buttonResetTutorials{this, "buttonResetTutorials"},
        buttonDeviceInfo{this, "buttonDeviceInfo"};

    // A value placed after the event is sent as its payload, so a click on
    // buttonLogsHistorySubmenu raises OnSection with Logs. The toggle has no such value, because
    // OnValueChanged brings its own bool, and the reset and device info events carry nothing.
    void BindWidgets() override {
        using enum DevelopersMenuSection;
        BindTorvikEvent(buttonLessonsSubmenu->OnClick, OnSection, Lessons);
        BindTorvikEvent(buttonPalacesSubmenu->OnClick, OnSection, Palaces);
        BindTorvikEvent(buttonConsumableSubmenu->OnClick, OnSection, Consumables);
        BindTorvikEvent(buttonNotificationsSubmenu->OnClick, OnSection, Notifications);
        BindTorvikEvent(buttonRateAppSubmenu->OnClick, OnSection, RateApp);
        BindTorvikEvent(buttonConfigurationSubmenu->OnClick, OnSection, Config);
        BindTorvikEvent(buttonLogsHistorySubmenu->OnClick, OnSection, Logs);
        BindTorvikEvent(buttonDeepLinksSubmenu->OnClick, OnSection, DeepLinks);
        BindTorvikEvent(buttonFirebaseSubmenu->OnClick, OnSection, Firebase);
        BindTorvikEvent(buttonAnalyticsSubmenu->OnClick, OnSection, Analytics);
        BindTorvikEvent(buttonTransferSubmenu->OnClick, OnSection, Transfer);
        BindTorvikEvent(buttonStreaksSubmenu->OnClick, OnSection, Streaks);
        BindTorvikEvent(buttonVibrationsSubmenu->OnClick, OnSection, Vibrations);
        BindTorvikEvent(toggleFPSCounter->OnValueChanged, OnFPSCounterChanged);
        BindTorvikEvent(buttonResetOnboarding->OnClick, OnResetOnboarding);
        BindTorvikEvent(buttonResetQuiz->OnClick, OnResetQuiz);
        BindTorvikEvent(buttonResetTutorials->OnClick, OnResetTutorials);
        BindTorvikEvent(buttonDeviceInfo->OnClick, OnDeviceInfo);
    }
};

// Keeps no state besides its injected controllers. What the page shows is read again each time the
// view is enabled, so a setting changed elsewhere is picked up on return.
class DevelopersMenuScreenMediator final : public DevelopersPageMediator<DevelopersMenuScreenView> {
    using Page = DevelopersMenuScreenView;
    Inject<IAppController> AppController{this};
    Inject<accounts::IAuthController> AuthController{this};
    Inject<learning::ITutorialsController> TutorialsController{this};
    Inject<onboarding::IAppOnboardingController> AppOnboardingController{this};
    Inject<onboarding::IQuizController> QuizController{this};
    Inject<services::ISettingsController> SettingsController{this};

    // Slides the opposite way from the RightToLeft used to open a submenu, so that going back
    // looks like the reverse of going deeper.
    void OnBack() override { ScreensController->Show(ui::Screens::ProfileSettings, ui::Transition::LeftToRight); }

    // Handlers are attached first and the widgets are filled last, from the settings and the build
    // data.
    void OnViewEnable() override {
        OnView(Page::OnSection,
               [this](DevelopersMenuSection section) { ScreensController->Show(PageOf(section), ui::Transition::RightToLeft); });
        OnView(Page::OnFPSCounterChanged, [this](bool on) { SettingsController->Set(services::Settings::FPSCounterEnabled, on); });
        // The reset is done before the question is asked. Answering "Cancel" therefore does not
        // undo it; it only leaves the user logged in. The quiz reset below works the same way.
        OnView(Page::OnResetOnboarding, [this] {
            AppOnboardingController->Reset(true);
            OfferLogOut("Onboarding Reset");
        });
        OnView(Page::OnResetQuiz, [this] {
            QuizController->Reset();
            OfferLogOut("Quiz Reset");
        });
        // Unlike the two resets above, this one does not offer a log-out and just reports that it
        // is done.
        OnView(Page::OnResetTutorials, [this] {
            TutorialsController->ResetAll(true);
            Tell("User Tutorials Reset", "Enjoy (=");
        });
        OnView(Page::OnDeviceInfo, [this] { Tell("Device Info", DeviceInfo()); });

        View->SetFPSCounter(SettingsController->Get(services::Settings::FPSCounterEnabled));
        // The label joins two sources: the version text comes from the app controller, the build
        // number and the sandbox flag from BuildInfo.
        View->SetBuildInfo(AppController->Version(), services::BuildInfo::Get().BuildNumber, services::BuildInfo::Get().IsSandboxBuild);
    }

    // Returns a reference to one of the shared screen constants. The switch has no default on
    // purpose of coverage: compilers can then warn about an enumerator without a case. The throw
    // after it catches a value that matches no enumerator, such as one cast from the number 4.
    // Names do not always match, for instance Firebase opens DevelopersMenuCloud.
    static const ui::Screen<>& PageOf(DevelopersMenuSection section) {
        using enum DevelopersMenuSection;
        // clang-format off
        switch (section) {
            case Lessons:       return ui::Screens::DevelopersMenuLessons;
            case Palaces:       return ui::Screens::DevelopersMenuPalaces;
            case Consumables:   return ui::Screens::DevelopersMenuConsumables;
            case Notifications: return ui::Screens::DevelopersMenuNotifications;
            case RateApp:       return ui::Screens::DevelopersMenuRateAppSection;
            case Config:        return ui::Screens::DevelopersMenuConfig;
            case Logs:          return ui::Screens::DevelopersMenuLogsHistory;
            case DeepLinks:     return ui::Screens::DevelopersMenuDeepLinks;
            case Firebase:      return ui::Screens::DevelopersMenuCloud;
            case Analytics:     return ui::Screens::DevelopersMenuAnalytics;
            case Transfer:      return ui::Screens::DevelopersMenuTransfer;
            case Streaks:       return ui::Screens::DevelopersMenuStreaks;
            case Vibrations:    return ui::Screens::DevelopersMenuVibrations;
        }
        // clang-format on
        throw std::out_of_range("section");
    }

    // Shared ending of the onboarding and quiz resets. The title tells the user which reset has
    // just happened, and the log-out runs only in the callback given to Ask.
    void OfferLogOut(const QString& title) {
        const Question question{.title = title,
                                .message = "Would you like to log out?",
                                .yes = "Log Out",
                                .no = "Cancel",
                                .refusal = Answer::Cancel,
                                .loses = false};
        Ask(question, [this] {
            // The handler is mapped before LogOut() is called, so the completion is caught even if
            // it is raised during that call. The restart popup has to wait for this event, since
            // one opened earlier would be cleared with the others. MapOnce keeps a later log-out
            // from showing the popup again.
            EventMap->MapOnce(accounts::AuthEvent::LogOutComplete, this, [this] { // which has cleared all popups away
                auto message = ui::GenericPopupData::New("Restart the App", "Restart the app for the changes to take effect.");
                // Built without buttons, so the popup offers no choice next to the restart it asks
                // for.
                PopupController->Open(ui::Popups::Generic, message.SetNoButtons());
            });
            AuthController->LogOut();
        });
    }

    // Builds the whole text in one Format call whose placeholders follow the order of the
    // arguments. The pattern 0.## keeps at most two decimals and drops trailing zeros: a diagonal
    // of 6.10 reads 6.1, and an aspect ratio of 2.1667 reads 2.17.
    static QString DeviceInfo() {
        using UI = ui::TorvikUI;
        return Format("Screen: {0} x {1}\nDiagonal: {2:0.##}\"\nAspect Ratio: {3:0.##}\nScreen DPI: {4}\n\nInterface type: {5}",
                      UI::ScreenWidth(), UI::ScreenHeight(), UI::GetScreenDiagonalInches(), UI::GetScreenAspectRatio(), UI::ScreenDPI(),
                      UI::CurrentInterfaceType());
    }
};
}
