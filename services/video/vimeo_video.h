#pragma once
#include <QJsonObject>
#include "services/settings/settings.h"

namespace services {

QString ToString(StreamingResolution resolution);

// What the video host knows of one video.
struct VimeoVideo {
    struct File {
        int height = 0;
        QString link;
    };

    explicit VimeoVideo(const QJsonObject& reply);
    // Both are empty when there is none.
    QString GetAdaptiveVideoFileURL() const;
    QString GetVideoFileUrlByResolution(StreamingResolution resolution) const; // the best that is not higher, or else the lowest

    QString name, uri, description;
    int id = 0, duration = 0, width = 0, height = 0;
    bool is3D = false;
    QString projection, stereoFormat = "mono";
    QString dashUrl, hlsUrl;
    std::vector<File> progressiveFiles; // the highest first
};
}
