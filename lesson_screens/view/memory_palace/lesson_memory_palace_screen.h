/*
 * Declares the lesson step that sends the user into a memory palace and takes the result back. The
 * step record supplies the texts and the mode, while injected controllers and the engine carry out
 * the visit. What has to survive between callbacks sits in a few plain fields: a mask of the loads
 * still awaited, the two recall counts, the id of a deferred call and three flags.
 */
#pragma once
#include "accounts/developers/developers_controller.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/device_controller.h"
#include "framework/commands/command_binder.h"
#include "lesson_screens/view/memory_palace/lesson_memory_palace_screen_view.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/visit/memory_palace_controller.h"
#include "palace_engine/memory_palace_engine.h"
#include "records/steps/palace_step.h"
#include "services/config/config_controller.h"

namespace lesson_screens {

// Right only without a mistake. Its score is the share of the loci that were placed without one.
JudgedAnswer judgeRecall(int lociCount, int mistakesCount);

// Loads a palace, steps aside while the user recalls in it, and answers with the share that was placed without a mistake.
class LessonMemoryPalaceScreenMediator final
    : public LessonStepScreenMediator<LessonMemoryPalaceScreenView, records::LessonStepDataMemoryPalace> {
    using BottomElements = LessonMemoryPalaceScreenView::BottomElements;

    // A skipped step has no verdict to explain, so the flag turns the statement off.
    bool HasCorrectStatement() const override { return !isSkipped; }
    // There is no way back out of the step until it has been answered.
    bool BackButtonEnabled() const override { return IsAnswered(); }
    void OnAwake() override;
    void OnEnabled() override;
    // Finishing leads straight into answering, without a choice to be checked first.
    void OnFinished() override { AnswerByItself(); }
    JudgedAnswer GetAnswer() const override;
    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.correctStatementText : StepData.incorrectStatementText;
    }

    // Read from the record each time, so no separate flag has to be kept in step with the mode.
    bool IsIntroduction() const { return StepData.Mode == records::MemoryPalaceStepMode::INTRO_TUTORIAL; }
    palace_engine::MemoryPalaceModeInfo ModeInfo() const;
    void FollowTheVisit();
    void PreloadVoiceovers();
    void OnLoaded(int loads);
    void OnLandscaped();
    void ExitPalace();
    void OnPalaceExitComplete();
    void OnPalaceEnterFail(const std::exception_ptr& error);
    void GoOnWithoutPalace();
    void OfferToQuit(const QString& message);
    void UpdateOrientationsAndTouch();

    Inject<IEventMap> VisitMap{this}; // also hears while the lesson's menu is up
    Inject<palace::IMemoryPalaceController> MemoryPalaceController{this};
    Inject<palace::IMemoryPalacesController> MemoryPalacesController{this};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
    Inject<IDeviceController> DeviceController{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<ICommandBinder> CommandBinder{this};
    Inject<services::IStorageController> Media{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<ui::IPopupController> Popups{this};
    Inject<accounts::IDevelopersController> DevelopersController{this};
    // Powers of two, so that several loads fit into one int and each can be cleared alone: all
    // three make 1 + 2 + 4 = 7, and 5 is left once Voices is taken out.
    enum Load { Palace = 1, Voices = 2, Subtitles = 4 }; // the last two are the introduction's
    // By default the palace alone is awaited; the other loads count only after their bits have
    // been added.
    int awaitedLoads = Palace;
    int totalLociCount = 0, mistakesCount = 0;
    // Belongs to a call made through AsyncResolver, and keeps the default id until one is stored.
    IAsyncResolver::CallId orientationChangeCall = IAsyncResolver::DefaultCallId;
    bool waitingForLandscape = false, finishedRequested = false, isSkipped = false;
};
}
