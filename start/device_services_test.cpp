/*
 * Tests the services around the device in a running context, from session counting and deep links
 * to touch blocking, orientations and the version check. A test starts the modules it needs,
 * drives them by commands, events or the simulated device, and reads the outcome from a controller
 * or from Heard, which gives noted events and command endings. The touch and orientation tests
 * replace the palace presence by one shared flag, so they need no real palace. Touch blocking is
 * read from the static Input, which can still be asked after the context has stopped.
 */
#include "accounts/auth/auth_event.h"
#include "engine/canvas/input.h"
#include "services/camera/camera_commands.h"
#include "services/camera/camera_module.h"
#include "services/deep_links/deep_links_module.h"
#include "services/deep_links/reset_app_enter_deep_link_command.h"
#include "services/platform/build_info.h"
#include "services/session/session_controller.h"
#include "services/session/session_module.h"
#include "start/input_blocks_module.h"
#include "start/internal/force_update_check_client_version_command.h"
#include "tests/support/config_fixture.h"
#include "ui/input/input_controller.h"
#include "ui/input/input_module.h"
#include "ui/orientation/update_available_orientations_command.h"

namespace start::device_services_test {
using namespace services;
using testing::ElementsAre;
using ui::Screens;

// The presence that the tests control: they flip `inside` between two steps, and the services see
// the change at their next question.
struct Palace final : ui::IPalacePresence {
    bool IsInMemoryPalace() const override { return inside; }
    bool inside = false;
};

struct DeviceServices : ConfigTest {
    // The swap comes after Start, so the test's palace takes the place of whatever binding the
    // started modules left. The fixture shares ownership of it and can change it while the context
    // runs.
    template <class... Modules> void StartByAPalace() {
        Start<Modules...>();
        Get<IInjectionBinder>()->Unbind<ui::IPalacePresence>();
        Get<IInjectionBinder>()->BindValue<ui::IPalacePresence>(palace);
    }

    void Show(const ui::Screen<>& screen) { Get<ui::IScreensController>()->Show(screen, ui::Transition::RightToLeft); }

    std::shared_ptr<Palace> palace = std::make_shared<Palace>();
};

TEST_F(DeviceServices, SessionsAreCountedOverStarts) {
    // Stops the context before it starts a new one, so a number that grows from 1 to 2 must come
    // from storage that outlives the context.
    auto nextSession = [&] {
        Stop();
        StartOnly<SessionModule>();
        return std::pair(Get<ISessionController>()->LocalSessionNumber(), Get<ISessionController>()->IsFirstSessionOnTheDevice());
    };
    EXPECT_EQ(nextSession(), std::pair(1, true));
    EXPECT_EQ(nextSession(), std::pair(2, false));
    ISessionController::ResetCounter();
    EXPECT_EQ(nextSession(), std::pair(1, true));
}

TEST_F(DeviceServices, DeepLinksAreKeptAndAnnounced) {
    device.Change([](DeviceProfile& profile) { profile.launchLink = "quorvia://open"; });
    StartOnly<DeepLinksModule>();
    Note(DeepLinksEvent::LinkActivated, "link");
    auto links = Get<IDeepLinksController>();
    device.FollowDeepLink("quorvia://lesson/7");
    links->ActivateLinkManually("quorvia://lesson/7");
    // Neither this text, which has no scheme, nor the empty link below is announced: four
    // activations give two notes. The same link twice still counts twice.
    links->ActivateLinkManually("lesson/8");
    device.FollowDeepLink("");
    EXPECT_THAT(Heard(), ElementsAre("link quorvia://lesson/7", "link quorvia://lesson/7"));
    EXPECT_EQ(links->LastLink(), QUrl("quorvia://lesson/7"));
    EXPECT_EQ(links->AppEnterLink(), QUrl("quorvia://open"));

    device.Pause(true);
    Run<ResetAppEnterDeepLinkCommand>();
    // The reset clears both the last link and the launch link, while the list of links activated
    // at run time keeps its two entries.
    EXPECT_FALSE(links->LastLink() || links->AppEnterLink());
    EXPECT_EQ(links->RuntimeActivatedLinks().size(), 2u);
}

TEST_F(DeviceServices, TouchBlocksAreCountedAndEndWithTheContext) {
    StartByAPalace<ui::InputModule>();
    auto input = Get<ui::IInputController>();
    input->EnableInput();
    Show(Screens::Login);
    EXPECT_TRUE(Input::IsBlocked());
    // The change of screen already blocks touch, and this adds a second block. Settle ends the
    // first one only, so touch stays blocked until EnableInput takes back the second.
    input->DisableInput();
    Settle();
    EXPECT_TRUE(Input::IsBlocked());
    input->EnableInput();
    EXPECT_FALSE(Input::IsBlocked());

    input->DisableInput();
    // The block is left open on purpose: stopping the context must release it, or the static state
    // would carry it into the next test.
    Stop();
    EXPECT_FALSE(Input::IsBlocked());
}

TEST_F(DeviceServices, AListenersFaultLeavesNoTouchBlocked) {
    StartByAPalace<ui::InputModule, InputBlocksModule>();
    const auto dispatcher = Get<IEventDispatcher>();
    // The listener throws during the very event that ends the block. The exception leaves
    // Dispatch, yet touch must be free afterwards.
    dispatcher->AddListener(accounts::AuthEvent::LogInComplete, {owner.get(), [] { throw std::runtime_error("deaf"); }});
    dispatcher->Dispatch(accounts::AuthEvent::LogInStart);
    EXPECT_TRUE(Input::IsBlocked());
    EXPECT_THROW(dispatcher->Dispatch(accounts::AuthEvent::LogInComplete), std::runtime_error);
    EXPECT_FALSE(Input::IsBlocked());
}

TEST_F(DeviceServices, ASecondFingerCountsOnlyInAPalace) {
    StartByAPalace<ui::InputModule>();
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    // Each call makes a new pad, whose count starts at 0, and shows the screen again under the
    // present value of `inside`. The first finger stays down while the second is pressed, so the
    // sum is 1 when the second is ignored and 2 when it counts.
    auto fingersSeen = [&] {
        Show(Screens::Login);
        Settle();
        auto& pad = dynamic_cast<Panel&>(templates.Make(Template(R"(Panel {
            property int presses
            anchors.fill: parent
            MultiPointTouchArea { anchors.fill: parent; onPressed: points => parent.presses += points.length }
        })"),
                                                        *stage.Top()));
        QTest::touchEvent(&window.Surface(), screen.get()).press(0, {50, 50});
        QTest::touchEvent(&window.Surface(), screen.get()).stationary(0).press(1, {150, 150});
        QTest::touchEvent(&window.Surface(), screen.get()).release(0, {50, 50}).release(1, {150, 150});
        return pad.Property("presses").toInt();
    };
    EXPECT_EQ(fingersSeen(), 1);
    palace->inside = true;
    EXPECT_EQ(fingersSeen(), 2);
}

