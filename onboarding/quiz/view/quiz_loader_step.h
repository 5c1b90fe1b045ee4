/*
 * Declares a step that needs no tap: its view plays a timed animation with reviews, and the event
 * at the end of it makes the mediator move on. The mediator names the one picture the step needs
 * and hands it to the view, which puts it on each review card.
 */
#pragma once
#include "onboarding/quiz/view/quiz_step_content.h"
#include "ui/widgets/horizontal_endless_pager_component.h"
#include "ui/widgets/radial_progress_bar_component.h"
#include "ui/widgets/text_with_text_theme_updater.h"

namespace onboarding {

class TextReviewComponent final : public TorvikView {
public:
    void SetContent(const QString& header, const Image& icon, const records::QuizReviewOption& review);

private:
    Widget<Picture> image{this, "image"};
    Widget<Label> textHeader{this, "textHeader"};
    Widget<Label> textReview{this, "textReview"};
};

// Reviews in a ring, which turns by itself while no finger holds it.
class TabsReviewsBlock final : public TorvikViewDispatcher {
public:
    void SetContent(const records::QuizReviewSection& section, const Image& icon, double pagingInterval); // 0: it never turns

private:
    void PostConstruct() override;
    void ScheduleNextPage();
    Routine TurnLater();

    Widget<ui::HorizontalEndlessPagerComponent> pager{this, "pager"};
    double interval = 0;
    // The wait for the next turn; a drag or a new schedule stops it.
    Routines::Id pending = 0;
};

// A ring that fills, and then moves on by itself.
class QuizLoaderContentView final : public QuizStepContentView {
public:
    inline static constexpr Event<> OnAnimationComplete{type<QuizLoaderContentView>, "OnAnimationComplete"};
    void SetContent(const records::QuizStepData& step, const Image& reviewIcon);

private:
    // Each time the view is enabled, the ring starts again from zero.
    void OnViewEnable() override {
        StartCoroutine([this] { return Play(); });
    }
    Routine Play();

    Widget<ui::TextWithTextThemeUpdater> themedHeading{this, "textHeading"};
    Widget<ui::RadialProgressBarComponent> ring{this, "ring"};
    Widget<TabsReviewsBlock> reviews{this, "reviews"};
    double duration = 0;
};

class QuizLoaderContentMediator final : public QuizStepContentMediator<QuizLoaderContentView> {
public:
    // Has to list the URL that SetView looks up, since the pictures are fetched before the step is
    // built.
    static QStringList GetImagesUrls(const records::QuizStepData& step) { return {step.Reviews().IconUrl}; }

private:
    void SetView(const records::QuizStepData& step) override { View->SetContent(step, PictureAt(step.Reviews().IconUrl)); }
    // Takes the end of the animation as the signal to go on, without calling the base's method.
    void OnViewEnable() override { ContinueOn(QuizLoaderContentView::OnAnimationComplete); }
};
}
