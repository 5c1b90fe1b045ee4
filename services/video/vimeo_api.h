#pragma once
#include "engine/web/web.h"

namespace services {

// The calls of the video host. Each answers once; without a token nothing is sent, and the answer is a refusal.
class VimeoApi final : public Object {
public:
    static constexpr double Timeout = 20; // seconds

    explicit VimeoApi(QString accessToken) : token(std::move(accessToken)) {}
    void GetVideoFileUrlByVimeoId(int videoId, const Web::OnDone& onComplete, const QString& fields);
    void SetAccessToken(const QString& to) { token = to; }
    void GetVideoSubtitlesByVimeoId(int videoId, const Web::OnDone& onComplete);

private:
    void Request(const QString& path, const Web::OnDone& onComplete);
    QString token;
};
}
