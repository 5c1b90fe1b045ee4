/*
 * Holds the signs of a visit and fills them with names from the rooms controller and numbers from
 * the mode controller.
 */
#pragma once
#include "palace_engine/internal/mode/mode.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class RoomsSignsController final : public VisitController, public IRoomsSignsController {
public:
    void Initialize(const Components<RoomSignComponent>& all) override;
    void Dispose() override { End(signs); }
    void SetSigns() override;

private:
    Inject<IRoomsController> RoomsController{this};
    Inject<IModeController> ModeController{this};
    /* Empty until Initialize, and SetSigns then has nothing to write on. */
    Components<RoomSignComponent> signs;
};
}
