#pragma once
#include "ui/controls/ui_control.h"

namespace learning {
struct StreakScreenData;
}
namespace lesson_screens {
struct LessonCompleteScreenData;
struct ModuleCompleteScreenData;
struct TestComparisonScreenData;
struct TestCompleteScreenData;
}
namespace onboarding {
enum class AppOnboardingScreenMode;
}

namespace ui {

class ScreenBase : public UIControl, public Registered<ScreenBase> {
public:
    const TypeKey dataType;

protected:
    ScreenBase(const char* n, int b, std::vector<UIControlConfiguration> c, TypeKey d) : UIControl(n, b, std::move(c)), dataType(d) {}
};
// A full screen. One with data hands them to its mediator, which injects a Data.
template <class Data = void> class Screen : public ScreenBase {
public:
    Screen(const char* n, int b, std::vector<UIControlConfiguration> c) : ScreenBase(n, b, std::move(c), &typeInfo<Data>) {}
};
template <> class Screen<void> : public ScreenBase {
public:
    Screen(const char* n, int b, std::vector<UIControlConfiguration> c) : ScreenBase(n, b, std::move(c), nullptr) {}
};

// Every full screen of the app.
struct Screens {
private:
    using For = UIControlConfiguration;
    static constexpr int Passing = SingleInstance | DestroyOnDeactivation; // made for each visit
    static constexpr auto Front = RootLayer::CanvasScreens00Expand, Main = RootLayer::CanvasScreens02Expand;

public:
    inline static const Screen<> Splash{"SplashScreen", Passing, {{"SplashScreen", Front, For::AnyDevice, true}}};
    inline static const Screen<onboarding::AppOnboardingScreenMode> AppOnboarding{
        "AppOnboardingScreen", Passing, {{"AppOnboardingScreen", Front, For::AnyDevice, true}}};
    inline static const Screen<> ForceUpdate{"ForceUpdateScreen", Passing, {{"ForceUpdateScreen", Front, For::AnyDevice, true}}};
    inline static const Screen<> MaintenanceMode{
        "MaintenanceModeScreen", Passing, {{"MaintenanceModeScreen", Front, For::AnyDevice, true}}};
    inline static const Screen<> Loading{"LoadingScreen", Passing, {{"LoadingScreen", RootLayer::CanvasScreens00}}};
    inline static const Screen<> AppDataTracking{"AppDataTracking", Passing, {{"AppDataTrackingScreen", Front}}};
    inline static const Screen<> NotificationsRequest{"NotificationsRequestScreen", Passing, {{"NotificationsRequestScreen", Front}}};
    inline static const Screen<> GuidedTour{"GuidedTourScreen", Passing, {{"GuidedTourScreen", Front}}};
    inline static const Screen<> Login{"LoginScreen", Passing, {{"LoginScreen", Front}}};
    inline static const Screen<> SignIn{"SignInScreen", Passing, {{"SignInScreen", Front}}};
    inline static const Screen<> SignUp{"SignUpScreen", Passing, {{"SignUpScreen", Front}}};
    inline static const Screen<> ConfirmEmail{"ConfirmEmailScreen", Passing, {{"ConfirmEmailScreen", Front}}};
    inline static const Screen<> ForgotPassword{"ForgotPasswordScreen", Passing, {{"ForgotPasswordScreen", Front}}};
    inline static const Screen<> ForgotPasswordComplete{"ForgotPasswordCompleteScreen", Passing, {{"ForgotPasswordCompleteScreen", Front}}};
    inline static const Screen<> LinkAccount{"LinkAccountScreen", Passing, {{"LinkAccountScreen", Front}}};
    inline static const Screen<> MicroLessons{"MicroLessonsScreen", SingleInstance, {{"MicroLessonsScreen", Main}}};
    inline static const Screen<> MemoryPalaces{"MemoryPalacesScreen", SingleInstance, {{"MemoryPalacesScreen", Main}}};
    inline static const Screen<> MemoryPalaceDetails{"MemoryPalaceDetailsScreen", Passing, {{"MemoryPalaceDetailsScreen", Main}}};
    inline static const Screen<> MemoryPalaceRoomDetails{"DetailsRoomScreen", Passing, {{"DetailsRoomScreen", Main}}};
    inline static const Screen<> MemoryPalaceLoci{"PalaceLociScreen", Passing, {{"PalaceLociScreen", Main}}};
    inline static const Screen<> Profile{"ProfileScreen", Passing, {{"ProfileScreen", Main}}};
    inline static const Screen<> ProfileSettings{"ProfileSettingsScreen", Passing, {{"ProfileSettingsScreen", Front}}};
    inline static const Screen<> PersonalInformation{"PersonalInformationScreen", Passing, {{"PersonalInformationScreen", Front}}};
    inline static const Screen<> ChangeEmailEmail{"ChangeEmailScreen", Passing, {{"ChangeEmailEmailScreen", Front}}};
    inline static const Screen<> ChangeEmailPassword{"ChangeEmailPassword", Passing, {{"ChangeEmailPasswordScreen", Front}}};
    inline static const Screen<> ChangePassword{"ChangePasswordScreen", Passing, {{"ChangePasswordScreen", Front}}};
    inline static const Screen<> Support{"SupportScreen", Passing, {{"SupportScreen", Front}}};
    inline static const Screen<> About{"AboutsScreen", Passing, {{"AboutScreen", Front}}};
    inline static const Screen<> PegList{"PegListScreen", Passing, {{"PegListScreen", RootLayer::CanvasScreens00}}};
    inline static const Screen<> DevelopersMenu{"DevelopersMenuScreen", Passing, {{"DevelopersMenuScreen", Front}}};
    inline static const Screen<> DevelopersMenuAnalytics{
        "DevelopersMenuAnalyticsScreen", Passing, {{"DevelopersMenuAnalyticsScreen", Front}}};
    inline static const Screen<> DevelopersMenuLessons{"DevelopersMenuLessonsScreen", Passing, {{"DevelopersMenuLessonsScreen", Front}}};
    inline static const Screen<> DevelopersMenuPalaces{"DevelopersMenuPalacesScreen", Passing, {{"DevelopersMenuPalacesScreen", Front}}};
    inline static const Screen<> DevelopersMenuConsumables{
        "DevelopersMenuConsumablesScreen", Passing, {{"DevelopersMenuConsumablesScreen", Front}}};
    inline static const Screen<> DevelopersMenuNotifications{
        "DevelopersMenuNotificationsScreen", Passing, {{"DevelopersMenuNotificationsScreen", Front}}};
    inline static const Screen<> DevelopersMenuRateAppSection{"DevelopersMenuRateApp", Passing, {{"DevelopersMenuRateApp", Front}}};
    inline static const Screen<> DevelopersMenuLogsHistory{
        "DevelopersMenuLogsHistoryScreen", Passing, {{"DevelopersMenuLogsHistoryScreen", Front}}};
    inline static const Screen<> DevelopersMenuLogText{"DevelopersMenuLogTextScreen", Passing, {{"DevelopersMenuLogTextScreen", Front}}};
    inline static const Screen<> DevelopersMenuConfig{"DevelopersMenuConfigScreen", Passing, {{"DevelopersMenuConfigScreen", Front}}};
    inline static const Screen<> DevelopersMenuDeepLinks{
        "DevelopersMenuDeepLinksScreen", Passing, {{"DevelopersMenuDeepLinksScreen", RootLayer::CanvasScreens01Expand}}};
    inline static const Screen<> DevelopersMenuCloud{"DevelopersMenuCloudScreen", Passing, {{"DevelopersMenuCloudScreen", Front}}};
    inline static const Screen<> DevelopersMenuTransfer{"DevelopersMenuTransferScreen", Passing, {{"DevelopersMenuTransferScreen", Front}}};
    inline static const Screen<> DevelopersMenuVibrations{
        "DevelopersMenuVibrationsScreen", Passing, {{"DevelopersMenuVibrationsScreen", Front}}};
    inline static const Screen<> DevelopersMenuStreaks{"DevelopersMenuStreaksScreen", Passing, {{"DevelopersMenuStreaksScreen", Front}}};
    inline static const Screen<> LessonMenu{
        "LessonMenu", Passing, {{"LessonMenuScreen", RootLayer::CanvasScreens00, For::Phones}, {"LessonMenuScreen", Front, For::Tablets}}};
    inline static const Screen<> LessonBinaryDigits{"LessonBinaryDigits", None, {{"LessonBinaryDigitsScreen", Front}}};
    inline static const Screen<> LessonAdvancedNumber{"LessonAdvancedNumber", None, {{"LessonAdvancedNumberScreen", Front}}};
    inline static const Screen<> LessonAddress{"LessonAddress", None, {{"LessonAddressScreen", Front}}};
    inline static const Screen<> LessonTimer{"LessonTimer", None, {{"LessonTimerScreen", Front}}};
    inline static const Screen<> LessonVideo{
        "LessonVideo", None, {{"LessonVideoScreen", RootLayer::CanvasScreens00, For::Phones}, {"LessonVideoScreen", Front, For::Tablets}}};
    inline static const Screen<> LessonDragAndDrop{"LessonDragAndDrop", None, {{"LessonDragAndDropScreen", Front}}};
    inline static const Screen<> LessonDragAndDropText{"LessonDragAndDropText", None, {{"LessonDragAndDropTextScreen", Front}}};
    inline static const Screen<> LessonReorderLabels{"LessonReorderLabels", None, {{"LessonReorderLabelsScreen", Front}}};
    inline static const Screen<> LessonNumbers{"LessonNumbers", None, {{"LessonNumbersScreen", Front}}};
    inline static const Screen<> LessonDate{"LessonDate", None, {{"LessonDateScreen", Front}}};
    inline static const Screen<> LessonReorderInputs{"LessonReorderInputs", None, {{"LessonReorderInputsScreen", Front}}};
    inline static const Screen<> LessonExpandableList{"LessonExpandableList", None, {{"LessonExpandableListScreen", Front}}};
    inline static const Screen<> LessonImageGallery{"LessonImageGallery", None, {{"LessonImageGalleryScreen", Front}}};
    inline static const Screen<> LessonMultipleChoice{"LessonMultipleChoice", None, {{"LessonMultipleChoiceScreen", Front}}};
    inline static const Screen<> LessonCategorise{"LessonCategorise", None, {{"LessonCategoriseScreen", Front}}};
    inline static const Screen<> LessonMultipleChoiceImages{
        "LessonMultipleChoiceImages", None, {{"LessonMultipleChoiceImagesScreen", Front}}};
    inline static const Screen<> LessonWordsList{"LessonWordsList", None, {{"LessonWordsListScreen", Front}}};
    inline static const Screen<> LessonTextInstruction{"LessonTextInstruction", None, {{"LessonTextInstructionScreen", Front}}};
    inline static const Screen<> LessonGeography{"LessonGeographyScreen", None, {{"LessonGeographyScreen", Front}}};
    inline static const Screen<> LessonImageMap{"LessonImageMap", None, {{"LessonImageMapScreen", Front}}};
    inline static const Screen<> LessonFeedback{"LessonFeedbackScreen", None, {{"LessonFeedbackScreen", Front}}};
    inline static const Screen<> LessonRandomWordsText{"LessonRandomWordsTextScreen", None, {{"LessonRandomWordsTextScreen", Front}}};
    inline static const Screen<> LessonFlashCards{"LessonFlashCardsScreen", None, {{"LessonFlashCardsScreen", Front}}};
    inline static const Screen<> LessonSimpleInput{"LessonSimpleInputScreen", None, {{"LessonSimpleInputScreen", Front}}};
    inline static const Screen<> LessonPlayingCards{"LessonPlayingCardsScreen", None, {{"LessonPlayingCardsScreen", Front}}};
    inline static const Screen<> LessonMemoryPalace{
        "LessonMemoryPalace",
        None,
        {{"LessonMemoryPalaceScreen", RootLayer::CanvasScreens00, For::Phones}, {"LessonMemoryPalaceScreen", Front, For::Tablets}}};
    inline static const Screen<lesson_screens::TestCompleteScreenData> TestComplete{
        "TestComplete", Passing, {{"TestCompleteScreen", Front}}};
    inline static const Screen<lesson_screens::TestComparisonScreenData> TestComparison{
        "TestComparison", Passing, {{"TestComparisonScreen", Front}}};
    inline static const Screen<lesson_screens::LessonCompleteScreenData> LessonComplete{
        "LessonCompleteScreen", Passing, {{"LessonCompleteScreen", Front}}};
    inline static const Screen<lesson_screens::ModuleCompleteScreenData> ModuleComplete{
        "ModuleCompleteScreen", Passing, {{"ModuleCompleteScreen", Front}}};
    inline static const Screen<> MindPalaceLoading{"MindPalaceLoadingScreen", Passing, {{"MindPalaceLoadingScreen", Front}}};
    inline static const Screen<> MindPalaceSettings{
        "MindPalaceSettingsScreen",
        Passing,
        {{"MindPalaceSettingsScreen", RootLayer::CanvasScreens00, For::Phones}, {"MindPalaceSettingsScreen", Front, For::Tablets}}};
    inline static const Screen<> MindPalacePause{"MindPalacePauseScreen", Passing, {{"MindPalacePauseScreen", RootLayer::CanvasPopups01}}};
    inline static const Screen<> QuizScreen{"QuizScreen", DestroyOnDeactivation, {{"QuizScreen", Front}}};
    inline static const Screen<> Transfer{"TransferScreen", SingleInstance, {{"TransferScreen", Main}}};
    inline static const Screen<learning::StreakScreenData> Streak{"StreakScreen", Passing, {{"StreakScreen", Front}}};
};
}
