#pragma once
#include <QString>

// A few values by key, in the data folder. A change outlasts the process when its call returns; one in about a thousand waits for
// the disk, to write the file anew. What cannot be written is reported, and tried again with the next change. A value that is
// missing, or of another kind, reads as zero or null.
class Preferences {
public:
    static bool HasKey(const QString& key);
    static int GetInt(const QString& key);
    static double GetFloat(const QString& key);
    static QString GetString(const QString& key);
    static void SetInt(const QString& key, int value);
    static void SetFloat(const QString& key, double value);
    static void SetString(const QString& key, const QString& value);
    static void DeleteKey(const QString& key);
};
