/*
 * Joins the gallery widget to the lesson flow. The view merely passes the pages on, while the
 * mediator waits for the pictures before it hands them over; there is no right or wrong here, so
 * no correct statement is offered.
 */
#pragma once
#include "lesson_screens/view/gallery/image_gallery_system_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/reading_and_choices.h"

namespace lesson_screens {

class LessonImageGalleryScreenView final : public LessonStepScreenView {
public:
    void SetImages(const std::vector<ImageGalleryItemData>& items) { system->SetContent(items); }

private:
    Widget<ImageGallerySystemComponent> system{this, "gallery"};
};

class LessonImageGalleryScreenMediator final
    : public LessonStepScreenMediator<LessonImageGalleryScreenView, records::LessonStepDataImageGallery> {
    bool HasCorrectStatement() const override { return false; }
    void OnAwake() override;
    void OnPicturesLoaded();
};
}
