#pragma once
#include "palace_engine/internal/mode/mode.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class RoomsSignsController final : public VisitController, public IRoomsSignsController {
public:
    void Initialize(const Components<RoomSignComponent>& all) override {
        if (std::exchange(isInitialized, true)) return Log.Error("Initialized already!");
        Log.Debug("Initialize");
        signs = all;
    }

    void Dispose() override { End(signs); }

    void SetSigns() override {
        Log.Debug("SetSigns");
        for (const auto& sign : signs) {
            const auto name = RoomsController->GetName(sign->room);
            const auto text =
                ModeController->CanBeRecreated(sign->room) ? Format("{0}. {1}", ModeController->GetRoomNumber(sign->room), name) : name;
            sign->SetText(text);
            Log.Debug("Setting sign text for the {0}: '{1}'", name, text);
        }
    }

private:
    Inject<IRoomsController> RoomsController{this};
    Inject<IModeController> ModeController{this};
    Components<RoomSignComponent> signs;
};
}
