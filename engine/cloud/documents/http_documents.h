#pragma once
#include "engine/cloud/documents/documents.h"

// Speaks the database's HTTP protocol, at the address of the cloud's settings.
class HttpDocuments final : public Object, public IDocuments {
public:
    void Read(const Address& document, const OnRead& onRead, const OnFail& onFail) override;
    void Write(const Address& document, const DocumentFields& fields, const QString& version, const OnWritten& onWritten,
               const OnFail& onFail) override;
    void Delete(const Address& document, const OnDone& onDone, const OnFail& onFail) override;
};
