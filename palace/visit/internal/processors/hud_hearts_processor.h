#pragma once
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "services/config/config_controller.h"
#include "ui/popups/generic_popup_data.h"

namespace palace {

// A wrong item costs a heart; without one the user waits for the next, or leaves the recall.
class HUDHeartsProcessor final : public HUDProcessorBase {
    void OnEnable() override;
    void ShowHearts(qint64 secondsLeft);
    void StopWithoutHearts();
    void OnWaitToRestore();
    void OnAnswer(ui::GenericPopupButton button);

    Inject<learning::IHeartsController> HeartsController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<services::IConfigController> ConfigController{this};
};
}
