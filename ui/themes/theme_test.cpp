/*
 * Checks that the theme follows the system until the user chooses, and that listeners hear only
 * real changes. SetUp loads the settings before a test initialises the theme, and notes each
 * change as a word in heard.
 */
#include "ui/themes/theme.h"
#include "engine/canvas/appearance.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"
#include "tests/support/ui_fixture.h"
#include "ui/themes/initialize_theme_command.h"

namespace ui {
using testing::ElementsAre;
using testing::IsEmpty;

struct Themes : UiTest {
    void SetUp() override {
        Start();
        settings = Get<services::ISettingsController>();
        settings->Initialize(services::Settings::All);
        settings->LoadDeviceSettings();
        Theme::OnChanged.Add({owner.get(), [this](ThemeType theme) { heard.push_back(theme == ThemeType::Dark ? "dark" : "light"); }});
    }
    // The theme is static and outlives the fixture, so the next test must find Light again.
    void TearDown() override { Theme::SetTheme(ThemeType::Light); }

    void Initialize() { Get<ICommandBinder>()->Flow().To<InitializeThemeCommand>().Execute(); }
    static void SetSystemDark(bool dark) {
        Device::Now().Change([=](DeviceProfile& profile) { profile.darkMode = dark; });
    }

    std::shared_ptr<services::ISettingsController> settings;
};

TEST_F(Themes, FollowTheSystemWheneverItChanges) {
    SetSystemDark(true);
    EXPECT_THAT(Heard(), IsEmpty());
    Initialize();
    // The command skips a controller that is initialised, so this adds no second word.
    Initialize();
    EXPECT_THAT(Heard(), ElementsAre("dark"));
    EXPECT_TRUE(Appearance::IsDark());

    SetSystemDark(false);
    settings->Set(services::Settings::MusicEnabled, false);
    EXPECT_THAT(Heard(), ElementsAre("light"));
    EXPECT_FALSE(Appearance::IsDark());
}

TEST_F(Themes, TheUsersChoiceGoesBeforeTheSystems) {
    SetSystemDark(true);
    Initialize();
    // Dark is what the system has given already, so nothing is heard; Light is heard; 9 is no
    // setting and counts as Auto, which goes back to the system's dark.
    for (auto choice : {services::ThemeSetting::Dark, services::ThemeSetting::Light, services::ThemeSetting(9)})
        settings->Set(services::Settings::Theme, choice);
    EXPECT_THAT(Heard(), ElementsAre("dark", "light", "dark"));
}
}
