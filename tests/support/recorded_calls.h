/*
 * Turns the recorder's file, one JSON object to a line, into plain lines that a test can compare.
 * takeCalls removes the file after reading, so a second call returns only what has been written in
 * between.
 */
#pragma once
#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include "engine/files/storage.h"
#include "engine/telemetry/recorder.h"

// What the recorder has written since the last time, as "product event lesson_start lesson_id=7" or "social collection false".
inline QStringList takeCalls(const QString& dataFolder) {
    const QString path = dataFolder + '/' + Recorder::FileName;
    QStringList calls;
    for (const auto& line : Storage::Read(path).value_or("").split('\n')) {
        const auto call = QJsonDocument::fromJson(line).object();
        QStringList words;
        // The words follow this order, whatever the order in the JSON, and absent keys leave no
        // gap.
        for (auto key : {"service", "call", "name", "value", "on", "message", "fatal"})
            if (call.contains(key)) words << call[key].toVariant().toString();
        if (call.contains("hashes")) words << call["hashes"].toVariant().toStringList().join(',');
        for (const QJsonValue pair : call["parameters"].toArray()) words << pair[0].toString() + '=' + pair[1].toVariant().toString();
        // Drops the empty piece after the last line break, and lines that are not JSON objects.
        if (!words.isEmpty()) calls << words.join(' ');
    }
    QFile::remove(path);
    return calls;
}

inline QStringList after(const QString& start, const QStringList& calls) {
    QStringList rests;
    for (const auto& call : calls)
        if (call.startsWith(start + ' ')) rests << call.mid(start.size() + 1);
    return rests;
}
