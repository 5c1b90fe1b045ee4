#pragma once
#include <QStringList>
#include <memory>
#include <stdexcept>

class QTemporaryDir;

// What is not a bundle, is damaged, or holds what a download may not.
struct BundleException : std::runtime_error {
    using runtime_error::runtime_error;
};

// A folder of assets with a manifest.json: {"assets": ["Hall.json", "icons/door.png"], "scenes": ["Hall.json"]}.
// For download it is packed into one file: "QVB1", the SHA-256 of the rest, and a compressed CBOR map of paths to bytes.
// The hash finds damage; who sent it is the connection's matter. So a download holds data only, never templates.
class Bundle {
public:
    ~Bundle();
    // One that comes with the app. Throws BundleException.
    static std::shared_ptr<Bundle> Open(const QString& folder);
    // On any thread, into a temporary folder that goes with it. Throws BundleException, or StorageException when it cannot be stored.
    static std::shared_ptr<Bundle> Unpack(const QByteArray& packed);
    static QByteArray Pack(const QString& folder);

    const QStringList& AssetNames() const { return assets; }
    const QStringList& ScenePaths() const { return scenes; } // each is an asset's name
    QString PathOf(const QString& asset) const { return folder + u'/' + asset; }
    QStringList TemplatePaths() const;

    bool IsUnloaded() const { return unloaded; }
    // Without `objects`, assets that were taken from it stay usable.
    void Unload(bool objects);

private:
    Bundle() = default;
    QString folder;
    QStringList assets, scenes;
    std::unique_ptr<QTemporaryDir> temporary;
    bool unloaded = false;
};

// Downloaded bundles as they came, in the data folder, by name and version.
struct BundleCache {
    static QString NameOf(const QString& url); // a hash: nothing in a download decides where it is stored
    static QString PathOf(const QString& name, quint32 version);
    static void Remove(const QString& name, quint32 version);
    static void ClearAll();
    static quint64 SizeBytes();
};
