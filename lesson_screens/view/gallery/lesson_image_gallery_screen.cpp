#include "lesson_screens/view/gallery/lesson_image_gallery_screen.h"

namespace lesson_screens {

void LessonImageGalleryScreenMediator::OnAwake() {
    View->SetHeader(StepData.galleryPrompt);
    QStringList urls;
    for (const auto& option : StepData.galleryOptions) urls << option.galleryOptionImageUrl;
    LoadPictures(urls, {this, &LessonImageGalleryScreenMediator::OnPicturesLoaded});
}

void LessonImageGalleryScreenMediator::OnPicturesLoaded(const std::vector<Image>& pictures) {
    std::vector<ImageGalleryItemData> items;
    for (std::size_t i = 0; i < pictures.size(); ++i) items.push_back({pictures[i], StepData.galleryOptions[i].galleryOptionTitle});
    View->SetImages(items);
    Ready();
}
}
