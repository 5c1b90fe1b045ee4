/*
 * Describes a guided tour as ordered steps with buttons, bullet points, and texts and images that
 * have dark theme variants; ConfigGuidedTour is the section that owns them.
 */
#pragma once
#include <QStringList>
#include "records/config/config_node.h"

namespace records {
// This enum and the next count from 1, so a step or button whose value is absent holds 0, which
// matches no enumerator.
enum class GuidedTourStepType { Intro = 1, LessonsTab, ModuleAndLessons, PalacesTab, PalacesTechniqueIntro };
enum class GuidedTourButtonAction { NextStep = 1, Skip, Finish, FinishAndGoToMemoryPalaces, FinishAndStartMemoryPalacesIntroLesson };

struct GuidedTourButton {
    GuidedTourButtonAction Action{};
    QString Label;

    // Filled by position, so the order of Action and Label above matters.
    static GuidedTourButton Default() { return {GuidedTourButtonAction::NextStep, "Button Text"}; }

    void Members(Fields& f);
};

struct GuidedTourBulletPoint {
    QString IconUrl;
    QString Text;
    QString TextDarkTheme;

    static GuidedTourBulletPoint Default() { return {}; }

    void Members(Fields& f);
};

struct GuidedTourStep {
    GuidedTourStepType Type{};
    QString ImageUrl;
    QString ImageUrlDarkTheme;
    QString Title;
    QString TitleDarkTheme;
    QString Text;
    QString TextDarkTheme;
    std::vector<GuidedTourButton> Buttons;
    int TimerStep = 0; // the minutes shown on the progress bar
    std::vector<GuidedTourBulletPoint> BulletPoints;
    QStringList PalaceIcons;

    static GuidedTourStep New(GuidedTourStepType type) { return {.Type = type}; }

    void Members(Fields& f);
};

struct ConfigGuidedTour final : ConfigNode {
    bool Enabled = false;
    std::vector<GuidedTourStep> Steps;
    bool BackButtonEnabled = false;
    int ProgressMax = 0;

    void Members(Fields& f) override;
};
}
