#include "backend/internal/content.h"
#include <QDirIterator>
#include <QSet>
#include "backend/internal/media.h"
#include "backend/internal/scoring.h"
#include "backend/internal/step_check.h"
#include "backend/local_server.h"
#include "records/config/config.h"
#include "records/lessons/amounts.h"
#include "records/lessons/curriculum.h"
#include "records/steps/palace_step.h"

namespace backend {
namespace {

template <class Record> Record ReadStrictly(const QJsonValue& json) {
    return records::fromJson<Record>(json, records::UnknownKeys::Refuse);
}

// Runs a check on a piece of something larger; its faults are then seen from the larger.
template <class Place, class Check> void Inside(const Place& place, Check check) {
    try {
        check();
    } catch (const records::RecordException& fault) {
        if constexpr (std::integral<Place>)
            throw fault.Within(QString("[%1]").arg(place));
        else
            throw fault.Within(place);
    }
}

// A room's re-recall is known as "palace#alias".
void CheckAlias(const QString& alias, QSet<QString>& taken) {
    Demand(!alias.isEmpty() && !alias.contains('#') && !taken.contains(alias), "a", "wants a name without \"#\" that no other has");
    taken.insert(alias);
}

void CheckRooms(const std::vector<records::MemoryPalaceRoom>& rooms) {
    QSet<QString> roomAliases, itemAliases;
    for (const records::MemoryPalaceRoom& room : rooms) {
        Inside(QString("r[%1]").arg(&room - rooms.data()), [&] {
            const auto roomsWithId = [&](int id) { return std::ranges::count(rooms, id, &records::MemoryPalaceRoom::Id); };
            CheckAlias(room.Alias, roomAliases);
            Demand(roomsWithId(room.Id) == 1, "i", "wants a number that no other room of the palace has");
            Demand(room.BlockedByRoomId < 1 || (room.BlockedByRoomId != room.Id && roomsWithId(room.BlockedByRoomId)), "b",
                   QString("there is no other room %1").arg(room.BlockedByRoomId));
            for (const records::MemoryPalaceItem& item : room.Items)
                Inside(QString("e[%1]").arg(&item - room.Items.data()), [&] { CheckAlias(item.Alias, itemAliases); });
        });
    }
}

void CheckPalaces(const records::ConfigMemoryPalaces& section) {
    const records::MemoryPalacesLesson& introduction = section.LessonIntro;
    QSet<QString> aliases;
    bool hasIntroductionRoom = false;
    for (const records::MemoryPalaceData& palace : section.Palaces) {
        Inside(QString("p[%1]").arg(&palace - section.Palaces.data()), [&] {
            CheckAlias(palace.Alias, aliases);
            Demand(std::ranges::count(section.Palaces, palace.Id, &records::MemoryPalaceData::Id) == 1, "i",
                   "wants a number that no other palace has");
            CheckRooms(palace.Rooms);
        });
        if (palace.Id == introduction.PalaceId)
            hasIntroductionRoom = std::ranges::count(palace.Rooms, introduction.RoomAlias, &records::MemoryPalaceRoom::Alias);
    }
    Demand(!introduction.Enabled || hasIntroductionRoom, "i.a", QString("palace %1 has no such room").arg(introduction.PalaceId));
}

// Only the step's own rooms are open, so it names every room that leads to one of them.
void CheckPalaceStep(const records::LessonStepDataMemoryPalace& step, const records::ConfigMemoryPalaces& section) {
    const auto palace = std::ranges::find(section.Palaces, step.PalaceAlias, &records::MemoryPalaceData::Alias);
    Demand(palace != section.Palaces.end(), "memoryPalaceName", "there is no palace " + step.PalaceAlias);
    Demand(step.Mode != records::MemoryPalaceStepMode::None, "memoryPalaceGameMode", "is missing");
    Demand(!step.roomsAliases.isEmpty(), "memoryPalaceRoomsAliases", "wants a room");
    for (const QString& alias : step.roomsAliases) {
        const auto room = std::ranges::find(palace->Rooms, alias, &records::MemoryPalaceRoom::Alias);
        Demand(room != palace->Rooms.end(), "memoryPalaceRoomsAliases", "there is no room " + alias);
        const auto before = std::ranges::find(palace->Rooms, room->BlockedByRoomId, &records::MemoryPalaceRoom::Id);
        Demand(before == palace->Rooms.end() || step.roomsAliases.contains(before->Alias), "memoryPalaceRoomsAliases",
               "lacks the room that leads to " + alias);
    }
}

class ContentReader {
public:
    ContentReader(const QString& folder, const Media& media) : folder(folder), media(media) {
        QDirIterator files(folder + "/media", QDir::Files);
        while (files.hasNext()) pictures << "media/" + files.nextFileInfo().fileName();
    }

