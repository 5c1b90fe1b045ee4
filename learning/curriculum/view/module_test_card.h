/*
 * Presents a module that is a test as a card, and connects that card with the lesson controller,
 * the popups and the launcher. The view is told what to show through its arguments and has no
 * services of its own; those are injected into the mediator.
 */
#pragma once
#include "learning/curriculum/internal/lesson_launcher.h"
#include "learning/curriculum/view/module_card_mediator.h"

namespace learning {

// A test: offered, locked, or with its results.
class ModuleTestView final : public ModuleViewBase {
public:
    inline static constexpr Event<> OnProposal{type<ModuleTestView>, "OnProposal"};

    // Developer mode comes with each call, as neither this view nor ModuleViewBase has a field for
    // it.
    void ShowPreTest(bool isDevMode);
    // `blockers` names the modules to finish first; without any it is unlocked.
    void ShowPostTest(const std::optional<QString>& blockers, bool isDevMode);
    void ShowResults(const records::LessonAttempt& attempt, bool isDevMode);

private:
    void PostConstruct() override;
    void ShowFace(const QString& face, bool isDevMode);

    // The strings are the widgets' names in the template, so the two have to be renamed together.
    Widget<Button> buttonPreTest{this, "buttonPreTest"}, buttonPostTest{this, "buttonPostTest"};
    Widget<Label> textScore{this, "textScore"}, textMaxScore{this, "textMaxScore"};
    Widget<Label> textTimeTaken{this, "textTimeTaken"}, textTimeMeasure{this, "textTimeMeasure"};
};

// The overrides are private here and are reached through the base class.
class ModuleTestMediator final : public ModuleCardMediator {
    void PostConstruct() override;
    void Bind() override;
    void Draw() override;
    void OnProposal();

    Inject<ModuleTestView> View{this};
    Inject<ILessonController> LessonController{this};
    Inject<ui::IPopupController> PopupController{this};
    Inject<LessonLauncher> Launcher{this};
};
}
