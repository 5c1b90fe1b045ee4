#pragma once
#include <QString>
#include <functional>

// Where the cloud's services are. Addresses may have a path, and end without a slash.
struct CloudSettings {
    QString identityUrl;      // QUORVIA_IDENTITY_URL
    QString tokenUrl;         // QUORVIA_TOKEN_URL
    QString documentsUrl;     // QUORVIA_DOCUMENTS_URL
    QString configurationUrl; // QUORVIA_CONFIGURATION_URL
    QString project;          // QUORVIA_PROJECT
    QString key;              // QUORVIA_KEY

    // These may stay empty.
    QString serverUrl;    // QUORVIA_SERVER_URL: the app's own server, where the configuration names none
    QString providersUrl; // QUORVIA_PROVIDERS_URL: who plays the sign-in providers
    QString videoUrl;     // QUORVIA_VIDEO_URL: the video host
    QString storageUrl;   // QUORVIA_STORAGE_URL: the file storage
};

class Cloud {
public:
    // Empty until the start-up has connected.
    static const CloudSettings& Settings();
    static bool IsConnected();

    // What starts the local server and says where it is.
    static void SetLocalServer(std::function<CloudSettings()> start);
    // Takes the settings from the environment or, when that has none, from the local server. Throws when some are
    // missing, or the server does not start.
    static void Connect();

    // For tests.
    static void Use(const CloudSettings& settings);
    static void Reset();
};
