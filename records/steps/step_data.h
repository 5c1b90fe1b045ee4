#pragma once
#include "records/lessons/lesson_step.h"
#include "records/steps/cards_and_maps.h"
#include "records/steps/films_and_words.h"
#include "records/steps/ordering_and_numbers.h"
#include "records/steps/palace_step.h"
#include "records/steps/reading_and_choices.h"

// The content of each kind of step, a file for each family, and the answers that are records. A "prompt" is the instruction under
// the question; "…AnswerText" and "…WrongAnswerText" are what the learner reads after answering.
namespace records {
// Reads a step's content as the record of its type and writes it again; null for the types without content.
// Throws RecordException where a screen could not read it.
QJsonValue rewriteStepData(const LessonStep& step, UnknownKeys unknown = UnknownKeys::Ignore);
}
