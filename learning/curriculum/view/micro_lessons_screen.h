#pragma once
#include "learning/curriculum/modules_controller.h"
#include "services/storage/storage_controller.h"
#include "ui/screens/screen_view.h"

namespace learning {

// The lessons list: a card for each module.
class MicroLessonsScreenView final : public ui::ScreenViewCanvasNoAnimation {
public:
    void SetLoading(bool isLoading);
    // Cards are reused by their position among those of their kind; the rest are hidden.
    void LayOutCards(const ModuleInfos& modules, const services::StorageRequestResults<Image>& images);
    void Expand(const records::ModuleInfo& module);

private:
    Widget<Panel> microLessonsContainer{this, "microLessonsContainer"}, loadingContainer{this, "loadingContainer"};
    Widget<Panel> contentContainer{this, "contentContainer"};
};

class MicroLessonsScreenMediator final : public Mediator {
    void OnViewStart() override;
    void Redraw();
    void OnImages(const services::StorageRequestResults<Image>& images);

    Inject<MicroLessonsScreenView> View{this};
    Inject<IEventMap> EventMap{this};
    Inject<IModulesController> ModulesController{this};
    Inject<services::IStorageController> StorageController{this};
    std::vector<int> moduleIds; // of those to show, settled when the screen starts
    bool hasCards = false;
};
}
