/*
 * Turns subtitle text into timed cues and finds the cue for a moment. A line that splits into two
 * times opens a cue, the lines after it are its text and a blank line closes it. A stream is
 * decoded and then takes the same path. The lookup is a binary search, so it relies on cues that
 * come in order of time; nothing here sorts them.
 */
#include "ui/video/vtt_parser.h"
#include <QIODevice>
#include <QRegularExpression>
#include <QTextStream>
#include <QTime>
#include "engine/format.h"
#include "services/utils/collection_extensions.h"

namespace ui {

static int parseVttTimecode(const QString& text) {
    static const QRegularExpression timecode(R"((?:([0-9]+):)?([0-9]+):([0-9]+)[,\.]([0-9]+))");
    const auto match = timecode.match(text);
    const auto part = [&](int group) { return match.captured(group).toDouble(); };
    // Hours may be missing, and an empty group converts to 0. "01:02.500" gives (0 * 60 + 1) * 60
    // + 2 = 62 seconds, so 62500.
    const double milliseconds = ((part(1) * 60 + part(2)) * 60 + part(3)) * 1000 + part(4);
    // The sum is a double, so that too large a time is found before the cast to int.
    return match.hasMatch() && milliseconds <= INT_MAX ? int(milliseconds) : -1;
}

QString SubtitleItem::ToString() const {
    const auto clock = [](int time) { return QTime::fromMSecsSinceStartOfDay(time).toString("0:hh:mm:ss.zzz0000"); };
    return Format("{0} --> {1}: {2}", clock(StartTime), clock(EndTime), Lines.join('\n'));
}

std::vector<SubtitleItem> VttParser::ParseString(const QString& vttContent) {
    static const QRegularExpression lineEnd("\r\n|\r|\n"), delimiters("-->|- >|->");
    if (vttContent.isEmpty()) throw std::invalid_argument("'vttContent' string must not be empty or null!");
    if (vttContent.trimmed().isEmpty()) throw std::runtime_error("Parsing as VTT returned no VTT part.");
    std::vector<SubtitleItem> items;
    SubtitleItem cue;
    // The added line ends close the last cue when the text stops without a blank line.
    for (const auto& untrimmed : (vttContent + "\n\n").split(lineEnd)) {
        const auto line = untrimmed.trimmed();
        if (line.isEmpty()) {
            // A cue without text is dropped here.
            if (!cue.Lines.isEmpty()) items.push_back(cue);
            cue = {};
        } else if (cue.StartTime || cue.EndTime) {
            // A time of -1 opens a cue too, so the text under an unreadable time is still
            // collected.
            cue.Lines << line;
        } else if (const auto times = line.split(delimiters); times.size() == 2) {
            cue = {parseVttTimecode(times[0]), parseVttTimecode(times[1])};
        }
    }
    return items;
}

std::vector<SubtitleItem> VttParser::ParseStream(QIODevice& stream, QStringConverter::Encoding encoding) {
    if (!stream.isReadable() || stream.isSequential())
        throw std::invalid_argument(
            Format("Stream must be seekable and readable in a subtitles parser. Operation interrupted; isSeekable: {0} - isReadable: {1}",
                   !stream.isSequential(), stream.isReadable())
                .toStdString());
    // Reads from the start, wherever the caller left the position.
    stream.seek(0);
    QTextStream text(&stream);
    text.setEncoding(encoding);
    return ParseString(text.readAll() + '\n');
}

QStringList VideoSubtitles::GetSubtitle(double seconds) const {
    // For a cue from 1000 to 2000, 999 gives 1 (the cue is later), 1000 gives 0 and 2000 gives -1.
    const auto compare = [](const SubtitleItem& item, qint64 time) { return time < item.StartTime ? 1 : time >= item.EndTime ? -1 : 0; };
    const int found = services::ListExtensions::BinarySearch(items, compare, qint64(seconds * 1000));
    // A cue whose start is -1 can match from time 0 on, so it is turned into no text here.
    return found < 0 || items[found].StartTime < 0 ? QStringList() : items[found].Lines;
}
}
