#include "ui/settings/settings_controller.h"
#include <stdexcept>
#include "framework/core/enum_name.h"

namespace ui {

std::exception_ptr SettingsResult::ToException() const {
    if (!isError()) return nullptr;
    return exception ? exception : std::make_exception_ptr(std::runtime_error(enumName(errorCode)));
}
}
