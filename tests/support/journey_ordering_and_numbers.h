#pragma once
#include "tests/support/journey_lessons.h"

// Of a list to order.
void moveRow(Journey& journey, const QString& row, int toPlace);
// Of pairs to match. Both are first brought into sight.
void placePair(Journey& journey, int option, int place);
