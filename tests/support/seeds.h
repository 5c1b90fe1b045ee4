#pragma once
#include <gtest/gtest.h>
#include <QtGlobal>

// The seeds of a random test: always the same ones, or as many as QUORVIA_SEEDS says. Each is a test of its own.
inline auto seeds(int byDefault = 20) {
    const int asked = qEnvironmentVariableIntValue("QUORVIA_SEEDS");
    return testing::Range(0, asked > 0 ? asked : byDefault);
}
