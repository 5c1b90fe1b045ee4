/*
 * Builds the reply that gives a client its configuration. The server's own values go over the
 * stored settings and the switches' patch goes last, so it wins. The result is put in the chosen
 * form and gets a version from its digest, and a client that already has this version is told so
 * instead of getting it again.
 */
#include "backend/internal/configuration.h"
#include <httplib.h>
#include <QtEndian>
#include "backend/internal/media.h"
#include "backend/internal/secrets.h"
#include "backend/switches.h"

namespace backend {

QJsonObject Patched(QJsonObject target, const QJsonObject& patch) {
    for (const QString& key : patch.keys()) {
        const QJsonValue change = patch[key];
        // A null in the patch removes the key. Objects merge key by key, while a list replaces the
        // old one whole.
        if (change.isNull()) {
            target.remove(key);
        } else {
            target[key] = change.isObject() ? Patched(target.value(key).toObject(), change.toObject()) : change;
        }
    }
    return target;
}

namespace {

// Base64 of the text's length in four bytes, lowest first, and its gzip stream.
QByteArray PackedText(const QByteArray& text) {
    QByteArray block(sizeof(qint32), 0);
    qToLittleEndian<qint32>(text.size(), block.data());
    httplib::detail::gzip_compressor().compress(text.data(), text.size(), true, [&](const char* bytes, std::size_t count) {
        block.append(bytes, count);
        return true;
    });
    return block.toBase64();
}

QJsonObject ConfigurationEntries(const QByteArray& text, Switches::ConfigurationForm form) {
    using enum Switches::ConfigurationForm;
    if (form == Missing) return {};
    // Broken is the first half of the text with "{}" after it, which leaves the outer object
    // unclosed.
    const QByteArray value = form == Packed ? PackedText(text) : form == Broken ? text.left(text.size() / 2) + "{}" : text;
    return {{"config", QString::fromUtf8(value)}};
}

}

Reply FetchConfiguration(const Request& request, const QJsonObject& stored, const Media& media, const Keys& keys,
                         const Switches& switches) {
    QJsonObject environment;
    // An address in the stored settings is kept; the request's base URL fills in for a blank one.
    if (stored["e"]["s"].toString().trimmed().isEmpty()) environment["s"] = request.BaseUrl();
    if (switches.maintenance) environment["n"] = true;
    if (!switches.minimumVersion.isEmpty()) {
        environment["d"] = switches.minimumVersion;
        environment["i"] = switches.minimumVersion;
    }
    const QJsonObject own{{"e", environment}, {"f", QJsonObject{{"v", keys.videoToken}}}};
    const QJsonObject configuration = media.WithUrls(Patched(Patched(stored, own), switches.configurationPatch), request.BaseUrl());
    const QJsonObject entries = ConfigurationEntries(CompactJson(configuration), switches.configurationForm);

    // The digest covers the entries as sent, so a change of form alone gives a new version too.
    const QString version = Digest(CompactJson(entries)).left(16);
    // The version travels in quotes, so the header is searched for it, not compared with it.
    const bool known = request.headers["if-none-match"].contains(version);
    Reply reply = known ? QJsonObject{{"state", "NO_CHANGE"}} : QJsonObject{{"state", "UPDATE"}, {"entries", entries}};
    reply.headers["ETag"] = '"' + version + '"';
    return reply;
}

}
