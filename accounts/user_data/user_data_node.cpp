#include "accounts/user_data/user_data_node.h"
#include "engine/device/clock.h"
#include "services/utils/date_time_extensions.h"

namespace accounts {

std::optional<QString> UserDataNode::TextIn(const std::map<QString, QString>& document) const {
    const auto field = document.find(DtoKey());
    if (field == document.end() || field->second.trimmed().isEmpty() || field->second == u"null") return std::nullopt;
    return field->second;
}

qint64 UserDataNode::Now() { return services::DateTimeExtensions::ToUnixTimestamp(Clock::Now()); }
}
