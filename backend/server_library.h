#pragma once
#include "backend/local_server.h"

namespace backend {

// A LocalServer for a program that links none of the server's libraries. It answers until it is freed.
class LoadedServer {
public:
    virtual ~LoadedServer() = default;
    virtual ClientSettings Settings() const = 0;
};

extern "C" Q_DECL_EXPORT LoadedServer* newLoadedServer(const ServerOptions& options); // throws StartException
}
