/*
 * Fetches the tour's pictures ahead of time, at most once per controller, for users who may still
 * see the tour. The state moves from Untouched to Preloading to Preloaded, and the last move sends
 * the event that GuidedTourAssetsWaitCommand waits for.
 */
#include "onboarding/guided_tour/internal/guided_tour_controller.h"

namespace onboarding {

QStringList IGuidedTourController::GetAssetsUrls(const records::ConfigGuidedTour& tour) {
    QStringList urls;
    for (const auto& step : tour.Steps) urls << step.ImageUrl;
    for (const auto& step : tour.Steps) urls << step.ImageUrlDarkTheme;
    for (const auto& step : tour.Steps) {
        for (const auto& point : step.BulletPoints) urls << point.IconUrl;
        urls << step.PalaceIcons;
    }
    // Blank entries are dropped but repeats stay. A tour without pictures gives an empty list, and
    // PreloadAssets then leaves the state Untouched.
    urls.removeIf([](const QString& url) { return url.trimmed().isEmpty(); });
    return urls;
}

void GuidedTourController::PreloadAssets() {
    const records::ConfigGuidedTour& tour = ConfigController->Config().GuidedTour;
    if (pictures != Pictures::Untouched) return Log.Debug("Guided Tour assets already preloaded or preloading currently");
    if (!tour.Enabled) return Log.Debug("Guided tour disabled");
    if (TutorialsController->CheckCompleteOrSkipped(learning::TutorialId::GuidedTour))
        return Log.Debug("Guided Tour tutorial already complete");
    if (TutorialsController->CheckCompleteOrSkipped(learning::TutorialId::Recreation))
        return Log.Debug("Guided Tour dismissed as the user already completed the Memory Palaces tutorial");
    const QStringList urls = GetAssetsUrls(tour);
    if (urls.isEmpty()) return Log.Debug("No images to load");

    // Set before the request: if the storage answered at once, setting it afterwards would undo
    // Preloaded and leave a waiting command without its event.
    pictures = Pictures::Preloading;
    // The results are not looked at, so an answer with failed pictures also ends the wait.
    auto answered = [this](const services::StorageRequestResults<Image>&) {
        pictures = Pictures::Preloaded;
        Dispatcher->Dispatch(GuidedTourEvent::AssetsPreloaded);
    };
    StorageController->Get<Image>(urls, {this, answered});
}
}
