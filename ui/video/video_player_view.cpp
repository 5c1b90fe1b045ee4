/*
 * Starts the compact player's film: the player takes the thumbnail's place and playback loads in
 * Adaptive quality. VideoBlock keeps the address from SetData until the first click calls
 * LoadVideo.
 */
#include "ui/video/video_player_view.h"

namespace ui {

void VideoPlayerView::ShowThumbnail(bool state) {
    thumbnail->SetActive(state);
    GetMediaPlayer().SetActive(!state);
}

void VideoPlayerView::LoadVimeoVideo(const QString& idOrUrl, bool autoPlay) {
    // From here on a press on play goes to VideoView and is no longer a first click.
    isInit = true;
    ShowControls(!autoPlay);
    ShowThumbnail(false);
    Playback().reloadQuality = StreamingResolution::Default; // the lowest, for a connection that has failed once
    Playback().Load(idOrUrl, StreamingResolution::Adaptive, autoPlay);
}

void VideoBlock::SetData(const QString& idOrUrl, const Image& thumbnail) {
    videoIdOrUrl = idOrUrl;
    mediaPlayerView->SetThumbnailImage(thumbnail);
}

void VideoBlock::LoadVideo() {
    // An address that was never set shows up here, at the click, and not in SetData.
    if (videoIdOrUrl.trimmed().isEmpty()) throw std::invalid_argument("Video url is empty!");
    mediaPlayerView->LoadVimeoVideo(videoIdOrUrl, true);
}
}
