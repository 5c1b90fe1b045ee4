#pragma once
#include <optional>
#include "engine/files/bundle.h"

// The kinds of thing in a bundle. Each is found by its name, with or without the ending, and keeps its files alive.

struct DataAsset {
    static std::optional<DataAsset> Find(const std::shared_ptr<Bundle>& bundle, const QString& name);
    QByteArray Read() const; // throws StorageException
    std::shared_ptr<Bundle> bundle;
    QString path;
};

struct TemplateAsset {
    static std::optional<TemplateAsset> Find(const std::shared_ptr<Bundle>& bundle, const QString& name);
    QString path; // for Templates::Make
};

// The pictures in one folder of a bundle.
struct SpriteAtlas {
    static std::optional<SpriteAtlas> Find(const std::shared_ptr<Bundle>& bundle, const QString& name);
    std::optional<DataAsset> GetSprite(const QString& sprite) const { return DataAsset::Find(bundle, name + u'/' + sprite); }
    std::shared_ptr<Bundle> bundle;
    QString name;
};
