// A library of its own: HTTP with its TLS, SQLite and libsodium would hold up the app's first picture.
#include "backend/server_library.h"

namespace backend {

LoadedServer* newLoadedServer(const ServerOptions& options) {
    struct Running final : LoadedServer {
        explicit Running(const ServerOptions& options) : server(options) {}
        ClientSettings Settings() const override { return server.Settings(); }
        LocalServer server;
    };
    return new Running(options);
}
}
