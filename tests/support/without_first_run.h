#pragma once
#include <QJsonObject>

// For ServerOptions::configurationPatch: no onboarding, no quiz and no guided tour. Every test and measure of the whole
// app starts as a new user, and only those of the first run want to meet it.
inline QJsonObject withoutFirstRun() {
    // A palace's page stays up long enough to be read.
    return {{"f", QJsonObject{{"c", 5}}}, {"o", QJsonObject{{"e", false}}}, {"b", QJsonObject{{"a", 0}}}, {"u", QJsonObject{{"e", false}}}};
}
