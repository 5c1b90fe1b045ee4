/*
 * Fills a pager with one page per picture and its caption, and guards the step to the last page
 * against a double tap.
 */
#include "lesson_screens/view/gallery/image_gallery_system_component.h"
#include "engine/canvas/input.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void ImageGallerySystemComponent::SetContent(const std::vector<ImageGalleryItemData>& items) {
    for (const auto& item : items) {
        auto& tab = ui::makeChild(tabGroup->Item(), "ImageGalleryItem");
        auto* page = tab.GetAwake<ImageGalleryItemComponent>();
        page->SetSprite(item.spriteUrl);
        page->SetDescription(item.description);
        tabGroup->AddTab(tab);
    }
    // Indices count from zero: of three pages, the one with index 2 is the last.
    tabGroup->OnTabSwitched.Add({this, [this](int index) {
                                     // Or one Enter too many would pass the last picture.
                                     if (index + 1 == std::ssize(tabGroup->Tabs())) Input::IgnoreSecondTap();
                                 }});
    // Page 0 exists only after the loop.
    tabGroup->SwitchTabImmediately(0);
}
}
