#pragma once
#include <QStringList>
#include <exception>
#include <functional>
#include <optional>
#include "framework/core/event.h"
#include "services/server/server_records.h"

namespace accounts {
using services::SupportRequestType;

enum class SupportFailReason { None = 0, RatingNotValid = 1, TagsNotValid = 2, EndpointFailure = 3 };

struct SupportRequest {
    SupportRequestType Type{};
    int Rating = 0; // the stars of a feedback
    std::optional<QStringList> Tags;
    QString Title;
    QString Message; // null: there is none
    QString Email;   // counts only when the account has none
};

// Picks a text out of a request, or none.
using RequestFilterDelegate = std::function<std::optional<QString>(const SupportRequest&)>;

struct SupportEvent {
    inline static constexpr Event<> RequestSubmitSuccess{type<SupportEvent>, "RequestSubmitSuccess"};
    inline static constexpr Event<std::exception_ptr, SupportFailReason> RequestSubmitFail{type<SupportEvent>, "RequestSubmitFail"};
};

// The user's messages to the app's makers.
class ISupportController {
public:
    virtual ~ISupportController() = default;
    virtual bool RatingIsValid(int rating) const = 0;
    virtual bool TagsAreValid(int count) const = 0;
    // Ends in one of the two events; a request that is not valid fails before the call returns.
    virtual void SubmitRequest(const SupportRequest& request) = 0;
    // Puts on the clipboard what the filter finds in the last request that the server has taken from this user.
    virtual bool TryCopyLastRequestToBuffer(const RequestFilterDelegate& filter) = 0;

    static std::optional<QString> LatestFeedbackMessage(const SupportRequest& request) {
        if (request.Type != SupportRequestType::Feedback || request.Message.isNull()) return {};
        return request.Message;
    }
};
}
