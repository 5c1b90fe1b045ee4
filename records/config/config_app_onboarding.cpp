/*
 * Pairs the members of the onboarding records with short JSON keys, so one list serves both
 * reading and writing.
 */
#include "records/config/config_app_onboarding.h"

namespace records {
void OnboardingButton::Members(Fields& f) {
    f("t", Type);
    f("l", Label);
    f("a", Action);
}

void OnboardingStep::Members(Fields& f) {
    f("t", Title);
    f("d", Description);
    f("p", Picture);
    f("u", Buttons);
}

void ConfigAppOnboarding::Members(Fields& f) {
    f("e", Enabled);
    f("s", Steps);
}
}
