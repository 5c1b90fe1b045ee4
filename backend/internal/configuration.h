#pragma once
#include "backend/internal/http.h"

namespace backend {

struct Keys;
class Media;
struct Switches;

// With a merge patch (RFC 7386) applied.
QJsonObject Patched(QJsonObject target, const QJsonObject& patch);

// The remote configuration service: the stored configuration with what only the server knows, and with the switches over it.
Reply FetchConfiguration(const Request& request, const QJsonObject& stored, const Media& media, const Keys& keys, const Switches& switches);

}
