#include "backend/internal/refusals.h"
#include "backend/internal/page.h"

namespace backend {
namespace {

struct StatusNames {
    const char* title;
    const char* code; // as the cloud services name it
};

StatusNames NamesOfStatus(int status) {
    static const QMap<int, StatusNames> Names{
        {400, {"Bad Request", "INVALID_ARGUMENT"}}, {401, {"Unauthorized", "UNAUTHENTICATED"}},
        {403, {"Forbidden", "PERMISSION_DENIED"}},  {404, {"Not Found", "NOT_FOUND"}},
        {409, {"Conflict", "ALREADY_EXISTS"}},      {500, {"Internal Server Error", "INTERNAL"}},
    };
    return Names.value(status, Names[400]);
}

}

Reply RefusalReply(const QString& path, const Refusal& refusal) {
    static const QStringList CloudServices{"identity", "token", "providers", "documents", "configuration"};
    const auto& [status, message] = refusal;
    if (Page::Owns(path)) return Page::Notice(message, status);
    const QString service = path.section('/', 1, 1);
    const StatusNames names = NamesOfStatus(status);
    if (service == u"video") return {QJsonObject{{"error", message}}, status};
    if (CloudServices.contains(service)) {
        return {QJsonObject{{"error", QJsonObject{{"code", status}, {"message", message}, {"status", names.code}}}}, status};
    }
    return {QJsonObject{{"statusCode", status}, {"message", message}, {"error", names.title}}, status};
}

}
