#pragma once
#include <exception>
#include "accounts/user_data/user_data.h"
#include "framework/core/event.h"

namespace accounts {

// Whoever keeps a node takes it on LoadSuccess and lets go of it on Unloaded.
struct UserDataEvent {
    inline static constexpr Event<> LoadSuccess{type<UserDataEvent>, "LoadSuccess"};
    inline static constexpr Event<std::exception_ptr> LoadFail{type<UserDataEvent>, "LoadFail"};
    inline static constexpr Event<> Unloaded{type<UserDataEvent>, "Unloaded"};
    // Another device has written nodes, and these now hold its data: whoever shows or keeps something of them looks again.
    inline static constexpr Event<> Overtaken{type<UserDataEvent>, "Overtaken"};
    inline static constexpr Event<> Refreshed{type<UserDataEvent>, "Refreshed"}; // overtaken or not, the nodes are up to date
    inline static constexpr Event<> DeleteSuccess{type<UserDataEvent>, "DeleteSuccess"};
    inline static constexpr Event<std::exception_ptr> DeleteFail{type<UserDataEvent>, "DeleteFail"};
};

// The signed-in user's document. Whatever changes in a node is on the device's disk by the end of that frame, together with
// all else that changed in it; a save is what takes it to the cloud.
class IUserDataController {
public:
    virtual ~IUserDataController() = default;

    virtual UserData* Data() const = 0; // null unless loaded
    bool IsLoaded() const { return Data(); }
    UserData& LoadedData() const { return IsLoaded() ? *Data() : throw std::logic_error("User data is not loaded"); }

    virtual void Load() = 0;   // ends in LoadSuccess or LoadFail, perhaps before it returns
    virtual void Unload() = 0; // does not save
    virtual void Save() = 0;   // the dirty nodes, if any; no event tells how it went
    // Takes over what other devices have written since the load. It tries until it can say Refreshed.
    virtual void Refresh() = 0;

    // Ends in DeleteSuccess or DeleteFail. After a success nothing is saved until the next load, or until ResumeSaving.
    virtual void Delete() = 0;
    virtual void ResumeSaving() = 0;
};
}
