/*
 * Sends the real content through the records and back, so that a key the records do not know, or a
 * value they would lose, fails here. readAndWriteBack reads strictly, lets expectKept compare what
 * was written, and tries a second round. The curriculum test checks the steps apart from their
 * modules, because Lesson has no key for them.
 */
#include <QDir>
#include <QJsonArray>
#include <QJsonObject>
#include <QSet>
#include "records/config/config.h"
#include "records/lessons/curriculum.h"
#include "records/steps/step_data.h"
#include "tests/support/fault_of.h"

namespace records {
namespace {
QJsonValue jsonOf(const QString& path) {
    // filePath returns an absolute path as it is, which lets the ":/" resource paths through as
    // well.
    QFile file(QDir(QUORVIA_CONTENT).filePath(path));
    EXPECT_TRUE(file.open(QFile::ReadOnly)) << path.toStdString();
    return parseJson(file.readAll());
}

// Writing may add what reading has filled in, and leaves out false and 0. All else must come back as it was.
void expectKept(const QJsonValue& original, const QJsonValue& written, const QString& place) {
    if (original.isObject() && written.isObject()) {
        // Goes by the original's keys only, so keys that writing adds are passed over.
        for (const QString& key : original.toObject().keys()) expectKept(original[key], written[key], place + '.' + key);
    } else if (original.isArray() && written.isArray() && original.toArray().size() == written.toArray().size()) {
        for (int i = 0; i < original.toArray().size(); ++i) expectKept(original[i], written[i], place + QString("[%1]").arg(i));
    } else if (!written.isUndefined() || (original != false && original != 0)) {
        // Single values end here, and so do arrays of unequal length and values whose kind has
        // changed. A 5 that was not written is compared as undefined and fails; a 0 that was not
        // written does not get this far.
        EXPECT_EQ(printJson(written), printJson(original)) << place.toStdString();
    }
}

template <class T> T readAndWriteBack(const QJsonValue& json, const QString& place) {
    const T record = fromJson<T>(json, UnknownKeys::Refuse);
    expectKept(json, toJson(record), place);
    // What reading fills in must be stable: written and read once more, the record has to give the
    // same text.
    EXPECT_EQ(toJsonText(fromJson<T>(toJson(record))), toJsonText(record)) << place.toStdString();
    return record;
}

TEST(RealContent, TheConfigurationComesBackTheSameAndShipsWithoutSecrets) {
    const QJsonValue json = jsonOf("configuration.json");
    const auto config = readAndWriteBack<Config>(json, "configuration");
    // expectKept passes over added keys, so the key lists are compared to find a section that the
    // file lacks.
    EXPECT_EQ(json.toObject().keys(), toJson(config).toObject().keys()) << "a section is missing";
    EXPECT_TRUE(config.Features.VimeoAccessToken.isNull());
    EXPECT_EQ(jsonOf(":/resources/config_fallback"), json);
    EXPECT_EQ(jsonOf(":/resources/vantrel-config-settings")[u"fallback_enabled"], true);
    EXPECT_GT(jsonOf(":/resources/build-info")[u"buildNumber"].toInt(), 0);
}

TEST(RealContent, TheCurriculumComesBackTheSameAndUsesEveryKindOfStep) {
    QSet<QString> unused;
    // namesOf covers the numbers 0 to 63, and those beyond the enumeration have an empty name.
    for (const EnumName& type : namesOf(LessonStepType()))
        if (!type.name.empty()) unused.insert(nameOf(LessonStepType(type.value)));
    unused -= {"NONE", "SCORE", "STREAK", "COMPARE_TEST_RESULTS"}; // these have no content

    for (const QFileInfo& file : QDir(QUORVIA_CONTENT "/curriculum").entryInfoList({"*.json"})) {
        QJsonObject module = jsonOf(file.filePath()).toObject();
        QJsonArray lessons;
        for (const QJsonValue withSteps : module["lessons"].toArray()) {
            QJsonObject lesson = withSteps.toObject();
            // take removes the steps while handing them over; left in place, they would be an
            // unknown key when the module is read strictly below.
            for (const LessonStep& step : readAndWriteBack<std::vector<LessonStep>>(lesson.take("steps"), file.fileName())) {
                const auto write = [](const auto& data) { return toJson(data); };
                // The round above carries data as raw JSON, so the content is checked here against
                // the record for its step type.
                expectKept(step.data, visitStepData(step, write, UnknownKeys::Refuse), QString("step %1").arg(step.Id));
                unused.remove(nameOf(step.StepType));
            }
            lessons.append(lesson);
        }
        // toArray and toObject return copies, so the lessons without steps have to be put back.
        module["lessons"] = lessons;
        readAndWriteBack<ModuleInfo>(module, file.fileName());
    }
    EXPECT_EQ(unused.values().join(", "), "");
}
}
}
