/*
 * Takes a learner through a lesson and keeps the progress in the database. Start() opens a run,
 * HandOut() stamps, saves and returns the current step, Answer() scores it, and NextStep() moves
 * on and closes the run after the last one. No attempt stays in memory between requests: Find()
 * reads the row and fits it to the lesson's present content, and Save() writes it back. The counts
 * of starts and completions tell whether a run is open.
 */
#include "backend/internal/attempts.h"
#include "backend/internal/database.h"
#include "backend/internal/http.h"
#include "backend/internal/scoring.h"
#include "backend/internal/switchboard.h"
#include "records/lessons/lesson_exchange.h"

namespace backend {

// One row of attempts, joined to its lesson. Times are in milliseconds. While the run is open
// stepIndex points at a step; once it is closed it equals StepsCount(), so steps[stepIndex] must
// not be read then.
struct Attempts::Attempt {
    const LessonContent* lesson;
    qint64 id;
    qint64 user;
    int lessonId;
    int startedTimes;
    int completedTimes;
    int stepIndex;
    double score;
    double maxScore; // of the lesson as it was in this run
    qint64 timeActive;
    qint64 timeTotal;
    qint64 handedOutAt; // 0 once the step is answered
    qint64 createdAt;
    qint64 updatedAt;

    static constexpr qint64 LongestSpan = 10 * 60 * 1000; // a phone call or a night's sleep is no part of the lesson

    bool IsOpen() const { return startedTimes > completedTimes; }
    int StepsCount() const { return int(lesson->steps.size()); }

    // The time since the last exchange belongs to the run.
    void CountTime(qint64 now) {
        // Coming back after 8 hours adds 10 minutes, and a clock that was set back adds 0.
        timeTotal += std::clamp<qint64>(now - updatedAt, 0, LongestSpan);
        updatedAt = now;
    }

    void CountAnsweringTime(qint64 now) {
        const records::LessonStep& step = lesson->steps[stepIndex];
        // TimeLimit is in seconds: with a limit of 30, an answer after 45 seconds adds 30,000.
        timeActive += std::clamp<qint64>(now - handedOutAt, 0, step.HasTimer() ? step.TimeLimit * qint64(1000) : LongestSpan);
    }

    QJsonValue ToJson() const {
        return records::toJson(records::LessonAttempt{
            .id = int(id),
            .userId = int(user),
            .lessonId = lessonId,
            .timeTotal = double(timeTotal),
            .timeActive = double(timeActive),
            .score = std::min(score, maxScore), // a step may be worth less by now
            .scoreMax = maxScore,
            .TimeCreatedAt = QDateTime::fromMSecsSinceEpoch(createdAt, Qt::UTC),
            .TimeUpdatedAt = QDateTime::fromMSecsSinceEpoch(updatedAt, Qt::UTC),
            .StepIndex = stepIndex,
            .StepsCount = StepsCount(),
            .StartedTimes = startedTimes,
            .CompletedTimes = completedTimes,
            .Version = 1,
        });
    }

