#pragma once
#include <map>
#include "records/record.h"

namespace accounts {

// One field of the user's document. It is changed through its own operations only, and counts them: a write makes it
// clean as far as it had come when the write was composed, so that a change made meanwhile stays unsaved.
class UserDataNode {
public:
    virtual const char* DtoKey() const = 0;
    virtual QJsonValue ToJson() const = 0;
    std::optional<QString> TextIn(const std::map<QString, QString>& document) const; // if that has one

    virtual int Changes() const { return changes; } // since it was read; only grows
    bool IsDirty() const { return !isStandIn && Changes() > savedChanges; }
    void ResetDirty(int upToChanges) { savedChanges = std::max(savedChanges, upToChanges); }
    void ResetDirty() { ResetDirty(Changes()); }

protected:
    ~UserDataNode() = default;
    void SetDirty(int count = 1) { changes += count; }
    static qint64 Now(); // Unix seconds, as all times in the nodes

private:
    friend struct UserData;
    int changes = 0;
    int savedChanges = 0;
    bool isStandIn = false; // for a field that could not be read, and must not be written over
};
}
