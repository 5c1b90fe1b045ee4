/*
 * Pushes the palace settings to the engine in one go.
 */
#include "palace/visit/internal/palace_settings_commands.h"

namespace palace {

void UpdateMemoryPalaceSettingsCommand::Execute() {
    using services::Settings;
    Push(Settings::MovementSpeed);
    Push(Settings::CameraRotationSpeed);
    Push(Settings::MusicEnabled);
    Push(Settings::SoundEnabled);
    Push(Settings::GraphicsLevel);
    // Must follow the graphics level, which switches anti-aliasing on when high.
    Engine->SetAntiAliasingEnabled(false);
    Engine->SetPostProcessingEnabled(true);
}
}
