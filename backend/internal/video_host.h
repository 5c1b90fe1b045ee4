#pragma once
#include "backend/internal/media.h"

namespace backend {

struct Keys;

// The video host's API: what a video ID.mp4 is and where its file and its subtitles are.
QJsonObject AnswerAsVideoHost(const Request& request, const Media& media, const Keys& keys);

}
