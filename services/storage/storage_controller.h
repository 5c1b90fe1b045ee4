#pragma once
#include <QStringList>
#include "engine/canvas/image.h"
#include "engine/sound/audio_clip.h"
#include "framework/core/callback.h"
#include "services/storage/storage_request_result.h"

namespace services {

// Pictures, sounds and texts by URL, downloaded once and then kept in memory and on disk. T is Image, AudioClip or QString.
// What is in memory, and a URL that is none, is answered before Get returns. Reading and decoding cost the frames nothing.
//   StorageController->Get<Image>(url, {this, &CardMediator::OnPicture});
class IStorageController {
public:
    virtual ~IStorageController() = default;

    template <class T> void Get(const QString& url, const Callback<StorageRequestResult<T>>& onComplete) { Request(url, onComplete); }
    // Answers once, with a result for each distinct URL: also for those that failed. Whoever asks for several holds the user up
    // for them, so it waits a few seconds only; what comes later is kept for the next one who asks.
    template <class T> void Get(const QStringList& urls, const Callback<StorageRequestResults<T>>& onComplete) {
        Request(urls, onComplete);
    }

protected:
    virtual void Request(const QString& url, const Callback<StorageRequestResult<Image>>& onComplete) = 0;
    virtual void Request(const QString& url, const Callback<StorageRequestResult<AudioClip>>& onComplete) = 0;
    virtual void Request(const QString& url, const Callback<StorageRequestResult<QString>>& onComplete) = 0;
    virtual void Request(const QStringList& urls, const Callback<StorageRequestResults<Image>>& onComplete) = 0;
    virtual void Request(const QStringList& urls, const Callback<StorageRequestResults<AudioClip>>& onComplete) = 0;
    virtual void Request(const QStringList& urls, const Callback<StorageRequestResults<QString>>& onComplete) = 0;
};
}
