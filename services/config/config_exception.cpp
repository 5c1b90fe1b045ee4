/*
 * Turns configuration errors into text and other exceptions into configuration errors. The message
 * of a ConfigException joins the error's name with an optional detail.
 */
#include "services/config/config_exception.h"
#include "engine/format.h"
#include "records/enum_names.h"

namespace services {

QString ToString(ConfigError error) {
    using enum ConfigError;
    return records::nameOf(int(error), records::namesOfValues<RemoteConfigUnavailable, Unknown, None, NetworkError, ConfigFieldNotFound,
                                                              ConfigResourceNotFound, ParsingError>);
}

// ParsingError with the detail "JSON: {oops" reads "ParsingError [JSON: {oops]"; without a detail
// there are no brackets.
ConfigException::ConfigException(ConfigError e, const QString& detail) :
    runtime_error(Format(detail.isEmpty() ? "{0}" : "{0} [{1}]", e, detail).toStdString()), error(e) {}

ConfigException ConfigExceptionsUtil::ToConfigException(const std::exception_ptr& error) {
    try {
        // The class of a held exception shows only when it is thrown again. The pointer must not
        // be null, for which rethrow_exception is undefined.
        std::rethrow_exception(error);
    } catch (const ConfigException& known) { return known; } catch (...) {
        return ConfigException(ConfigError::Unknown);
    }
}
}
