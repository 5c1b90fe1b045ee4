/*
 * Turns a group's name into a volume factor in two lookups: the group gives its parameter, the
 * parameter its decibels. A parameter that was never set counts as 0 dB, which leaves the sound as
 * it is.
 */
#include "engine/sound/audio_mixer.h"
#include <QJsonDocument>
#include <QJsonObject>
#include <cmath>

AudioMixer::AudioMixer(const QByteArray& description) {
    const auto groups = QJsonDocument::fromJson(description).object();
    for (const auto& group : groups.keys()) parameters[group] = groups[group].toString();
}

// Needs a mixer that a shared_ptr owns, because each group found shares that ownership.
std::vector<AudioMixerGroup> AudioMixer::FindMatchingGroups(const QString& partOfName) {
    std::vector<AudioMixerGroup> found;
    for (const auto& [group, parameter] : parameters)
        if (group.contains(partOfName)) found.push_back({group, shared_from_this()});
    return found;
}

float AudioMixer::GetFloat(const QString& parameter) const { return values.contains(parameter) ? values.at(parameter) : 0; }

float AudioMixer::VolumeOf(const QString& group) const {
    constexpr float silence = -80;
    const float decibels = parameters.contains(group) ? GetFloat(parameters.at(group)) : 0;
    // -20 dB gives 10^-1 = 0.1; -80 and below give exactly 0.
    return decibels <= silence ? 0 : std::pow(10.f, decibels / 20);
}
