#pragma once
#include <QJsonObject>

// For ServerOptions::configurationPatch: no onboarding, no quiz and no guided tour. Every test and measure of the whole
// app starts as a new user, and only those of the first run want to meet it.
inline QJsonObject withoutFirstRun() {
    return {{"o", QJsonObject{{"e", false}}}, {"b", QJsonObject{{"a", 0}}}, {"u", QJsonObject{{"e", false}}}};
}
