/*
 * Reads the assets of a scene from its bundle and keeps the decoded ones by name. Meshes, pictures
 * and clips all go through Kept, each with its own map and decoder. The mixer stands apart:
 * GroupOf finds nothing until LoadMixer has run.
 */
#include "palace_engine/internal/scene/scene_assets.h"
#include "engine/files/assets.h"
#include "records/palace_scene/mesh.h"

namespace palace_engine {

QByteArray SceneAssets::Read(const QString& name) const {
    if (const auto asset = DataAsset::Find(bundle, name)) return asset->Read();
    throw BundleException("The bundle lacks " + name.toStdString());
}

template <class T, class Decode> T SceneAssets::Kept(std::map<QString, T>& kept, const QString& name, Decode decode) {
    if (name.isEmpty()) return {};
    // Puts in an empty entry first. If reading or decoding throws, the entry stays empty and
    // counts as not loaded, so a later call tries again.
    auto& asset = kept[name];
    if (!asset) asset = decode(Read(name));
    if (!asset) throw BundleException(name.toStdString() + " is damaged");
    return asset;
}

std::shared_ptr<const Mesh> SceneAssets::MeshOf(const QString& name) {
    return Kept(meshes, name, [](const QByteArray& file) {
        auto read = records::scene::Mesh::Read(file);
        auto mesh = std::make_shared<Mesh>();
        mesh->vertices.reserve(read.corners.size());
        for (const auto& corner : read.corners) mesh->vertices.push_back({corner.at, corner.color, corner.uv});
        mesh->indices = std::move(read.indices);
        return mesh;
    });
}

Image SceneAssets::PictureOf(const QString& name) { return Kept(pictures, name, &Image::Decode); }

AudioClip SceneAssets::ClipOf(const QString& name) { return Kept(clips, name, &AudioClip::Decode); }

void SceneAssets::LoadMixer(const QString& name) {
    // An empty name leaves the present mixer as it is.
    if (!name.isEmpty()) mixer = std::make_shared<AudioMixer>(Read(name));
}

std::optional<AudioMixerGroup> SceneAssets::GroupOf(const QString& name) const {
    if (!mixer || name.isEmpty()) return {};
    const auto groups = mixer->FindMatchingGroups(name);
    // Of several matching groups the first is taken.
    return groups.empty() ? std::nullopt : std::optional(groups.front());
}
}
