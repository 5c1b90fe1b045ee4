/*
 * Finds out whether the network answers by sending one HEAD request and turning the response into
 * a bool.
 */
#pragma once
#include "engine/web/web.h"
#include "engine_layer/internet_reachability_controller.h"

class InternetReachabilityController final : public Object, public IInternetReachabilityController {
    void Check(const Callback<bool>& onComplete, double timeout) override {
        auto url = qEnvironmentVariable("QUORVIA_REACHABILITY_URL", "https://example.com/");
        /* Only status 200 counts: a 204 gives false although it is a success. */
        auto answer = [onComplete](const WebResponse& response) { onComplete(response.IsSuccess() && response.status == 200); };
        Web::Send({.url = url, .method = "HEAD", .timeout = timeout}, {this, answer});
    }
};
