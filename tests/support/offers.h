#pragma once
#include <QString>
#include <vector>

// The one way to the lessons list, for journeys and measures: for whoever has Sees, Press, WaitFor and Settle.

// What the app may offer on the list, at a start or after a lesson.
struct Offer {
    const char* seenBy;
    const char* declinedWith;
};

inline const std::vector<Offer> offers = {
    // of the account
    {"LoginPopup", "LoginPopup > buttonLater"},
    {"Send Confirmation Email", "Maybe Later"},

    // of reminders
    {"NotificationsRequestPopup", "Later"},
};

template <class Hand> void declineOffers(Hand& hand) {
    for (bool declined = true; std::exchange(declined, false);) {
        hand.Settle();
        for (const auto& offer : offers) {
            if (!hand.Sees(offer.seenBy)) continue;
            hand.Press(offer.declinedWith);
            declined = true;
            break;
        }
    }
}

template <class Hand> void reachLessonsList(Hand& hand) {
    hand.WaitFor("MicroLessonsScreen");
    declineOffers(hand);
}

template <class Hand> void enterAsGuest(Hand& hand) {
    hand.Press("Play as a guest");
    reachLessonsList(hand);
}
