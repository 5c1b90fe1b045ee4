/*
 * Downloads a WebVTT file, parses it into cues and, at fixed updates while the view is enabled,
 * shows the lines for the owner's current time. An Initialize that comes before PostConstruct is
 * kept in earlyUrl and done from there. loadingUrl marks the request under way; an answer for
 * another address, or after Clear, is dropped.
 */
#include "ui/video/subtitles_component.h"
#include "ui/reuse_children.h"

namespace ui {

void SubtitlesComponent::PostConstruct() {
    isCreated = true;
    if (earlyUrl) Initialize(*earlyUrl, currentSeconds);
}

void SubtitlesComponent::OnViewEnable() {
    UpdateController->SubscribeForFixedUpdate({this, &SubtitlesComponent::Update});
    // Brings the lines up to date at once instead of at the next fixed update. The argument is not
    // used.
    Update(0);
}

void SubtitlesComponent::OnViewDisable() { UpdateController->Unsubscribe({this, &SubtitlesComponent::Update}); }

void SubtitlesComponent::Initialize(const QString& url, std::function<double()> getCurrentSeconds) {
    if (isCreated && url.isEmpty()) return Log.Warn("Load: invalid url!");
    // Refuses the new clock along with the address. To change files during a download, call Clear
    // first.
    if (loadingUrl) return Log.Warn("Load: is loading!");
    currentSeconds = std::move(getCurrentSeconds);
    if (!isCreated) {
        earlyUrl = url;
        return;
    }
    Log.Debug("Load: {0}", url);
    loadingUrl = url;
    StorageController->Get<QString>(url, {this, [this, url](const services::StorageRequestResult<QString>& download) {
                                              if (loadingUrl != url) return;
                                              loadingUrl.reset();
                                              if (!download.IsSuccess()) return Log.Error("OnVttContentLoaded: request failed");
                                              OnVttContentLoaded(download.result);
                                          }});
}

void SubtitlesComponent::Clear() {
    loadingUrl.reset();
    videoSubtitles.reset();
    ShowLines({});
}

void SubtitlesComponent::OnVttContentLoaded(const QString& vttContent) {
    Log.Debug("OnVttContentLoaded: {0}", vttContent);
    try {
        // When parsing throws, nothing is assigned and the former cues stay.
        videoSubtitles = VideoSubtitles(vttContent);
        // Without this, new cues would not show while the clock stands still, as the time would be
        // within the tolerance of the last update.
        lastSecondsUpdated.reset();
    } catch (const std::exception& error) { Log.Error("OnVttContentLoaded: {0}", error); }
}

void SubtitlesComponent::Update(double) {
    if (!videoSubtitles || !currentSeconds) return;
    const double seconds = currentSeconds();
    // Measured from the last time shown, not the last call, so small steps add up: five steps of
    // 0.03 pass the 0.1 at the fourth.
    if (lastSecondsUpdated && std::abs(seconds - *lastSecondsUpdated) < UpdateTimeTolerance) return;
    lastSecondsUpdated = seconds;
    ShowLines(videoSubtitles->GetSubtitle(seconds));
}

void SubtitlesComponent::ShowLines(const QStringList& lines) {
    auto line = lines.begin();
    for (auto* label : reuseChildren<Label>(*container, "SubtitlesLineComponent", lines.size())) label->SetText(*line++);
}
}
