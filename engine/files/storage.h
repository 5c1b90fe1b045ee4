#pragma once
#include <QByteArray>
#include <QString>
#include <optional>
#include <stdexcept>

struct StorageException : std::runtime_error {
    StorageException(const QString& path, const QString& reason);
};

// Where the app's files are, and how to write one so that a crash leaves the old one or the new one.
class Storage {
public:
    // An empty one is the usual one.
    struct Folders {
        QString data;      // QUORVIA_DATA, else the user's standard place
        QString resources; // QUORVIA_RESOURCES, else ":/resources"
        QString bundles;   // QUORVIA_BUNDLES, else ":/bundles"
    };
    static void SetFolders(const Folders& folders);

    static QString DataFolder(); // exists, and is canonical
    static QString DataPath(const QString& relative) { return DataFolder() + u'/' + relative; }
    static QString BundleFolder(); // of those that come with the app
    // A file that comes with the app, by its name with or without the ending.
    static std::optional<QByteArray> ReadResource(const QString& name);

    static std::optional<QByteArray> Read(const QString& path); // nothing when it is missing or cannot be read
    enum class Access { Usual, OwnerOnly };
    // Makes the folders, writes aside, waits for the disk and renames. Throws StorageException.
    static void Write(const QString& path, const QByteArray& bytes, Access access = Access::Usual);
    // Adds to a file's end, cheaply: on return the bytes outlast the process, and another thread waits for the disk. A crash
    // may leave only some of them. Throws StorageException.
    static void Append(const QString& path, const QByteArray& bytes, Access access = Access::Usual);

    // For names from outside: one step below a folder, or several, and never out of it.
    static bool IsPlainName(QStringView name);
    static bool IsInside(QStringView relativePath);
};
