/*
 * Gathers log lines in memory and moves them in batches to the run's file and to the listeners of
 * the flush event. Console lines come in through OnConsoleLine, lines that loggers do not print
 * come straight to RecordMessage, and both end in the same buffer. An error, a full batch or the
 * controller's departure makes FlushLog empty it. One lock covers the buffer, because records may
 * come from several threads.
 */
#include "engine_layer/internal/log_controller.h"
#include <QDir>
#include "engine/device/clock.h"
#include "engine/files/storage.h"
#include "engine/format.h"
#include "engine/scene/stage.h"
#include "engine_layer/app_controller.h"

// QDir::Time puts the latest modification first, which pruning and the search for the last file
// rely on.
static QFileInfoList filesNewestFirst(const QString& folder) { return QDir(folder).entryInfoList(QDir::Files | QDir::Hidden, QDir::Time); }

QString LogFile::GetName() const { return QFileInfo(path).fileName(); }

// Drops only the last suffix: "03.14.2025 09.26.53.log" gives "03.14.2025 09.26.53", where
// baseName would stop at the first dot.
QString LogFile::GetNameWithoutExtension() const { return QFileInfo(path).completeBaseName(); }

QString LogFile::ReadContent() const {
    if (auto bytes = Storage::Read(path)) return QString::fromUtf8(*bytes);
    throw StorageException(path, "cannot be read");
}

// The name is fixed here, so every flush of a run appends to the same file.
LogController::LogController() : folder(Storage::DataPath("Logs")), fileName(Format("{0:MM.dd.yyyy HH.mm.ss}.log", Clock::Now())) {}

LogController::~LogController() {
    // A newer controller may have taken the pointer already, and the end of the old one must not
    // clear it.
    if (current == this) current = nullptr;
}

void LogController::PostConstruct() {
    current = this;
    console.emplace([this](const Console::Line& line) { Stage::Guard("log", [&] { OnConsoleLine(line); }); });
    EventMap->Map(AppEvent::Quitting, this, &LogController::FlushLog);
}

void LogController::PreDestroy() {
    console.reset();
    // The flag and the last save share one lock: a record from another thread is either in this
    // save or sees hasLeft and flushes itself.
    std::lock_guard guard(lock);
    hasLeft = true;
    SaveRecords();
}

void LogController::OnConsoleLine(const Console::Line& line) {
    // None needs its own test: as the lowest value it would let every level past the comparison in
    // RecordMessage.
    if (!Logging.Record || Logging.RecordLevel == LogLevel::None) return;
    if (line.kind == Console::Kind::Message)
        RecordMessage(line.text, LogLevel::Debug, false);
    else if (line.kind == Console::Kind::Warning)
        RecordMessage(line.text, LogLevel::Warning, false);
    else
        RecordMessage(line.text + u'\n' + line.trace + u'\n', LogLevel::Error, true);
}

void LogController::RecordMessage(const QString& message, LogLevel level, bool forceFlush) {
    if (level < Logging.RecordLevel) return;
    std::unique_lock guard(lock);
    records += message + u'\n';
    ++recordsCount;
    bool isDue = forceFlush || hasLeft || (Logging.FlushThreshold > 0 && recordsCount >= Logging.FlushThreshold);
    // FlushLog must take the lock afresh. The mutex is recursive, so if it were still held here,
    // the unlock before Dispatch would not free it and listeners would run under it.
    guard.unlock();
    if (isDue) FlushLog();
}

QString LogController::GetLog() const {
    std::lock_guard guard(lock);
    return records;
}

void LogController::FlushLog() {
    std::unique_lock guard(lock);
    auto text = SaveRecords();
    if (text.isEmpty() || hasLeft) return;
    // Listeners run on the main thread only, so other threads queue the event.
    if (std::this_thread::get_id() != mainThread) return EventMap->DispatchLater(LogEvent::Flush, text);
    guard.unlock();
    EventMap->Dispatch(LogEvent::Flush, text);
}

// Empties the buffer and gives what was in it.
QString LogController::SaveRecords() {
    if (!std::exchange(recordsCount, 0)) return {};
    auto text = std::exchange(records, {});
    // Old files are pruned only when a flush has just added one, or when saving is off and no
    // history is wanted.
    if (Logging.SaveToFile ? AppendToFile(text) : Logging.RecordsHistory == 0) PruneFiles();
    return text;
}

// True when that made the file, which is its owner's alone: it names users. A log that cannot be written has nowhere to say so.
bool LogController::AppendToFile(const QString& text) const {
    QDir().mkpath(folder);
    QFile file(folder + u'/' + fileName);
    // Asked before opening, since opening for append creates the file.
    bool isNew = !file.exists();
    return file.open(QFile::Append | QFile::Unbuffered, QFile::ReadOwner | QFile::WriteOwner) && file.write(text.toUtf8()) >= 0 && isNew;
}

void LogController::PruneFiles() const {
    // With a history of 10 and 13 files, mid(10) leaves the three oldest to remove; with 10 or
    // fewer it is empty.
    for (auto& file : filesNewestFirst(folder).mid(Logging.RecordsHistory)) QFile::remove(file.filePath());
}

std::optional<std::vector<LogFile>> LogController::GetLogFiles() const {
    QDir logs(folder);
    if (!logs.exists()) return std::nullopt;
    std::vector<LogFile> files;
    for (auto& file : logs.entryInfoList({"*.log"}, QDir::Files)) files.push_back({file.filePath()});
    return files;
}

std::optional<LogFile> LogController::GetLastLogFile() const {
    auto files = filesNewestFirst(folder);
    if (files.isEmpty()) return std::nullopt;
    return LogFile{files.front().filePath()};
}

// The folder itself stays, so GetLogFiles then gives an empty list rather than nothing. The lock
// keeps a flush from writing meanwhile.
void LogController::DeleteLogFiles() {
    std::lock_guard guard(lock);
    for (auto& entry : QDir(folder).entryInfoList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot)) {
        // A link to a folder is removed as a link, so that what it points to is left alone.
        if (entry.isDir() && !entry.isSymLink())
            QDir(entry.filePath()).removeRecursively();
        else
            QFile::remove(entry.filePath());
    }
}
