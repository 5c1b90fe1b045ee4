#pragma once
#include <gtest/gtest.h>
#include <QtGlobal>

// How many seeds a random test takes, from 0: always the same ones, or as many as QUORVIA_SEEDS says.
inline int seedCount(int byDefault = 20) {
    const int asked = qEnvironmentVariableIntValue("QUORVIA_SEEDS");
    return asked > 0 ? asked : byDefault;
}

// Each is a test of its own.
inline auto seeds(int byDefault = 20) { return testing::Range(0, seedCount(byDefault)); }
