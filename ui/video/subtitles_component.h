#pragma once
#include "engine_layer/logger.h"
#include "engine_layer/update_controller.h"
#include "engine_layer/view.h"
#include "services/storage/storage_controller.h"
#include "ui/video/vtt_parser.h"

namespace ui {

// Shows the lines of a WebVTT file that belong to the time which its owner tells.
class SubtitlesComponent final : public TorvikViewDispatcher {
public:
    // The cues so far stay until the new ones are there, and when those fail.
    void Initialize(const QString& url, std::function<double()> getCurrentSeconds);
    void Clear(); // the cues, and those under way: what comes next is another recording
    void SetActive(bool on) { Node().SetActive(on); }

private:
    static constexpr double UpdateTimeTolerance = 0.1;

    void PostConstruct() override;
    void OnViewEnable() override;
    void OnViewDisable() override;
    void OnVttContentLoaded(const QString& vttContent);
    void Update(double);
    void ShowLines(const QStringList& lines);

    Logger Log{this, LogLevel::Warning};
    Inject<services::IStorageController> StorageController{this};
    Inject<IUpdateController> UpdateController{this};
    Widget<Panel> container{this, "lines"};
    std::function<double()> currentSeconds;
    std::optional<VideoSubtitles> videoSubtitles;
    std::optional<double> lastSecondsUpdated;
    std::optional<QString> earlyUrl, loadingUrl;
    bool isCreated = false;
};
}
