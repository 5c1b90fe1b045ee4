/*
 * Makes the templates in the bundle one by one, draws them and measures them, once on the device
 * the fixture starts with and once on a tablet on its side. CheckAll walks the names and turns
 * exceptions and collected errors into failures for that name; Check shows one and measures its
 * whole item tree. A further test makes sure that no registered entry lacks a template.
 */
#include <QFont>
#include <QQuickItem>
#include "tests/support/stage_fixture.h"
#include "tests/support/template_samples.h"
#include "ui/popups/popup_view.h"
#include "ui/screens/screen_view.h"

namespace start::template_samples {
using testing::IsEmpty;

struct AllTemplates : StageTest {
    AllTemplates() { startIdleRoot(); }

    void Check(const QString& name) {
        Sample sample(name);
        sample.Show();
        if (screens.contains(name)) { EXPECT_TRUE(sample.node.Get<ui::ScreenViewBase>()) << "its root has no screen view"; }
        if (popups.contains(name)) { EXPECT_TRUE(sample.node.Get<ui::PopupView>()) << "its root has no popup view"; }
        Frames();
        window.Surface().grabWindow(); // lays it out and draws it
        // Last, because items have their sizes only after the layout. A body that is no QQuickItem
        // throws std::bad_cast, which CheckAll reports.
        CheckMeasures(dynamic_cast<QQuickItem&>(sample.node.Body()));
    }

    static void CheckMeasures(const QQuickItem& item) {
        const auto called = (item.objectName() + ' ' + item.property("text").toString()).toStdString();
        if (item.inherits("QQuickText")) { EXPECT_GE(item.property("font").value<QFont>().pixelSize(), 36) << called; }
        // The shorter side counts: 400 by 100 fails. Hidden and empty buttons cannot be tapped and
        // are passed over.
        if (dynamic_cast<const Button*>(&item) && item.isVisible() && !item.size().isEmpty()) {
            EXPECT_GE(std::min(item.width(), item.height()), 132) << called << " is too small for a finger";
        }
        for (const auto* child : item.childItems()) CheckMeasures(*child);
    }

    void CheckAll() {
        for (auto& name : namesInBundle()) {
            SCOPED_TRACE(name.toStdString());
            try {
                Check(name);
            } catch (const std::exception& error) {
                // One that is looks only is made by the templates that use it.
                bool isLooksOnly = !registered.contains(name) && QString(error.what()).contains("its root is no scene item");
                if (!isLooksOnly) ADD_FAILURE() << error.what();
            }
            Frames();
            // exchange empties the list, so an error counts against one template only.
            EXPECT_THAT(std::exchange(errors, {}), IsEmpty());
        }
    }

    const QStringList screens = namesInRegistry<ui::ScreenBase>();
    const QStringList popups = namesInRegistry<ui::PopupBase>();
    // Members are made in the order they are declared, so this has to stay below the two lists it
    // adds up.
    const QStringList registered = screens + popups + namesInRegistry<ui::HUDControl>();
};

TEST_F(AllTemplates, EveryEntryHasOne) { EXPECT_THAT(namesInBundle(), testing::IsSupersetOf(registered)); }

TEST_F(AllTemplates, AreMadeWithoutAWarningOrAMissingWidgetOnAPhone) { CheckAll(); }

TEST_F(AllTemplates, AreMadeWithoutAWarningOrAMissingWidgetOnATabletOnItsSide) {
    device.Change([](DeviceProfile& profile) { profile = DeviceProfile::Tablet(); });
    // The profile is changed first, as the size turned here is the tablet's.
    device.Resize(device.Profile().size.transposed());
    CheckAll();
}
}
