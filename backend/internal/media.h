#pragma once
#include "backend/internal/http.h"

namespace backend {

// The files that the content names as "media/NAME": those of its own folder, and what the build has made, as
// "media/videos/NAME" and "media/palaces/NAME".
class Media {
public:
    Media(QString mediaFolder, QString videosFolder) : mediaFolder(std::move(mediaFolder)), videosFolder(std::move(videosFolder)) {}

    static bool IsName(const QString& text) { return text.startsWith(u"media/"); }
    static QString VideoName(const QString& id, const QString& extension) { return "media/videos/" + id + '.' + extension; }

    QString File(const QString& name) const; // empty when there is none
    // The same with each text "media/NAME" turned into the address at which it is served. A file that has changed has another
    // one: the app keeps what it has fetched, and never asks for it again.
    QJsonObject WithUrls(QJsonObject object, const QString& baseUrl) const;
    Reply Serve(const Request& request) const;

private:
    QJsonValue WithUrls(const QJsonValue& value, const QString& baseUrl) const;
    QString VersionOf(const QString& name) const;

    QString mediaFolder;
    QString videosFolder;
};

}