    Content Read() {
        const QStringList names = QDir(folder.filePath("curriculum")).entryList({"*.json"}, QDir::Files, QDir::Name);
        Noting("curriculum", {}, [&] { Demand(!names.isEmpty(), {}, "holds no module"); });
        for (const QString& name : names) Noting("curriculum/" + name, {}, [&] { ReadModule("curriculum/" + name); });
        Noting(ConfigurationFile, {}, [&] { ReadConfiguration(); });
        if (faults.isEmpty()) CheckReferences(); // they would only repeat the faults of what they refer to
        ReportFaults();

        std::ranges::stable_sort(modules, {}, [](const Module& module) { return module.info.priority; });
        for (Module& module : modules) {
            std::ranges::stable_sort(module.info.lessons, {}, &records::Lesson::Priority);
            content.modules.append(records::toJson(module.info));
        }
        return std::move(content);
    }

    QJsonObject ReadConfigurationOnly() {
        Noting(ConfigurationFile, {}, [&] { ReadConfiguration(); });
        ReportFaults();
        return content.configuration;
    }

private:
    static constexpr const char* ConfigurationFile = "configuration.json";

    struct Module {
        QString file;
        records::ModuleInfo info;
    };

    void ReportFaults() const {
        if (!faults.isEmpty()) throw StartException("The content in " + folder.path() + " has faults:\n" + faults.join('\n'));
    }

    // A fault ends the check, and the reading goes on after it.
    template <class Check> void Noting(const QString& file, const QString& place, Check check) {
        try {
            place.isEmpty() ? check() : Inside(place, check);
        } catch (const records::RecordException& fault) { faults.append(file + ": " + fault.what()); }
    }

    QJsonObject ReadFile(const QString& name) {
        QFile file(folder.filePath(name));
        Demand(file.open(QFile::ReadOnly), {}, "cannot be read");
        const QJsonValue json = records::parseJson(file.readAll());
        Demand(json.isObject(), {}, "wants an object");
        Noting(name, {}, [&] { CheckMedia(json); });
        return json.toObject();
    }

    void CheckMedia(const QJsonValue& json) {
        if (json.isObject()) {
            const QJsonObject object = json.toObject();
            for (auto member = object.begin(); member != object.end(); ++member) Inside(member.key(), [&] { CheckMedia(*member); });
        } else if (json.isArray()) {
            const QJsonArray items = json.toArray();
            for (int i = 0; i < items.size(); ++i) Inside(i, [&] { CheckMedia(items[i]); });
        } else if (const QString name = json.toString(); Media::IsName(name) && !pictures.contains(name)) {
            Demand(!media.File(name).isEmpty(), {}, "there is no file " + name);
        }
    }

    // Only an id can be looked for; an address names another host.
    void CheckVideo(const QString& idOrUrl, const QString& place) {
        const bool isId = idOrUrl.toUInt() > 0;
        Demand(!isId || !media.File(Media::VideoName(idOrUrl, "mp4")).isEmpty(), place, "there is no video " + idOrUrl);
    }

    void ReadConfiguration() {
        content.configuration = ReadFile(ConfigurationFile);
        configuration = ReadStrictly<records::Config>(content.configuration);
        Demand(configuration.Features.VimeoAccessToken.isEmpty(), "f.v", "is a secret, and this file ships with the app");
        Demand(configuration.Resources.HeartsMax > 0, "q.m", "without hearts no lesson starts");
        for (const records::QuizStepData& step : configuration.Quiz.Steps) CheckVideo(step.VideoUrl, "b.s");
        const QString streaksFault = configuration.Streaks.Fault();
        Demand(streaksFault.isEmpty(), "k", streaksFault);
        const QString ladderFault = configuration.Transfer.FaultInMilestones();
        Demand(configuration.Transfer.EnabledTransfers == records::TransferType{} || ladderFault.isEmpty(), "g.b", ladderFault);
    }

    void ReadModule(const QString& file) {
        QJsonObject json = ReadFile(file);
        QJsonArray lessons = json.value("lessons").toArray();
        QList<QJsonValue> steps;
        for (QJsonValueRef lesson : lessons) {
            QJsonObject withoutSteps = lesson.toObject();
            steps.append(withoutSteps.take("steps"));
            lesson = withoutSteps;
        }
        if (!lessons.isEmpty()) json["lessons"] = lessons;

        auto module = ReadStrictly<records::ModuleInfo>(json);
        Demand(module.id > 0 && !FindModule(module.id), "id", "wants a number above 0 that no other module has");
        for (records::Lesson& lesson : module.lessons) {
            if (lesson.ModuleId == 0) lesson.ModuleId = module.id;
            const QString place = QString("lessons[%1]").arg(lesson.Index);
            Noting(file, place, [&] {
                Demand(lesson.ModuleId == module.id, "moduleId", "is not this module's id");
                const bool isGap =
                    lesson.LessonStatus == records::LessonStatus::HIDDEN && module.ModuleStatus == records::ModuleStatus::ACTIVE;
                Demand(!isGap, "lessonStatus", "a hidden lesson in an active module would lock those after it");
                ReadLesson(lesson, steps[lesson.Index], file, place);
            });
        }
        modules.push_back({file, std::move(module)});
    }

