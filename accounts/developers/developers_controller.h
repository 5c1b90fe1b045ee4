#pragma once
#include "records/config/config.h"

namespace accounts {

// Whether the signed-in user is one of the developers that the configuration lists, by a verified e-mail address.
class IDevelopersController {
public:
    virtual ~IDevelopersController() = default;
    virtual bool IsSandboxBuild() const = 0;
    virtual const records::DeveloperInfo* GetCurrentDeveloperInfo() const = 0; // null for everybody else
    bool CheckCurrentUserIsDeveloper() const { return GetCurrentDeveloperInfo(); }
};
}
