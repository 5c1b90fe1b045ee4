/*
 * Holds the settings in memory behind ISettingsController. The overrides are private, so callers
 * reach them through the interface alone. The table and both sets are optionals, and whether they
 * are filled is what Initialized and the two questions about loaded settings report. Access to
 * single values goes through Loaded, which throws for an empty set.
 */
#pragma once
#include <optional>
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "services/settings/internal/settings_file.h"
#include "services/settings/settings_controller.h"

namespace services {

class SettingsController final : public Object, public ISettingsController {
    bool Initialized() const override { return table.has_value(); }
    bool DeviceSettingsLoaded() const override { return device.has_value(); }
    bool UserSettingsLoaded() const override { return user.has_value(); }
    QString UserId() const override { return userId; }
    void Initialize(const SettingsTable& settings) override;
    SettingsResult LoadDeviceSettings() override;
    SettingsResult LoadUserSettings(const QString& id) override;
    void UnloadUserSettings() override;
    bool CheckDeviceSettingsWasEverChanged() const override;
    bool CheckSettingSet(const SettingBase& setting) const override { return Loaded(setting.type).Find(setting); }
    SettingValue GetValue(const SettingBase& setting) const override;
    void SetValue(const SettingBase& setting, SettingValue value) override;
    void Reset(SettingType type) override;
    void Save(SettingType type) override;

    void PostConstruct() override;
    void SaveAll() { Save(SettingType::All); }
    void SaveLater();
    void SaveSet(std::optional<SettingsFile>& set, const QString& name);
    SettingsResult Answer(SettingType type, SettingsErrorCode code, std::exception_ptr error = nullptr);
    const SettingsFile& Loaded(SettingType type) const;
    /* The const overload does the check; casting const away is allowed, since the object is not
       const here. */
    SettingsFile& Loaded(SettingType type) { return const_cast<SettingsFile&>(std::as_const(*this).Loaded(type)); }

    Logger Log{this, LogLevel::Warning};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IEventMap> EventMap{this};
    std::optional<SettingsTable> table;
    /* A failed load leaves its set as it was, empty or filled. */
    std::optional<SettingsFile> device, user;
    /* Goes with the user's set: assigned after a successful load, null again after the unload. */
    QString userId;
    /* The latest delayed save, kept so that the next change can cancel it. */
    IAsyncResolver::CallId nextSave = IAsyncResolver::DefaultCallId;
};
}
