#include "app/config/config_load_command.h"
#include "ui/platform/cloud_app.h"

namespace app {

void ConfigLoadCommand::Execute() {
    if (ConfigController->IsLoaded()) return Log.Debug("Config already loaded");
    run = Retain();
    if (ui::CloudAppAdapter::Initialized()) return Load();
    Log.Debug("Waiting for the cloud app to initialize...");
    cloudSignals.Add(ui::CloudAppAdapter::OnInitialized, {this, &ConfigLoadCommand::OnCloudInitialized});
    cloudSignals.Add(ui::CloudAppAdapter::OnError, {this, &ConfigLoadCommand::OnCloudError});
}

void ConfigLoadCommand::OnCloudInitialized() {
    Log.Debug("Cloud app initialized");
    cloudSignals.RemoveAll();
    Load();
}

void ConfigLoadCommand::OnCloudError(const std::exception_ptr&) {
    OnLoadFail(ui::ConfigException(ui::ConfigError::RemoteConfigUnavailable));
}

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

void ConfigLoadCommand::OnLoadFail(const ui::ConfigException& error) {
    Log.Error(error);
    run.Fail(error);
}
}
