/*
 * Maps the memory palace section and its introductory lesson to JSON keys, and fills in a usable
 * observation time factor after reading.
 */
#include "records/config/config_memory_palaces.h"

namespace records {
void MemoryPalacesLesson::Members(Fields& f) {
    f("e", Enabled);
    f("m", ModuleId);
    f("p", PalaceId);
    f("a", RoomAlias);
    f("i", AfterLessonTab);
    f("b", ProgressBarEnabled);
    f("c", ProgressCurrent);
    f("x", ProgressMax);
    f("t", TimeMinutes);
    f("d", Text);
    f("f", TextDarkTheme);
    f("l", ButtonLabelStart);
    f("g", ButtonLabelResume);
    f("r", ButtonLabelRedo);
    f("h", HideListItemAfterSeconds);
}

void LessonIntroVoiceover::Members(Fields& f) {
    f("a", InTheHallAudioUrl);
    f("b", InTheHallSubtitlesUrl);
    f("c", InTheRoomAudioUrl);
    f("d", InTheRoomSubtitlesUrl);
    f("e", OnCompleteAudioUrl);
    f("f", OnCompleteSubtitlesUrl);
}

void ConfigMemoryPalaces::Members(Fields& f) {
    f("p", Palaces);
    f("i", LessonIntro);
    f("v", LessonIntroVoiceover);
    f("a", MinMoveSpeed);
    f("b", MaxMoveSpeed);
    f("c", MinRotationSpeed);
    f("d", MaxRotationSpeed);
    f("e", JoystickMoveDynamic);
    f("g", JoystickMoveRememberPosition);
    f("f", JoystickLookDynamic);
    f("h", JoystickLookRememberPosition);
    f("t", NoPlayerTeleportWhenPossible);
    f("s", DefaultObservationTimeScaleFactor);
}

// Reading calls this after the members are filled, even when the whole section is absent from the
// JSON. A factor of 0 or -2 becomes 1.5, while 0.5 stays. The member itself changes, so ToJson
// then writes 1.5 although the input did not hold it.
void ConfigMemoryPalaces::Complete() {
    if (DefaultObservationTimeScaleFactor <= 0) DefaultObservationTimeScaleFactor = 1.5;
}
}
