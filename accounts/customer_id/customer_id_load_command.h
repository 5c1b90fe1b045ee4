#pragma once
#include "accounts/customer_id/customer_id_controller.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"

namespace accounts {

class CustomerIdLoadCommand final : public Command<> {
    Inject<ICustomerIdController> CustomerIdController{this};
    Inject<IEventMap> EventMap{this};

    void Execute() override {
        if (CustomerIdController->IsLoaded()) return;
        auto run = Retain();
        EventMap->Map(CustomerIdEvent::LoadSuccess, this, [run] { run.Release(); });
        EventMap->Map(CustomerIdEvent::LoadFail, this, [run](const std::exception_ptr& error) { run.Fail(error); });
        CustomerIdController->LoadCustomerId();
    }
};
}
