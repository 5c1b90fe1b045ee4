#include "backend/internal/scoring.h"
#include <QJsonArray>
#include <QSet>
#include "records/steps/typed_answers.h"

namespace backend {
namespace {

template <class Data, class... Kinds>
concept OneOf = (std::same_as<Data, Kinds> || ...);

// The share of the places 0 to count - 1 that are right.
template <class IsRight> double ShareOfPlaces(qsizetype count, IsRight isRight) {
    int right = 0;
    for (int place = 0; place < count; ++place) right += isRight(place) ? 1 : 0;
    return count == 0 ? 0 : double(right) / double(count);
}

template <class Options> double ShareInPlace(const Options& options, const QJsonValue& answer) {
    return ShareOfPlaces(options.size(), [&](int place) { return answer[place] == place; });
}

template <class Option> bool ChoseRight(const std::vector<Option>& options, bool Option::*isCorrect, const QJsonValue& answer) {
    QSet<int> right;
    for (int id = 0; id < std::ssize(options); ++id) {
        if (options[id].*isCorrect) right.insert(id);
    }
    QSet<int> chosen;
    for (const QJsonValue id : answer.toArray()) chosen.insert(id.toInt(-1));
    return chosen == right;
}

template <class Record> std::optional<Record> AnswerAs(const QJsonValue& answer) {
    try {
        return records::fromJson<Record>(answer);
    } catch (const records::RecordException&) { return std::nullopt; }
}

double Share(const records::LessonStepDataMultipleChoice& data, const QJsonValue& answer) {
    return ChoseRight(data.multipleChoiceTextOptions, &records::MultipleChoiceTextOption::multipleChoiceTextOptionIsCorrect, answer);
}

double Share(const records::LessonStepDataMultipleChoiceImages& data, const QJsonValue& answer) {
    return ChoseRight(data.multipleChoiceImageOptions, &records::MultipleChoiceImageOption::multipleChoiceImageOptionIsCorrect, answer);
}

double Share(const records::LessonStepDataDragToMatch& data, const QJsonValue& answer) {
    return ShareInPlace(data.dragToMatchOptions, answer);
}

double Share(const records::LessonStepDataDragToMatchText& data, const QJsonValue& answer) {
    return ShareInPlace(data.dragToMatchTextOptions, answer);
}

double Share(const records::LessonStepDataReorder& data, const QJsonValue& answer) { return ShareInPlace(data.reorderTextOptions, answer); }

double Share(const records::LessonStepDataCategorise&, const QJsonValue& answer) { return answer.toBool(); }

double Share(const records::LessonStepDataNumbers& data, const QJsonValue& answer) { return records::judgeNumber(data, answer.toString()); }

double Share(const records::LessonStepDataBinaryDigits& data, const QJsonValue& answer) { return answer == data.binaryDigitsAnswer; }

double Share(const records::LessonStepDataAdvancedNumber& data, const QJsonValue& answer) { return answer == data.numberAdvancedAnswer; }

double Share(const records::LessonStepDataSimpleInput& data, const QJsonValue& answer) {
    return records::judgeSimpleInput(data, answer.toString());
}

double Share(const records::LessonStepDataDate& data, const QJsonValue& answer) {
    const bool yearless = data.Mode == records::DateStepMode::MonthDay;
    const QString right = data.dateAnswer.date().toString(Qt::ISODate);
    const int compared = yearless ? QLatin1String("yyyy-").size() : 0;
    return answer.toString().mid(compared) == right.mid(compared);
}

double Share(const records::ReorderInputData& data, const QJsonValue& answer) {
    const QStringList typed = AnswerAs<QStringList>(answer).value_or(QStringList());
    const std::vector<int> results = records::judgeReorderInput(data, typed);
    // A line that may stay empty is no mistake, but it recalls nothing.
    return ShareOfPlaces(std::ssize(results), [&](int place) { return results[place] >= 0 && !typed.value(place).trimmed().isEmpty(); });
}

double Share(const records::LessonStepDataAddress& data, const QJsonValue& answer) {
    const auto typed = AnswerAs<records::LessonStepDataAnswerAddress>(answer);
    return typed && records::judgeAddress(data, *typed).isRight;
}

double Share(const records::LessonStepDataFlashCards& data, const QJsonValue& answer) {
    return ShareOfPlaces(std::ssize(data.flashCardsOptions), [&](int place) { return answer[place]["isCorrect"].toBool(); });
}

double Share(const records::LessonStepDataImageMap& data, const QJsonValue& answer) {
    const auto cellsOf = [](const records::ImageMapAnswersObjectsOption& object) {
        return QSet<QPoint>(object.Cells.begin(), object.Cells.end());
    };
    return ShareOfPlaces(std::ssize(data.Answers), [&](int place) {
        const auto chosen = AnswerAs<records::ImageMapAnswersObjectsOption>(answer[place]);
        return chosen && cellsOf(*chosen) == cellsOf(data.Answers[place]);
    });
}

double Share(const records::LessonStepDataPlayingCards& data, const QJsonValue& answer) {
    const QStringList& cards = data.playingCardsSequence;
    return ShareOfPlaces(cards.size(), [&](int place) { return answer[place] == cards[place]; });
}

// The screens of these two count for themselves.
template <OneOf<records::LessonStepDataGeography, records::LessonStepDataMemoryPalace> Data>
double Share(const Data&, const QJsonValue& answer) {
    return std::clamp(answer.toDouble(), 0.0, 1.0);
}

// What is read, watched or waited for.
template <OneOf<records::LessonStepDataTextInstruction, records::LessonStepDataWordsList, records::LessonStepDataImageGallery,
                records::LessonStepDataExpandableList, records::LessonStepDataVideo, records::LessonStepDataRandomWords,
                records::LessonStepDataTimer, records::LessonStepDataFeedback>
              Data>
std::optional<double> Share(const Data&, const QJsonValue&) {
    return std::nullopt;
}

}

std::optional<double> ShareOf(const records::LessonStep& step, const QJsonValue& answer) {
    return records::visitStepData(step, [&](const auto& data) -> std::optional<double> { return Share(data, answer); });
}

}
