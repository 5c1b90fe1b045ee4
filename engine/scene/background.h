#pragma once
#include <functional>
#include "framework/core/callback.h"

// Work that the main thread never waits for: reading, decoding, unpacking. It keeps to what it was given. Its result goes to
// `then` among the queued calls of a later frame, in the order of asking when several are ready. What it throws is reported,
// and `then` gets an empty result.
//   Background::Run([bytes] { return Image::Decode(bytes); }, {this, &Card::OnPicture});
class Background {
public:
    static void Run(std::function<void()> work);
    template <class Work, class Result = std::invoke_result_t<Work&>>
    static void Run(Work work, const std::type_identity_t<Callback<Result>>& then) {
        const auto result = std::make_shared<Result>();
        Start([work = std::move(work), result]() mutable { *result = work(); }, [result, then] { then(*result); });
    }

    static std::size_t InFlight(); // begun, and not answered yet
    static void Finish();          // waits until all work is done; the answers come with the next frame

private:
    friend class Stage;
    static void Start(std::function<void()> work, std::function<void()> answer);
    static void Clear(); // nobody will be answered
};
