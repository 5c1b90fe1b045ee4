#pragma once
#include <map>
#include "learning/curriculum/modules_controller.h"
#include "learning/curriculum/view/module_view_base.h"
#include "ui/screens/screen_view.h"
#include "ui/screens/screens_controller.h"

namespace learning {

// The lessons list: a card for each module.
class MicroLessonsScreenView final : public ui::ScreenViewCanvasNoAnimation {
public:
    // From the first module to the last. Cards are reused by their position among those of their kind.
    void BeginCards();
    void LayOutCard(const records::ModuleInfo& module, int position);
    void HideOtherCards();
    // Opens its module's card, and that one alone, and brings it to the top, or `first`, which stands above it.
    void ShowLesson(const records::ModuleInfo& module, int lessonId, const records::ModuleInfo& first);
    bool ShowsList() const { return microLessonsContainer->Offset().isNull(); }

private:
    void PostConstruct() override;
    struct CardKind {
        const char* templateName;
        std::vector<ModuleViewBase*> cards = {};
        std::size_t used = 0;
    };
    std::map<records::ModuleType, CardKind> cardKinds{{records::ModuleType::REGULAR, {"ModuleRegular"}},
                                                      {records::ModuleType::SINGLE_LESSON, {"ModuleSingleLesson"}},
                                                      {records::ModuleType::TEST, {"ModuleTest"}}};
    Widget<ScrollView> microLessonsContainer{this, "microLessonsContainer"};
    Widget<Panel> contentContainer{this, "contentContainer"};
};

class MicroLessonsScreenMediator final : public Mediator {
    void OnViewStart() override;
    void OnViewEnable() override { ShowNextLesson(); }
    void Redraw();
    Routine LayOutCards();
    void ShowNextLesson();
    const records::ModuleInfo& WaitingTestOr(const records::ModuleInfo& next) const;

    Inject<MicroLessonsScreenView> View{this};
    Inject<IEventMap> EventMap{this};
    Inject<IModulesController> ModulesController{this};
    Inject<ui::IScreensController> ScreensController{this};
    std::vector<int> moduleIds; // of those to show, settled when the screen starts
    bool hasCards = false;
    int shownLessonId = -1;
};
}
