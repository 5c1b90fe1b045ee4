/*
 * Takes links from the device's signal and from manual calls; both pass through ActivateDeepLink,
 * which checks, stores and then announces them. The launch link is read once in PostConstruct and
 * kept apart.
 */
#include "services/deep_links/internal/deep_links_controller.h"
#include "engine/device/device.h"
#include "engine_layer/app_controller.h"

namespace services {
namespace {
// A link needs a scheme: "app:shop" passes, while "shop/item" is relative and an empty text
// invalid, so both give nullopt.
std::optional<QUrl> absoluteLink(const QString& text) {
    const QUrl link(text.trimmed());
    return link.isValid() && !link.isRelative() ? std::optional(link) : std::nullopt;
}
}

void DeepLinksController::PostConstruct() {
    EventMap->Map(::AppEvent::Pause, this, &DeepLinksController::OnPause);
    deviceSignals.Add(Device::Now().OnDeepLink, {this, &DeepLinksController::OnDeepLinkActivatedHandler});
    appEnterLink = absoluteLink(Device::Now().Profile().launchLink);
}

void DeepLinksController::ActivateLinkManually(const QString& url) {
    Log.Debug("ActivateLinkManually: {0}", url);
    ActivateDeepLink(url);
}

void DeepLinksController::OnDeepLinkActivatedHandler(const QString& url) {
    Log.Debug("OnDeepLinkActivatedHandler: {0}", url);
    ActivateDeepLink(url);
}

void DeepLinksController::OnPause(bool paused) {
    if (paused) lastLink.reset();
}

void DeepLinksController::ActivateDeepLink(const QString& url) {
    const auto link = absoluteLink(url);
    if (!link) return Log.Warn("ActivateDeepLink: cannot create uri out of the '{0}'!", url);
    // Stored before the dispatch, so that listeners already find it in LastLink.
    lastLink = link;
    activatedLinks.push_back(*link);
    EventMap->Dispatch(DeepLinksEvent::LinkActivated, *link);
}
}
