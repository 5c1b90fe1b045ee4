/*
 * Stands in for the storage and answers no request by itself: it keeps the callbacks by asset type
 * until the test lets them arrive, fail or give up. Single requests and lists are kept apart, so
 * Arrive and Fail leave lists waiting, and GiveUpLists leaves single requests.
 */
#pragma once
#include "services/storage/storage_controller.h"

// In place of the storage: nothing comes before the test says so.
class LateMedia final : public services::IStorageController {
public:
    // What was asked for by itself.
    template <class T> void Arrive(const T& asset) {
        // The waiting list is emptied before the callbacks run. A request made inside one is
        // therefore kept for the next call and does not disturb this loop. All urls of the type
        // get the same asset.
        for (const auto& [url, onComplete] : std::exchange(std::get<Asked<T>>(asked), {})) onComplete({url, asset});
    }
    template <class T> void Fail() {
        // One fault is made and shared by all that wait for this type.
        const auto fault = std::make_exception_ptr(std::runtime_error("no connection"));
        for (const auto& [url, onComplete] : std::exchange(std::get<Asked<T>>(asked), {}))
            onComplete({url, {}, services::StorageFailReason::DownloadFromStorageFail, fault});
    }
    // Lists go on without what they wanted.
    template <class T> void GiveUpLists() {
        // An empty result completes the request without an error.
        for (const auto& onComplete : std::exchange(std::get<AskedLists<T>>(lists), {})) onComplete({});
    }

private:
    template <class T> using One = Callback<services::StorageRequestResult<T>>;
    template <class T> using Many = Callback<services::StorageRequestResults<T>>;
    template <class T> using Asked = std::vector<std::pair<QString, One<T>>>;
    template <class T> using AskedLists = std::vector<Many<T>>;

    template <class T> void Note(const QString& url, const One<T>& onComplete) { std::get<Asked<T>>(asked).emplace_back(url, onComplete); }
    template <class T> void Note(const Many<T>& onComplete) { std::get<AskedLists<T>>(lists).push_back(onComplete); }
    void Request(const QString& url, const One<Image>& onComplete) override { Note(url, onComplete); }
    void Request(const QString& url, const One<AudioClip>& onComplete) override { Note(url, onComplete); }
    void Request(const QString& url, const One<QString>& onComplete) override { Note(url, onComplete); }
    // The urls of a list are not kept, since its answer does not depend on them.
    void Request(const QStringList&, const Many<Image>& onComplete) override { Note(onComplete); }
    void Request(const QStringList&, const Many<AudioClip>& onComplete) override { Note(onComplete); }
    void Request(const QStringList&, const Many<QString>& onComplete) override { Note(onComplete); }

    // The entries are found by type, so a type must not stand here twice. Another kind of asset
    // needs an entry in both tuples.
    std::tuple<Asked<Image>, Asked<AudioClip>, Asked<QString>> asked;
    std::tuple<AskedLists<Image>, AskedLists<AudioClip>, AskedLists<QString>> lists;
};
