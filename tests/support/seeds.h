#pragma once
#include <gtest/gtest.h>
#include <QtGlobal>
#include <algorithm>

// The seeds of a random test: always the same 20, and further ones with QUORVIA_SEEDS=1000.
inline auto seeds() { return testing::Range(0, std::max(20, qEnvironmentVariableIntValue("QUORVIA_SEEDS"))); }
