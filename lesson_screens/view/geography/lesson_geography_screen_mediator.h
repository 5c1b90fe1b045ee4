/*
 * Declares the mediator that puts the questions of a geography step one after another. In learning
 * mode nothing is asked or judged, so hearts and the correct statement are switched off.
 */
#pragma once
#include "lesson_screens/view/geography/lesson_geography_screen_view.h"
#include "lesson_screens/view/shell/question_cycle_mediator.h"

namespace lesson_screens {

class LessonGeographyScreenMediator final : public QuestionCycleMediator<LessonGeographyScreenView, records::LessonStepDataGeography> {
    struct Option {
        int id;
        QString name;
    };

    bool HasCorrectStatement() const override { return !StepData.IsLearning; }
    bool HeartsVisible() const override { return QuestionCycleMediator::HeartsVisible() && !StepData.IsLearning; }
    void OnAwake() override;
    void OnMapRead(const RegionMap& map);
    void AddOption(int id, const QString& name);
    // Needs a valid countryIndex: at() throws when the list is empty or used up.
    void AskCurrent() { ShowQuestion(countryIndex, QuestionsMax(), options.at(countryIndex).name); }
    void OnCheck() override;
    void OnNext() override;
    void OnAnswer() override;
    JudgedAnswer GetAnswer() const override; // the share of the questions that were right at the first try
    int QuestionsMax() const { return int(options.size()); }

    std::vector<Option> options;
    int countryIndex = 0;
    // Goes up by at most one per question, so it cannot exceed QuestionsMax().
    int questionsFailed = 0;
    bool failedOnCurrentCountry = false;
};
}
