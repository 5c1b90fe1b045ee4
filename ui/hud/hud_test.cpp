/*
 * Runs the HUD with real screens and settings and checks which panels are up after each change. A
 * module swaps the palace presence for a switch the tests can flip. Most checks wait with Settle,
 * because panels follow the screens only once a transition has hidden the old one.
 */
#include "ui/hud/hud.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"
#include "tests/support/ui_fixture.h"
#include "ui/hud/hud_commands.h"
#include "ui/hud/palace_presence.h"
#include "ui/screens/screens_controller.h"

namespace ui {
namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// The flag is static so that a test can flip it without reaching for the instance the injector
// made.
struct SwitchedPalace final : Object, IPalacePresence {
    bool IsInMemoryPalace() const override { return inside; }
    static inline bool inside = false;
};

struct PalaceModule final : Module {
    void PostConstruct() override { InjectionBinder->Rebind<IPalacePresence, SwitchedPalace>(); }
};
}

struct Hud : UiTest {
    void SetUp() override { Start<PalaceModule>(); }

    // Names come in the order of HUDControl::All(), and the ElementsAre checks rely on that order.
    std::vector<std::string> Panels() {
        std::vector<std::string> up;
        for (auto* panel : HUDControl::All())
            if (Get<UIControlsController>()->CheckControlIsActive(*panel)) up.push_back(panel->name);
        return up;
    }
    void Show(const Screen<>& screen) { Get<IScreensController>()->Show(screen, Transition::RightToLeft); }
};

TEST_F(Hud, FollowsTheScreens) {
    Show(Screens::MicroLessons);
    EXPECT_THAT(Panels(), ElementsAre("TopPanelPhones", "TopPanelTablets", "BottomPanelPhones", "BottomPanelTablets"));
    // A weak pointer expires if the panel is ever destroyed, so it proves that one instance lasted
    // through all the screens that follow.
    auto bottom = Instance(HUD::BottomPanelPhones)->Weak();
    Show(Screens::Profile);
    Settle();
    EXPECT_THAT(Panels(), ElementsAre("BottomPanelPhones", "BottomPanelTablets"));
    Show(Screens::MemoryPalaces);
    Show(Screens::Transfer);
    Settle();
    EXPECT_FALSE(bottom.expired()) << "it flickered";

    Show(Screens::LessonTimer);
    // Five frames in, Transfer is still on its way out, so its four panels remain; after Settle
    // they are gone.
    Frames(5);
    EXPECT_EQ(Panels().size(), 4);
    Settle();
    EXPECT_THAT(Panels(), IsEmpty());

    Show(Screens::MemoryPalaces);
    Get<IScreensController>()->DestroyAll();
    Settle();
    EXPECT_THAT(Panels(), IsEmpty());
}

TEST_F(Hud, HasItsOwnPanelInAPalace) {
    // False comes last, which also resets the static flag for later tests.
    for (bool inside : {true, false}) {
        SwitchedPalace::inside = inside;
        Get<ICommandBinder>()->Flow().To<UpdateHUDCommand>().Execute();
        EXPECT_EQ(Instance(HUD::MindPalace) != nullptr, inside);
    }
}

TEST_F(Hud, TheFrameCounterFollowsItsSetting) {
    Storage::Write(Storage::DataPath("7/settings.json"), R"({"fps_counter_enabled":true})");
    // A file that does not parse makes the load fail, and the trigger condition then keeps the
    // counter hidden.
    Storage::Write(Storage::DataPath("8/settings.json"), "damaged");
    auto settings = Get<services::ISettingsController>();
    settings->Initialize(services::Settings::All);
    settings->LoadDeviceSettings();
    settings->LoadUserSettings("8");
    EXPECT_THAT(Panels(), IsEmpty());
    settings->LoadUserSettings("7");
    // Eight frames of 1/30 s are the first to pass a quarter second: 8 / 0.267 gives 30.
    Frames(20, 1. / 30);
    EXPECT_THAT(user.Texts(), ElementsAre("FPS: 30"));
    settings->Set(services::Settings::FPSCounterEnabled, false);
    EXPECT_THAT(Panels(), IsEmpty());
}
}
