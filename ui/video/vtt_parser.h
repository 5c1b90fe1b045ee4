#pragma once
#include <QStringConverter>
#include <QStringList>
#include <vector>

class QIODevice;

namespace ui {

struct SubtitleItem {
    int StartTime = 0, EndTime = 0; // milliseconds, without the end itself; -1: unreadable
    QStringList Lines;
    QString ToString() const;
};

// Reads the cues of WebVTT and nothing else of it, so it takes SRT too. Throws when there is no text to read.
struct VttParser {
    static std::vector<SubtitleItem> ParseString(const QString& vttContent);
    static std::vector<SubtitleItem> ParseStream(QIODevice& stream, QStringConverter::Encoding encoding);
};

class VideoSubtitles {
public:
    explicit VideoSubtitles(const QString& vttContent) : items(VttParser::ParseString(vttContent)) {}
    QStringList GetSubtitle(double seconds) const; // none between cues

private:
    std::vector<SubtitleItem> items;
};
}
