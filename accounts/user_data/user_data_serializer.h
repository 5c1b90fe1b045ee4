#pragma once
#include "accounts/user_data/user_data_node.h"

namespace accounts {

// A node is stored as its JSON, or packed where that is not longer.
struct UserDataSerializer {
    static QString Serialize(const UserDataNode& node);
    // Reads either form. Throws when the text is neither, or does not fit.
    template <class T> static T Deserialize(const QString& text) { return records::fromJsonText<T>(JsonOf(text)); }
    static bool CheckIsJson(const QString& text);

private:
    static QString JsonOf(const QString& text);
};
}
