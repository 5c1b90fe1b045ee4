#pragma once
#include <QString>
#include <exception>
#include <stdexcept>

namespace services {

enum class ConfigError {
    RemoteConfigUnavailable = -2,
    Unknown = -1,
    None = 0,
    NetworkError = 1, // the only one that leads to the fallback copy
    ConfigFieldNotFound = 2,
    ConfigResourceNotFound = 3,
    ParsingError = 4
};
QString ToString(ConfigError error);

struct ConfigException final : std::runtime_error {
    explicit ConfigException(ConfigError error, const QString& detail = {});
    ConfigError error;
};

struct ConfigExceptionsUtil {
    // Any other class becomes ConfigError::Unknown.
    static ConfigException ToConfigException(const std::exception_ptr& error);
};
}
