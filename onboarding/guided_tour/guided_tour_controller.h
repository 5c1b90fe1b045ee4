#pragma once
#include "framework/core/event.h"
#include "records/config/config_guided_tour.h"

namespace onboarding {

struct GuidedTourEvent {
    inline static constexpr Event<> AssetsPreloaded{type<GuidedTourEvent>, "AssetsPreloaded"};
};

// What happens around the tour's screen. Whether a user has seen the tour is known to the tutorials.
class IGuidedTourController {
public:
    virtual ~IGuidedTourController() = default;
    virtual records::GuidedTourButtonAction FinishedAction() const = 0;
    virtual bool AssetsPreloading() const = 0;
    virtual bool AssetsPreloaded() const = 0;
    virtual void SetFinishedContext(records::GuidedTourButtonAction action) = 0; // just before the tutorial ends
    // Fetches the pictures of a tour that is still to be seen. GuidedTourEvent::AssetsPreloaded follows however that goes.
    virtual void PreloadAssets() = 0;

    static QStringList GetAssetsUrls(const records::ConfigGuidedTour& tour);
};
}
