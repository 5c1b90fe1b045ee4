#pragma once
#include "ui/widgets/expandable_toggle.h"
#include "ui/widgets/remote_picture.h"

namespace lesson_screens {

struct ExpandableListItemData {
    QString Title;
    QString Content;
    QString SpriteUrl; // may be empty
};

// A card that opens to show its text, and is ticked from then on.
class ExpandableListItemComponent final : public ui::ExpandableToggle {
public:
    Signal<> OnFirstTimeExpanded;

    void Configure(const ExpandableListItemData& data);

private:
    bool KeepsNames() const override { return true; }
    void OnToggleValueChanged(bool on) override;

    Widget<ui::RemotePicture> imageTop{this, "image"};
    Widget<Label> textTitle{this, "title"};
    Widget<Label> textContent{this, "content"};
    Widget<Panel> tick{this, "tick"};
    bool expandedOnce = false;
};
}
