/*
 * Looks names up in a bundle's lists; the files themselves are opened only on reading.
 */
#include "engine/files/assets.h"
#include "engine/files/storage.h"

std::optional<DataAsset> DataAsset::Find(const std::shared_ptr<Bundle>& bundle, const QString& name) {
    // A full name wins over one without its ending. If "door.png" and "door.json" are both listed,
    // "door" gives whichever comes first.
    auto all = bundle->AssetNames() + bundle->ScenePaths();
    if (all.contains(name)) return DataAsset{bundle, bundle->PathOf(name)};
    for (auto& asset : all)
        if (asset.left(asset.lastIndexOf(u'.')) == name) return DataAsset{bundle, bundle->PathOf(asset)};
    return std::nullopt;
}

QByteArray DataAsset::Read() const {
    if (auto bytes = Storage::Read(path)) return *bytes;
    throw StorageException(path, "cannot be read");
}

std::optional<TemplateAsset> TemplateAsset::Find(const std::shared_ptr<Bundle>& bundle, const QString& name) {
    auto file = name.endsWith(".qml") ? name : name + ".qml";
    if (!bundle->AssetNames().contains(file)) return std::nullopt;
    return TemplateAsset{bundle->PathOf(file)};
}

std::optional<SpriteAtlas> SpriteAtlas::Find(const std::shared_ptr<Bundle>& bundle, const QString& name) {
    // The slash keeps "icon" from matching "icons/door.png". One picture is enough for the atlas
    // to exist.
    for (auto& asset : bundle->AssetNames())
        if (asset.startsWith(name + u'/')) return SpriteAtlas{bundle, name};
    return std::nullopt;
}
