#pragma once
#include "lesson_screens/view/components/held_item.h"
#include "ui/widgets/remote_picture.h"

namespace lesson_screens {

// What a place is called, and what belongs there: a picture or a text.
struct DragAndDropPair {
    QString label;
    QString pictureUrl;
    QString text;
};

class DragAndDropPlaceComponent;

class DragAndDropItemComponent final : public HeldItem {
public:
    void Show(int option, const DragAndDropPair& pair);
    int ID() const { return id; }
    const DragAndDropPair& Shown() const { return shown; }
    DragAndDropPlaceComponent* Place = nullptr;

private:
    Widget<ui::RemotePicture> picture{this, "picture"};
    Widget<Label> text{this, "text"};
    DragAndDropPair shown;
    int id = -1;
};

// A labelled target, or a home where an item waits.
class DragAndDropPlaceComponent final : public TorvikView {
public:
    Panel& Rect() const { return dynamic_cast<Panel&>(Node()); }
    void MakeTarget(int option, const QString& label);
    bool IsTargetPlace() const { return id >= 0; }
    DragAndDropItemComponent* Occupier() const { return occupier; }
    bool OccupierIsCorrect() const { return occupier && occupier->ID() == id; }
    void SetOccupier(DragAndDropItemComponent* item);
    void SetMood(const char* mood) { Rect().SetProperty("mood", mood); } // "act", "wrong" or none

private:
    Widget<ui::RemotePicture> ghostPicture{this, "ghostPicture"};
    Widget<Label> ghostText{this, "ghostText"};
    DragAndDropItemComponent* occupier = nullptr;
    int id = -1;
};
}
