#pragma once
#include "accounts/user_data/user_data_serializer.h"
#include "engine/cloud/documents/documents.h"

namespace accounts {

// The nodes of one write, as they were when it was composed.
class UserDataComposite {
public:
    void Add(UserDataNode& node) {
        changes[&node] = node.Changes();
        rawData[node.DtoKey()] = UserDataSerializer::Serialize(node);
    }

    const DocumentFields& RawData() const { return rawData; }

    void ResetDirtyNodes() const {
        for (auto [node, count] : changes) node->ResetDirty(count);
    }

private:
    std::map<UserDataNode*, int> changes;
    DocumentFields rawData;
};
}
