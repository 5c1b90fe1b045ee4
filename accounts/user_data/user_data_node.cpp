#include "accounts/user_data/user_data_node.h"
#include "engine/clock.h"
#include "ui/utils/date_time_extensions.h"

namespace accounts {

qint64 UserDataNode::Now() { return ui::DateTimeExtensions::ToUnixTimestamp(Clock::Now()); }
}
