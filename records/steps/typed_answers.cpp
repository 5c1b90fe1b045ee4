/*
 * Judges what a learner typed for simple inputs, numbers, addresses and lists to be recalled. Each
 * judge first brings the typed text and the right answer to a common form, then compares them
 * exactly or through IsStringsEqual, which forgives slips by the length of its second argument.
 * For a list that is not enough, since one input may suit several options. There, inputsAcceptedBy
 * collects the candidates and InputMatching hands them out. No judge keeps anything from one call
 * to the next.
 */
#include "records/steps/typed_answers.h"
#include <QRegularExpression>
#include <algorithm>
#include "records/steps/misspelling_distance.h"

namespace records {
namespace {
using MisspellingDistance::IsStringsEqual;

// Keyboards differ in whether an accent is part of its letter or follows it.
QString comparable(const QString& text) { return text.trimmed().normalized(QString::NormalizationForm_C); }

// Composing comes before lowering, so an "E" followed by its accent ends as the same single "é" as
// a typed "É".
QString plain(const QString& text) { return comparable(text).toLower(); }

// Lets "12-b" and "#12B" meet as "12b" and "12B"; letter case is left to the caller. Spaces inside
// the text stay, as isSameStreet splits at them.
QString withoutPunctuation(const QString& text) {
    static const QRegularExpression punctuation(R"re([.,#_\-@%&/|()"`])re");
    return comparable(text).remove(punctuation);
}

// Strict is for street names that begin with a number, where one slip names another street: "6th"
// is one letter away from "5th".
enum class FirstWord { Loose, Strict };

// Compares word by word, so slips are allowed for each word by the length of the right one, and
// both names need the same number of words. Two spaces in a row make an empty word between them,
// so "Fifth  Avenue" has three words and does not match "Fifth Avenue".
bool isSameStreet(const QString& typed, const QString& right, FirstWord firstWord) {
    const QStringList typedWords = withoutPunctuation(typed).toLower().split(' ');
    const QStringList rightWords = withoutPunctuation(right).toLower().split(' ');
    if (firstWord == FirstWord::Strict && typedWords.first() != rightWords.first()) return false;
    return std::ranges::equal(typedWords, rightWords,
                              [](const QString& word, const QString& rightWord) { return IsStringsEqual(word, rightWord); });
}

// Whether a wording is the main one behind an article, and so forgives the same slips: "a kangeroo" for "a kangaroo".
bool isMainWithArticle(const QString& wording, const QString& main) {
    return QStringList{"the " + main, "a " + main, "an " + main}.contains(wording);
}

// Expects all three texts in the form that plain gives. The main wording forgives slips, a main
// wording behind an article forgives them after the article, and any other wording has to match
// exactly.
bool acceptsInput(const QString& wording, const QString& main, const QString& input) {
    if (wording == main) return IsStringsEqual(input, main);
    if (!isMainWithArticle(wording, main)) return input == wording;
    // Cuts the main wording off the end and keeps the article with its space: "a kangaroo" less
    // the 8 letters of "kangaroo" leaves "a ". The input "a kangeroo" starts with that, and only
    // "kangeroo" is then compared for slips.
    const QString article = wording.chopped(main.size());
    return input.startsWith(article) && IsStringsEqual(QStringView(input).mid(article.size()), main);
}

// The positions of the inputs that an option accepts: by its main wording first, then by the others.
std::vector<int> inputsAcceptedBy(const ReorderInputOption& option, const QStringList& inputs) {
    const QStringList wordings = option.text.split(',');
    const QString main = plain(wordings.first());
    std::vector<int> accepted;
    // Wordings form the outer loop so that inputs matching the main one come first, and Place
    // prefers those. With "sofa, couch" and the inputs "couch" and "sofa" the list is 1, 0, so the
    // option takes input 1. A position may stand here twice when two wordings accept it; Free
    // turns the repeat away.
    for (const QString& wording : wordings)
        for (int position = 0; position < inputs.size(); ++position)
            if (acceptsInput(plain(wording), main, inputs[position])) accepted.push_back(position);
    return accepted;
}

// Gives each option an input of its own. First come, first served is not enough: "door" accepts "dog", and would take it from the
// option "dog", which does not accept "door". So an option gives its input up when it can have another.
struct InputMatching {
    // Indexed by option, while optionOfInput and asked are indexed by input. An input that no
    // option holds has -1 in optionOfInput.
    std::vector<std::vector<int>> acceptedByOption;
    std::vector<int> optionOfInput;
    std::vector<bool> asked;

    // Finds an input for the option, moving earlier options if needed. With "door" as option 0,
    // "dog" as option 1 and the inputs "dog", "door", option 0 first takes input 0. Option 1
    // accepts only input 0, so Free(0) places option 0 again, which moves to input 1, and option 1
    // gets input 0. When it fails, no assignment has changed.
    bool Place(int option) {
        const std::vector<int>& accepted = acceptedByOption[option];
        // This search has to come first: Free works only on an input that is held, as for an
        // unheld one it would call Place with -1.
        auto input = std::ranges::find_if(accepted, [&](int candidate) { return optionOfInput[candidate] < 0; });
        if (input == accepted.end()) input = std::ranges::find_if(accepted, [&](int candidate) { return Free(candidate); });
        if (input == accepted.end()) return false;
        optionOfInput[*input] = option;
        return true;
    }

    bool Free(int input) {
        // Each input is asked once in a round. Without this, two options that want the same inputs
        // would send each other looking without end.
        if (asked[input]) return false;
        asked[input] = true;
        return Place(optionOfInput[input]);
    }
};
}

bool judgeSimpleInput(const LessonStepDataSimpleInput& step, const QString& typed) {
    const QString input = comparable(typed);
    const QString answer = comparable(step.simpleInputAnswer);
    // An empty text is wrong even where the step's answer is empty as well.
    if (input.isEmpty()) return false;
    switch (step.ValidationMode) {
        case SimpleInputStepValidationMode::FULL_STRING_STRICT:
            return input == answer;
        case SimpleInputStepValidationMode::FULL_STRING_LIGHT:
            // The answer stands second, so its length sets the allowance: "cat" forgives "ca" but
            // not "cub".
            return IsStringsEqual(input.toLower(), answer.toLower());
    }
    return false;
}

std::optional<QString> numberIn(const QString& typed) {
    // Digits have to follow the separator, and there can be only one separator: ",5" is a number,
    // while "1." and "1,000.5" are not.
    static const QRegularExpression number("^[+-]?([0-9]*[.,])?[0-9]+$");
    if (!typed.trimmed().contains(number)) return {};
    return typed.trimmed().replace(',', '.');
}

bool judgeNumber(const LessonStepDataNumbers& step, const QString& typed) {
    const auto number = numberIn(typed);
    // The first check matters when neither text is a number: two empty optionals are equal, and
    // the answer would count as right.
    return number && number == numberIn(step.numberAnswer);
}

// Judges each part whatever the format is, so the verdict can be shown part by part; the format
// decides only isRight. A part that is null in the step is never right, even if nothing was typed
// for it.
AddressVerdict judgeAddress(const LessonStepDataAddress& step, const LessonStepDataAnswerAddress& typed) {
    AddressVerdict verdict;
    // For a city it is the length of what was typed that decides how many slips are allowed.
    verdict.city = !step.addressCity.isNull() && IsStringsEqual(plain(step.addressCity), plain(typed.addressCity));
    // The state is compared as it stands, letter case included: "georgia" is not "Georgia".
    verdict.state = !step.addressUSState.isNull() && typed.addressUSState == step.addressUSState;
    verdict.zip = !step.addressZip.isNull() && withoutPunctuation(typed.addressZip) == withoutPunctuation(step.addressZip);
    verdict.streetNumber = !step.addressStreetNumber.isNull() && withoutPunctuation(typed.addressStreetNumber).toLower() ==
                                                                     withoutPunctuation(step.addressStreetNumber).toLower();
    // A blank alternative is skipped, because it would come down to a single empty word, just as a
    // street name left blank does.
    const QString& alternative = step.addressAlternativeNumericStreetName;
    verdict.streetName = !step.addressStreetName.isNull() &&
                         (isSameStreet(typed.addressStreetName, step.addressStreetName, FirstWord::Loose) ||
                          (!alternative.trimmed().isEmpty() && isSameStreet(typed.addressStreetName, alternative, FirstWord::Strict)));

    // A format that is neither of these two leaves this false, and with it isRight.
    const bool isRestRight =
        step.Format == AddressFormat::CITY_US_STATE_ZIP
            ? verdict.zip
            : step.Format == AddressFormat::STREET_NUMBER_STREET_NAME_CITY_US_STATE && verdict.streetName && verdict.streetNumber;
    verdict.isRight = verdict.city && verdict.state && isRestRight;
    return verdict;
}

std::vector<int> judgeReorderInput(const ReorderInputData& step, const QStringList& typed) {
    const int count = int(step.options.size());
    QStringList inputs;
    // Inputs beyond the number of options are dropped, which keeps each position within
    // optionOfInput.
    for (const QString& text : typed.mid(0, count)) inputs.append(plain(text));

    InputMatching matching{.optionOfInput = std::vector<int>(count, -1)};
    for (int option = 0; option < count; ++option) {
        std::vector<int>& accepted = matching.acceptedByOption.emplace_back(inputsAcceptedBy(step.options[option], inputs));
        // In strict order an option may take only the input at its own position, so no option can
        // push another aside.
        if (step.OrderMode == ReorderInputOrderMode::Strict) std::erase_if(accepted, [&](int position) { return position != option; });
        // Starts a new round for each option; marks left from the last one would keep held inputs
        // from being asked again.
        matching.asked.assign(count, false);
        matching.Place(option);
    }

    // Indexed by input, not by option: a match gives the input's own position, whichever option
    // took it.
    std::vector<int> results(count);
    for (int position = 0; position < count; ++position) results[position] = matching.optionOfInput[position] < 0 ? -1 : position;
    return results;
}
}
