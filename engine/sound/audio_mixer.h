#pragma once
#include <QString>
#include <map>
#include <memory>
#include <vector>

class AudioMixer;

struct AudioMixerGroup {
    QString name;
    std::shared_ptr<AudioMixer> audioMixer;
};

// Groups of sounds, each with a named parameter for its volume in decibels: 0 at first, and silent from -80 down.
class AudioMixer : public std::enable_shared_from_this<AudioMixer> {
public:
    // {"Sound": "volumeSound"}: each group with the name of its parameter.
    explicit AudioMixer(const QByteArray& description);
    std::vector<AudioMixerGroup> FindMatchingGroups(const QString& partOfName);
    float GetFloat(const QString& parameter) const;
    void SetFloat(const QString& parameter, float decibels) { values[parameter] = decibels; }
    float VolumeOf(const QString& group) const; // as a factor

private:
    std::map<QString, QString> parameters; // by group
    std::map<QString, float> values;
};
