/*
 * Makes the server's random texts, digests, password hashes and signed tokens with libsodium.
 * Constructing Keys initialises the library, then stores or reads back each key in the settings
 * table. SignToken and SignedClaims share Signature, so a token reads back only under the key that
 * signed it. Both password functions take a turn from one semaphore before they hash.
 */
#include "backend/internal/secrets.h"
#include <sodium.h>
#include <QScopeGuard>
#include <semaphore>
#include "backend/internal/database.h"
#include "backend/internal/http.h"
#include "backend/local_server.h"

namespace backend {
namespace {

const unsigned char* Unsigned(const QByteArray& bytes) { return reinterpret_cast<const unsigned char*>(bytes.constData()); }

QString Base64Url(const QByteArray& bytes) { return bytes.toBase64(QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals); }

QString Signature(const QString& text, const QString& key) {
    const QByteArray message = text.toUtf8();
    // The key comes as hex: 64 digits make 32 bytes. A shorter one is filled up with zeros, since
    // the call reads 32 bytes whatever the key's size.
    const QByteArray keyBytes = QByteArray::fromHex(key.toLatin1()).leftJustified(crypto_auth_hmacsha256_KEYBYTES, 0);
    unsigned char code[crypto_auth_hmacsha256_BYTES];
    crypto_auth_hmacsha256(code, Unsigned(message), message.size(), Unsigned(keyBytes));
    return Base64Url(QByteArray(reinterpret_cast<char*>(code), sizeof code));
}

// A password hash takes 64 MB while it runs, so a crowd takes turns.
auto TurnToHash() {
    // Shared by all threads: at 64 MB each, four hashes need 256 MB, and a fifth caller blocks
    // until a guard goes out of scope.
    static std::counting_semaphore turns(4);
    turns.acquire();
    return qScopeGuard([] { turns.release(); });
}

}

Keys::Keys(Database& database) {
    if (sodium_init() < 0) throw StartException("The system gives no random numbers");
    // The value is read back rather than taken from RandomText, because the insert gives way to
    // one that is already stored.
    const auto key = [&](const QString& name, int bytes) {
        database.Run("INSERT OR IGNORE INTO settings VALUES (?, ?)", {name, RandomText(bytes)});
        return database.Value("SELECT value FROM settings WHERE name = ?", {name}).toString();
    };
    database.Transact([&] {
        api = key("api key", 16);
        videoToken = key("video token", 16);
        signsIdTokens = key("signs id tokens", crypto_auth_hmacsha256_KEYBYTES);
        signsProviderTokens = key("signs provider tokens", crypto_auth_hmacsha256_KEYBYTES);
    });
}

QString RandomText(int bytes) {
    QByteArray random(bytes, 0);
    randombytes_buf(random.data(), random.size());
    return random.toHex();
}

QString Digest(const QByteArray& bytes) {
    unsigned char digest[crypto_generichash_BYTES];
    crypto_generichash(digest, sizeof digest, Unsigned(bytes), bytes.size(), nullptr, 0);
    return QByteArray(reinterpret_cast<char*>(digest), sizeof digest).toHex();
}

bool SameSecret(const QString& one, const QString& other) {
    return one.size() == other.size() && sodium_memcmp(one.utf16(), other.utf16(), one.size() * sizeof(QChar)) == 0;
}

QString HashPassword(const QString& password, bool cheap) {
    const auto turn = TurnToHash();
    const QByteArray bytes = password.toUtf8();
    const auto passes = cheap ? crypto_pwhash_OPSLIMIT_MIN : crypto_pwhash_OPSLIMIT_INTERACTIVE;
    const auto memory = cheap ? crypto_pwhash_MEMLIMIT_MIN : crypto_pwhash_MEMLIMIT_INTERACTIVE;
    char hash[crypto_pwhash_STRBYTES];
    // A failure here means that the memory could not be had; Services::Dispatch turns the
    // exception into a 500.
    if (crypto_pwhash_str(hash, bytes.constData(), bytes.size(), passes, memory) != 0) throw std::bad_alloc();
    return hash;
}

bool PasswordMatches(const QString& hash, const QString& password) {
    const auto turn = TurnToHash();
    const QByteArray bytes = password.toUtf8();
    // The stored text carries its own salt and costs, so cheap and full hashes are checked alike.
    return crypto_pwhash_str_verify(hash.toLatin1().constData(), bytes.constData(), bytes.size()) == 0;
}

QString SignToken(const QJsonObject& claims, const QString& key) {
    const QString text = Base64Url(R"({"alg":"HS256","typ":"JWT"})") + '.' + Base64Url(CompactJson(claims));
    return text + '.' + Signature(text, key);
}

std::optional<QJsonObject> SignedClaims(const QString& token, const QString& key) {
    const QStringList pieces = token.split('.');
    // The signature is computed over the pieces as they came, before the claims are decoded, and
    // the algorithm named in the first piece is not consulted.
    if (pieces.size() != 3 || !SameSecret(pieces[2], Signature(pieces[0] + '.' + pieces[1], key))) return std::nullopt;
    return ParseObject(QByteArray::fromBase64(pieces[1].toLatin1(), QByteArray::Base64UrlEncoding));
}

}
