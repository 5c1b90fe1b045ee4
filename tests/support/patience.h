#pragma once

// How long tests wait for what is sure to come. A busy machine takes its time, and a virtual one may stand still for a minute.
constexpr int patienceMs = 240'000;
