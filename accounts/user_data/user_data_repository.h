#pragma once
#include "engine/cloud/documents/documents.h"

namespace accounts {

// Where the users' documents are kept. What it has been given outlasts the context, the process and a log-out, and goes to
// the cloud joined with what other devices have changed. Each request answers once.
class IUserDataRepository {
public:
    using OnLoaded = Callback<DocumentFields>;
    using OnDone = Callback<>;
    using OnFail = Callback<std::exception_ptr>;
    virtual ~IUserDataRepository() = default;

    // For whoever holds a document's nodes: before others' changes are joined in, the first is to keep the latest of its own.
    // The second then brings the fields of that user in which there is something new.
    virtual void Follow(const Callback<>& onMerge, const Callback<QString, DocumentFields>& onNews) = 0;

    // With all that has been given so far.
    virtual void Load(const QString& userId, const OnLoaded& onLoaded, const OnFail& onFail) = 0;
    virtual void Refresh(const QString& userId, const OnDone& onDone, const OnFail& onFail) = 0;
    // On the device only, until the next save or load. A crash keeps all of these fields or none.
    virtual void Keep(const QString& userId, const DocumentFields& fields) = 0;
    // Done when the cloud has them. While it cannot be reached, the write is tried again by itself.
    virtual void Save(const QString& userId, const DocumentFields& fields, const OnDone& onDone, const OnFail& onFail) = 0;
    // Also drops what was still to be written.
    virtual void Delete(const QString& userId, const OnDone& onDone, const OnFail& onFail) = 0;
    // Sends what earlier runs had saved in vain for users who are no longer signed in.
    virtual void Replay() = 0;
};
}
