#include "backend/local_server.h"
#include "backend/internal/listener.h"
#include "backend/internal/services.h"

namespace backend {

QMap<QString, QString> ClientSettings::Environment() const {
    return {
        {"QUORVIA_SERVER_URL", serverUrl},
        {"QUORVIA_IDENTITY_URL", identityUrl},
        {"QUORVIA_TOKEN_URL", tokenUrl},
        {"QUORVIA_DOCUMENTS_URL", documentsUrl},
        {"QUORVIA_CONFIGURATION_URL", configurationUrl},
        {"QUORVIA_PROVIDERS_URL", providersUrl},
        {"QUORVIA_VIDEO_URL", videoUrl},
        {"QUORVIA_PROJECT", project},
        {"QUORVIA_KEY", key},
    };
}

struct LocalServer::Parts {
    Services services;
    Listener listener{[this](const Request& request) { return services.Answer(request); }};

    explicit Parts(const ServerOptions& options) : services(options) {
        const int last = services.database.Value("SELECT value FROM settings WHERE name = 'port'").toInt();
        const bool listening = options.port ? listener.Listen(options.port) : listener.Listen(last) || listener.Listen(0);
        if (!listening) throw StartException(QString("Cannot listen on port %1 of 127.0.0.1").arg(options.port));
        if (listener.Port() != last) services.database.Run("REPLACE INTO settings VALUES ('port', ?)", {listener.Port()});
    }

    ~Parts() { services.switchboard.Set({.offline = {"/"}}); } // lets go of the requests that are kept waiting
};

LocalServer::LocalServer(const ServerOptions& options) {
    try {
        parts = std::make_unique<Parts>(options);
    } catch (const DatabaseException& failure) {
        throw StartException(QString("Cannot use the data folder \"%1\": %2").arg(options.dataFolder, failure.what()));
    }
}

LocalServer::~LocalServer() = default;

int LocalServer::Port() const { return parts->listener.Port(); }

QString LocalServer::BaseUrl() const { return QString("http://127.0.0.1:%1").arg(Port()); }

ClientSettings LocalServer::Settings() const {
    const QString base = BaseUrl();
    return {
        .serverUrl = base,
        .identityUrl = base + "/identity",
        .tokenUrl = base + "/token",
        .documentsUrl = base + "/documents",
        .configurationUrl = base + "/configuration",
        .providersUrl = base + "/providers",
        .videoUrl = base + "/video",
        .project = Keys::Project,
        .key = parts->services.keys.api,
    };
}

void LocalServer::Set(const Switches& switches) { parts->services.switchboard.Set(switches); }

Switches LocalServer::CurrentSwitches() const { return parts->services.switchboard.Current(); }

QList<Mail> LocalServer::Mails() const { return parts->services.outbox.Mails(BaseUrl()); }

QList<SupportRequest> LocalServer::SupportRequests() const { return parts->services.outbox.SupportRequests(); }

QList<StoredAccount> LocalServer::Accounts() const { return parts->services.StoredAccounts(); }

bool LocalServer::FollowLink(const Mail& mail, const QString& newPassword) {
    try {
        parts->services.identity.Redeem(mail.link.section('/', -1), newPassword);
        return true;
    } catch (const Refusal&) { return false; }
}

}
