#pragma once
#include <QString>
#include <optional>
#include "framework/core/callback.h"

// The marketplace's leave to show its dialogue once.
struct ReviewInfo {
    QString token;
};

// The marketplace's review inside the app. Each call answers once, in a later frame.
class IReviewManager {
public:
    virtual ~IReviewManager() = default;
    virtual void RequestReviewFlow(const Callback<std::optional<ReviewInfo>>& onAnswer) = 0; // none after an error
    // Answers whether the dialogue ended without an error. What the user said there, if anything, is not told.
    virtual void LaunchReviewFlow(const ReviewInfo& info, const Callback<bool>& onEnd) = 0;
};
