/*
 * Lists the app's full screens as constants, each tying a control name to a lifetime and to the
 * template and layer used on a device. Navigation code hands such a constant to the screens
 * controller, which treats them all alike through ScreenBase and tells screens apart in its events
 * by their address. The template argument of Screen settles at compile time whether data must come
 * along. The list itself is a class template, so its constants are defined only where they are
 * used or where the whole template is explicitly instantiated.
 */
#pragma once
#include "ui/controls/ui_control.h"

namespace learning {
// A declaration is enough here, since the type serves only as a template argument and key. Whoever
// calls Show with data needs the full definition, because Show builds the data with
// std::make_shared.
struct LessonCompleteScreenData;
struct StreakScreenData;
struct TestCompleteScreenData;
}
namespace lesson_screens {
struct ModuleCompleteScreenData;
struct TestComparisonScreenData;
}
namespace onboarding {
// An opaque declaration already fixes the underlying type as int, which makes the enum complete
// and usable as a value. The definition has to keep that underlying type, or the two declarations
// clash.
enum class AppOnboardingScreenMode;
}
namespace palace {
struct PalaceScreenData;
}

namespace ui {

// The common face of screens with and without data, so that one pointer type serves events,
// history and commands. The constructor is protected: a screen is made through Screen, which
// supplies the matching data key.
class ScreenBase : public UIControl, public Registered<ScreenBase> {
protected:
    ScreenBase(const char* n, UIBehavior b, Configurations c, TypeKey data) : UIControl(n, b, c, data) {}
};

// A full screen. One with data hands them to its mediator, which injects a Data.
template <class Data = void> class Screen : public ScreenBase {
public:
    // The key follows from Data alone, so it cannot disagree with the type the caller passes.
    // Screen<> and, say, Screen<QString> are unrelated types: leaving out the data of the second
    // does not compile, as the overload without data takes only Screen<>.
    Screen(const char* n, UIBehavior b, Configurations c) : ScreenBase(n, b, c, KeyOf<Data>()) {}
};

// Every full screen of the app.
template <class = void> struct AllScreens {
private:
    // Nothing held in the view survives a visit. When B is replaced it is destroyed, and going
    // back to B later builds a new instance.
    static constexpr auto Passing = UIBehavior::SingleInstance | UIBehavior::DestroyOnDeactivation; // made for each visit
    // Leaving only deactivates the instance, so the next visit meets the state the last one left
    // behind. The DestroyAll calls can still remove it.
    static constexpr auto Kept = UIBehavior::SingleInstance;                                        // made once, hidden between visits
    // Without SingleInstance, showing the same constant twice gives two instances side by side,
    // and Prev and Next move between them. Leaving one does not remove it, so they add up until a
    // DestroyAll call clears them.
    static constexpr auto Step = UIBehavior::None; // made for each visit and kept, so that a lesson can step back to it
    // Names the fourth field of a configuration. Since the fields go by position, an entry that
    // sets it must also spell out the device type, hence DeviceType::Any beside it.
    static constexpr bool BuiltIn = true;
    // Main holds the three kept screens, the palace detail screens and Profile; Front is the usual
    // layer for the rest. Exceptions name their layer in full.
    static constexpr auto Front = RootLayer::CanvasScreens00Expand, Main = RootLayer::CanvasScreens02Expand;

public:
    // The outer braces are the list of configurations, the inner ones a single entry: template,
    // layer, device type, built-in flag. Shorter entries leave the last fields to their defaults.
    inline static const Screen<> Splash{"SplashScreen", Passing, {{"SplashScreen", Front, DeviceType::Any, BuiltIn}}};
    // The data may be a plain enum as well as a struct. Show copies the mode into a shared object,
    // and the mediator receives it by injection.
    inline static const Screen<onboarding::AppOnboardingScreenMode> AppOnboarding{
        "AppOnboardingScreen", Passing, {{"AppOnboardingScreen", Front, DeviceType::Any, BuiltIn}}};
    inline static const Screen<> ForceUpdate{"ForceUpdateScreen", Passing, {{"ForceUpdateScreen", Front, DeviceType::Any, BuiltIn}}};
    inline static const Screen<> MaintenanceMode{
        "MaintenanceModeScreen", Passing, {{"MaintenanceModeScreen", Front, DeviceType::Any, BuiltIn}}};
    // Uses CanvasScreens00 itself, not the Expand layer that Front stands for. PegList does the
    // same.
    inline static const Screen<> Loading{"LoadingScreen", Passing, {{"LoadingScreen", RootLayer::CanvasScreens00}}};
    // The control's name and the template's name are independent strings and differ here, so
    // changing one does not change the other.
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
    // Kept, like MemoryPalaces and Transfer, so coming back does not build the page again.
    inline static const Screen<> MicroLessons{"MicroLessonsScreen", Kept, {{"MicroLessonsScreen", Main}}};
    inline static const Screen<> MemoryPalaces{"MemoryPalacesScreen", Kept, {{"MemoryPalacesScreen", Main}}};
    // This screen and the next two take the same data type, so the compiler cannot notice data
    // prepared for one of them being passed to another.
    inline static const Screen<palace::PalaceScreenData> MemoryPalaceDetails{
        "MemoryPalaceDetailsScreen", Passing, {{"MemoryPalaceDetailsScreen", Main}}};
    inline static const Screen<palace::PalaceScreenData> MemoryPalaceRoomDetails{
        "DetailsRoomScreen", Passing, {{"DetailsRoomScreen", Main}}};
    inline static const Screen<palace::PalaceScreenData> MemoryPalaceLoci{"PalaceLociScreen", Passing, {{"PalaceLociScreen", Main}}};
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
    // The only entry on CanvasScreens01Expand; the other developer pages are on Front.
    inline static const Screen<> DevelopersMenuDeepLinks{
        "DevelopersMenuDeepLinksScreen", Passing, {{"DevelopersMenuDeepLinksScreen", RootLayer::CanvasScreens01Expand}}};
    inline static const Screen<> DevelopersMenuCloud{"DevelopersMenuCloudScreen", Passing, {{"DevelopersMenuCloudScreen", Front}}};
    inline static const Screen<> DevelopersMenuTransfer{"DevelopersMenuTransferScreen", Passing, {{"DevelopersMenuTransferScreen", Front}}};
    inline static const Screen<> DevelopersMenuVibrations{
        "DevelopersMenuVibrationsScreen", Passing, {{"DevelopersMenuVibrationsScreen", Front}}};
    inline static const Screen<> DevelopersMenuStreaks{"DevelopersMenuStreaksScreen", Passing, {{"DevelopersMenuStreaksScreen", Front}}};
    // One template with two placements: a phone gets it on CanvasScreens00, a tablet on Front.
    // Neither entry is for any device, so the two must cover the device types between them. Code
    // that expects the screen on one fixed layer would be right on one kind of device only.
    inline static const Screen<> LessonMenu{
        "LessonMenu",
        Passing,
        {{"LessonMenuScreen", RootLayer::CanvasScreens00, DeviceType::Phone}, {"LessonMenuScreen", Front, DeviceType::Tablet}}};
    // The pages from here to LessonMemoryPalace all use Step. A lesson with two pages of one kind
    // therefore has two live instances, each with its own state.
    inline static const Screen<> LessonBinaryDigits{"LessonBinaryDigits", Step, {{"LessonBinaryDigitsScreen", Front}}};
    inline static const Screen<> LessonAdvancedNumber{"LessonAdvancedNumber", Step, {{"LessonAdvancedNumberScreen", Front}}};
    inline static const Screen<> LessonAddress{"LessonAddress", Step, {{"LessonAddressScreen", Front}}};
    inline static const Screen<> LessonTimer{"LessonTimer", Step, {{"LessonTimerScreen", Front}}};
    inline static const Screen<> LessonVideo{
        "LessonVideo",
        Step,
        {{"LessonVideoScreen", RootLayer::CanvasScreens00, DeviceType::Phone}, {"LessonVideoScreen", Front, DeviceType::Tablet}}};
    inline static const Screen<> LessonDragAndDrop{"LessonDragAndDrop", Step, {{"LessonDragAndDropScreen", Front}}};
    inline static const Screen<> LessonDragAndDropText{"LessonDragAndDropText", Step, {{"LessonDragAndDropTextScreen", Front}}};
    inline static const Screen<> LessonReorderLabels{"LessonReorderLabels", Step, {{"LessonReorderLabelsScreen", Front}}};
    inline static const Screen<> LessonNumbers{"LessonNumbers", Step, {{"LessonNumbersScreen", Front}}};
    inline static const Screen<> LessonDate{"LessonDate", Step, {{"LessonDateScreen", Front}}};
    inline static const Screen<> LessonReorderInputs{"LessonReorderInputs", Step, {{"LessonReorderInputsScreen", Front}}};
    inline static const Screen<> LessonExpandableList{"LessonExpandableList", Step, {{"LessonExpandableListScreen", Front}}};
    inline static const Screen<> LessonImageGallery{"LessonImageGallery", Step, {{"LessonImageGalleryScreen", Front}}};
    inline static const Screen<> LessonMultipleChoice{"LessonMultipleChoice", Step, {{"LessonMultipleChoiceScreen", Front}}};
    inline static const Screen<> LessonCategorise{"LessonCategorise", Step, {{"LessonCategoriseScreen", Front}}};
    inline static const Screen<> LessonMultipleChoiceImages{
        "LessonMultipleChoiceImages", Step, {{"LessonMultipleChoiceImagesScreen", Front}}};
    inline static const Screen<> LessonWordsList{"LessonWordsList", Step, {{"LessonWordsListScreen", Front}}};
    inline static const Screen<> LessonTextInstruction{"LessonTextInstruction", Step, {{"LessonTextInstructionScreen", Front}}};
    inline static const Screen<> LessonGeography{"LessonGeographyScreen", Step, {{"LessonGeographyScreen", Front}}};
    inline static const Screen<> LessonImageMap{"LessonImageMap", Step, {{"LessonImageMapScreen", Front}}};
    inline static const Screen<> LessonFeedback{"LessonFeedbackScreen", Step, {{"LessonFeedbackScreen", Front}}};
    inline static const Screen<> LessonRandomWordsText{"LessonRandomWordsTextScreen", Step, {{"LessonRandomWordsTextScreen", Front}}};
    inline static const Screen<> LessonFlashCards{"LessonFlashCardsScreen", Step, {{"LessonFlashCardsScreen", Front}}};
    inline static const Screen<> LessonSimpleInput{"LessonSimpleInputScreen", Step, {{"LessonSimpleInputScreen", Front}}};
    inline static const Screen<> LessonPlayingCards{"LessonPlayingCardsScreen", Step, {{"LessonPlayingCardsScreen", Front}}};
    inline static const Screen<> LessonMemoryPalace{"LessonMemoryPalace",
                                                    Step,
                                                    {{"LessonMemoryPalaceScreen", RootLayer::CanvasScreens00, DeviceType::Phone},
                                                     {"LessonMemoryPalaceScreen", Front, DeviceType::Tablet}}};
    // Passing again, unlike the lesson pages: once left it is destroyed, so it is not among the
    // kept screens that Prev and Next step through.
    inline static const Screen<learning::TestCompleteScreenData> TestComplete{"TestComplete", Passing, {{"TestCompleteScreen", Front}}};
    inline static const Screen<lesson_screens::TestComparisonScreenData> TestComparison{
        "TestComparison", Passing, {{"TestComparisonScreen", Front}}};
    inline static const Screen<learning::LessonCompleteScreenData> LessonComplete{
        "LessonCompleteScreen", Passing, {{"LessonCompleteScreen", Front}}};
    inline static const Screen<lesson_screens::ModuleCompleteScreenData> ModuleComplete{
        "ModuleCompleteScreen", Passing, {{"ModuleCompleteScreen", Front}}};
    inline static const Screen<> MindPalaceLoading{"MindPalaceLoadingScreen", Passing, {{"MindPalaceLoadingScreen", Front}}};
    inline static const Screen<> MindPalaceSettings{"MindPalaceSettingsScreen",
                                                    Passing,
                                                    {{"MindPalaceSettingsScreen", RootLayer::CanvasScreens00, DeviceType::Phone},
                                                     {"MindPalaceSettingsScreen", Front, DeviceType::Tablet}}};
    // Lies on a popup layer, yet it is a screen like the others: it is shown and hidden through
    // the screens controller and waits in the same queue.
    inline static const Screen<> MindPalacePause{"MindPalacePauseScreen", Passing, {{"MindPalacePauseScreen", RootLayer::CanvasPopups01}}};
    // Differs from Passing by lacking SingleInstance. A single-instance screen that is already up
    // is kept when shown again, whereas this one may have a second instance, so one quiz can
    // follow another. Each is still destroyed when left.
    inline static const Screen<> QuizScreen{"QuizScreen", UIBehavior::DestroyOnDeactivation, {{"QuizScreen", Front}}};
    inline static const Screen<> Transfer{"TransferScreen", Kept, {{"TransferScreen", Main}}};
    inline static const Screen<learning::StreakScreenData> Streak{"StreakScreen", Passing, {{"StreakScreen", Front}}};
};
using Screens = AllScreens<>;
}
