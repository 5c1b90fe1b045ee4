/*
 * Declares the controller behind ITutorialsController, which holds no tutorial state of its own.
 * Each call asks the user data controller for the loaded data again, so data that has been
 * replaced in the meantime is picked up by the next call. A reference from NodeFor is therefore
 * meant for immediate use, not for keeping.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "learning/tutorials/tutorials_controller.h"

namespace learning {

class TutorialsController final : public Object, public ITutorialsController {
public:
    bool CheckCompleteOrSkipped(TutorialId id) const override;
    std::optional<accounts::UserTutorialInfo> TryGetTutorialInfo(TutorialId id) const override;
    void Start(TutorialId id) override;
    void Skip(TutorialId id) override;
    void Complete(TutorialId id) override;
    void ResetAll(bool save) override;
    void ResetSpecific(TutorialId id) override;

private:
    // Logs the operation and refuses the id that is not ours.
    accounts::UserTutorials& NodeFor(const char* operation, TutorialId id) const;

    Logger Log{this, LogLevel::Debug};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<accounts::IUserDataController> UserDataController{this};
};
}
