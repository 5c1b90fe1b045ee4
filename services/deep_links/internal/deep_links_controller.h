/*
 * Holds the link that opened the app, the last one since a pause, and the list of those activated
 * at run time, repeats included.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "services/deep_links/deep_links_controller.h"

namespace services {

class DeepLinksController final : public Object, public IDeepLinksController {
    void PostConstruct() override;
    /* Undoes the binding made in PostConstruct, so that the device no longer calls a controller
       that is going away. */
    void PreDestroy() override { deviceSignals.RemoveAll(); }

    std::optional<QUrl> AppEnterLink() const override { return appEnterLink; }
    std::optional<QUrl> LastLink() const override { return lastLink; }
    /* This is the live list: the next link may move its elements. */
    const std::vector<QUrl>& RuntimeActivatedLinks() const override { return activatedLinks; }
    void ActivateLinkManually(const QString& url) override;
    void ResetAppEnterLink() override { appEnterLink.reset(); }

    void OnDeepLinkActivatedHandler(const QString& url);
    void OnPause(bool paused);
    void ActivateDeepLink(const QString& url);

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    SignalBindings deviceSignals;
    std::optional<QUrl> appEnterLink, lastLink;
    std::vector<QUrl> activatedLinks;
};
}
