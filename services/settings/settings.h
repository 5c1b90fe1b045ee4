#pragma once
#include "records/theme_setting.h"
#include "services/settings/setting.h"

namespace services {

// Settings files hold these numbers.
enum class GraphicsLevel { None = 0, Low = 1, Medium = 2, High = 3 };
enum class StreamingResolution {
    Default = 0,
    Adaptive = 1,
    x360p = 360,
    x540p = 540,
    x720p_HD = 720,
    x1080p_FHD = 1080,
    x1440p_QHD = 1440,
    x2160p_4K = 2160
};
using records::ThemeSetting;
enum class ControllerType { None = 0, Joystick = 1, Touch = 2 };
enum class PegList { None = 0, _00_99 = 1, _000_999 = 2 };

// Every setting of the app. Read and written through ISettingsController.
struct Settings {
    static constexpr DeviceSetting<bool> MusicEnabled{"music", true};
    static constexpr DeviceSetting<bool> SoundEnabled{"sound", true};
    static constexpr DeviceSetting<services::GraphicsLevel> GraphicsLevel{"graphics_level",
                                                                          services::GraphicsLevel::None};            // None: not chosen yet
    static constexpr DeviceSetting<StreamingResolution> VideoQuality{"video_quality", StreamingResolution::Default}; // not chosen yet
    static constexpr DeviceSetting<float> VideoSpeed{"video_speed", 1};
    static constexpr DeviceSetting<bool> VideoSubtitles{"video_subtitles", false};
    static constexpr DeviceSetting<bool> PalacesCacheEnabled{"palaces_cache_enabled", true};
    static constexpr DeviceSetting<ThemeSetting> Theme{"theme", ThemeSetting::Auto};

    static constexpr UserSetting<float> MovementSpeed{"movement_speed", 0.5};
    static constexpr UserSetting<float> CameraRotationSpeed{"camera_rotation_speed", 0.5};
    static constexpr UserSetting<bool> CameraInversionVertical{"camera_inversion_vertical", false};
    static constexpr UserSetting<bool> CameraInversionHorizontal{"camera_inversion_horizontal", false};
    static constexpr UserSetting<ControllerType> CameraControllerType{"camera_controller_type", ControllerType::Touch};
    static constexpr UserSetting<bool> HideNotes{"hide_notes", false};
    static constexpr UserSetting<PegList> PegListTab{"peg_list_tab", PegList::_00_99};
    static constexpr UserSetting<float> PegListScroll00{"peg_list_00_scroll", 0};
    static constexpr UserSetting<float> PegListScroll000{"peg_list_000_scroll", 0};

    // The developers' menu writes these.
    static constexpr UserSetting<bool> LessonsDevMode{"lessons_dev_mode", false};
    static constexpr UserSetting<bool> LessonsOrderDevMode{"lessons_order_dev_mode", false};
    static constexpr UserSetting<bool> PalacesDevMode{"palaces_dev_mode", false};
    static constexpr UserSetting<bool> TransferDevMode{"transfer_dev_mode", false};
    static constexpr UserSetting<bool> FPSCounterEnabled{"fps_counter_enabled", false};
    static constexpr UserSetting<int> StreaksHoursOffset{"streaks_hours_offset", 0};
    static constexpr UserSetting<int> StreaksMinutesOffset{"streaks_mins_offset", 0};

    // A setting that is missing here is saved but never read back.
    // clang-format off
    inline static const SettingsTable All{
        &MusicEnabled, &SoundEnabled, &MovementSpeed, &CameraRotationSpeed, &CameraInversionVertical, &CameraInversionHorizontal,
        &CameraControllerType, &GraphicsLevel, &VideoQuality, &VideoSpeed, &VideoSubtitles, &LessonsDevMode, &LessonsOrderDevMode,
        &FPSCounterEnabled, &PalacesCacheEnabled, &PalacesDevMode, &StreaksHoursOffset, &StreaksMinutesOffset, &TransferDevMode,
        &HideNotes, &PegListScroll00, &PegListScroll000, &PegListTab, &Theme};
    // clang-format on
};
}
