/*
 * Connects to the cloud in a posted step and tells the outcome by signal. Initialize posts
 * connectCloudApp, which raises OnInitialized or OnError; the command listens to both and holds
 * its run open until one comes.
 */
#include "services/platform/cloud_app.h"
#include "engine/cloud/cloud.h"
#include "engine/scene/stage.h"
#include "engine_layer/logger.h"

namespace services {
namespace {
const Logger cloudAppLog = LogProvider::GetLog<CloudAppAdapter>(LogLevel::Warning);

void connectCloudApp() {
    // Two calls may both be posted before the first has run; the second then finds the cloud
    // connected.
    if (Cloud::IsConnected()) return;
    try {
        Cloud::Connect();
    } catch (const std::exception& error) {
        cloudAppLog.Error(error);
        return CloudAppAdapter::OnError(std::current_exception());
    }
    cloudAppLog.Debug("Initialized");
    CloudAppAdapter::OnInitialized();
}
}

bool CloudAppAdapter::Initialized() { return Cloud::IsConnected(); }

void CloudAppAdapter::Initialize() {
    if (Initialized()) return cloudAppLog.Debug("Already initialized.");
    cloudAppLog.Debug("Initializing...");
    Stage::Post(connectCloudApp);
}

void CloudAppInitializeCommand::Execute() {
    if (CloudAppAdapter::Initialized()) return;
    auto run = Retain();
    // Both listeners stand before Initialize is called, so no outcome is missed.
    signals.Add(CloudAppAdapter::OnInitialized, {this, [run] { run.Release(); }});
    signals.Add(CloudAppAdapter::OnError, {this, [run](const std::exception_ptr& error) { run.Fail(error); }});
    CloudAppAdapter::Initialize();
}
}
