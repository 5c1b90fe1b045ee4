#pragma once
#include "engine/scene/routine.h"

// Gives the system what the program has freed. The heap would keep all that a film or a palace once needed.
// It waits until nothing has moved and nobody has touched anything for a moment.
Routine returnFreeMemoryAtRest();
