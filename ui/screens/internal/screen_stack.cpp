/*
 * Keeps two lists of shared screen records: those that have an instance, and the order of showing.
 * Searches for a live screen run from the back, so the newest match wins.
 */
#include "ui/screens/internal/screen_stack.h"
#include <algorithm>

namespace ui {
namespace {

template <class Test> ScreenStack::Info lastScreenThat(const std::vector<ScreenStack::Info>& infos, Test test) {
    auto at = std::find_if(infos.rbegin(), infos.rend(), test);
    return at == infos.rend() ? nullptr : *at;
}
}

void ScreenStack::Add(const Info& info) {
    if (std::ranges::find(onScene, info) == onScene.end()) onScene.push_back(info);
}

ScreenStack::Info ScreenStack::LastLiveOnScene(const ScreenBase* of) const {
    return lastScreenThat(onScene, [&](auto& info) { return info->IsLive() && (!of || info->Screen == of); });
}

ScreenStack::Info ScreenStack::Neighbour(const Info& info, int step) const {
    auto index = std::ranges::find(onScene, info) - onScene.begin() + step;
    return index < 0 || index >= std::ssize(onScene) ? nullptr : onScene[index];
}

void ScreenStack::ReturnTo(const Info& info) {
    // With A, B, C in the history, going back to B drops B and C and pushes B again, which leaves
    // A, B.
    history.resize(history.size() - std::min<std::size_t>(history.size(), 2)); // it may have been cleared on the way
    Push(info);
}

void ScreenStack::ClearHistory() {
    if (!history.empty()) history.erase(history.begin(), history.end() - 1);
}

ScreenStack::Info ScreenStack::Top() const {
    return lastScreenThat(history, [](auto& info) { return info->IsLive(); });
}

ScreenStack::Info ScreenStack::Beneath(const Info& hidden) const {
    if (auto live = lastScreenThat(onScene, [&](auto& info) { return info != hidden && info->IsLive(); })) return live;
    auto at = std::ranges::find(history, hidden);
    if (at == history.end()) return nullptr;
    // Only what was shown before the first entry of the hidden screen counts: with A, B, C, B in
    // the history, hiding B gives A.
    return lastScreenThat({history.begin(), at}, [](auto& info) { return !info->Destroyed(); });
}
}
