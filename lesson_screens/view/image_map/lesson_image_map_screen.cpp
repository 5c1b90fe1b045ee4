/*
 * Asks for objects in a picture, one question after another. Once the picture has loaded, a tap
 * enables the check, and the check marks the object and leads to the next question or to the end.
 * currentOptionIndex tells which question is on, and userAnswers gains an entry for each one
 * settled. A step without questions offers Continue as soon as the picture is there.
 */
#include "lesson_screens/view/image_map/lesson_image_map_screen.h"
#include <QSet>

namespace lesson_screens {

void LessonImageMapScreenView::SetContent(const records::LessonStepDataImageMap& step) {
    image->Show(step.imageMapImageUrl);
    Grid().SetContent(step.GridSize, step.Options);
}

void LessonImageMapScreenView::OnViewEnable() { BindTorvikEvent(Grid().onSelected, &LessonImageMapScreenView::SetMainButtonEnabled, true); }

void LessonImageMapScreenMediator::OnAwake() {
    SetMainButton(LessonButtonKind::Check, false);
    LoadPictures({StepData.imageMapImageUrl}, {this, &LessonImageMapScreenMediator::OnPicturesLoaded});
}

void LessonImageMapScreenMediator::OnPicturesLoaded() {
    View->SetContent(StepData);
    StepData.Answers.empty() ? SetMainButton(LessonButtonKind::Continue, true) : UpdateHeaderWithCurrentOption();
    Ready();
}

void LessonImageMapScreenMediator::UpdateHeaderWithCurrentOption() {
    ShowQuestion(currentOptionIndex, int(StepData.Answers.size()), Question().Title);
}

void LessonImageMapScreenMediator::OnCheck() {
    // As sets, the cells match whatever their order, and duplicates do not count.
    const auto asSet = [](const std::vector<QPoint>& cells) { return QSet<QPoint>(cells.begin(), cells.end()); };
    const auto* selected = View->Grid().Selected();
    const bool isCorrect = selected && asSet(selected->Cells) == asSet(Question().Cells);
    // This deselects the object, but its entry stays in the grid, so the pointer taken above can
    // still be read below.
    View->Grid().StateCheck(isCorrect);
    // In lite mode a mistake is neither recorded nor paid for: the question stays on, input stays
    // open, and the wrong object cannot be picked again.
    if (!isCorrect && IsInLiteMode()) return SetMainButton(LessonButtonKind::Check, false);

    View->BlockInput(true);
    userAnswers.push_back(records::ImageMapAnswersObjectsOption::New(Question().Title, selected ? selected->CellsRaw : ""));
    if (!isCorrect) PayForMistake();
    SetMainButton(IsLastQuestion() ? LessonButtonKind::Continue : LessonButtonKind::Next, true);
    if (IsLastQuestion()) OnAnswer();
}

// The heart for the last question is the one that every wrong answer costs.
void LessonImageMapScreenMediator::PayForMistake() {
    hasErred = true;
    if (HeartsController->IsNoHearts()) return TakeHeart();
    View->Grid().HighlightAnswer(Question().Cells);
    if (IsLastQuestion()) return;
    TakeHeart();
    if (HeartsController->IsNoHearts()) OpenNotEnoughHearts();
}

void LessonImageMapScreenMediator::OnNext() {
    // Lifts the block that OnCheck set. HideValidation then clears the marks, so objects that were
    // wrong for the last question can be picked for this one.
    View->BlockInput(false);
    View->HideValidation();
    ++currentOptionIndex;
    UpdateHeaderWithCurrentOption();
}

JudgedAnswer LessonImageMapScreenMediator::GetAnswer() const { return {records::toJson(userAnswers), !hasErred}; }
}