TEST_F(DeviceServices, TheDefaultCameraIsSwitchedWhileItIsThere) {
    StartOnly<CameraModule>();
    auto& camera = Panel::New(*stage.Top(), "camera");
    Get<ICameraController>()->SetDefaultCamera(&camera);
    Run<DisableDefaultCameraCommand>();
    EXPECT_FALSE(camera.IsActiveSelf());
    // The camera is gone before the enable command runs: the controller must then give null, and
    // the command must cope with that.
    camera.Destroy();
    Frames();
    Run<EnableDefaultCameraCommand>();
    EXPECT_FALSE(Get<ICameraController>()->DefaultCamera());
}

TEST_F(DeviceServices, OrientationsFollowScreenPalaceAndStep) {
    using enum records::LessonStepType;
    // `unchanged` is set before each case as a marker. A command that sets nothing leaves the 4 in
    // place, as the lesson menu at a DATE step does, while a VIDEO step there gives 26, which is
    // portrait and landscape together (2 + 24).
    constexpr int portrait = 2, landscape = 24, both = 26, unchanged = 4;
    const std::tuple<const ui::Screen<>&, bool, ui::CurrentLessonStep, int> cases[] = {
        {Screens::Login, false, {}, portrait},
        {Screens::Support, true, {}, portrait},
        {Screens::MindPalacePause, true, {}, landscape},
        {Screens::MindPalaceLoading, true, {}, portrait},
        {Screens::LessonVideo, false, {}, both},
        {Screens::LessonMenu, false, VIDEO, both},
        {Screens::LessonMenu, false, DATE, unchanged},
        {Screens::PegList, false, {}, both},
        {Screens::Loading, false, {}, both},
    };
    StartByAPalace<>();
    auto controller = Get<IDeviceController>();
    for (auto& [screen, inPalace, step, expected] : cases) {
        Show(screen);
        Settle();
        palace->inside = inPalace;
        controller->SetAvailableOrientations(DeviceScreenOrientation(unchanged));
        Run<ui::UpdateAvailableOrientationsCommand>(step);
        EXPECT_EQ(int(controller->AvailableOrientations()), expected) << screen.name;
    }

    // The loop's last screen, Loading, is still shown when the profile turns into a tablet's.
    device.Change([](DeviceProfile& profile) { profile = DeviceProfile::Tablet(); });
    Settle();
    palace->inside = true;
    Run<ui::UpdateAvailableOrientationsCommand>(ui::CurrentLessonStep());
    EXPECT_EQ(int(controller->AvailableOrientations()), both);
}

TEST_F(DeviceServices, TheVersionCheckHoldsOnlyAnAppThatIsTooOld) {
    const auto nextBuild = QString("1.9.9.%1").arg(BuildNumber::Get() + 1); // the process may have read its number in another test
    // An empty ending means that the command is still held, neither done nor failed. With the app
    // at 1.9.9, a minimum of 1.10.0 holds it because the parts compare as numbers, and nextBuild
    // holds it by the build number alone. A blank minimum lets it pass, and "2.0" fails as a
    // version.
    const std::pair<QString, std::vector<std::string>> cases[] = {
        {" ", {"done"}}, {"1.9.9", {"done"}}, {nextBuild, {}}, {"1.10.0", {}}, {"2.0", {"failed: Something is wrong with the version"}},
    };
    QCoreApplication::setApplicationVersion("1.9.9");
    Start<ConfigModule>();
    for (auto& [minimum, ending] : cases) {
        Configure(R"({"e":{"i":"9.9.9","d":")" + minimum + R"("}})");
        Run<ForceUpdateCheckClientVersionCommand>();
        EXPECT_EQ(Heard(), ending) << minimum.toStdString();
    }
}
}
