/*
 * Plays the waiting step: a ring fills over the configured time while review cards turn.
 * SetContent stores the time and the paging interval, Play runs the animation and then announces
 * its end, and the review block keeps its pager turning through a coroutine that each page switch
 * starts anew.
 */
#include "onboarding/quiz/view/quiz_loader_step.h"
#include "services/utils/color_extensions.h"
#include "ui/reuse_children.h"

namespace onboarding {

void TextReviewComponent::SetContent(const QString& header, const Image& icon, const records::QuizReviewOption& review) {
    showPicture(*image, icon);
    textHeader->SetText(header);
    textReview->SetText(review.Text);
    dynamic_cast<Panel&>(Node()).SetProperty("rating", review.Rating);
}

void TabsReviewsBlock::PostConstruct() {
    BindTorvikEvent(pager->OnTabSwitched, [this](int) { ScheduleNextPage(); }); // also after each drag
    BindTorvikEvent(pager->onBeginDrag, [this] { StopCoroutine(pending); });
}

void TabsReviewsBlock::SetContent(const records::QuizReviewSection& section, const Image& icon, double pagingInterval) {
    interval = pagingInterval;
    const auto cards = ui::reuseChildren<TextReviewComponent>(pager->Pages(), "TextReviewComponent", section.Reviews.size());
    for (std::size_t i = 0; i < cards.size(); ++i) cards[i]->SetContent(section.Title, icon, section.Reviews[i]);
    pager->Init(int(cards.size()));
}

void TabsReviewsBlock::ScheduleNextPage() {
    // Ends the earlier wait first, so that a page turned by hand gets its full interval and no
    // second timer runs along.
    StopCoroutine(pending);
    if (interval > 0 && Enabled()) pending = StartCoroutine([this] { return TurnLater(); });
}

Routine TabsReviewsBlock::TurnLater() {
    co_await Seconds(interval);
    // The switch raises OnTabSwitched, which schedules the next turn, so the cycle goes on without
    // a loop here.
    pager->SwitchToNextTab();
}

void QuizLoaderContentView::SetContent(const records::QuizStepData& step, const Image& reviewIcon) {
    duration = step.LoaderDuration;
    textHeading->SetText(Rect().Property("defaultHeading").toString());
    textHeading->SetActive(true);
    themedHeading->SetTexts(step.Heading, step.HeadingDark);
    Rect().SetColor("colorLight", services::ColorExtensions::ToColor(step.LoaderColorLight));
    Rect().SetColor("colorDark", services::ColorExtensions::ToColor(step.LoaderColorDark));
    reviews->SetContent(step.Reviews(), reviewIcon, step.AutoScrollEnabled ? step.AutoScrollTimeout : 0);
}

Routine QuizLoaderContentView::Play() {
    ring->SetPercentageImmediate(0);
    co_await Seconds(0.5);
    ring->SetPercentageAnimate(1, duration, QEasingCurve::Linear);
    dynamic_cast<Panel&>(reviews->Node()).Fade(1, 0.5);
    // Counted from the start of the fill, this leaves the full ring on view for a second: with a
    // duration of 3 the event comes 4.5 seconds after Play began.
    co_await Seconds(duration + 1);
    Dispatch(OnAnimationComplete);
}
}
