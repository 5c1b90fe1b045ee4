/*
 * Loads the configuration once the cloud app is ready, and holds the command open meanwhile.
 * Execute ends at once if a record is held; otherwise it goes straight to Load or waits for the
 * cloud's signal first. The controller's event then releases or fails the retained run, while an
 * error of the cloud fails it without a load.
 */
#include "services/config/config_load_command.h"
#include "services/platform/cloud_app.h"

namespace services {

void ConfigLoadCommand::Execute() {
    if (ConfigController->IsLoaded()) return Log.Debug("Config already loaded");
    // Retained before anything starts, since Load may bring the event that ends the run before it
    // returns.
    run = Retain();
    if (CloudAppAdapter::Initialized()) return Load();
    Log.Debug("Waiting for the cloud app to initialize...");
    cloudSignals.Add(CloudAppAdapter::OnInitialized, {this, &ConfigLoadCommand::OnCloudInitialized});
    cloudSignals.Add(CloudAppAdapter::OnError, {this, &ConfigLoadCommand::OnCloudError});
}

void ConfigLoadCommand::OnCloudInitialized() {
    Log.Debug("Cloud app initialized");
    // Drops both bindings, so a later cloud signal cannot start another load or fail this run.
    cloudSignals.RemoveAll();
    Load();
}

// The cloud's own error is not passed on, and no fallback copy is tried, as the controller is not
// asked to load.
void ConfigLoadCommand::OnCloudError(const std::exception_ptr&) { OnLoadFail(ConfigException(ConfigError::RemoteConfigUnavailable)); }

void ConfigLoadCommand::Load() {
    Log.Debug("Loading config...");
    EventMap->Map(ConfigEvent::LoadSuccess, this, &ConfigLoadCommand::OnLoadSuccess);
    EventMap->Map(ConfigEvent::LoadFail, this, &ConfigLoadCommand::OnLoadFail);
    ConfigController->Load();
}

void ConfigLoadCommand::OnLoadSuccess() {
    Log.Debug("Done");
    run.Release();
}

void ConfigLoadCommand::OnLoadFail(const ConfigException& error) {
    Log.Error(error);
    run.Fail(error);
}
}
