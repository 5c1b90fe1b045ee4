/*
 * Models the touchable places of a map and how they show their state. SetState is the common
 * entry: it updates the marker and then calls the hook by which countries also recolour their
 * shape. Cities have just a marker; countries add a shape, and picture countries a cover that can
 * fade. Whether an option may be tapped is stored here but enforced by the map.
 */
#pragma once
#include "engine/canvas/drawings.h"
#include "records/steps/atlas.h"

namespace lesson_screens {

enum class OptionState { None, Default, Selected, Correct, Wrong, Disabled };

// A place that a step lets the user touch. Its marker stands on it.
class ButtonBase {
public:
    ButtonBase(const records::AtlasPlace& at, Panel& itsMarker) : place(at), marker(itsMarker) {}
    virtual ~ButtonBase() = default;

    QPointF Position() const { return {place.x, place.y}; } // on the sheet
    OptionState State() const { return state; }
    void SetState(OptionState to);
    bool IsInteractable() const { return isInteractable; }
    void SetInteractable(bool on) { isInteractable = on; }
    virtual void SetDefaultColorToClicked() {}
    virtual QString Association() const { return {}; }
    virtual QString Description() const { return {}; }

    // A copy, so the option does not depend on the list of places it was made from.
    const records::AtlasPlace place;
    // Not owned; the marker has to outlive the option.
    Panel& marker;

protected:
    virtual void SetStateImpl(OptionState) {}

private:
    // New options start here, so a first SetState(Default) changes nothing.
    OptionState state = OptionState::Default;
    bool isInteractable = true;
};

class ButtonCity final : public ButtonBase {
public:
    using ButtonBase::ButtonBase;
    QString Description() const override { return place.description; }
};

class ButtonCountry : public ButtonBase {
public:
    ButtonCountry(const records::AtlasPlace& at, Panel& itsMarker, ShapeMap& on, int itsShape) :
        ButtonBase(at, itsMarker), map(on), shape(itsShape) {}

protected:
    void SetStateImpl(OptionState to) override;
    ShapeMap& map;
    // The index of the shape within the map, not the id of the place.
    const int shape;
};

// A country whose colour gives way to its picture when it is right.
class ButtonPicture final : public ButtonCountry {
public:
    using ButtonCountry::ButtonCountry;
    void SetDefaultColorToClicked() override { wasClicked = true; }
    QString Association() const override { return place.association; }
    QString Description() const override { return place.description; }

private:
    void SetStateImpl(OptionState to) override;
    Tween fade;
    // Is not taken back by a reset, so it lasts as long as the option.
    bool wasClicked = false;
};
}
