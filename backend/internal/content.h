#pragma once
#include <QJsonArray>
#include <QJsonObject>
#include <map>
#include "records/lessons/lesson_step.h"

namespace backend {

class Media;

struct LessonContent {
    std::vector<records::LessonStep> steps;
    int maxScore = 0; // of the steps that are judged
};

// The configuration and the curriculum, as they are sent but for the addresses of their media.
struct Content {
    QJsonObject configuration;
    QJsonArray modules; // by priority, and so are their lessons, which are without steps here
    std::map<int, LessonContent> lessons;
};

// Reads a content folder as strictly as the app will. Throws StartException with all the faults that it finds.
Content LoadContent(const QString& folder, const Media& media);

// The configuration alone, just as strictly, in a fraction of the time.
QJsonObject LoadConfiguration(const QString& folder, const Media& media);

}
