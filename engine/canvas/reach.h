#pragma once

class Panel;

// Whether a finger on its middle would get to it: it is active, and no veil or screen lies over it.
bool isWithinReach(const Panel& panel);
