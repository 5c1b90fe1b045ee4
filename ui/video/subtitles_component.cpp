#include "ui/video/subtitles_component.h"
#include "ui/reuse_children.h"

namespace ui {

void SubtitlesComponent::PostConstruct() {
    isCreated = true;
    if (earlyUrl) Initialize(*earlyUrl, currentSeconds);
}

void SubtitlesComponent::OnViewEnable() {
    UpdateController->SubscribeForFixedUpdate({this, &SubtitlesComponent::Update});
    Update(0);
}

void SubtitlesComponent::OnViewDisable() { UpdateController->Unsubscribe({this, &SubtitlesComponent::Update}); }

void SubtitlesComponent::Initialize(const QString& url, std::function<double()> getCurrentSeconds) {
    if (isCreated && url.isEmpty()) return Log.Warn("Load: invalid url!");
    if (isLoading) return Log.Warn("Load: is loading!");
    currentSeconds = std::move(getCurrentSeconds);
    if (!isCreated) {
        earlyUrl = url;
        return;
    }
    Log.Debug("Load: {0}", url);
    isLoading = true;
    StorageController->Get<QString>(url, {this, &SubtitlesComponent::OnVttContentLoaded});
}

void SubtitlesComponent::OnVttContentLoaded(const services::StorageRequestResult<QString>& download) {
    isLoading = false;
    if (!download.IsSuccess()) return Log.Error("OnVttContentLoaded: request failed");
    Log.Debug("OnVttContentLoaded: {0}", download.result);
    try {
        videoSubtitles = VideoSubtitles(download.result);
        lastSecondsUpdated.reset();
    } catch (const std::exception& error) { Log.Error("OnVttContentLoaded: {0}", error); }
}

void SubtitlesComponent::Update(double) {
    if (!videoSubtitles || !currentSeconds) return;
    const double seconds = currentSeconds();
    if (lastSecondsUpdated && std::abs(seconds - *lastSecondsUpdated) < UpdateTimeTolerance) return;
    lastSecondsUpdated = seconds;
    const auto lines = videoSubtitles->GetSubtitle(seconds);
    auto line = lines.begin();
    for (auto* label : reuseChildren<Label>(*container, "SubtitlesLineComponent", lines.size())) label->SetText(*line++);
}
}
