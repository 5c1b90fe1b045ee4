#pragma once
#include "engine_layer/async_resolver.h"
#include "learning/curriculum/modules_controller.h"
#include "ui/screens/screen_view.h"

namespace learning {

// The lessons list: a card for each module.
class MicroLessonsScreenView final : public ui::ScreenViewCanvasNoAnimation {
public:
    // Cards are reused by their position among those of their kind; the rest are hidden. It goes from a place in the list as
    // far as a frame has time to make new ones, and returns the place that it has reached.
    int LayOutCards(const ModuleInfos& modules, int from);
    // Opens its module's card, and that one alone, and brings it to the top.
    void ShowLesson(const records::ModuleInfo& module, int lessonId);

private:
    Widget<ScrollView> microLessonsContainer{this, "microLessonsContainer"};
    Widget<Panel> contentContainer{this, "contentContainer"};
};

class MicroLessonsScreenMediator final : public Mediator {
    void OnViewStart() override;
    void OnViewEnable() override { ShowNextLesson(); }
    void Redraw();
    void LayOutMore();
    void ShowNextLesson();

    Inject<MicroLessonsScreenView> View{this};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IModulesController> ModulesController{this};
    std::vector<int> moduleIds; // of those to show, settled when the screen starts
    int laidOut = 0;
    bool hasCards = false;
    int shownLessonId = -1;
};
}
