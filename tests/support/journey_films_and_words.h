#pragma once
#include "tests/support/journey_lessons.h"

// A film runs by the clock on the wall, so these wait for states and jump over the rest.
void waitForTheFilm(Journey& journey); // until it is open, and its ring has gone
void tapTheTimeline(Journey& journey, double share);

void chooseFromList(Journey& journey, const QString& dropDown, const QString& option);
