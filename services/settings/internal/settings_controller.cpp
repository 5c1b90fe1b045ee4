/*
 * Keeps up to two sets in memory, the device's and one user's, and moves values between their
 * files and the callers. Initialize must hand over the table first, then a load fills a set, and
 * only then can its values be read, changed or reset. A change marks its set dirty and starts a
 * timer, which hands the set to a background write; pausing, restarting, quitting and a change of
 * user write at once. Loads, changes, resets and unloads are told through the event map.
 */
#include "services/settings/internal/settings_controller.h"
#include <QFile>
#include "engine/files/storage.h"
#include "engine_layer/app_controller.h"

namespace services {
namespace {

constexpr auto SettingsFileName = "settings.json";

QString deviceSettingsPath() { return Storage::DataPath(SettingsFileName); }

// The id becomes a folder name, so one that is no plain name is refused. LoadUserSettings catches
// the throw and answers with SettingsErrorCode::Exception.
QString userSettingsPath(const QString& id) {
    if (!Storage::IsPlainName(id)) throw std::invalid_argument("A user id must name a folder: " + id.toStdString());
    return Storage::DataPath(id + '/' + SettingsFileName);
}

// The types are bits: All is 3, so 3 & 1 and 3 & 2 both hit, while 1 & 2 gives 0.
bool namesSet(SettingType type, SettingType set) { return int(type) & int(set); }
}

void SettingsController::PostConstruct() {
    EventMap->Map(::AppEvent::Pause, this, [this](bool paused) {
        if (paused) SaveAll();
    });
    EventMap->Map(::AppEvent::Restarting, this, &SettingsController::SaveAll);
    EventMap->Map(::AppEvent::Quitting, this, &SettingsController::SaveAll);
}

void SettingsController::Initialize(const SettingsTable& settings) {
    if (table) throw std::logic_error("Settings already initialized");
    table = settings;
}

// Asks the disk, not memory: it works before a load, misses a change until that is written, and is
// false again once a reset has deleted the file.
bool SettingsController::CheckDeviceSettingsWasEverChanged() const { return QFile::exists(deviceSettingsPath()); }

SettingsResult SettingsController::LoadDeviceSettings() {
    if (!table) return Answer(SettingType::Device, SettingsErrorCode::SettingsNotInitialized);
    if (device) return Answer(SettingType::Device, SettingsErrorCode::DeviceSettingsAlreadyLoaded);
    Log.Debug("Loading device settings...");
    try {
        // The file is read in full before the assignment, so a throw leaves the set empty and the
        // load can be tried again.
        device = SettingsFile(deviceSettingsPath(), *table, SettingType::Device);
    } catch (...) { return Answer(SettingType::Device, SettingsErrorCode::Exception, std::current_exception()); }
    Log.Debug("Device settings loaded");
    return Answer(SettingType::Device, SettingsErrorCode::None);
}

SettingsResult SettingsController::LoadUserSettings(const QString& id) {
    if (!table) return Answer(SettingType::User, SettingsErrorCode::SettingsNotInitialized);
    // Reading the same user's file again would drop changes that are not written yet.
    if (user && userId == id) return Answer(SettingType::User, SettingsErrorCode::UserSettingsAlreadyLoaded);
    if (user) {
        Log.Warn("Another user settings loading requested. Previously loaded settings will be unloaded.");
        // The set is about to be replaced, and a pending timer would then find only the new one.
        Save(SettingType::User);
    }
    Log.Debug("Loading user settings... UserId: {0}", id);
    try {
        // When this throws, the former user's set and id both stay, as neither has been assigned
        // yet.
        user = SettingsFile(userSettingsPath(id), *table, SettingType::User);
    } catch (...) { return Answer(SettingType::User, SettingsErrorCode::Exception, std::current_exception()); }
    userId = id;
    Log.Debug("User settings loaded. UserId: {0}", id);
    return Answer(SettingType::User, SettingsErrorCode::None);
}

// Both loads end here, refused ones too, so listeners of LoadResult get the same result as the
// caller.
SettingsResult SettingsController::Answer(SettingType type, SettingsErrorCode code, std::exception_ptr error) {
    if (error) Log.Error(error);
    SettingsResult result{type, code, error};
    EventMap->Dispatch(SettingsEvent::LoadResult, result);
    return result;
}

void SettingsController::UnloadUserSettings() {
    if (!user) return;
    Save(SettingType::User);
    user.reset();
    userId = QString();
    EventMap->Dispatch(SettingsEvent::Unload, SettingType::User);
}

// Anything but Device picks the user's set, so a caller must split All first, as Reset does.
const SettingsFile& SettingsController::Loaded(SettingType type) const {
    auto& set = type == SettingType::Device ? device : user;
    if (!set) throw std::logic_error(type == SettingType::Device ? "Device settings not loaded" : "User settings not loaded");
    return *set;
}

SettingValue SettingsController::GetValue(const SettingBase& setting) const {
    // The default is handed out but not entered, so CheckSettingSet stays false until a value is
    // set.
    auto* value = Loaded(setting.type).Find(setting);
    return value ? *value : setting.BoxedDefault();
}

void SettingsController::SetValue(const SettingBase& setting, SettingValue value) {
    if (!Loaded(setting.type).Set(setting, value)) return;
    constexpr double saveDelay = 1; // a slider changes its setting many times
    // Each change starts the delay anew: changes at 0, 0.4 and 0.8 seconds give one save at 1.8.
    AsyncResolver->CancelCall(nextSave);
    nextSave = AsyncResolver->DelayedCall({this, &SettingsController::SaveLater}, saveDelay);
    EventMap->Dispatch(SettingsEvent::Changed, &setting);
}

// No frame waits for the disk. Whatever may end the app saves once more, and waits.
void SettingsController::SaveLater() {
    // The user's set may have been unloaded since the timer started, hence the test that there is
    // one.
    for (const auto* set : {&device, &user})
        if (*set && (*set)->IsDirty()) (*set)->SaveLater();
}

// The named sets must be loaded, both of them for All, or Loaded throws; Save only warns in that
// case.
void SettingsController::Reset(SettingType type) {
    if (namesSet(type, SettingType::Device)) {
        Log.Debug("Resetting device settings...");
        Loaded(SettingType::Device).Reset();
        Log.Debug("Device settings reset");
    }
    if (namesSet(type, SettingType::User)) {
        Log.Debug("Resetting user settings...");
        Loaded(SettingType::User).Reset();
        Log.Debug("User settings reset. UserId: {0}", userId);
    }
    EventMap->Dispatch(SettingsEvent::Reset, type);
}

void SettingsController::Save(SettingType type) {
    if (namesSet(type, SettingType::Device)) SaveSet(device, "Device");
    if (namesSet(type, SettingType::User)) SaveSet(user, "User");
}

// A set that cannot be written stays dirty, and the next save tries again.
void SettingsController::SaveSet(std::optional<SettingsFile>& set, const QString& name) {
    // The app may pause or quit before a set is loaded, so an empty one is no error here.
    if (!set) return Log.Warn("Saving. {0} settings not loaded", name);
    if (!set->IsDirty()) return Log.Debug("{0} settings not dirty", name);
    Log.Debug("Saving {0} settings...", name.toLower());
    try {
        set->Save();
        Log.Debug("{0} settings saved", name);
    } catch (const std::exception& error) { Log.Error(error); }
}
}
