/*
 * Names the error codes, defines the client's own four errors and maps an error to the fields of a
 * JSON body. The same record serves for errors made here and for those the server sends.
 */
#include "services/server/server_command_error.h"

namespace services {

QString ToString(ServerCommandErrorCode code) {
    using enum ServerCommandErrorCode;
    // The values are listed by hand, so a new code needs its place here to have a name.
    return records::nameOf(
        int(code),
        records::namesOfValues<ConnectionError, ProtocolError, DataProcessingError, ResponseParsingError, None, BadRequest, NotFound>);
}

// Equality compares the texts too, so an error from the server with the same code but other texts
// is not equal to these.
const ServerCommandError ServerCommandError::ConnectionError{ServerCommandErrorCode::ConnectionError, "ConnectionError",
                                                             "Connection error"};
const ServerCommandError ServerCommandError::ProtocolError{ServerCommandErrorCode::ProtocolError, "ProtocolError", "Protocol error"};
const ServerCommandError ServerCommandError::DataProcessingError{ServerCommandErrorCode::DataProcessingError, "DataProcessingError",
                                                                 "Data processing error"};
const ServerCommandError ServerCommandError::ResponseParsingError{ServerCommandErrorCode::ResponseParsingError, "Response parsing error",
                                                                  "Response parsing error"};

void ServerCommandError::Members(records::Fields& f) {
    f("statusCode", statusCode);
    f("message", message);
    f("error", error);
}
}
