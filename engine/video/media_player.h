#pragma once
#include <vector>
#include "engine/canvas/panel.h"

class QImage;
class VideoStream;

enum class MediaPlayerEvent {
    ReadyToPlay,
    FirstFrameReady,
    Started,
    FinishedPlaying,
    Error,
    Stalled,
    Unstalled,
    StartedSeeking,
    FinishedSeeking
};
enum class MediaPlayerError { None = 0, LoadFailed = 100, DecodeFailed = 200 };
QString ToString(MediaPlayerError error);

struct TimeRange {
    double start = 0, end = 0; // seconds
};

// Plays a film from the web, as a file, DASH or HLS, and fills its panel with the picture. The film runs by the clock
// on the wall, and rests while the app is paused. What becomes of a call is told in a later frame.
class MediaPlayer : public Panel {
public:
    // Whether any is opening, seeking or playing: work that frames cannot hurry.
    static bool IsAnyBusy();

    // The last picture stays until the new film has one. An error closes the film.
    void OpenMedia(const QString& url, bool autoPlay, double startTime = 0);
    void CloseMedia();
    void Play();
    void Pause();
    void Seek(double seconds);
    void SetPlaybackRate(double to);
    void SetMuted(bool on);

    bool CanPlay() const { return isReady; }
    bool IsPlaying() const { return isReady && !isPaused; } // also while it waits for data
    bool IsPaused() const { return isReady && isPaused && !isFinished; }
    bool IsFinished() const { return isFinished; }
    bool IsSeeking() const { return isSeeking; }
    bool IsStalled() const { return isStalled; }
    bool IsMuted() const { return isMuted; }
    double CurrentTime() const { return time; } // during a seek, where that leads
    double Duration() const { return duration; }
    const std::vector<TimeRange>& BufferedRanges() const { return buffered; }
    double Aspect() const { return aspect; } // the film's width by its height

    Signal<MediaPlayerEvent, MediaPlayerError> OnEvent;

protected:
    explicit MediaPlayer(PanelBody& body);
    ~MediaPlayer() override;
    virtual QSize PictureSize() const = 0; // in pixels
    virtual void ShowPicture(const QImage& picture) = 0;

private:
    void Update();
    void Steer();
    bool StandsAtItsEnd(double now);
    bool Tell(MediaPlayerEvent event); // false when a listener has closed the film
    void Fail(MediaPlayerError error);

    std::shared_ptr<Object> life = Make<Object>();
    SignalBindings bindings;
    std::shared_ptr<VideoStream> stream;
    std::vector<TimeRange> buffered;
    double time = 0, duration = 0, rate = 1, aspect = 16. / 9, seekTarget = 0;
    double brokeOffAt = -1; // where a film's data ended too soon, while it is opened there again
    double hasStoodSince = 0;
    int seeks = 0, seeksTold = 0;
    bool isReady = false, hasStarted = false, isPaused = true, isFinished = false, isSeeking = false, isStalled = false;
    bool isMuted = false, isAppPaused = false;
};