    QJsonObject WithStep() const {
        const QJsonValue step = IsOpen() ? records::toJson(lesson->steps[stepIndex]) : QJsonObject{{"id", 0}, {"stepType", "SCORE"}};
        return {{"attempt", ToJson()}, {"step", step}};
    }
};

QJsonObject Attempts::Curriculum(qint64 user, const QJsonObject&) {
    QJsonArray attempts;
    for (const int lessonId : LessonsBegun(user)) attempts.append(Find(user, lessonId)->ToJson());
    return {{"modules", content.modules}, {"attempts", attempts}};
}

QJsonObject Attempts::Start(qint64 user, const QJsonObject& request) {
    const qint64 now = switchboard.Now();
    // The row is made once and used again by later runs, so created_at stays. LessonId() throws
    // for an unknown lesson before a row is made.
    database.Run("INSERT OR IGNORE INTO attempts (user, lesson, created_at) VALUES (?, ?, ?)", {user, LessonId(request), now});
    Attempt attempt = Begun(user, request);
    // Starting over in an open run is no new start: 2 started and 1 completed stay so, while 2 and
    // 2 become 3 and 2.
    if (!attempt.IsOpen()) ++attempt.startedTimes;
    attempt.stepIndex = 0;
    attempt.score = 0;
    attempt.maxScore = attempt.lesson->maxScore;
    attempt.timeActive = 0;
    attempt.timeTotal = 0;
    // Old answers would otherwise count in the new score, which Answer() sums up from this table.
    database.Run("DELETE FROM answers WHERE attempt = ?", {attempt.id});
    return HandOut(attempt, now);
}

QJsonObject Attempts::Resume(qint64 user, const QJsonObject& request) {
    Attempt attempt = Begun(user, request);
    if (!attempt.IsOpen()) throw Refusal{404, "No run of this lesson is open"};
    return HandOut(attempt, switchboard.Now());
}

QJsonObject Attempts::Answer(qint64 user, const QJsonObject& request) {
    Attempt attempt = Begun(user, request);
    const auto sent = records::fromJson<records::LessonStepAnswerDto>(request);
    const std::vector<records::LessonStep>& steps = attempt.lesson->steps;
    const auto step = std::ranges::find(steps, sent.stepId, &records::LessonStep::Id);
    const auto index = step - steps.begin();
    if (step == steps.end() || index > attempt.stepIndex) throw Refusal{400, "This is not the current step"};
    // A late or repeated answer to an earlier step changes nothing. In a closed run every step is
    // an earlier one, so the code below sees open runs only.
    if (index < attempt.stepIndex) return {{"attempt", attempt.ToJson()}};

    const double points = step->maxScore * ShareOf(*step, sent.data).value_or(0);
    // An answer sent again for the current step takes the place of the first, and summing all the
    // points anew keeps it from counting twice.
    database.Run("REPLACE INTO answers VALUES (?, ?, ?, ?)", {attempt.id, step->Id, records::printJson(sent.data), points});
    attempt.score = database.Value("SELECT TOTAL(points) FROM answers WHERE attempt = ?", {attempt.id}).toDouble();
    const qint64 now = switchboard.Now();
    attempt.CountTime(now);
    // 0 means that the step was answered before: its answering time is counted once, and a span
    // from 0 would be cut to the full limit.
    if (attempt.handedOutAt != 0) attempt.CountAnsweringTime(now);
    attempt.handedOutAt = 0;
    Save(attempt);
    return {{"attempt", attempt.ToJson()}};
}

QJsonObject Attempts::NextStep(qint64 user, const QJsonObject& request) {
    Attempt attempt = Begun(user, request);
    if (!attempt.IsOpen()) return attempt.WithStep();
    const qint64 now = switchboard.Now();
    attempt.CountTime(now);
    ++attempt.stepIndex;
    // With 5 steps, moving on from index 4 gives 5, and the equal counts close the run.
    if (attempt.stepIndex == attempt.StepsCount()) attempt.completedTimes = attempt.startedTimes;
    return HandOut(attempt, now);
}

void Attempts::DeleteAll(qint64 user) { database.Run("DELETE FROM attempts WHERE user = ?", {user}); }

QMap<int, StoredAttempt> Attempts::Stored(qint64 user) {
    QMap<int, StoredAttempt> stored;
    for (const int lessonId : LessonsBegun(user)) {
        const Attempt attempt = *Find(user, lessonId);
        stored[lessonId] = {attempt.startedTimes, attempt.completedTimes, attempt.stepIndex, attempt.score};
        for (const Database::Row& row : database.Run("SELECT step, answer FROM answers WHERE attempt = ?", {attempt.id})) {
            stored[lessonId].answers[row[0].toInt()] = records::parseJson(row[1].toString());
        }
    }
    return stored;
}

int Attempts::LessonId(const QJsonObject& request) const {
    const int id = records::fromJson<records::LessonStartDto>(request).lessonId;
    const auto lesson = content.lessons.find(id);
    // A lesson without steps counts as missing, because an open run needs a step to hand out.
    if (lesson == content.lessons.end() || lesson->second.steps.empty()) throw Refusal{404, "There is no such lesson"};
    return id;
}

// Those that were taken out of the content since are kept, in case they come back, but not shown.
QList<int> Attempts::LessonsBegun(qint64 user) {
    QList<int> ids;
    for (const Database::Row& row : database.Run("SELECT lesson FROM attempts WHERE user = ? ORDER BY id", {user})) {
        if (content.lessons.contains(row[0].toInt())) ids.append(row[0].toInt());
    }
    return ids;
}

// The lesson must be in the content, or at() throws; LessonId() and LessonsBegun() see to that for
// the callers.
std::optional<Attempts::Attempt> Attempts::Find(qint64 user, int lessonId) {
    static constexpr Database::Sql Select = R"(
        SELECT id, started_times, completed_times, step_index, score, time_active, time_total, handed_out_at, created_at, updated_at,
               max_score, step
        FROM attempts WHERE user = ? AND lesson = ?)";
    const Database::Row row = database.Run(Select, {user, lessonId}).value(0);
    if (row.isEmpty()) return std::nullopt;
    Attempt attempt{
        .lesson = &content.lessons.at(lessonId),
        .id = row[0].toLongLong(),
        .user = user,
        .lessonId = lessonId,
        .startedTimes = row[1].toInt(),
        .completedTimes = row[2].toInt(),
        .stepIndex = row[3].toInt(),
        .score = row[4].toDouble(),
        .timeActive = row[5].toLongLong(),
        .timeTotal = row[6].toLongLong(),
        .handedOutAt = row[7].toLongLong(),
        .createdAt = row[8].toLongLong(),
        .updatedAt = row[9].toLongLong(),
    };
    // The lesson may have been edited since.
    const std::vector<records::LessonStep>& steps = attempt.lesson->steps;
    // The step's id finds it again if steps were added or moved: one saved at index 3 goes on at 4
    // after an insertion before it. If it was removed, the old index is kept.
    const auto current = std::ranges::find(steps, row[11].toInt(), &records::LessonStep::Id);
    if (current != steps.end()) attempt.stepIndex = int(current - steps.begin());
    const int count = attempt.StepsCount();
    // An open run must point at a step: index 7 in a lesson cut to 5 steps becomes 4.
    attempt.stepIndex = attempt.IsOpen() ? std::min(attempt.stepIndex, std::max(0, count - 1)) : count;
    // An open run is measured by the lesson as it is now, a closed one by the maximum saved with
    // it, if there is one.
    attempt.maxScore = attempt.IsOpen() || row[10].isNull() ? attempt.lesson->maxScore : row[10].toDouble();
    return attempt;
}

