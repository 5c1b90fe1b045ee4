#pragma once
#include "ui/video/video_view.h"

namespace ui {

// The compact face: a thumbnail with a play button, and nothing is loaded before that is pressed.
class VideoPlayerView final : public VideoView {
public:
    Signal<> OnPlayFirstClick; // its owner starts the load

    void SetThumbnailImage(const Image& picture) { thumbnail->SetImage(picture); }
    void ShowThumbnail(bool state);
    void LoadVimeoVideo(const QString& idOrUrl, bool autoPlay);

private:
    void PostConstruct() override { ShowThumbnail(true); }
    void OnPlay() override { isInit ? VideoView::OnPlay() : OnPlayFirstClick(); }
    void OnTouch() override { ShowControls(!isInit || !ControlsActive()); }
    bool TakesPresses() override { return !isInit || VideoView::TakesPresses(); }

    Widget<Picture> thumbnail{this, "thumbnail"};
    bool isInit = false;
};

// What a screen puts in for one video: `VideoBlock { name: "video" }`, then SetData.
class VideoBlock final : public TorvikViewDispatcher {
public:
    void SetData(const QString& idOrUrl, const Image& thumbnail);
    void LoadVideo();
    VideoPlayerView& Player() const { return *mediaPlayerView; }

private:
    void OnViewEnable() override { BindTorvikEvent(mediaPlayerView->OnPlayFirstClick, &VideoBlock::LoadVideo); }
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<VideoPlayerView> mediaPlayerView{this, "mediaPlayerView"};
    QString videoIdOrUrl;
};
}
