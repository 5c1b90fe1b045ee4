/*
 * Keeps one default-made UserData in memory behind the user data controller's interface. Loading
 * and refreshing only announce their events, and saving only counts. The module binds it over the
 * interface.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "framework/core/corvane.h"
#include "framework/core/event_dispatcher.h"
#include "framework/module.h"

// A user's data without a cloud or a disk.
struct DataInMemory final : Object, accounts::IUserDataController {
    // The cast throws std::bad_cast when another implementation is bound, so a test that lacks the
    // module ends here.
    static DataInMemory& Now() { return dynamic_cast<DataInMemory&>(*Corvane::Get<accounts::IUserDataController>()); }

    accounts::UserData* Data() const override { return data.get(); }
    void Load() override { Dispatcher->Dispatch(accounts::UserDataEvent::LoadSuccess); }

    // The data goes before the event does, so listeners already get null from Data().
    void Unload() override {
        data.reset();
        Dispatcher->Dispatch(accounts::UserDataEvent::Unloaded);
    }

    void Save() override { ++saves; }
    void Refresh() override { Dispatcher->Dispatch(accounts::UserDataEvent::Refreshed); }
    void Delete() override {}
    void ResumeSaving() override {}

    Inject<IEventDispatcher> Dispatcher{this};
    std::unique_ptr<accounts::UserData> data = std::make_unique<accounts::UserData>();
    int saves = 0;
};

// It takes the place of the app's own, where there is one.
struct DataInMemoryModule final : Module {
    void PostConstruct() override { InjectionBinder->Rebind<accounts::IUserDataController, DataInMemory>(); }
};
