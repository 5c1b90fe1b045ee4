#pragma once
#include <vector>
#include "ui/screens/screen_info.h"

namespace ui {

// Which screens have an instance, and in which order screens were shown. Whatever finds a screen gives null for none.
class ScreenStack {
public:
    using Info = std::shared_ptr<ScreenInfo>;

    // In the order of their first showing; hidden ones stay.
    const std::vector<Info>& OnScene() const { return onScene; }
    void Add(const Info& info);
    void Remove(const Info& info) { std::erase(onScene, info); }
    Info LastLiveOnScene(const ScreenBase* of = nullptr) const;
    Info Neighbour(const Info& info, int step) const;

    // The history. One screen may stand in it more than once, and destroyed ones stay.
    void Push(const Info& info) { history.push_back(info); }
    void ReturnTo(const Info& info); // which takes the place of the last two
    void ClearHistory();
    Info Last() const { return history.empty() ? nullptr : history.back(); }
    Info Previous() const { return history.size() < 2 ? nullptr : history[history.size() - 2]; }
    Info Top() const; // the last that is live

    // What comes to light when this one is hidden: another live screen, or the one shown before it.
    Info Beneath(const Info& info) const;

private:
    std::vector<Info> onScene, history;
};
}
