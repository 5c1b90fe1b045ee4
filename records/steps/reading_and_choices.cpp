/*
 * Ties the keys of steps that are read, chosen from or answered with a word to their fields. Lists
 * of options are passed as one field, and the option type's own Members names the keys within an
 * item. The key strings are the contract with the stored records, so a field may be renamed but
 * its key may not. Simple input is the one step here with a Complete, which derives the kind of
 * question from what Members filled in.
 */
#include "records/steps/reading_and_choices.h"

namespace records {
void LessonStepDataTextInstruction::Members(Fields& f) {
    f("messageTitle", messageTitle);
    f("messageText", messageText);
    f("messageImageUrl", messageImageUrl);
}

void WordsListOption::Members(Fields& f) { f("wordsListOptionText", wordsListOptionText); }

void LessonStepDataWordsList::Members(Fields& f) {
    f("wordsListPrompt", wordsListPrompt);
    f("wordsListOptions", wordsListOptions);
}

void ImageGalleryOption::Members(Fields& f) {
    // Gallery keys start with "gallery", without the "image" that the struct names have.
    f("galleryOptionImageUrl", galleryOptionImageUrl);
    f("galleryOptionTitle", galleryOptionTitle);
}

void LessonStepDataImageGallery::Members(Fields& f) {
    f("galleryPrompt", galleryPrompt);
    f("galleryOptions", galleryOptions);
}

void ExpandableListOption::Members(Fields& f) {
    f("expandableListOptionTitle", Title);
    f("expandableListOptionText", Text);
    // The key says ImageUrl but the field is SpriteUrl; both mean the same value.
    f("expandableListOptionImageUrl", SpriteUrl);
}

void LessonStepDataExpandableList::Members(Fields& f) {
    f("expandableListOptions", Options);
    f("expandableListPrompt", Prompt);
    f("expandableListQuestion", Question);
}

void MultipleChoiceTextOption::Members(Fields& f) {
    f("multipleChoiceTextOptionText", multipleChoiceTextOptionText);
    // The flag sits on the option, so the right answers move along when the options are shuffled.
    f("multipleChoiceTextOptionIsCorrect", multipleChoiceTextOptionIsCorrect);
}

void LessonStepDataMultipleChoice::Members(Fields& f) {
    f("multipleChoiceTextPrompt", multipleChoiceTextPrompt);
    f("multipleChoiceTextQuestion", multipleChoiceTextQuestion);
    f("multipleChoiceTextOptions", multipleChoiceTextOptions);
    f("multipleChoiceTextAnswerText", multipleChoiceTextAnswerText);
    f("multipleChoiceTextWrongAnswerText", multipleChoiceTextWrongAnswerText);
    // Taken from the record and not worked out from the options, so it can be true even where a
    // single option is marked correct.
    f("multipleChoiceTextIsMultiple", multipleChoiceTextIsMultiple);
}

void MultipleChoiceImageOption::Members(Fields& f) {
    f("multipleChoiceImageOptionImageUrl", multipleChoiceImageOptionImageUrl);
    f("multipleChoiceImageOptionIsCorrect", multipleChoiceImageOptionIsCorrect);
}

void LessonStepDataMultipleChoiceImages::Members(Fields& f) {
    f("multipleChoiceImagePrompt", multipleChoiceImagePrompt);
    f("multipleChoiceImageQuestion", multipleChoiceImageQuestion);
    f("multipleChoiceImageAnswerText", multipleChoiceImageAnswerText);
    f("multipleChoiceImageWrongAnswerText", multipleChoiceImageWrongAnswerText);
    f("multipleChoiceImageIsMultiple", multipleChoiceImageIsMultiple);
    // The options come last here and before the answer texts in the text version. Both use
    // separate keys, so neither can stand in for the other.
    f("multipleChoiceImageOptions", multipleChoiceImageOptions);
}

void LessonStepDataSimpleInput::Members(Fields& f) {
    f("simpleInputPrompt", simpleInputPrompt);
    f("simpleInputQuestion", simpleInputQuestion);
    f("simpleInputAnswer", simpleInputAnswer);
    f("simpleInputQuestionImageUrl", simpleInputQuestionImageUrl);
    f.ByName("simpleInputValidationMode", ValidationMode);
    // The key speaks of a representation mode, while the field is InputMode. Both modes here go
    // through ByName, as the fields are enums and not text.
    f.ByName("simpleInputRepresentationMode", InputMode);
    f("simpleInputWrongAnswerText", simpleInputWrongAnswerText);
    f("simpleInputAnswerText", simpleInputAnswerText);
}

void LessonStepDataSimpleInput::Complete() {
    // Asks whether the URL is null, not whether it is empty: "" gives IMAGE and a URL that was
    // never set gives TEXT. Using isEmpty() would change the first case.
    QuestionMode = simpleInputQuestionImageUrl.isNull() ? SimpleInputQuestionMode::TEXT : SimpleInputQuestionMode::IMAGE;
}
}
