/*
 * Pairs a picture with its caption on a page and strings such pages together in a pager. The
 * gallery takes plain data, makes the page widgets itself and passes URL and text on to them
 * unchanged.
 */
#pragma once
#include "ui/widgets/pager_component.h"
#include "ui/widgets/remote_picture.h"

namespace lesson_screens {

struct ImageGalleryItemData {
    QString spriteUrl; // may be empty
    QString description;
};

class ImageGalleryItemComponent final : public TorvikView {
public:
    void SetSprite(const QString& url) { image->Show(url); }
    void SetDescription(const QString& text) { description->SetText(text); }

private:
    Widget<ui::RemotePicture> image{this, "image"};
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
