/*
 * Maps the quiz to JSON and gives defaults to settings that were left out. Members pairs keys with
 * fields, and Complete then runs on what was read, so that alignments and the video shape no
 * longer hold None. New applies the same defaults to a step made in code.
 */
#include "records/config/config_quiz.h"

namespace records {
void QuizEmojiOption::Members(Fields& f) {
    f("n", EmojiName);
    f("i", ImageUrlIos);
    f("a", ImageUrlAndroid);
}

void QuizSelectOption::Members(Fields& f) {
    f("e", Emoji);
    f("t", Text);
    f("a", AdditionalText);
    f("l", AdditionalTextAlignment);
    f("w", AdditionalTextLabelWidth);
}

void QuizSelectOption::Complete() {
    // None is the enum's 0 and so stands for a missing key; a given 2 (Center) is kept.
    if (AdditionalTextAlignment == TextAlignment::None) AdditionalTextAlignment = TextAlignment::Left;
}

// These keys differ from QuizSelectOption's: "a" is the emoji here but the additional text there.
void QuizThemeSelectOption::Members(Fields& f) {
    f("a", Emoji);
    f("b", Text);
    f("c", AdditionalText);
    f("l", AdditionalTextAlignment);
    f("w", AdditionalTextLabelWidth);
    f("d", Theme);
}

void QuizThemeSelectOption::Complete() {
    if (AdditionalTextAlignment == TextAlignment::None) AdditionalTextAlignment = TextAlignment::Right;
}

void QuizReviewOption::Members(Fields& f) {
    f("r", Rating);
    f("t", Text);
}

void QuizReviewSection::Members(Fields& f) {
    f("u", IconUrl);
    f("t", Title);
    // Without OmitEmpty an empty list is written as []; with it the key is left out.
    f("r", Reviews, Field::OmitEmpty);
}

void QuizSummaryOption::Members(Fields& f) {
    f("i", StepIndex);
    f("t", Title);
}

void QuizStepData::Members(Fields& f) {
    f("t", StepType);
    f("b", ShowBackButton);
    f("c", ShowCounter);
    f("h", Heading);
    f("k", HeadingDark);
    f("x", HeadingAlignment);
    f("s", Subheading);
    f("y", SubheadingAlignment);
    f("l", ButtonLabel);
    f("u", ImageUrl);
    f("o", SelectOptions, Field::OmitEmpty);
    f("i", ButtonAction);
    f("e", ScaleSelectEmojis, Field::OmitEmpty);
    f("j", InputType);
    f("v", VideoUrl);
    f("n", VideoThumbnailUrl);
    f("z", VideoResolution);
    f("p", Bulletpoints);
    f("m", SummarySteps);
    // The other members take up all 26 single letters, so this key, like that of any further
    // member, has to be longer.
    f("to", ThemeSelectOptions, Field::OmitEmpty);
    f("d", LoaderDuration);
    f("a", ReviewsIOS);
    f("f", ReviewsAndroid);
    f("r", AutoScrollEnabled);
    f("g", AutoScrollTimeout);
    f("q", LoaderColorLight);
    f("w", LoaderColorDark);
}

void QuizStepData::Complete() {
    if (HeadingAlignment == TextAlignment::None) HeadingAlignment = TextAlignment::Center;
    if (SubheadingAlignment == TextAlignment::None) SubheadingAlignment = TextAlignment::Center;
    // The qualified name reaches the enum; inside the class the plain one means the member.
    if (VideoResolution == records::VideoResolution::None) VideoResolution = records::VideoResolution::_16x9;
}

QuizStepData QuizStepData::New() {
    QuizStepData step;
    step.Complete();
    return step;
}

// Changes this very step, so copy it first. A second call puts "(Copy) " in front again;
// HeadingDark keeps its text.
QuizStepData& QuizStepData::UpdateAsCopy() {
    Heading.prepend("(Copy) ");
    return *this;
}

void ConfigQuiz::Members(Fields& f) {
    f("a", AppearanceMoment);
    f("s", Steps);
}
}
