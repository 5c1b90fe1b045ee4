#pragma once
#include "tests/support/journey_lessons.h"

// A journey whose user has an account with an address.
class AccountJourney : public LessonJourney {
public:
    // Takes the offer to confirm the address, and follows the mail's link.
    void VerifyAddress() {
        Press("Send Confirmation Email");
        ASSERT_TRUE(server.FollowLink(server.Mails().last()));
        Pass(std::chrono::seconds(5));
        EXPECT_EQ(Message(), "Thank you for verifying your email");
    }

    // From a main screen.
    void AskToLogOut() {
        Press("Profile");
        Press("buttonSettings");
        Press("buttonLogOut");
        Press("GenericPopup > yes");
    }

    void LogOut() {
        AskToLogOut();
        WaitFor("LoginScreen");
    }

    // The title of the message that is up, which is closed with that button.
    QString Message(const QString& button = "yes") {
        WaitFor("GenericPopup");
        const QString title = Text("GenericPopup > title");
        Press("GenericPopup > " + button);
        return title;
    }
};
