/*
 * Maps the tour's steps, buttons and bullet points to JSON keys for both reading and writing.
 */
#include "records/config/config_guided_tour.h"

namespace records {
void GuidedTourButton::Members(Fields& f) {
    f("a", Action);
    f("l", Label);
}

void GuidedTourBulletPoint::Members(Fields& f) {
    f("i", IconUrl);
    f("t", Text);
    f("d", TextDarkTheme);
}

// A letter has meaning only within its own object: "i" is the title here but the icon in a bullet
// point.
void GuidedTourStep::Members(Fields& f) {
    f("t", Type);
    f("l", ImageUrl);
    f("d", ImageUrlDarkTheme);
    f("i", Title);
    f("a", TitleDarkTheme);
    f("e", Text);
    f("f", TextDarkTheme);
    f("b", Buttons);
    f("m", TimerStep);
    f("p", BulletPoints);
    f("c", PalaceIcons);
}

void ConfigGuidedTour::Members(Fields& f) {
    f("e", Enabled);
    f("s", Steps);
    f("b", BackButtonEnabled);
    f("p", ProgressMax);
}
}
