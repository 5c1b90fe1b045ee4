/*
 * Picks the allowed orientations from the active screens, the palace presence and the lesson step.
 * The checks run from the most to the least pressing and the first match wins, so their order is
 * part of the rule.
 */
#include "ui/orientation/update_available_orientations_command.h"

namespace ui {

void UpdateAvailableOrientationsCommand::Execute(const CurrentLessonStep& step) {
    if (auto orientations = Rule(step)) DeviceController->SetAvailableOrientations(*orientations);
}

std::optional<DeviceScreenOrientation> UpdateAvailableOrientationsCommand::Rule(const CurrentLessonStep& step) const {
    using records::LessonStepType;
    constexpr auto portrait = DeviceScreenOrientation::Portrait;
    constexpr auto landscape = DeviceScreenOrientation::LandscapeLeft | DeviceScreenOrientation::LandscapeRight;
    constexpr auto both = portrait | landscape;
    auto active = [&](const ScreenBase& screen) { return ScreensController->CheckScreenIsActive(screen); };

    if (active(Screens::Support)) return portrait;
    // In a palace phones are held to landscape; while the loading screen is active, the checks
    // below decide.
    if (PalacePresence->IsInMemoryPalace() && !active(Screens::MindPalaceLoading)) return DeviceController->IsTablet() ? both : landscape;
    if (active(Screens::LessonVideo) || active(Screens::LessonMemoryPalace)) return both;
    if (active(Screens::LessonMenu)) {
        // An absent step equals neither value, so the device then keeps what it has.
        const bool stepTurns = step == LessonStepType::VIDEO || step == LessonStepType::MEMORY_PALACE;
        return stepTurns ? std::optional(both) : std::nullopt;
    }
    return active(Screens::PegList) || active(Screens::Loading) ? both : portrait;
}
}
