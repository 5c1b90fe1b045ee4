/*
 * Holds the settings that steer the app, as plain structs grouped by topic under one root. Each
 * section lists its fields in Members, by which it is read, so a new field needs both a
 * declaration here and a key there. Defaults are zero, false, empty or the first enumerator, and
 * they stay in force for a section the data lacks. Sections are held by value, so readers reach a
 * field without testing for null.
 */
#pragma once
#include <QDateTime>
#include <QStringList>
#include "records/auth_method_type.h"
#include "records/config/config_app_onboarding.h"
#include "records/config/config_guided_tour.h"
#include "records/config/config_memory_palaces.h"
#include "records/config/config_quiz.h"
#include "records/config/config_streaks.h"
#include "records/config/config_transfer.h"

// The configuration: its root and its general sections. Times are in seconds.
namespace records {
enum class ATTAuthorizationRequestMode { Native, Custom }; // the system's prompt at once, or the app's own screen first
enum class NotificationsAuthorizationRequestMode { Native, Custom };
// The order counts: a field initialised with {} takes the first enumerator, so the message is
// shown every time unless the data says otherwise.
enum class SignInScreenMessageMode { ShowEveryTime, ShowIfAppOnboardingWasSkippedInThisSession };
enum class VideoQualityStrategy { RamDependent, Auto, X720, X1080 };

struct ConfigEnvironment final : ConfigNode {
    QString ServerUrl;
    QString MinClientVersionAndroid; // blank: no check
    QString MinClientVersionIos;
    bool MaintenanceModeEnabled = false;
    QString MaintenanceModeMessage;
    QString MaintenanceModeEmail;

    // Without an argument it answers for the platform the app is built for; a tool can ask for the
    // other one.
    QString GetMinClientVersion(Platform platform = BuildPlatform) const;

    void Members(Fields& f) override;
};

struct ConfigAppInfo final : ConfigNode {
    QString AppStoreId;
    QString AppStoreLink;
    QString GooglePlayLink;
    QString TermsOfUseLink;
    QString PrivacyPolicyLink;
    QString WebsiteLink;
    QString VersionDescriptionIos;
    QString VersionDescriptionAndroid;

    // Chooses by platform in the same way as GetMinClientVersion.
    QString GetVersionDescription(Platform platform = BuildPlatform) const;

    void Members(Fields& f) override;
};

// Has no base and no virtual method, so it remains an aggregate, which the named initialisers in
// New require.
struct DeveloperInfo {
    QString Name;
    // One developer may have several addresses.
    QStringList Emails;
    bool AnalyticsEnabled = false;
    bool CreationModeEnabled = false;
    // Enough by itself to show the developers' menu in the settings, in any build.
    bool DevelopersMenuEnabled = false;

    static DeveloperInfo New(const QString& name = "*****", const QString& email = "*****@quorvia.example");

    void Members(Fields& f);
};

struct ConfigDevelopers final : ConfigNode {
    // Opens the menu to every user of a sandbox build, whether listed as a developer or not. It
    // has no effect in other builds.
    bool EnableDevMenuInSandboxBuilds = false;
    std::vector<DeveloperInfo> Developers;

    void Members(Fields& f) override;
};

struct ConfigFeatures final : ConfigNode {
    ThemeSetting DefaultTheme{};
    QString SplashScreenMessage; // shown when loading takes longer than SplashScreenVpnMessageTimeout
    double SplashScreenLoadingAnimationTimeout = 0;
    double SplashScreenVpnMessageTimeout = 0;
    // Starts as Native, the first enumerator.
    ATTAuthorizationRequestMode AttAuthMode{};
    NotificationsAuthorizationRequestMode NotificationsAuthMode{};
    bool AuthTryAllProcessorsWhenNotLoggedIn = false;
    double AuthVerificationCheckTimeout = 0;
    int AuthVerificationResendTimeout = 0;
    bool FacebookSignInAvailable = false;
    bool SuggestAccountLinkingOncePerSession = false;
    bool GuestModeEnabled = false;
    bool AutoSignUpAsGuest = false;
    bool SignInScreenMessageEnabled = false;
    QString SignInScreenMessageHeader;
    QString SignInScreenMessageText;
    SignInScreenMessageMode SignInScreenMessageShowMode{};
    bool SignInScreenMessageShowOnce = false;
    // A set of flags in spite of its type. The initial 0 is no method at all, so the settings hide
    // the email row from everyone; 4 shows it to EmailPassword users only.
    AuthMethodType EmailChangeAvailableProviders{};
    // Read in the same way, for the password row.
    AuthMethodType PasswordChangeAvailableProviders{};
    bool CustomPegListEnabled = false;
    QString VimeoAccessToken; // a secret: only in the remote value, never in the copy that ships with the app
    // Starts as RamDependent, the first enumerator.
    VideoQualityStrategy DefaultVideoQuality{};
    bool AutoVideoQualityEnabled = false;
    bool SubtitlesEnabled = false;
    double DragAndDropHoldTime = 0;
    double MemoryPalaceOrientationChangeTimeout = 0;

    void Members(Fields& f) override;
};

struct ConfigMetadata final : ConfigNode {
    QString Id;
    QString Name;
    QString Author;
    // Seconds since the start of 1970 in UTC. This is the stored form, and CreationDate is made
    // from it.
    qint64 CreationTimestamp = 0;
    // An invalid date until Complete or SetCreationDate has run. Assigning it directly would leave
    // the timestamp behind, and only the timestamp is stored.
    QDateTime CreationDate; // follows CreationTimestamp

    void GenerateNewId();
    void SetAuthor(const QString& author) { Author = author; }
    // Use this to change the date, as it updates both fields.
    void SetCreationDate(const QDateTime& date);

    void Members(Fields& f) override;
    // Derives CreationDate from the timestamp, so it belongs after reading.
    void Complete();
};

struct ConfigResources final : ConfigNode {
    // All four are 0 if the section is absent; no starting amounts are built in here.
    int HeartsDefault = 0;
    int HeartsMax = 0;
    int HeartRegenerationSeconds = 0;
    int LociDefault = 0;

    void Members(Fields& f) override;
};

struct ConfigRateApp final : ConfigNode {
    bool EnabledOnAppStart = false;
    bool EnabledOnLessonFeedback = false;
    // The three switches are separate, one for each place where a rating can be asked for.
    bool EnabledOnProfile = false;
    QString Title;
    QString Text;
    QString LastFeedbackCopiedText;
    QString ButtonText;
    int RewardLoci = 0;
    double RewardTimeout = 0; // between the rating and its reward
    int ShowOnceInSessions = 0;
    int FeedbackMinStarsToRateApp = 0;

    void Members(Fields& f) override;
};

// After reading, every section is there: one that was absent is empty, with its own defaults.
struct Config final : ConfigNode {
    // Held by value, so a reference to a section is valid only as long as its Config.
    ConfigAppInfo AppInfo;
    ConfigAppOnboarding AppOnboarding;
    ConfigDevelopers Developers;
    ConfigEnvironment Environment;
    ConfigFeatures Features;
    ConfigGuidedTour GuidedTour;
    ConfigMemoryPalaces MemoryPalaces;
    ConfigMetadata Metadata;
    ConfigQuiz Quiz;
    ConfigRateApp RateApp;
    ConfigResources Resources;
    ConfigStreaks Streaks;
    ConfigTransfer Transfer;

    // Must name every section above, or the data for the one left out is not read.
    void Members(Fields& f) override;
};
}
