#pragma once
#include "records/record.h"

namespace services {

// Below 0 the client's own; any other number of the server's is carried as it is.
enum class ServerCommandErrorCode {
    ConnectionError = -100, // also a time-out
    ProtocolError = -200,
    DataProcessingError = -300,
    ResponseParsingError = -400,
    None = 0,
    BadRequest = 400,
    NotFound = 404
};
QString ToString(ServerCommandErrorCode code);

struct ServerCommandError {
    ServerCommandErrorCode statusCode{};
    QString message;
    QString error;

    static const ServerCommandError ConnectionError, ProtocolError, DataProcessingError, ResponseParsingError;

    bool operator==(const ServerCommandError&) const = default;
    QString ToString() const { return services::ToString(statusCode); }
    void Members(records::Fields& f);
};
}
