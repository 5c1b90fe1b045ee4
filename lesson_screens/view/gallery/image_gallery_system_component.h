#pragma once
#include "ui/widgets/pager_component.h"

namespace lesson_screens {

struct ImageGalleryItemData {
    Image sprite; // may be empty
    QString description;
};

class ImageGalleryItemComponent final : public TorvikView {
public:
    void SetSprite(const Image& sprite) { image->SetImage(sprite); }
    void SetDescription(const QString& text) { description->SetText(text); }

private:
    Widget<Picture> image{this, "image"};
    Widget<Label> description{this, "description"};
};

// A page for each picture.
class ImageGallerySystemComponent final : public TorvikView {
public:
    void SetContent(const std::vector<ImageGalleryItemData>& items);

private:
    Widget<ui::PagerComponent> tabGroup{this, "pager"};
};
}
