#pragma once
#include "engine/web/web.h"
#include "records/record.h"

namespace services {

// How a plain web request ended, for callers that send their own. With a T, its body is read as that record.
template <class T = void> struct WebRequestInfo;

template <> struct WebRequestInfo<void> {
    QString Url;
    WebResult Result = WebResult::InProgress;
    QString ContentRaw;

    static WebRequestInfo FromTorvikWebRequest(const WebResponse& response) { return {response.url, response.result, response.Text()}; }
    bool Success() const { return Result == WebResult::Success; }
};

template <class T> struct WebRequestInfo : WebRequestInfo<void> {
    std::optional<T> Content;
    std::exception_ptr Exception; // why the body could not be read

    static WebRequestInfo FromTorvikWebRequest(const WebResponse& response) {
        WebRequestInfo info{WebRequestInfo<void>::FromTorvikWebRequest(response)};
        try {
            if (!info.ContentRaw.trimmed().isEmpty()) info.Content = records::fromJsonText<std::optional<T>>(info.ContentRaw);
        } catch (const records::RecordException&) {
            info.Exception = std::current_exception();
            info.Result = WebResult::DataProcessingError;
        }
        return info;
    }
};
}
