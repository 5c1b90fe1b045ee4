#include "accounts/user_data/user_data_node.h"
#include "engine/device/clock.h"
#include "services/utils/date_time_extensions.h"

namespace accounts {

qint64 UserDataNode::Now() { return services::DateTimeExtensions::ToUnixTimestamp(Clock::Now()); }
}
