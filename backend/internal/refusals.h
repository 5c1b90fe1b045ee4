#pragma once
#include "backend/internal/http.h"

namespace backend {

// A refusal in the form that the clients of the service under this path read.
Reply RefusalReply(const QString& path, const Refusal& refusal);

}
