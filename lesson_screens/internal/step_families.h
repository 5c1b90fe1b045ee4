#pragma once
#include "framework/module.h"

// Each pairs the views of one family of steps with their mediators, in the file of that name.
namespace lesson_screens {

void bindReadingAndChoices(IMediationBinder& mediation);
void bindFilmsAndWords(IMediationBinder& mediation);
void bindOrderingAndNumbers(IMediationBinder& mediation);
void bindCardsAndMaps(IMediationBinder& mediation);
void bindPalaceStep(IMediationBinder& mediation);
}
