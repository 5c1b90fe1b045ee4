/*
 * Runs the support and devices controllers on top of a real log-in and a loaded user document,
 * with the test server and test device at the far ends. The fixture brings a guest to the loaded
 * state through the same commands in the order they depend on: log-in, user, user data. The tests
 * then act through the interfaces and compare the events heard with what the server, the clipboard
 * or the document holds.
 */
#include "accounts/account/account_module.h"
#include "accounts/devices/devices_controller.h"
#include "accounts/devices/devices_module.h"
#include "accounts/support/support_controller.h"
#include "accounts/support/support_module.h"
#include "accounts/user/user_commands.h"
#include "accounts/user_data/user_data_commands.h"
#include "services/notifications/notifications_controller.h"
#include "services/notifications/notifications_module.h"
#include "services/validation/validation_controller.h"
#include "tests/support/auth_fixture.h"

namespace accounts::services_test {
using testing::ElementsAre;
using testing::HasSubstr;

// A guest who is loaded, with devices and support.
struct AccountLifeServices : AuthTest {
    AccountLifeServices() {
        Stop();
        Start<services::ConfigModule, services::ValidationModule, services::ServerModule, services::NotificationsModule, CustomerIdModule,
              AuthModule, UserModule, UserDataModule, AccountModule, DevicesModule, SupportModule>();
        Configure(configuration);
        Hear(AuthEvent::LogInSuccess);
        LogIn(AuthMethod::Guest);
        Run<UserLogInCommand>();
        Run<UserDataLoadCommand>();
        // Waits for the load and empties the list of events, so that a test's first check does not
        // see the log-in.
        Outcome();
    }

    static IUserDataController& Data() { return *Get<IUserDataController>(); }
};

TEST_F(AccountLifeServices, SupportChecksARequestAndRemembersTheLastThatArrived) {
    using enum SupportRequestType;
    auto& support = *Get<ISupportController>();
    auto submit = [&](const accounts::SupportRequest& request) {
        support.SubmitRequest(request);
        return Outcome();
    };
    auto copied = [&] { return support.TryCopyLastRequestToBuffer(ISupportController::LatestFeedbackMessage); };
    Hear(SupportEvent::RequestSubmitSuccess, SupportEvent::RequestSubmitFail);

    // A rating of -1 or 6 is refused before anything is sent: the first request the server holds
    // is the plain feedback further down.
    for (int rating : {-1, 6}) EXPECT_THAT(submit({Feedback, rating}), ElementsAre("RequestSubmitFail RatingNotValid"));
    EXPECT_THAT(submit({SupportRequest, 0, QStringList()}), ElementsAre("RequestSubmitFail TagsNotValid"));
    EXPECT_THAT(submit({Feedback}), ElementsAre("RequestSubmitSuccess"));
    EXPECT_THAT(server.SupportRequests().at(0).text.toStdString(), HasSubstr("Email: Unknown<br/><br/>No message.<br/><br/>--<br/>"));
    // That feedback arrived but carried no message, so there is nothing to copy.
    EXPECT_FALSE(copied());

    // The server gets the text as markup, with < escaped and the line break turned into a tag,
    // while the clipboard later gets it as it was typed.
    submit({.Type = Feedback, .Rating = 2, .Title = "Good?", .Message = "a < b\nc"});
    EXPECT_THAT(server.SupportRequests().at(1).text.toStdString(),
                HasSubstr("<br/><br/>Rating: 2<br/>Request Title: Good?<br/><br/>Message:<br/>a &lt; b<br/>c<br/>"));
    // A request that fails must not replace the remembered one: after "lost" the clipboard still
    // receives the message before it.
    Switch({.failing = {"/support"}});
    EXPECT_THAT(submit({.Type = Feedback, .Message = "lost"}), ElementsAre("RequestSubmitFail EndpointFailure"));
    EXPECT_TRUE(copied());
    EXPECT_EQ(device.ClipboardText(), "a < b\nc");
    Switch({});
    // A support request that arrives takes the place of the feedback, so no feedback message is
    // left to copy.
    submit({.Type = SupportRequest, .Tags = QStringList{"Other"}, .Message = "help"});
    EXPECT_FALSE(copied());

    // The log-out comes while the request is still under way, so its late success must not be
    // remembered for whoever signs in next.
    support.SubmitRequest({.Type = Feedback, .Message = "mine"});
    Get<IAuthController>()->LogOut();
    Outcome();
    EXPECT_FALSE(copied()) << "the next user's clipboard is not for it";
}

TEST_F(AccountLifeServices, ADeviceHasOneRecordForItsModelWhichFollowsVersionAndToken) {
    auto& devices = *Get<IDevicesController>();
    ASSERT_TRUE(devices.CurrentDeviceInfo());
    EXPECT_EQ(devices.CurrentDeviceInfo()->Id(), device.Id());
    Hear(DevicesEvent::AppVersionUpdateDetected);
    // Saves before unloading, since the document is read anew and an unsaved record would be lost.
    // Returns the events of the load.
    auto loadAgain = [&] {
        Data().Save();
        Outcome();
        Data().Unload();
        EXPECT_FALSE(devices.CurrentDeviceInfo());
        Data().Load();
        return Outcome();
    };

    // A second record for the same model, with an older version. Loading merges the two into one,
    // keeps the id "twin", and reports the step up from 0.9.1.
    Data().Data()->Devices.AddDeviceInfo(UserDeviceInfo::Current("twin", "old token", "0.9.1", false));
    EXPECT_THAT(loadAgain(), ElementsAre("AppVersionUpdateDetected"));
    EXPECT_EQ(devices.Devices()->Devices().size(), 1);
    EXPECT_EQ(devices.CurrentDeviceInfo()->Id(), "twin");

    using enum services::NotificationsTokenType;
    Get<IEventDispatcher>()->Dispatch(services::NotificationsEvent::TokenAdded, MessagingDeviceToken, QString("new token"));
    // Comes second on purpose: if the kind of token were ignored, this one would overwrite the
    // messaging token.
    Get<IEventDispatcher>()->Dispatch(services::NotificationsEvent::TokenAdded, IOSDeviceToken, QString("not this one"));
    EXPECT_EQ(devices.CurrentDeviceInfo()->NotificationsToken(), "new token");
    // The first load has brought the record up to the running version and it was saved, so the
    // second load has nothing to report.
    EXPECT_THAT(loadAgain(), testing::IsEmpty());
}
}
