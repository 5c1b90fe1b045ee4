/*
 * Fills the text and the picture variant of the multiple choice step from their records. Both set
 * the question first, through AskFor. The text step can then add its options and is ready within
 * OnAwake, while the picture step waits for its images and goes on in OnPicturesLoaded.
 */
#include "lesson_screens/view/multiple_choice/lesson_multiple_choice_screen_mediators.h"

namespace lesson_screens {

void LessonMultipleChoiceScreenMediator::OnAwake() {
    AskFor(StepData.multipleChoiceTextQuestion, StepData.multipleChoiceTextPrompt);
    std::vector<ChoiceOption> options;
    // Copies the record's options into the type that the view takes for texts and pictures alike.
    for (const auto& [text, isCorrect] : StepData.multipleChoiceTextOptions) options.push_back({text, isCorrect});
    View->SetMultipleChoiceTextsItems(options, ModeOf(StepData.multipleChoiceTextIsMultiple));
    // Comes last, when the options are in place.
    Ready();
}

QString LessonMultipleChoiceScreenMediator::GetCorrectStatementText(bool correct) const {
    return correct ? StepData.multipleChoiceTextAnswerText : StepData.multipleChoiceTextWrongAnswerText;
}

void LessonMultipleChoiceImagesScreenMediator::OnAwake() {
    AskFor(StepData.multipleChoiceImageQuestion, StepData.multipleChoiceImagePrompt);
    QStringList urls;
    for (const auto& option : StepData.multipleChoiceImageOptions) urls << option.multipleChoiceImageOptionImageUrl;
    // Ready is left to the callback: until then the step has a question but no options.
    LoadPictures(urls, {this, &LessonMultipleChoiceImagesScreenMediator::OnPicturesLoaded});
}

void LessonMultipleChoiceImagesScreenMediator::OnPicturesLoaded() {
    std::vector<ChoiceOption> options;
    // An option carries the picture's url where the other variant has its text; the tile later
    // shows the picture by that url.
    for (const auto& [url, isCorrect] : StepData.multipleChoiceImageOptions) options.push_back({url, isCorrect});
    View->SetImageItems(options, ModeOf(StepData.multipleChoiceImageIsMultiple));
    Ready();
}

QString LessonMultipleChoiceImagesScreenMediator::GetCorrectStatementText(bool correct) const {
    return correct ? StepData.multipleChoiceImageAnswerText : StepData.multipleChoiceImageWrongAnswerText;
}
}
