/*
 * Runs a geography step, either as free exploration or as a series of questions. The map is read
 * in the background; once it is there, the view gets it, the questions are collected and the first
 * one is asked. A right check leads on to the next question or the end, a wrong one lets the user
 * choose again. Failures are counted per question, and the score comes from that count.
 */
#include "lesson_screens/view/geography/lesson_geography_screen_mediator.h"
#include "engine/scene/background.h"
#include "lesson_screens/lesson_utilities.h"

namespace lesson_screens {

void LessonGeographyScreenMediator::OnAwake() {
    View->SetMainButtonEnabled(false);
    View->ShowLoading();
    // The step is captured by copy, so the reading job needs nothing from this object.
    Background::Run([step = StepData] { return RegionMap::Read(step); }, {this, &LessonGeographyScreenMediator::OnMapRead});
}

void LessonGeographyScreenMediator::OnMapRead(const RegionMap& map) {
    // Must come before AddOption, which asks the view what is on the map.
    View->SetContent(StepData, map);
    if (StepData.Mode == records::Mode::City)
        for (const auto& city : StepData.Cities) AddOption(city.id, city.name);
    else
        for (const auto& country : StepData.Countries) AddOption(country.id, country.name);
    if (StepData.Randomize) options = LessonUtilities::Shuffle(options);

    if (StepData.IsLearning)
        View->SetHeader("Click on any " + View->ItemWord(false));
    else
        options.empty() ? View->SetMainButtonEnabled(true) : AskCurrent();
    Ready();
    View->HideLoading();
}

// A question about a place that the map lacks could never be answered.
void LessonGeographyScreenMediator::AddOption(int id, const QString& name) {
    if (!View->IsOnMap(id)) return Log.Warn("The map has no place with the id '{0}': '{1}' is left out", id, name);
    options.push_back({id, name});
}

void LessonGeographyScreenMediator::OnCheck() {
    if (View->StateCheck(options.at(countryIndex).id)) {
        const bool isLast = countryIndex + 1 == QuestionsMax();
        if (isLast) View->SetHeader("The step is complete!");
        return SetMainButton(isLast ? LessonButtonKind::Continue : LessonButtonKind::Next, true);
    }
    // Choosing another place enables the button again.
    View->SetMainButtonEnabled(false);
    // Lite mode takes no hearts and counts no failures. Otherwise the first miss on a question
    // counts and further ones do not.
    if (IsInLiteMode() || std::exchange(failedOnCurrentCountry, true)) return;
    ++questionsFailed;
    TakeHeart();
}

void LessonGeographyScreenMediator::OnNext() {
    View->StateNext();
    ++countryIndex;
    failedOnCurrentCountry = false;
    AskCurrent();
}

void LessonGeographyScreenMediator::OnAnswer() {
    if (!StepData.IsLearning) View->StateAnswered();
    QuestionCycleMediator::OnAnswer();
}

JudgedAnswer LessonGeographyScreenMediator::GetAnswer() const {
    // Returning here also avoids 0 / 0 when there are no questions.
    if (questionsFailed == 0) return {1.0, true};
    // One failure in four questions gives (4 - 1) / 4 = 0.75.
    return {double(QuestionsMax() - questionsFailed) / QuestionsMax(), false};
}
}
