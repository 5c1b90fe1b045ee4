#pragma once
#include <QStringList>
#include <exception>
#include <variant>
#include <vector>
#include "framework/core/listeners.h"

// The four outside services that hear what happens in the app. All are called, and answer, on the main thread.

class IProductAnalytics {
public:
    struct Parameter {
        QString name;
        std::variant<qint64, QString> value;
    };
    using Parameters = std::vector<Parameter>;

    // The names that the service knows by itself.
    static constexpr auto EventAppOpen = "app_open", EventScreenView = "screen_view", EventSignUp = "sign_up", EventLogin = "login";
    static constexpr auto ParameterMethod = "method", ParameterScreenName = "screen_name", ParameterScreenClass = "screen_class";

    virtual ~IProductAnalytics() = default;
    virtual void SetCollectionEnabled(bool enabled) = 0;
    virtual void SetUserId(const QString& id) = 0;
    virtual void LogEvent(const QString& name, const Parameters& parameters) = 0;
    virtual void SetUserProperty(const QString& name, const QString& value) = 0;
    virtual void StartConversionMeasurement(const QString& email) = 0; // the address leaves the device only as a hash
    virtual void ResetAnalyticsData() = 0;
};

class ICrashReports {
public:
    virtual ~ICrashReports() = default;
    virtual void SetCollectionEnabled(bool enabled) = 0;
    virtual void SetUncaughtExceptionsFatal(bool fatal) = 0;
    virtual void SetUserId(const QString& id) = 0;
    virtual void Log(const QString& message) = 0;
    virtual void RecordException(const std::exception_ptr& error) = 0; // as not fatal
};

// Finds out which advertisement brought a user.
class IAttribution {
public:
    // Data are JSON objects.
    struct IConversionDataReceiver {
        virtual ~IConversionDataReceiver() = default;
        virtual void OnConversionDataSuccess(const QString& data) = 0;
        virtual void OnConversionDataFail(const QString& error) = 0;
        virtual void OnAppOpenAttribution(const QString& data) = 0;
        virtual void OnAppOpenAttributionFailure(const QString& error) = 0;
    };
    struct Response {
        int statusCode;
        QString errorDescription;
    };

    virtual ~IAttribution() = default;
    virtual void Initialize(const QString& developerKey, const QString& appId, std::weak_ptr<IConversionDataReceiver> receiver) = 0;
    virtual void SetDebugMode(bool debug) = 0;
    virtual void RequestConversionData() = 0;
    virtual void SetCustomerUserId(const QString& id) = 0;
    virtual void Start() = 0;
    virtual void Stop(bool stopped) = 0; // false resumes
    virtual void SetIsUpdate(bool isUpdate) = 0;
    virtual void SetUserEmails(const QStringList& emails) = 0; // they leave the device only as SHA-256 hashes
    virtual void SendEvent(const QString& name) = 0;
    virtual void SetUninstallToken(const QString& token) = 0;
    // Either may be blank.
    virtual QString DeviceId() const = 0;
    virtual QString SocialAttributionId() const = 0;

    Signal<Response> OnInAppResponse, OnRequestResponse, OnDeepLinkReceived;
};

// A social network's count of the app's activations.
class ISocialAppEvents {
public:
    virtual ~ISocialAppEvents() = default;
    virtual void Initialize(const Callback<>& onReady) = 0;
    virtual bool IsInitialized() const = 0;
    virtual void SetAdvertiserTrackingEnabled(bool enabled) = 0;
    virtual void SetAdvertiserIdCollectionEnabled(bool enabled) = 0;
    virtual void SetAutoLogAppEventsEnabled(bool enabled) = 0;
    virtual void ActivateApp() = 0;
};

struct Telemetry {
    std::shared_ptr<IProductAnalytics> product;
    std::shared_ptr<ICrashReports> crashes;
    std::shared_ptr<IAttribution> attribution;
    std::shared_ptr<ISocialAppEvents> social;
};
