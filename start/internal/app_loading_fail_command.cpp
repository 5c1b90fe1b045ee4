/*
 * Turns the error of a failed start into a popup that offers a retry. Execute logs the error,
 * LoadingFailure::Of picks the text by the error's class, and an unexpected error is also
 * dispatched as an event. The binding stays held until the popup closes.
 */
#include "start/internal/app_loading_fail_command.h"
#include "engine/cloud/documents/documents.h"
#include "engine/device/stack_trace.h"
#include "engine_layer/asset_bundle_info.h"
#include "services/config/config_exception.h"
#include "services/loading_failure_event.h"
#include "services/no_internet_exception.h"
#include "services/platform/build_info.h"
#include "services/user_exception.h"
#include "ui/popups/generic_popup_data.h"

namespace start {
namespace {
// The error, when its class is E and none derived from it.
template <class E> std::optional<E> errorOfClass(const std::exception_ptr& error) {
    // An exception_ptr shows its content only when rethrown. The catch also takes classes derived
    // from E, so typeid compares the real class; a derived error, another class or null all give
    // an empty result.
    try {
        if (error) std::rethrow_exception(error);
    } catch (const E& thrown) {
        if (typeid(thrown) == typeid(E)) return thrown;
    } catch (...) {}
    return {};
}

QString fullErrorText(const std::exception_ptr& error) {
    // Null has no class to name, so it is tested first. __cxa_exception_type belongs to the C++
    // runtime, not to the standard.
    return error ? Format("{0}: {1}", className(*error.__cxa_exception_type()), error) : QString();
}
}

LoadingFailure LoadingFailure::Of(const std::exception_ptr& error, bool isSandboxBuild) {
    const QString oops = "Oops!\nSomething went wrong";
    const LoadingFailure noInternet{"No internet connection", "Please check your internet connection \nand try again."};

    if (auto config = errorOfClass<services::ConfigException>(error)) {
        if (config->error == services::ConfigError::ConfigFieldNotFound)
            return {"Config loading error", "Config data not found.\nPlease try again."};
        if (config->error == services::ConfigError::NetworkError) return noInternet;
        return {oops, "Unable to load app configuration.\nPlease try again."};
    }
    if (errorOfClass<services::NoInternetException>(error)) return noInternet;
    if (const auto document = errorOfClass<DocumentException>(error);
        document && document->reason == DocumentException::Reason::Unavailable)
        return noInternet;
    if (const auto user = errorOfClass<services::UserException>(error)) {
        // A user error may wrap a lost connection, and the user is then told of the connection.
        // Only this one level is looked into.
        if (errorOfClass<services::NoInternetException>(user->inner)) return noInternet;
        return {oops, "Unable to log into the app.\nPlease try again."};
    }
    if (errorOfClass<AssetsException>(error)) return {oops, "Unable to load app assets.\nPlease try again."};
    // A sandbox build shows the raw error and leaves isToBeReported false, so the Unexpected event
    // is for other builds.
    if (isSandboxBuild) return {oops, fullErrorText(error)};
    return {oops, "Unable to enter the app.\nPlease try again.", true};
}

void AppLoadingFailCommand::Execute(const std::exception_ptr& error, const Event<>& retry) {
    Log.Error("RetryEvent: {0}", retry);
    const auto userError = errorOfClass<services::UserException>(error);
    // The wrapped error is logged as well, since the outer one alone would hide the cause. The
    // null entry is skipped.
    for (const auto& fault : {error, userError ? userError->inner : nullptr}) {
        if (!fault) continue;
        Log.Error(fault);
        Log.Error(originOf(fault)); // without a cause, the line above names no calls
    }

    const auto failure = LoadingFailure::Of(error, services::BuildInfo::Get().IsSandboxBuild);
    if (failure.isToBeReported) EventMap->Dispatch(services::LoadingFailureEvent::Unexpected, error);

    // The button is ignored, so closing the popup in any way retries. The event is only queued
    // here, and Release ends this run before it is dispatched.
    auto tryAgain = [this, retry, run = Retain()](ui::GenericPopupButton) {
        EventMap->DispatchLater(retry);
        run.Release();
    };
    PopupController->Open(ui::Popups::Generic,
                          ui::GenericPopupData::New(failure.title, failure.message).SetOkLabel("Try Again").OnClose({this, tryAgain}));
}
}
