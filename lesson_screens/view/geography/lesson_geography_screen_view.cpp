/*
 * Turns taps on the map into a selection to be checked or, while learning, into a tally of places
 * seen. When asked for an answer, the user selects one place, the mediator calls StateCheck with
 * the right id, and StateNext or StateAnswered then clears the board. While learning, a tap shows
 * the place's caption, and the main button counts down until every place has been touched. Names
 * come from the step's records, positions and descriptions from the map's options.
 */
#include "lesson_screens/view/geography/lesson_geography_screen_view.h"

namespace lesson_screens {

void LessonGeographyScreenView::SetContent(const records::LessonStepDataGeography& step, const RegionMap& regionMap) {
    mode = step.Mode;
    // The first region counts; further ones are ignored.
    region = step.Regions.empty() ? records::Region::None : step.Regions.front();
    isLearning = step.IsLearning;
    for (const auto& country : step.Countries) {
        // emplace leaves the existing entry alone, so the first of two records with the same id
        // wins.
        if (!countries.emplace(country.id, country).second)
            Log.Warn("SetContentCountries: There is already a country with an id '{0}'. '{1}' has the same id!", country.id, country.name);
    }
    for (const auto& city : step.Cities) {
        if (!cities.emplace(city.id, city).second)
            Log.Warn("SetContentCities: There is already a city with an id '{0}'. '{1}' has the same id!", city.id, city.name);
    }
    map->EnableRegion(regionMap);
    UpdateZoomButtons();
    // Needs the map's options, so it follows EnableRegion.
    if (isLearning) UpdateCountLabel();
}

void LessonGeographyScreenView::OnViewEnable() {
    BindTorvikEvent(map->OnOptionClick, &LessonGeographyScreenView::OnOptionClick);
    BindTorvikEvent(buttonZoomIn->OnClick, &LessonGeographyScreenView::Zoom, 1);
    BindTorvikEvent(buttonZoomOut->OnClick, &LessonGeographyScreenView::Zoom, -1);
    fadeTextComponent->Hide();
}

QString LessonGeographyScreenView::ItemWord(bool plural) const {
    if (mode == records::Mode::City) return plural ? "cities" : "city";
    if (region == records::Region::USA) return plural ? "states" : "state";
    return plural ? "countries" : "country";
}

void LessonGeographyScreenView::Zoom(int by) {
    map->ZoomTo(map->ZoomStep() + by);
    UpdateZoomButtons();
}

void LessonGeographyScreenView::UpdateZoomButtons() {
    // At the end of the range the button is dimmed, not disabled; ZoomTo ignores a press on it.
    buttonZoomOut->SetAlpha(map->ZoomStep() > 1 ? 1 : 0.5);
    buttonZoomIn->SetAlpha(map->ZoomStep() < MapComponent::ZoomStepsCount ? 1 : 0.5);
}

// A second tap takes the first one back. While learning, a city that is let go stays marked as seen.
void LessonGeographyScreenView::OnOptionClick(ButtonBase* option) {
    if (isLearning && mode == records::Mode::Country) {
        // The place stays in clickedOptions, so taking back the mark does not raise the count
        // again.
        if (option->State() == OptionState::Correct) return option->SetState(OptionState::Default);
        Learn(*option);
        return option->SetState(OptionState::Correct);
    }
    // Runs before the new choice is stored, so the old one loses its highlight even when the same
    // place is tapped.
    if (selected) selected->SetState(isLearning ? OptionState::Correct : OptionState::Default);
    selected = selected == option ? nullptr : option;
    if (!isLearning) SetMainButtonEnabled(selected);
    if (!selected) return;
    if (isLearning) Learn(*option);
    option->SetState(OptionState::Selected);
}

void LessonGeographyScreenView::Learn(ButtonBase& option) {
    // A set, so a place touched twice counts once.
    clickedOptions << option.place.id;
    // From here on, a country with a picture that returns to Default looks clicked, not untouched.
    option.SetDefaultColorToClicked();
    if (MainButtonKind() == LessonButtonKind::Custom) UpdateCountLabel(); // not once the time has run out
    ShowCaption(option);
}

void LessonGeographyScreenView::UpdateCountLabel() {
    // Two of five places seen gives "3/5 countries left"; with one to go it reads "1/5 country
    // left".
    const int all = map->EnabledOptionsCount(), left = all - int(clickedOptions.size());
    SetMainButtonEnabled(left == 0);
    if (left == 0) return SetMainButtonKind(LessonButtonKind::Continue);
    SetMainButtonKind(LessonButtonKind::Custom, Format("{0}/{1} {2} left", left, all, ItemWord(left != 1)));
}

void LessonGeographyScreenView::ShowCaption(const ButtonBase& option) {
    const auto& place = option.place;
    // A marker in the lower half sends the caption to the top, and the other way round.
    fadeTextComponent->SetAtTop(option.marker.Position().y() > map->Item().Size().height() / 2); // it must not hide what it names
    if (mode == records::Mode::Country)
        return fadeTextComponent->ShowMessage(countries.at(place.id).name, option.Association(), option.Description(), place.note);
    const auto& city = cities.at(place.id);
    const auto country = countries.find(city.countryId);
    // The step need not list the city's country; the caption then starts with the city itself.
    if (country == countries.end()) return fadeTextComponent->ShowMessage(city.name, {}, option.Description(), place.note);
    fadeTextComponent->ShowMessage(country->second.name, city.name, option.Description(), place.note);
}

bool LessonGeographyScreenView::StateCheck(int rightId) {
    // The selection is used up by the check, so another try needs another tap. With nothing
    // selected the check fails and marks nothing.
    auto* checked = std::exchange(selected, nullptr);
    if (!checked) return false;
    const bool isCorrect = checked->place.id == rightId;
    checked->SetState(isCorrect ? OptionState::Correct : OptionState::Wrong);
    // A wrong place stays marked and deaf to taps until the next question.
    checked->SetInteractable(false);
    // After a right answer the whole map is locked but keeps its colours, so the result can be
    // seen.
    if (isCorrect) map->UpdateEnabledRegion(false, false);
    isCorrect ? fadeTextComponent->Hide() : ShowCaption(*checked);
    return isCorrect;
}

void LessonGeographyScreenView::Reset(bool interactable) {
    // The pointer can simply be dropped, because the call below sets every option back to Default.
    selected = nullptr;
    map->UpdateEnabledRegion(interactable, true);
}
}
