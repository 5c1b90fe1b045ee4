/*
 * Holds the data of messages, word lists, galleries, expandable lists, multiple choice and simple
 * input. Lists are vectors of small option structs, which keep the order they were given. In
 * multiple choice the solution is spread over the options as flags, while simple input has one
 * expected text. QuestionMode is the one derived field, and it is right once Complete has run
 * after Members.
 */
#pragma once
#include "records/record.h"

// Steps that are read, chosen from or answered with a word.
namespace records {
// MESSAGE
struct LessonStepDataTextInstruction {
    QString messageTitle;
    QString messageText;
    QString messageImageUrl; // blank: the module's picture

    void Members(Fields& f);
};

struct WordsListOption {
    QString wordsListOptionText;

    void Members(Fields& f);
};

struct LessonStepDataWordsList {
    QString wordsListPrompt;
    // Each word is wrapped in a struct, since an item in the record is an object with a key and
    // not a bare string.
    std::vector<WordsListOption> wordsListOptions;

    void Members(Fields& f);
};

struct ImageGalleryOption {
    QString galleryOptionImageUrl;
    QString galleryOptionTitle;

    void Members(Fields& f);
};

// GALLERY and COLLECTION_IMAGE
struct LessonStepDataImageGallery {
    QString galleryPrompt;
    std::vector<ImageGalleryOption> galleryOptions;

    void Members(Fields& f);
};

struct ExpandableListOption {
    QString Title;
    QString Text;
    QString SpriteUrl;

    void Members(Fields& f);
};

struct LessonStepDataExpandableList {
    std::vector<ExpandableListOption> Options;
    QString Prompt;
    QString Question;

    void Members(Fields& f);
};

// An option starts out as not correct and has to be marked.
struct MultipleChoiceTextOption {
    QString multipleChoiceTextOptionText;
    bool multipleChoiceTextOptionIsCorrect = false;

    void Members(Fields& f);
};

struct LessonStepDataMultipleChoice {
    QString multipleChoiceTextPrompt;
    QString multipleChoiceTextQuestion;
    std::vector<MultipleChoiceTextOption> multipleChoiceTextOptions;
    QString multipleChoiceTextAnswerText;
    QString multipleChoiceTextWrongAnswerText;
    // Separate from the flags on the options; change both together when a question gets a second
    // right answer.
    bool multipleChoiceTextIsMultiple = false;

    void Members(Fields& f);
};

// An image option has no title, so the URL is all that describes it.
struct MultipleChoiceImageOption {
    QString multipleChoiceImageOptionImageUrl;
    bool multipleChoiceImageOptionIsCorrect = false;

    void Members(Fields& f);
};

struct LessonStepDataMultipleChoiceImages {
    QString multipleChoiceImagePrompt;
    QString multipleChoiceImageQuestion;
    QString multipleChoiceImageAnswerText;
    QString multipleChoiceImageWrongAnswerText;
    bool multipleChoiceImageIsMultiple = false;
    std::vector<MultipleChoiceImageOption> multipleChoiceImageOptions;

    void Members(Fields& f);
};

// PASSWORD is the first name and so the value of InputMode before it is read.
enum class SimpleInputStepMode { PASSWORD, TEXT };
// FULL_STRING_STRICT is likewise the starting value, the stricter of the two.
enum class SimpleInputStepValidationMode { FULL_STRING_STRICT, FULL_STRING_LIGHT };
// Not read from a key. TEXT comes first, so a step without Complete looks like a text question
// even if it has an image.
enum class SimpleInputQuestionMode { TEXT, IMAGE };

struct LessonStepDataSimpleInput {
    QString simpleInputPrompt;
    QString simpleInputQuestion;
    QString simpleInputAnswer;
    QString simpleInputQuestionImageUrl;
    SimpleInputStepValidationMode ValidationMode{};
    SimpleInputStepMode InputMode{};
    QString simpleInputWrongAnswerText;
    QString simpleInputAnswerText;
    SimpleInputQuestionMode QuestionMode{}; // IMAGE when the URL is present, even empty

    void Members(Fields& f);
    // Call it again after a change to simpleInputQuestionImageUrl, or QuestionMode goes on
    // describing the old one.
    void Complete();
};
}
