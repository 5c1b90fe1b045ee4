#pragma once
#include "engine_layer/async_resolver.h"
#include "learning/curriculum/modules_controller.h"
#include "services/storage/storage_controller.h"
#include "ui/screens/screen_view.h"

namespace learning {

// The lessons list: a card for each module.
class MicroLessonsScreenView final : public ui::ScreenViewCanvasNoAnimation {
public:
    using Images = services::StorageRequestResults<Image>;

    void SetLoading(bool isLoading);
    // Cards are reused by their position among those of their kind; the rest are hidden. It goes from a place in the list as
    // far as a frame has time to make new ones, and returns the place that it has reached.
    int LayOutCards(const ModuleInfos& modules, const Images& images, int from);
    // Opens its module's card, and that one alone, and brings it to the top.
    void ShowLesson(const records::ModuleInfo& module, int lessonId);

private:
    Widget<ScrollView> microLessonsContainer{this, "microLessonsContainer"};
    Widget<Panel> loadingContainer{this, "loadingContainer"}, contentContainer{this, "contentContainer"};
};

class MicroLessonsScreenMediator final : public Mediator {
    using Images = MicroLessonsScreenView::Images;

    void OnViewStart() override;
    void OnViewEnable() override { ShowNextLesson(); }
    void Redraw();
    void OnImages(const Images& arrived);
    void LayOutMore();
    void ShowNextLesson();

    Inject<MicroLessonsScreenView> View{this};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IModulesController> ModulesController{this};
    Inject<services::IStorageController> StorageController{this};
    std::vector<int> moduleIds; // of those to show, settled when the screen starts
    Images images;
    int laidOut = 0;
    bool hasCards = false;
    int shownLessonId = -1;
};
}
