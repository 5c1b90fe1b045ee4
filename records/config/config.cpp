/*
 * Ties each configuration field to the short key it has in the stored data. A section lists its
 * pairs in Members, and the root lists the sections in the same way, so the whole tree is walked
 * from Config. Keys need to be unique only within their own section. A few helpers choose between
 * the two platforms' values or keep derived fields in step.
 */
#include "records/config/config.h"
#include <QUuid>

namespace records {
void ConfigEnvironment::Members(Fields& f) {
    f("s", ServerUrl);
    // "d" stands for a different field in other sections, so pairs must not be copied from one
    // section to another.
    f("d", MinClientVersionAndroid);
    f("i", MinClientVersionIos);
    f("n", MaintenanceModeEnabled);
    f("m", MaintenanceModeMessage);
    f("e", MaintenanceModeEmail);
}

QString ConfigEnvironment::GetMinClientVersion(Platform platform) const {
    // The Android value goes first and the iOS value second; both are strings, so a swap would
    // compile unnoticed.
    return forPlatform(platform, MinClientVersionAndroid, MinClientVersionIos);
}

void ConfigAppInfo::Members(Fields& f) {
    f("i", AppStoreId);
    f("a", AppStoreLink);
    f("g", GooglePlayLink);
    f("t", TermsOfUseLink);
    f("p", PrivacyPolicyLink);
    f("w", WebsiteLink);
    // Here "e" is iOS and "d" is Android, unlike the version keys in ConfigEnvironment, where "d"
    // is Android and "i" is iOS.
    f("e", VersionDescriptionIos);
    f("d", VersionDescriptionAndroid);
}

QString ConfigAppInfo::GetVersionDescription(Platform platform) const {
    return forPlatform(platform, VersionDescriptionAndroid, VersionDescriptionIos);
}

void DeveloperInfo::Members(Fields& f) {
    f("n", Name);
    f("e", Emails);
    f("a", AnalyticsEnabled);
    f("c", CreationModeEnabled);
    f("d", DevelopersMenuEnabled);
}

DeveloperInfo DeveloperInfo::New(const QString& name, const QString& email) {
    // Makes a developer with a single email and every right switched on, whereas the fields' own
    // defaults are all off.
    return {.Name = name, .Emails = {email}, .AnalyticsEnabled = true, .CreationModeEnabled = true, .DevelopersMenuEnabled = true};
}

void ConfigDevelopers::Members(Fields& f) {
    f("s", EnableDevMenuInSandboxBuilds);
    // A list of records, each of which is described by DeveloperInfo::Members.
    f("d", Developers);
}

void ConfigFeatures::Members(Fields& f) {
    f("d", DefaultTheme);
    f("g", SplashScreenMessage);
    f("o", SplashScreenLoadingAnimationTimeout);
    f("n", SplashScreenVpnMessageTimeout);
    // Keys here may be longer than one letter. A new one must differ from all others in this
    // section, such as "a", "aa" and "at".
    f("attm", AttAuthMode);
    f("ntm", NotificationsAuthMode);
    f("aa", AuthTryAllProcessorsWhenNotLoggedIn);
    f("at", AuthVerificationCheckTimeout);
    f("ar", AuthVerificationResendTimeout);
    f("af", FacebookSignInAvailable);
    f("al", SuggestAccountLinkingOncePerSession);
    f("ge", GuestModeEnabled);
    f("ga", AutoSignUpAsGuest);
    f("x", SignInScreenMessageEnabled);
    f("k", SignInScreenMessageHeader);
    f("w", SignInScreenMessageText);
    f("z", SignInScreenMessageShowMode);
    f("r", SignInScreenMessageShowOnce);
    // Stored as a combination of flags, so the value may be a sum that is no single named method.
    f("u", EmailChangeAvailableProviders);
    f("j", PasswordChangeAvailableProviders);
    f("p", CustomPegListEnabled);
    f("v", VimeoAccessToken);
    f("q", DefaultVideoQuality);
    f("t", AutoVideoQualityEnabled);
    f("s", SubtitlesEnabled);
    f("a", DragAndDropHoldTime);
    f("c", MemoryPalaceOrientationChangeTimeout);
}

void ConfigMetadata::Members(Fields& f) {
    f("v", Id);
    f("n", Name);
    f("a", Author);
    // CreationDate is left out on purpose of this list: it is derived from the timestamp by
    // Complete.
    f("c", CreationTimestamp);
}

// Must run after the timestamp has been read. A timestamp of 0 gives the start of 1970 in UTC.
void ConfigMetadata::Complete() { CreationDate = QDateTime::fromSecsSinceEpoch(CreationTimestamp, Qt::UTC); }

// The result is a random UUID as 36 characters, hyphens included and braces left off.
void ConfigMetadata::GenerateNewId() { Id = QUuid::createUuid().toString(QUuid::WithoutBraces); }

void ConfigMetadata::SetCreationDate(const QDateTime& date) {
    CreationDate = date;
    // Sets both fields together so they do not drift apart. The division drops the milliseconds:
    // 1500 becomes 1, so the date read back later can be a fraction of a second earlier than the
    // one given.
    CreationTimestamp = date.toMSecsSinceEpoch() / 1000;
}

void ConfigResources::Members(Fields& f) {
    f("d", HeartsDefault);
    f("m", HeartsMax);
    f("r", HeartRegenerationSeconds);
    f("l", LociDefault);
}

void ConfigRateApp::Members(Fields& f) {
    // These keys are independent of the root's: "a" is a switch here, and the root has no "a" at
    // all.
    f("a", EnabledOnAppStart);
    f("f", EnabledOnLessonFeedback);
    f("p", EnabledOnProfile);
    f("t", Title);
    f("e", Text);
    f("c", LastFeedbackCopiedText);
    f("b", ButtonText);
    f("r", RewardLoci);
    f("o", RewardTimeout);
    f("s", ShowOnceInSessions);
    f("m", FeedbackMinStarsToRateApp);
}

void Config::Members(Fields& f) {
    // Each value is a section with its own Members. A section missing from this list would keep
    // its defaults whatever the data says.
    f("i", AppInfo);
    f("o", AppOnboarding);
    f("d", Developers);
    f("e", Environment);
    f("f", Features);
    f("u", GuidedTour);
    f("m", MemoryPalaces);
    f("t", Metadata);
    f("b", Quiz);
    f("r", RateApp);
    f("q", Resources);
    f("k", Streaks);
    f("g", Transfer);
}
}
