/*
 * Adds one to a stored count when constructed and keeps the result for this run; ResetCounter
 * deletes only the stored count, not the running number.
 */
#include "services/session/internal/session_controller.h"
#include "engine/files/preferences.h"

namespace services {

constexpr auto sessionNumberKey = "localSessionNumber";

void ISessionController::ResetCounter() { Preferences::DeleteKey(sessionNumberKey); }

void SessionController::PostConstruct() {
    number = Preferences::GetInt(sessionNumberKey) + 1;
    Preferences::SetInt(sessionNumberKey, number);
    Log.Debug("Current Local Session Number: {0}", number);
}
}
