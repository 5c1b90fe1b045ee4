/*
 * Lists the app's settings, each with its key, its default and the kind of set it belongs to.
 * Constructing a setting enters it into the table, by which the settings files are read. The key
 * is the member's name in the file: after a rename the old value is no longer found, and the
 * default holds. Within one kind of set the keys must differ, as values are found by key alone.
 */
#pragma once
#include "records/theme_setting.h"
#include "services/settings/setting.h"

namespace services {

// Settings files hold these numbers.
enum class GraphicsLevel { None = 0, Low = 1, Medium = 2, High = 3 };
// 0 and 1 stand apart from the sizes; from x360p on the number is the one in the name, so 720 in a
// file means x720p_HD.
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

// Every setting of the app. Read and written through ISettingsController. It is a template: each source makes only the settings
// that it names, and one makes them all. Every start would else go through the whole for each source.
template <class = void> struct AllSettings {
    // constinit makes the compiler insist that the empty vector needs no code at startup. The
    // settings then push themselves in, in no fixed order, since static members of a template have
    // none.
    constinit inline static SettingsTable All; // there before the first setting

    // Device settings can be read once LoadDeviceSettings has succeeded, whether or not a user's
    // are loaded.
    inline static const DeviceSetting<bool> MusicEnabled{All, "music", true};
    inline static const DeviceSetting<bool> SoundEnabled{All, "sound", true};
    // The member takes the enumeration's name, so the type has to be written with its namespace.
    inline static const DeviceSetting<services::GraphicsLevel> GraphicsLevel{All, "graphics_level",
                                                                             services::GraphicsLevel::None}; // None: not chosen yet
    inline static const DeviceSetting<StreamingResolution> VideoQuality{All, "video_quality",
                                                                        StreamingResolution::Default}; // not chosen yet
    inline static const DeviceSetting<float> VideoSpeed{All, "video_speed", 1};
    inline static const DeviceSetting<bool> VideoSubtitles{All, "video_subtitles", false};
    inline static const DeviceSetting<bool> PalacesCacheEnabled{All, "palaces_cache_enabled", true};
    inline static const DeviceSetting<ThemeSetting> Theme{All, "theme", ThemeSetting::Auto};

    // From here on each user has values of their own, and reading one throws while no user's
    // settings are loaded.
    inline static const UserSetting<float> MovementSpeed{All, "movement_speed", 0.5};
    inline static const UserSetting<float> CameraRotationSpeed{All, "camera_rotation_speed", 0.5};
    inline static const UserSetting<bool> CameraInversionVertical{All, "camera_inversion_vertical", false};
    inline static const UserSetting<bool> CameraInversionHorizontal{All, "camera_inversion_horizontal", false};
    inline static const UserSetting<ControllerType> CameraControllerType{All, "camera_controller_type", ControllerType::Touch};
    inline static const UserSetting<bool> HideNotes{All, "hide_notes", false};
    inline static const UserSetting<PegList> PegListTab{All, "peg_list_tab", PegList::_00_99};
    inline static const UserSetting<float> PegListScroll00{All, "peg_list_00_scroll", 0};
    inline static const UserSetting<float> PegListScroll000{All, "peg_list_000_scroll", 0};

    // The developers' menu writes these.
    inline static const UserSetting<bool> LessonsDevMode{All, "lessons_dev_mode", false};
    inline static const UserSetting<bool> LessonsOrderDevMode{All, "lessons_order_dev_mode", false};
    inline static const UserSetting<bool> PalacesDevMode{All, "palaces_dev_mode", false};
    inline static const UserSetting<bool> TransferDevMode{All, "transfer_dev_mode", false};
    inline static const UserSetting<bool> FPSCounterEnabled{All, "fps_counter_enabled", false};
    // A fraction in the file is rounded, 1.6 to 2, and a negative number is kept.
    inline static const UserSetting<int> StreaksHoursOffset{All, "streaks_hours_offset", 0};
    inline static const UserSetting<int> StreaksMinutesOffset{All, "streaks_mins_offset", 0};
};
using Settings = AllSettings<>;
}
