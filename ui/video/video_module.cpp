/*
 * Registers the subtitles, the video block and the compact player with the mediation binder.
 */
#include "ui/video/video_module.h"
#include "ui/video/subtitles_component.h"
#include "ui/video/video_player_view.h"

namespace ui {

void VideoModule::PostConstruct() {
    MediationBinder->Bind<SubtitlesComponent>();
    MediationBinder->Bind<VideoBlock>();
    MediationBinder->Bind<VideoPlayerView>();
}
}
