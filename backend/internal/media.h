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
    Reply Serve(const Request& request) const;

private:
    QString mediaFolder;
    QString videosFolder;
};

// The same with each text "media/NAME" turned into the address at which it is served.
QJsonObject WithMediaUrls(QJsonObject object, const QString& baseUrl);

}
