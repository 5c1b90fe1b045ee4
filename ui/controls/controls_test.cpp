/*
 * Tests the layers, the life of control instances, the choice of configuration and the basic
 * screens service, all on a running UI context. The controls at the top differ in behaviour, data
 * and device, and share one plain template. The fixture adds that template before Start and then
 * takes the controls service from the context. Tests that need another context call Stop and start
 * one anew.
 */
#include "tests/support/ui_fixture.h"
#include "ui/basic_screens/screen_commands.h"

namespace ui {
namespace {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

const Screen<> ahead{"Ahead", UIBehavior::SingleInstance | UIBehavior::PreInstantiate, {{"Plain", RootLayer::CanvasScreens00}}};
const Screen<> passing{"Passing", UIBehavior::DestroyOnDeactivation, {{"Plain", RootLayer::CanvasScreens00}}};
const Screen<int> numbered{"Numbered", UIBehavior::SingleInstance, {{"Plain", RootLayer::CanvasScreens00}}};
// Its only configuration is for tablets, so on another kind of device there is none to choose.
const Screen<> tabletsOnly{"TabletsOnly", UIBehavior::None, {{"Plain", RootLayer::CanvasScreens00, DeviceType::Tablet}}};
}

struct Controls : UiTest {
    void SetUp() override {
        AddTemplate("Plain", "Page {}");
        Start();
        controls = Get<UIControlsController>();
    }
    std::shared_ptr<UIControlsController> controls;
};

TEST_F(Controls, ALowerLayerLiesNearerTheViewer) {
    auto layers = Get<IUILayersController>();
    auto all = layers->GetLayerView(RootLayer::CanvasPopups00).Parent()->Children();
    // Nine pairs of ids, each a layer and its Expand companion.
    ASSERT_EQ(all.size(), 18);
    // Children run from the back to the front, so the highest id, 91, comes first and 10 last.
    EXPECT_EQ(all.front(), &layers->GetLayerView(RootLayer::CanvasScreens02Expand));
    EXPECT_EQ(all[16], &layers->GetLayerView(RootLayer::CanvasPopups00Expand));
    EXPECT_EQ(all.back(), &layers->GetLayerView(RootLayer::CanvasPopups00));
    EXPECT_THAT([&] { layers->GetLayerView(12); }, ThrowsMessage<std::exception>("Layer not registered. Id: 12"));
    EXPECT_THAT([&] { layers->RegisterLayer(10, layers->GetLayerView(11)); },
                ThrowsMessage<std::exception>("Layer view already registered. Id: 10"));
    EXPECT_EQ(&layers->GetLayerView<SceneNode>(10), all.back());
    EXPECT_THAT([&] { layers->GetLayerView<Label>(10); }, ThrowsMessage<std::exception>("Incompatible layer view type: Label"));
    layers->ResetLayers();
    EXPECT_THROW(layers->GetLayerView(10), std::out_of_range);
    // ResetLayers has only dropped the registrations, so clearing the panels off the stage is left
    // to Stop.
    Stop();
    EXPECT_THAT(stage.Top()->Children(), IsEmpty());
}

TEST_F(Controls, InstancesLiveAsTheirControlSays) {
    const UIControl* both[] = {&ahead, &passing};
    controls->Initialize(both);
    ASSERT_TRUE(Instance(ahead));
    EXPECT_FALSE(Instance(passing));
    // Made ahead but never activated, so there is nothing to deactivate.
    EXPECT_FALSE(controls->Deactivate(ahead));
    EXPECT_EQ(&controls->GetInstance(ahead), Instance(ahead));

    for (auto* control : both) {
        controls->Activate(*control, controls->GetInstance(*control));
        EXPECT_TRUE(controls->CheckControlIsActive(*control));
        EXPECT_TRUE(controls->Deactivate(*control));
        // By now the one panel is inactive and the other destroyed, and both cases return false.
        EXPECT_FALSE(controls->Deactivate(*control));
    }
    EXPECT_TRUE(Instance(ahead));
    EXPECT_FALSE(Instance(passing));
    // Without SingleInstance, each call makes a further panel here.
    EXPECT_NE(&controls->GetInstance(passing), &controls->GetInstance(passing));
}

// The same screen goes to layer 20 on the fixture's device and to its Expand companion, 21, on a
// tablet.
TEST_F(Controls, TheDeviceChoosesTheConfiguration) {
    EXPECT_EQ(controls->GetConfiguration(Screens::LessonMenu).appLayerId, 20);
    EXPECT_THAT([&] { controls->GetInstance(tabletsOnly); }, ThrowsMessage<std::exception>(HasSubstr("No suitable configuration found")));
    Stop();
    // Changed between Stop and Start, so that the new context starts on a tablet.
    Device::Now().Change([](DeviceProfile& profile) { profile = DeviceProfile::Tablet(); });
    Start();
    EXPECT_EQ(Get<UIControlsController>()->GetConfiguration(Screens::LessonMenu).appLayerId, 21);
}

TEST_F(Controls, OnlyBuiltInTemplatesComeWithoutTheBundle) {
    AddTemplate("SplashScreen", "Page {}");
    // From here on the asset lookup for passing fails, while the splash screen takes its file from
    // the bundle folder.
    Get<IAssetsController>()->UnloadBundle(UIBundle, false);
    EXPECT_NO_THROW(controls->GetInstance(Screens::Splash));
    EXPECT_THROW(controls->GetInstance(passing), AssetsException);
}

TEST_F(Controls, TheBasicScreensServiceShowsAndHidesAtOnce) {
    Stop();
    StartOnly<UIModule>();
    Note(basic::ScreenEvent::Created, "Created");
    Note(basic::ScreenEvent::Shown, "Shown");
    Note(basic::ScreenEvent::Hidden, "Hidden");
    Note(basic::ScreenEvent::Destroyed, "Destroyed");
    auto commands = Get<ICommandBinder>();
    commands->Flow().To<basic::ScreenShowCommand<>>(&passing).To<basic::ScreenTryShowCommand<int>>(&numbered, 3).Execute();
    // Replacing closes the old screen first, so Passing is hidden and destroyed before Numbered is
    // created.
    EXPECT_THAT(Heard(), ElementsAre("Created Passing", "Shown Passing", "Hidden Passing", "Destroyed Passing", "Created Numbered",
                                     "Shown Numbered"));
    commands->Flow().To<basic::ScreenShowOnTopCommand>(&ahead).To<basic::ScreenTryHideCommand>(&passing).Execute();
    // Numbered is hidden by being covered, not closed; the try-hide adds nothing, as Passing is
    // already gone.
    EXPECT_THAT(Heard(), ElementsAre("Created Ahead", "Shown Ahead", "Hidden Numbered"));
    commands->Flow().To<basic::ScreenHideCommand>(&ahead).Execute();
    // Numbered still has its instance, so it is shown again without a Created.
    EXPECT_THAT(Heard(), ElementsAre("Hidden Ahead", "Shown Numbered"));
    EXPECT_TRUE(Get<basic::IScreensController>()->CheckScreenIsCurrent(numbered));
}
}
