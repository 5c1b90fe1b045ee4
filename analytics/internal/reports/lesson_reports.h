#pragma once
#include "analytics/internal/reports/reports.h"
#include "learning/lessons/lesson_controller.h"

namespace analytics {

// Which lessons are begun, finished and given up, and where the mistakes are made.
class LessonReports final : public Reports {
    void PostConstruct() override;
    void OnLessonStart(const QString& name, bool isFirst);
    void OnLessonComplete(const records::Lesson& lesson);
    // The current step's event, after its twin; `twinName` may hold the step's number.
    void SendStep(const QString& name, const QString& twinName) const;
    void SendStepTwin(const QString& twinName) const;
    void SendStepAlone(const QString& name) const;
    bool IsFirstStart() const;
    bool IsModuleDone(const records::Lesson& lesson) const;

    std::shared_ptr<learning::ILessonController> Lessons() const { return Get<learning::ILessonController>(); }
    const records::Lesson& CurrentLesson() const { return Required(Lessons()->CurrentLesson(), "lesson"); }
    const records::LessonStep& CurrentStep() const { return Required(Lessons()->CurrentStep(), "step"); }
};
}
