/*
 * The module that makes the video views and the subtitles known to the framework.
 */
#pragma once
#include "framework/module.h"

namespace ui {

class VideoModule final : public Module {
    void PostConstruct() override;
};
}
