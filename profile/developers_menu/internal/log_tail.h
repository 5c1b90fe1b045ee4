#pragma once
#include <QStringList>

namespace profile {

// A growing text file as rows that fit a phone's width.
class LogTail {
public:
    static constexpr qsizetype Columns = 48;

    explicit LogTail(QString filePath) : path(std::move(filePath)) {}
    // Reads only what has been added, and gives the number of new rows. A line that is being written waits one turn for its end.
    qsizetype ReadOn();
    const QStringList& Rows() const { return rows; }

private:
    void AddLine(QStringView line);

    QString path;
    qint64 position = 0, lastSize = 0;
    QStringList rows;
};
}
