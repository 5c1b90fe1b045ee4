#pragma once
#include "ui/screens/screen_mediator.h"

namespace ui {

// Serves every screen that has no template yet.
class StandInScreenView final : public ScreenViewCanvas {
public:
    inline static constexpr Event<> OnProfile{type<StandInScreenView>, "OnProfile"};
    void Show(const QString& name, bool canGoBack, bool leadsToProfile);

private:
    Widget<Label> title{this, "title"};
    Widget<Button> back{this, "back"};
    Widget<Button> profile{this, "profile"};
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
};

class StandInScreenMediator final : public ScreenMediator<StandInScreenView> {
    void OnViewEnable() override;
    void OnBack() override;
    bool IsTab() const;
};
}
