#pragma once

// Gives the system what the program has freed. The heap would keep all that a film or a palace once needed.
// Most of it happens on another thread.
void returnFreeMemory();
