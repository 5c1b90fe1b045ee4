#pragma once
#include "services/config/config_controller.h"
#include "services/config/config_module.h"
#include "tests/support/ui_fixture.h"

// The UI's modules and a configuration that the test writes, read from a resource.
class ConfigTest : public UiTest {
protected:
    ConfigTest() {
        Storage::SetFolders(
            {.data = files.filePath("data"), .resources = files.filePath("resources"), .bundles = files.filePath("bundles")});
        SetResource("vantrel-config-settings", "{}");
    }

    void SetResource(const QString& name, const QByteArray& text) { Storage::Write(files.filePath("resources/" + name), text); }

    void Configure(const QString& json) {
        SetResource("config", json.toUtf8());
        Get<services::IConfigController>()->Load();
    }
};
