#pragma once
#include "engine_layer/view.h"

namespace lesson_screens {

// A row of stars to rate with. Pressing a lit star gives one less than its place.
class StarsComponent final : public TorvikViewDispatcher {
public:
    Signal<int> onRatingChanged;

    int Rating() const { return rating; } // 0: none
    void SetStars(int newRating);
    void SetBlockInput(bool block);

private:
    void PostConstruct() override;

    std::vector<Toggle*> stars;
    int rating = 0;
};
}
