#pragma once
#include "learning/curriculum/module_progress_component.h"
#include "learning/curriculum/view/module_card_mediator.h"
#include "learning/lessons/lesson_controller.h"
#include "ui/widgets/expandable_toggle.h"
#include "ui/widgets/remote_picture.h"

namespace learning {

// A module's picture and progress, which opens to show its lessons. Their items are made when it first does.
class ModuleRegularView final : public ModuleViewBase {
public:
    int Number() const { return Card().Property("number").toInt(); } // in the list, from 1
    void SetNumber(int number) { Card().SetProperty("number", number); }
    void SetLessons(Lessons visible);
    // `blockers` names the modules to finish first, if any.
    void DrawHeader(const ModuleState& state, const QString& blockers, bool isDevMode);
    void SetOpen(bool open);
    const Panel* ItemOf(int lessonId) const; // once it is open

private:
    void PostConstruct() override { BindTorvikEvent(expandableToggle->OnScaleStart, &ModuleRegularView::OnScaleStart); }
    void OnScaleStart(ui::ExpandableToggle*);
    void LayOutLessons();

    Inject<ILessonController> LessonController{this};
    Widget<ui::ExpandableToggle> expandableToggle{this, "expandableToggle"};
    Widget<ui::RemotePicture> imageMain{this, "imageMain"};
    Widget<Label> textProgressStars{this, "textProgressStars"}, textProgressLoci{this, "textProgressLoci"};
    Widget<ModuleProgressComponent> moduleProgressBar{this, "moduleProgressBar"};
    Widget<Panel> containersHolder{this, "containersHolder"};
    Lessons lessons;
    bool wasOpened = false;
};

class ModuleRegularMediator final : public ModuleCardMediator {
    void PostConstruct() override { Watch(*View); }
    void Bind() override { View->SetLessons(ModulesController->GetVisibleLessons(Module())); }
    void Draw() override;

    Inject<ModuleRegularView> View{this};
};
}
