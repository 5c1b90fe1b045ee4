#pragma once
#include "engine/cloud/documents/documents.h"

namespace records {
struct Config;
}

namespace accounts {

// One document as this device and the cloud last had it in common, and what each has made of it since.
struct UserDataSides {
    const DocumentFields &base, &ours, &theirs;
    bool oursAreNewer;
};

// Both sides' changes in one. Of a node that cannot be read, theirs stays.
// The configuration has the rooms' prices: without it, one that both sides have bought is paid twice.
DocumentFields mergeUserData(const UserDataSides& sides, const records::Config* config);
}
