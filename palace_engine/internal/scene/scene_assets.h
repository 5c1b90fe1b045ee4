#pragma once
#include <map>
#include "engine/files/bundle.h"
#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_mixer.h"
#include "engine/space/look.h"

namespace palace_engine {

// What a scene names in its bundle, each read once. All throw for what is missing or damaged; an empty name gives nothing.
class SceneAssets {
public:
    explicit SceneAssets(std::shared_ptr<Bundle> from) : bundle(std::move(from)) {}
    QByteArray Read(const QString& name) const;
    std::shared_ptr<const Mesh> MeshOf(const QString& name);
    Image PictureOf(const QString& name);
    AudioClip ClipOf(const QString& name);
    void LoadMixer(const QString& name);
    std::optional<AudioMixerGroup> GroupOf(const QString& name) const;

private:
    template <class T, class Decode> T Kept(std::map<QString, T>& kept, const QString& name, Decode decode);
    std::shared_ptr<Bundle> bundle;
    std::map<QString, std::shared_ptr<const Mesh>> meshes;
    std::map<QString, Image> pictures;
    std::map<QString, AudioClip> clips;
    std::shared_ptr<AudioMixer> mixer;
};
}
