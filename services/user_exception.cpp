/*
 * Derives the message from the type and takes over the inner exception.
 */
#include "services/user_exception.h"
#include "framework/core/enum_name.h"

namespace services {

UserException::UserException(UserExceptionType t, std::exception_ptr i) : runtime_error(describeError(t)), type(t), inner(std::move(i)) {}
}
