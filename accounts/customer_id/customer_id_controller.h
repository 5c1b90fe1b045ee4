#pragma once
#include <QString>
#include <exception>
#include "framework/core/event.h"

namespace accounts {

struct CustomerIdEvent {
    inline static constexpr Event<> LoadSuccess{type<CustomerIdEvent>, "LoadSuccess"};
    inline static constexpr Event<std::exception_ptr> LoadFail{type<CustomerIdEvent>, "LoadFail"};
    inline static constexpr Event<> Updated{type<CustomerIdEvent>, "Updated"};
};

// The id that the server gives an installation before anybody signs in. It outlasts a log-out, and gives way to that of
// the account that signs in.
class ICustomerIdController {
public:
    virtual ~ICustomerIdController() = default;
    virtual QString CustomerId() const = 0; // null until it is loaded
    virtual bool IsLoaded() const = 0;
    virtual void LoadCustomerId() = 0;       // once; a stored one answers within the call
    virtual void ResetLocalCustomerId() = 0; // the next start asks the server again
};
}
