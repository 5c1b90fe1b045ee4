#pragma once
#include "records/steps/cards_and_maps.h"
#include "tests/support/journey_lessons.h"

// The moves of the steps with cards and maps.
void sortFlashCard(LessonJourney& journey, bool known);
void enterCard(LessonJourney& journey, const QString& card); // "10H"
void tapCell(LessonJourney& journey, QPoint cell, int gridSize);
void tapPlace(LessonJourney& journey, int id); // drags the map to it first, when it is out of reach
