#include "accounts/user_data/user_data_serializer.h"
#include "engine_layer/logger.h"
#include "services/utils/string_extensions.h"

namespace accounts {
namespace {
const Logger serializerLog = LogProvider::GetLog<UserDataSerializer>(LogLevel::Warning);
}

QString UserDataSerializer::Serialize(const UserDataNode& node) {
    const QString json = records::printJson(node.ToJson());
    const QString compressed = services::StringExtensions::Compress(json);
    const bool jsonIsShorter = json.size() < compressed.size();
    serializerLog.Debug(jsonIsShorter ? "Uncompressed json used as it's shorter" : "Compressed json used");
    return jsonIsShorter ? json : compressed;
}

bool UserDataSerializer::CheckIsJson(const QString& text) {
    return (text.startsWith(u'{') && text.endsWith(u'}')) || (text.startsWith(u'[') && text.endsWith(u']'));
}

QString UserDataSerializer::JsonOf(const QString& text) {
    if (CheckIsJson(text)) return text;
    serializerLog.Debug("Json is compressed. Trying to decompress...");
    const QString json = services::StringExtensions::Decompress(text);
    if (!CheckIsJson(json)) throw std::runtime_error("Invalid json: ");
    return json;
}
}
