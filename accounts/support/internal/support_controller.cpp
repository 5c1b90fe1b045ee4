#include "accounts/support/internal/support_controller.h"
#include "engine/device/device.h"
#include "engine_layer/platform_utils.h"
#include "services/platform/build_info.h"
#include "services/server/server_commands.h"

namespace accounts {

void SupportController::SubmitRequest(const SupportRequest& request) {
    Log.Debug("SubmitFeedback");
    if (request.Type == SupportRequestType::Feedback) {
        if (!RatingIsValid(request.Rating)) return Fail(SupportFailReason::RatingNotValid, "Rating value is not valid!");
    } else if (!TagsAreValid(request.Tags ? int(request.Tags->size()) : 0)) {
        return Fail(SupportFailReason::TagsNotValid, "Tags list is not valid!");
    }
    auto answered = [this, request, sender = AuthController->UserId()](const services::SubmitSupportRequestCommand& command) {
        if (!command.IsSuccess())
            return Fail(SupportFailReason::EndpointFailure, "Get attempt endpoint failure. Result: " + command.ResponseRaw());
        lastRequest = request;
        lastSender = sender;
        EventMap->Dispatch(SupportEvent::RequestSubmitSuccess);
    };
    ServerController->Command<services::SubmitSupportRequestCommand>()
        ->SetData({request.Type, ComposeHtml(request)})
        .OnComplete({this, answered})
        .Send();
}

bool SupportController::TryCopyLastRequestToBuffer(const RequestFilterDelegate& filter) {
    if (lastSender != AuthController->UserId()) return false; // what one user wrote is not for the next one's clipboard
    const auto text = filter(lastRequest);
    if (text) Clipboard::CopyToClipboard(*text);
    return text.has_value();
}

QString SupportController::ComposeHtml(const SupportRequest& request) const {
    auto isBlank = [](const QString& text) { return text.trimmed().isEmpty(); };
    const AuthUser user = AuthController->User() ? *AuthController->User() : AuthUser();
    const DeviceProfile& device = Device::Now().Profile();

    QStringList lines{request.Type == SupportRequestType::Feedback ? "Feedback" : "Support Request", ""};
    lines << "User: " + user.DisplayName;
    lines << "Email: " + (!isBlank(user.Email) ? user.Email : !isBlank(request.Email) ? request.Email : "Unknown");
    if (request.Rating > 0 || request.Tags) lines << "";
    if (request.Rating > 0) lines << Format("Rating: {0}", request.Rating);
    if (request.Tags) lines << "Tags: " + request.Tags->join(", ");
    if (!isBlank(request.Title)) lines << "Request Title: " + request.Title;
    if (isBlank(request.Message))
        lines << QStringList{"", "No message."};
    else
        lines << QStringList{"", "Message:", request.Message};
    lines << QStringList{"",
                         "--",
                         Format("UID: {0}", UserController->IsLoaded() ? UserController->User()->Id : 0),
                         "FID: " + user.UserId,
                         "Device: " + device.model,
                         "OS: " + device.operatingSystem,
                         Format("RAM: {0} Mb", device.memoryMb),
                         Format("App: {0}.{1}", AppController->Version(), services::BuildNumber::Get())};
    for (QString& line : lines) line = line.toHtmlEscaped().replace("\n", "<br/>");
    return lines.join("<br/>");
}

void SupportController::Fail(SupportFailReason reason, const QString& message) {
    Log.Error(message);
    EventMap->Dispatch(SupportEvent::RequestSubmitFail, std::make_exception_ptr(std::runtime_error(message.toStdString())), reason);
}
}
