/*
 * Holds the app's introductory steps with their pictures and buttons, as a section that ConfigNode
 * can read and write as JSON.
 */
#pragma once
#include "records/config/config_node.h"

namespace records {
enum class OnboardingPicture { Step01 = 1, Step02, Step03, Step04 };
enum class OnboardingButtonType { BlueWithArrow, ShallowWithOutline };
enum class OnboardingButtonAction { Continue, Skip, SkipToLogin };

struct OnboardingButton {
    OnboardingButtonType Type{};
    QString Label;
    OnboardingButtonAction Action{};

    /* Type and Action are left at 0, which gives BlueWithArrow and Continue. */
    static OnboardingButton New() { return {.Label = "CONTINUE"}; }

    void Members(Fields& f);
};

struct OnboardingStep {
    QString Title;
    QString Description;
    OnboardingPicture Picture{};
    std::vector<OnboardingButton> Buttons;

    /* Picture is set because its zero value names no picture: the enum starts at 1. */
    static OnboardingStep New(const QString& title) { return {.Title = title, .Description = "", .Picture = OnboardingPicture::Step01}; }

    void Members(Fields& f);
};

struct ConfigAppOnboarding final : ConfigNode {
    bool Enabled = false;
    std::vector<OnboardingStep> Steps;

    void Members(Fields& f) override;
};
}
