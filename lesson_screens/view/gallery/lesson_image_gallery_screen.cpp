/*
 * Brings a gallery step to the screen in two stages: first the heading is set and the pictures are
 * requested, then the callback builds the pages and reports the screen as ready.
 */
#include "lesson_screens/view/gallery/lesson_image_gallery_screen.h"

namespace lesson_screens {

void LessonImageGalleryScreenMediator::OnAwake() {
    View->SetHeader(StepData.galleryPrompt);
    QStringList urls;
    for (const auto& option : StepData.galleryOptions) urls << option.galleryOptionImageUrl;
    LoadPictures(urls, {this, &LessonImageGalleryScreenMediator::OnPicturesLoaded});
}

void LessonImageGalleryScreenMediator::OnPicturesLoaded() {
    std::vector<ImageGalleryItemData> items;
    for (const auto& option : StepData.galleryOptions) items.push_back({option.galleryOptionImageUrl, option.galleryOptionTitle});
    View->SetImages(items);
    Ready();
}
}
