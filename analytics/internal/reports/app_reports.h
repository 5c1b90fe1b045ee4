#pragma once
#include <set>
#include "analytics/internal/reports/reports.h"

namespace analytics {

// Screens, the account, permissions and the first run. Each numbered page or step is reported once while the app runs.
class AppReports final : public Reports {
    void PostConstruct() override;
    void ReportScreens();
    void ReportTracking();
    void ReportNotifications();
    void ReportOnboarding();
    void ReportQuiz();
    void ReportGuidedTour();

    std::set<int> appOnboardingStepIndexes, quizStepIndexes, guidedTourIndexes;
    bool appOnboardingFinished = false;
};
}
