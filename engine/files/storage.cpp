#include "engine/files/storage.h"
#include <fcntl.h>
#include <unistd.h>
#include <QDir>
#include <QSaveFile>
#include <QStandardPaths>
#include <cerrno>
#include "engine/scene/background.h"

namespace {
Storage::Folders chosenFolders;

QString chooseFolder(const QString& chosen, const char* setting, const QString& usual) {
    if (!chosen.isEmpty()) return chosen;
    return qEnvironmentVariableIsEmpty(setting) ? usual : qEnvironmentVariable(setting);
}

// Waits until a file has reached the disk; or a folder, without which no new name in it lasts.
void syncToDisk(const QString& path) {
    int file = ::open(QFile::encodeName(path).constData(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return;
    ::fsync(file);
    ::close(file);
}
}

StorageException::StorageException(const QString& path, const QString& reason) : runtime_error((path + ": " + reason).toStdString()) {}

void Storage::SetFolders(const Folders& folders) { chosenFolders = folders; }

QString Storage::DataFolder() {
    auto usual = QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation) + "/quorvia";
    QDir folder(chooseFolder(chosenFolders.data, "QUORVIA_DATA", usual));
    return folder.mkpath(".") ? folder.canonicalPath() : folder.absolutePath();
}

QString Storage::BundleFolder() { return chooseFolder(chosenFolders.bundles, "QUORVIA_BUNDLES", ":/bundles"); }

std::optional<QByteArray> Storage::ReadResource(const QString& name) {
    if (!IsInside(name)) return std::nullopt;
    QFileInfo wanted(chooseFolder(chosenFolders.resources, "QUORVIA_RESOURCES", ":/resources") + u'/' + name);
    if (wanted.isFile()) return Read(wanted.filePath());
    for (auto& file : wanted.dir().entryInfoList(QDir::Files, QDir::Name))
        if (file.completeBaseName() == wanted.fileName()) return Read(file.filePath());
    return std::nullopt;
}

std::optional<QByteArray> Storage::Read(const QString& path) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) return std::nullopt;
    auto bytes = file.readAll();
    if (file.error() != QFile::NoError) return std::nullopt;
    return bytes;
}

void Storage::Write(const QString& path, const QByteArray& bytes, Access access) {
    auto folder = QFileInfo(path).absolutePath();
    QDir().mkpath(folder);
    QSaveFile file(path);
    bool ready = file.open(QFile::WriteOnly) && (access == Access::Usual || file.setPermissions(QFile::ReadOwner | QFile::WriteOwner));
    // On a full disk a commit alone would put an empty file in the old one's place: it overlooks what is still in the buffer, and
    // what a network drive refuses only when it is to keep it. Some drives cannot be asked that.
    if (!ready || file.write(bytes) != bytes.size() || !file.flush()) throw StorageException(path, file.errorString());
    if (::fsync(file.handle()) != 0 && errno != EINVAL) throw StorageException(path, qt_error_string(errno));
    if (!file.commit()) throw StorageException(path, file.errorString());
    syncToDisk(folder);
}

void Storage::Append(const QString& path, const QByteArray& bytes, Access access) {
    auto folder = QFileInfo(path).absolutePath();
    QDir().mkpath(folder);
    QFile file(path);
    auto mode = QFile::Append | QFile::Unbuffered;
    bool ready = access == Access::Usual ? file.open(mode) : file.open(mode, QFile::ReadOwner | QFile::WriteOwner);
    if (!ready || file.write(bytes) != bytes.size()) throw StorageException(path, file.errorString());
    file.close(); // a network drive says only now that it is full
    if (file.error() != QFile::NoError) throw StorageException(path, file.errorString());
    Background::Run([path, folder] {
        syncToDisk(path);
        syncToDisk(folder);
    });
}

bool Storage::IsPlainName(QStringView name) {
    auto isSpecial = [](QChar c) { return c == u'/' || c == u'\\' || c == u':' || c.unicode() < 32; };
    return !name.isEmpty() && name != u"." && name != u".." && std::none_of(name.begin(), name.end(), isSpecial);
}

bool Storage::IsInside(QStringView relativePath) {
    auto steps = relativePath.split(u'/');
    return !steps.isEmpty() && std::all_of(steps.begin(), steps.end(), IsPlainName);
}