Attempts::Attempt Attempts::Begun(qint64 user, const QJsonObject& request) {
    const std::optional<Attempt> attempt = Find(user, LessonId(request));
    if (!attempt) throw Refusal{404, "This lesson was not started"};
    return *attempt;
}

void Attempts::Save(const Attempt& attempt) {
    static constexpr Database::Sql Update = R"(
        UPDATE attempts SET started_times = ?, completed_times = ?, step_index = ?, score = ?, time_active = ?, time_total = ?,
            handed_out_at = ?, updated_at = ?, max_score = ?, step = ?
        WHERE id = ?)";
    // A closed run has no current step, so it saves 0.
    const int step = attempt.IsOpen() ? attempt.lesson->steps[attempt.stepIndex].Id : 0;
    database.Run(Update, {attempt.startedTimes, attempt.completedTimes, attempt.stepIndex, attempt.score, attempt.timeActive,
                          attempt.timeTotal, attempt.handedOutAt, attempt.updatedAt, attempt.maxScore, step, attempt.id});
}

QJsonObject Attempts::HandOut(Attempt& attempt, qint64 now) {
    // Resume() comes here without CountTime(), so the time away is in neither total.
    attempt.handedOutAt = now;
    attempt.updatedAt = now;
    Save(attempt);
    return attempt.WithStep();
}

}
