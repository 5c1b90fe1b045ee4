/*
 * Declares the controller behind IPegListController, which works on the peg list inside the loaded
 * user data and keeps no copy.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "profile/peg_list/peg_list_controller.h"
#include "services/validation/validation_controller.h"

namespace profile {

class PegListController final : public Object, public IPegListController {
public:
    /* Returns a list that can be changed, where the interface promises a const one. It is looked
       up on each call, so a pointer should not be kept beyond the unloading of the data. */
    accounts::UserPegList* PegList() const override {
        return UserDataController->IsLoaded() ? &UserDataController->Data()->PegList : nullptr;
    }
    void OverwriteWord(services::PegList peg, int index, const QString& word) override;
    void ResetWord(services::PegList peg, int index) override;
    void Reset(services::PegList peg) override;

private:
    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    Inject<services::IValidationController> ValidationController{this};

    void PostConstruct() override;
};
}
