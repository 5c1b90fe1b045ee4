#pragma once
#include <exception>
#include <stdexcept>

namespace services {

enum class UserExceptionType { LoginFail = 1 };

// The app's server did not take the signed-in user.
struct UserException final : std::runtime_error {
    UserException(UserExceptionType type, std::exception_ptr inner);
    UserExceptionType type;
    std::exception_ptr inner;
};
}
