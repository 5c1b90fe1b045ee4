/*
 * Gives a failed load's own exception, or for a refused one a runtime_error with the code's name.
 */
#include "services/settings/settings_controller.h"
#include <stdexcept>
#include "framework/core/enum_name.h"

namespace services {

std::exception_ptr SettingsResult::ToException() const {
    if (!isError()) return nullptr;
    return exception ? exception : std::make_exception_ptr(std::runtime_error(enumName(errorCode)));
}
}
