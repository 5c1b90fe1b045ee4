#pragma once
#include "backend/internal/http.h"

namespace backend {

class Identity;
class Outbox;
class Switchboard;

// What the server shows in a browser: its outbox, its switches, and the pages behind the links of its mails.
class Page {
public:
    Page(Switchboard& switchboard, Outbox& outbox, Identity& identity) : switchboard(switchboard), outbox(outbox), identity(identity) {}

    static bool Owns(const QString& path) { return path == u"/" || path.startsWith(u"/page/"); }
    static Reply Notice(const QString& text, int status = 200);

    Reply Show(const Request& request) const;
    Reply SetSwitches(const Request& request);
    Reply FollowLink(const Request& request);

private:
    Switchboard& switchboard;
    Outbox& outbox;
    Identity& identity;
};

}
