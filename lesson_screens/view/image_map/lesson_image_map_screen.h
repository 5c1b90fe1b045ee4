/*
 * Declares the step that asks for objects in a picture. The view joins the picture with the touch
 * grid laid out for it, and the mediator takes the questions in turn, gathers the answers and
 * hands them over as one.
 */
#pragma once
#include "lesson_screens/view/image_map/image_map_grid_component.h"
#include "lesson_screens/view/shell/question_cycle_mediator.h"
#include "ui/widgets/remote_picture.h"

namespace lesson_screens {

class LessonImageMapScreenView final : public LessonStepScreenView {
public:
    void SetContent(const records::LessonStepDataImageMap& step);
    ImageMapGridComponent& Grid() const { return *imageMapGridComponent; }

    void HideValidation() override { Grid().Clear(); }
    void BlockInput(bool block) override { Grid().BlockInput(block); }

private:
    void OnViewEnable() override;

    Widget<ui::RemotePicture> image{this, "image"};
    Widget<ImageMapGridComponent> imageMapGridComponent{this, "grid"};
};

class LessonImageMapScreenMediator final : public QuestionCycleMediator<LessonImageMapScreenView, records::LessonStepDataImageMap> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    void OnPicturesLoaded();
    void UpdateHeaderWithCurrentOption();
    void OnCheck() override;
    void PayForMistake();
    void OnNext() override;
    JudgedAnswer GetAnswer() const override; // what was chosen for each question

    // at() throws when there are no questions, so Answers has to be tested for emptiness first, as
    // OnPicturesLoaded does.
    const records::ImageMapAnswersObjectsOption& Question() const { return StepData.Answers.at(currentOptionIndex); }
    // The sum is compared with a signed size; with 3 questions, index 2 is the last.
    bool IsLastQuestion() const { return currentOptionIndex + 1 >= std::ssize(StepData.Answers); }

    std::vector<records::ImageMapAnswersObjectsOption> userAnswers;
    int currentOptionIndex = 0;
    // Never set back, so a single mistake outside lite mode marks the whole answer.
    bool hasErred = false;
};
}
