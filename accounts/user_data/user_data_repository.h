#pragma once
#include "engine/cloud/documents/documents.h"

namespace accounts {

// Where the users' documents are kept. What it has been given outlasts the context, the process and a log-out, and goes to
// the cloud in order. Each request answers once.
class IUserDataRepository {
public:
    using OnLoaded = IDocuments::OnRead;
    using OnDone = Callback<>;
    using OnFail = Callback<std::exception_ptr>;
    virtual ~IUserDataRepository() = default;

    // With all that has been given so far, also what the cloud has not taken yet, unless another device has written that field since.
    virtual void Load(const QString& userId, const OnLoaded& onLoaded, const OnFail& onFail) = 0;
    // The fields that another device has written since this one last looked. What was still to be written in them is dropped.
    virtual void ReadNews(const QString& userId, const Callback<DocumentFields>& onNews, const OnFail& onFail) = 0;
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
