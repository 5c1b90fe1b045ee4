#pragma once
#include "records/record.h"

// What the app and its server send each other about the user. Those about lessons are in records/.
namespace services {

struct UserLoginDto {
    QString appsFlyerId;
    QString customerId;
    QString facebookId;
    void Members(records::Fields& f);
};

struct User {
    qint64 Id = 0;
    QString CustomerId;
    void Members(records::Fields& f);
};

struct UserCIDDto {
    QString CustomerId;
    void Members(records::Fields& f);
};

enum class SupportRequestType { Feedback = 1, SupportRequest = 2 };

struct SupportRequestDto {
    SupportRequestType type{};
    QString text; // HTML
    void Members(records::Fields& f);
};
}
