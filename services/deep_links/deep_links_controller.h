#pragma once
#include <QUrl>
#include <optional>
#include <vector>
#include "framework/core/event.h"

namespace services {

struct DeepLinksEvent {
    inline static constexpr Event<QUrl> LinkActivated{type<DeepLinksEvent>, "LinkActivated"};
};

// Keeps the links that the system hands to the app. What they mean is for others to say.
class IDeepLinksController {
public:
    virtual ~IDeepLinksController() = default;
    virtual std::optional<QUrl> AppEnterLink() const = 0; // the one that opened the app; it is not announced
    virtual std::optional<QUrl> LastLink() const = 0;     // since the last pause
    virtual const std::vector<QUrl>& RuntimeActivatedLinks() const = 0;
    virtual void ActivateLinkManually(const QString& url) = 0;
    virtual void ResetAppEnterLink() = 0;
};
}