    void ReadLesson(const records::Lesson& lesson, const QJsonValue& json, const QString& file, const QString& place) {
        Demand(lesson.Id > 0 && !content.lessons.contains(lesson.Id), "id", "wants a number above 0 that no other lesson has");
        LessonContent& read = content.lessons[lesson.Id];
        const QJsonArray steps = json.toArray();
        Demand(json.isArray() || json.isUndefined(), "steps", "wants a list");
        Demand(!steps.isEmpty() || lesson.LessonStatus != records::LessonStatus::ACTIVE, "steps", "an active lesson needs some");
        for (int i = 0; i < steps.size(); ++i) Noting(file, place + QString(".steps[%1]").arg(i), [&] { ReadStep(steps[i], read); });
    }

    void ReadStep(const QJsonValue& json, LessonContent& lesson) {
        const auto step = ReadStrictly<records::LessonStep>(json);
        const bool taken = std::ranges::count(lesson.steps, step.Id, &records::LessonStep::Id);
        Demand(step.Id > 0 && !taken, "id", "wants a number above 0 that no other step of the lesson has");
        CheckStep(step);
        if (step.StepType == records::LessonStepType::GEOGRAPHY)
            Inside("data", [&] { CheckPlaces(records::fromJson<records::LessonStepDataGeography>(step.data), Atlas()); });
        CheckVideo(step.data["videoUrl"].toString(), "data.videoUrl");
        if (step.maxScore && ShareOf(step, {})) {
            Demand(lesson.maxScore + step.maxScore <= records::LargestAmount, "maxScore", "makes the lesson's sum too large");
            lesson.maxScore += step.maxScore;
        }
        lesson.steps.push_back(step);
    }

    const records::Atlas& Atlas() {
        if (atlas) return *atlas;
        atlas.emplace();
        Noting(records::Atlas::File, {}, [&] {
            QFile file(folder.filePath(records::Atlas::File));
            Demand(file.open(QFile::ReadOnly), {}, "cannot be read");
            atlas = records::Atlas::FromText(file.readAll());
        });
        return *atlas;
    }

    void CheckPalaceSteps(const Module& module) {
        for (const records::Lesson& lesson : module.info.lessons)
            for (int index = 0; const records::LessonStep& step : content.lessons[lesson.Id].steps)
                Noting(module.file, QString("lessons[%1].steps[%2].data").arg(lesson.Index).arg(index++), [&] {
                    if (step.StepType == records::LessonStepType::MEMORY_PALACE)
                        CheckPalaceStep(records::fromJson<records::LessonStepDataMemoryPalace>(step.data), configuration.MemoryPalaces);
                });
    }

    void CheckReferences() {
        for (const Module& module : modules) {
            CheckPalaceSteps(module);
            for (const records::ModuleBlockedByInfo& blocker : module.info.blockedBy) {
                Noting(module.file, "blockedBy", [&] {
                    Demand(blocker.id != module.info.id && FindModule(blocker.id), {},
                           QString("there is no other module %1").arg(blocker.id));
                    QSet<int> passed;
                    Demand(!WaitsFor(blocker.id, module.info.id, passed), {},
                           QString("module %1 is itself blocked by this one").arg(blocker.id));
                });
            }
        }
        Noting(ConfigurationFile, "m", [&] { CheckPalaces(configuration.MemoryPalaces); });
        Noting(ConfigurationFile, "m.i.m", [&] {
            const records::MemoryPalacesLesson& introduction = configuration.MemoryPalaces.LessonIntro;
            const records::ModuleInfo* module = FindModule(introduction.ModuleId);
            Demand(!introduction.Enabled || (module && module->lessons.size() == 1), {}, "wants a module with exactly one lesson");
        });
    }

    // Directly, or by way of other modules.
    bool WaitsFor(int id, int awaited, QSet<int>& passed) const {
        const records::ModuleInfo* module = FindModule(id);
        if (!module || passed.contains(id)) return false;
        passed << id;
        return std::ranges::any_of(module->blockedBy, [&](const records::ModuleBlockedByInfo& blocker) {
            return blocker.id == awaited || WaitsFor(blocker.id, awaited, passed);
        });
    }

    const records::ModuleInfo* FindModule(int id) const {
        const auto found = std::ranges::find(modules, id, [](const Module& module) { return module.info.id; });
        return found == modules.end() ? nullptr : &found->info;
    }

    const QDir folder;
    const Media& media;
    QSet<QString> pictures; // the folder's own: looking for each of them would take longer
    Content content;
    records::Config configuration;
    std::optional<records::Atlas> atlas; // read for the first map
    std::vector<Module> modules;
    QStringList faults;
};

}

Content LoadContent(const QString& folder, const Media& media) { return ContentReader(folder, media).Read(); }

QJsonObject LoadConfiguration(const QString& folder, const Media& media) { return ContentReader(folder, media).ReadConfigurationOnly(); }

}
