#pragma once
#include <functional>
#include <memory>
#include "backend/internal/http.h"

namespace backend {

// HTTP on 127.0.0.1 with a thread for each connection, so that neither an idle nor a slow one keeps others waiting.
// Its destruction cuts all connections and waits only for the handlers that are running.
class Listener {
public:
    using Handler = std::function<std::optional<Reply>(const Request&)>; // no reply: the connection is cut

    explicit Listener(Handler handler);
    ~Listener();
    bool Listen(int port); // 0: any free one
    int Port() const;

private:
    class Server;
    std::unique_ptr<Server> server;
};

}
