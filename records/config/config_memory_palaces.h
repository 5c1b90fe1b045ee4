#pragma once
#include "records/config/config_node.h"
#include "records/config/memory_palace_data.h"

namespace records {
enum class AppTab { Default, Lessons, Transfer, Palaces };

// The lesson that introduces palaces, and its card on the palace screen.
struct MemoryPalacesLesson {
    bool Enabled = false;
    int ModuleId = 0; // lists of modules leave this one out
    int PalaceId = 0;
    QString RoomAlias;
    AppTab AfterLessonTab{};
    bool ProgressBarEnabled = false;
    int ProgressCurrent = 0;
    int ProgressMax = 0;
    int TimeMinutes = 0;
    QString Text;
    QString TextDarkTheme;
    QString ButtonLabelStart;
    QString ButtonLabelResume;
    QString ButtonLabelRedo;
    int HideListItemAfterSeconds = 0; // after completion; 0: never

    void Members(Fields& f);
};

struct LessonIntroVoiceover {
    QString InTheHallAudioUrl;
    QString InTheHallSubtitlesUrl;
    QString InTheRoomAudioUrl;
    QString InTheRoomSubtitlesUrl;
    QString OnCompleteAudioUrl;
    QString OnCompleteSubtitlesUrl;

    void Members(Fields& f);
};

struct ConfigMemoryPalaces final : ConfigNode {
    std::vector<MemoryPalaceData> Palaces;
    MemoryPalacesLesson LessonIntro;
    records::LessonIntroVoiceover LessonIntroVoiceover;
    double MinMoveSpeed = 0;
    double MaxMoveSpeed = 0;
    double MinRotationSpeed = 0;
    double MaxRotationSpeed = 0;
    bool JoystickMoveDynamic = false;
    bool JoystickMoveRememberPosition = false;
    bool JoystickLookDynamic = false;
    bool JoystickLookRememberPosition = false;
    bool NoPlayerTeleportWhenPossible = false;    // switching modes leaves the player in place
    double DefaultObservationTimeScaleFactor = 0; // above 0 after reading

    void Members(Fields& f) override;
    void Complete();
};
}
