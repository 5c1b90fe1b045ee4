#pragma once
#include "engine_layer/async_resolver.h"
#include "framework/core/injection.h"

namespace lesson_screens {
class LessonVideoScreenView;

// No film plays on a hidden screen, however that was hidden. Whoever adds a view removes it before its end.
class IMediaPlayersObserver {
public:
    virtual ~IMediaPlayersObserver() = default;
    virtual void Add(LessonVideoScreenView& view) = 0;
    virtual void Remove(LessonVideoScreenView& view) = 0;
};

class MediaPlayersObserver final : public Object, public IMediaPlayersObserver {
public:
    void Add(LessonVideoScreenView& view) override;
    void Remove(LessonVideoScreenView& view) override;

private:
    static constexpr double IntervalCall = 0.15;
    struct MediaPlayerObserverInfo {
        LessonVideoScreenView* VideoScreenView;
        bool WasMutedBefore = false, IsActive = false;
    };

    void Poll();

    Inject<IAsyncResolver> AsyncResolver{this};
    std::vector<MediaPlayerObserverInfo> mediaPlayerInfos;
    IAsyncResolver::CallId updateId = IAsyncResolver::DefaultCallId;
};
}
