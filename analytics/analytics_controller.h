#pragma once
#include <exception>
#include "framework/commands/command.h"

namespace analytics {

// Tells the outside services what happens, unless the signed-in user is a developer who has opted out.
class IAnalyticsController {
public:
    virtual ~IAnalyticsController() = default;
    virtual bool Started() const = 0;
    virtual void Start() = 0; // once; it needs the configuration and the customer id
    virtual void ReportException(const std::exception_ptr& error) = 0;
};

class AnalyticsStartCommand final : public Command<> {
    Inject<IAnalyticsController> AnalyticsController{this};

    void Execute() override { AnalyticsController->Start(); }
};
}
