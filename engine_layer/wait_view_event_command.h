#pragma once
#include "framework/commands/wait_commands.h"

// Holds its binding until the given view dispatches the given event.
using WaitViewEventCommand = WaitDispatcherEventCommand;
