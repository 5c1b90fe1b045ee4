/*
 * Maps the user records to the short names they have in JSON; both sides must agree on these,
 * whatever the fields are called here.
 */
#include "services/server/server_records.h"

namespace services {

void UserLoginDto::Members(records::Fields& f) {
    f("aid", appsFlyerId);
    f("cid", customerId);
    f("fbid", facebookId);
}

void User::Members(records::Fields& f) {
    f("id", Id);
    f("cid", CustomerId);
}

void UserCIDDto::Members(records::Fields& f) { f("cid", CustomerId); }

void SupportRequestDto::Members(records::Fields& f) {
    f("type", type);
    f("text", text);
}
}
