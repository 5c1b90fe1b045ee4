/*
 * Carries the outcome of a media request: asset or failure for one URL, or a map of these for
 * several.
 */
#pragma once
#include <QString>
#include <exception>
#include <map>

namespace services {

// The media store itself gives only DownloadFromStorageFail, InvalidUrl and UnknownTargetType.
enum class StorageFailReason {
    None = 0,
    LoadFromPathFail = 1,
    UploadToStorageFail = 2,
    CreateReferenceFail = 3,
    DownloadFromStorageFail = 4,
    DeleteFromStorageFail = 5,
    PhotoUrlIsEmpty = 6,
    NotAnImage = 7,
    InvalidUrl = 8,
    AlreadyLoaded = 9,
    UnknownTargetType = 10,
    AttemptToDeleteWebFile = 11,
    Unauthorized = 12,
    SaveToLocalStorageFail = 13
};

template <class T> struct StorageRequestResult {
    QString url; // as the caller gave it
    T result;    // empty after a failure
    StorageFailReason failReason = StorageFailReason::None;
    std::exception_ptr exception;

    // Goes by the exception and not by failReason, so whoever reports a failure must set it.
    bool IsSuccess() const { return !exception; }
};

template <class T> using StorageRequestResults = std::map<QString, StorageRequestResult<T>>; // by URL
}
