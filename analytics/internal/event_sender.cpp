/*
 * Passes events and user properties to the product analytics and writes a framed log entry for
 * each. The collection switch is kept here as well as in the service.
 */
#include "analytics/internal/event_sender.h"

namespace analytics {

void EventSender::SetCollectionEnabled(bool enabled) {
    collectionEnabled = enabled;
    Product->SetCollectionEnabled(enabled);
}

void EventSender::SendEvent(const QString& name, const Parameters& parameters) const {
    Log.Debug(OpeningLine);
    Log.Debug("Event: {0}", name);
    for (const auto& parameter : parameters)
        std::visit([&](const auto& value) { Log.Debug("Param: {0} => {1}", parameter.name, value); }, parameter.value);
    // The flag begins false, so events raised before collection is switched on are dropped too,
    // not queued.
    collectionEnabled ? Product->LogEvent(name, parameters) : Log.Debug("Event not sent. Collection disabled.");
    Log.Debug(ClosingLine);
}

void EventSender::SetUserProperty(const QString& key, const QString& value) const {
    // The local flag is not consulted for properties.
    Product->SetUserProperty(key, value);
    Log.Debug("--------------- User Properties Updated ----------------");
    Log.Debug("{0} => {1}", key, value);
    Log.Debug(ClosingLine);
}
}
