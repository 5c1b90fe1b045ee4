#pragma once
#include <QString>
#include <map>
#include <stdexcept>
#include "framework/core/callback.h"

using DocumentFields = std::map<QString, QString>; // those that hold a text, by name

struct StoredDocument {
    DocumentFields fields;
    QString version; // the time of its last write, as the database writes it; empty when there is no such document
};

struct DocumentException : std::runtime_error {
    enum class Reason {
        Unavailable,     // no answer, or none that makes sense: worth another try
        Unauthenticated, // the token is not taken
        Changed,         // the document has another version than the write was meant for
        Refused
    };
    DocumentException(Reason reason, const QString& text) : runtime_error(text.toStdString()), reason(reason) {}
    Reason reason;
};

// The cloud's document database. Each request answers once, in a later frame. Those about one document are carried out in
// the order in which they were made, and a change also when whoever asked for it is gone.
class IDocuments {
public:
    struct Address {
        QString collection;
        QString id;
        QString idToken; // of the user who asks
    };
    using OnRead = Callback<StoredDocument>;
    using OnWritten = Callback<QString>; // the new version
    using OnDone = Callback<>;
    using OnFail = Callback<DocumentException>;
    virtual ~IDocuments() = default;

    virtual void Read(const Address& document, const OnRead& onRead, const OnFail& onFail) = 0;
    // Sets these fields, and leaves the others, if the document still has this version. Without one it makes the document.
    virtual void Write(const Address& document, const DocumentFields& fields, const QString& version, const OnWritten& onWritten,
                       const OnFail& onFail) = 0;
    virtual void Delete(const Address& document, const OnDone& onDone, const OnFail& onFail) = 0;
};
