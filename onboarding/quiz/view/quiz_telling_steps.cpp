/*
 * Fills the video and summary steps from the step's record and the answers given so far. The
 * summary goes down three levels: the mediator gathers one item for each answered step, the view
 * makes a block of each, and a block makes a line of each chosen option. Rows come from
 * reuseChildren, sized to the data.
 */
#include "onboarding/quiz/view/quiz_telling_steps.h"
#include "ui/reuse_children.h"
#include "ui/show_text.h"

namespace onboarding {

void QuizVideoContentView::SetContent(const records::QuizStepData& step, const Image& thumbnail) {
    Rect().SetProperty("square", step.VideoResolution == records::VideoResolution::Square);
    videoComponent->SetData(step.VideoUrl, thumbnail);
}

void QuizVideoPellamContentView::SetContent(const records::QuizStepData& step, const Image& thumbnail) {
    // The base fills the video part first; this override adds the bullet points to it.
    QuizVideoContentView::SetContent(step, thumbnail);
    const auto points = ui::reuseChildren<Panel>(*containerItems, "QuizBulletPoint", step.Bulletpoints.size());
    for (int i = 0; i < step.Bulletpoints.size(); ++i) points[i]->SetProperty("text", step.Bulletpoints[i]);
}

void QuizSummarySubComponent::SetContent(const QuizAnswerDataOption& option) {
    showPicture(*image, option.Emoji);
    ui::showText(*text, option.AnswerText);
}

void QuizSummaryComponent::SetContent(const QuizSummaryItemData& data) {
    textHeader->SetText(data.Header);
    const auto lines = ui::reuseChildren<QuizSummarySubComponent>(*containerItems, "QuizSummaryLine", data.Options.size());
    for (std::size_t i = 0; i < lines.size(); ++i) lines[i]->SetContent(data.Options[i]);
}

void QuizSummaryContentView::SetContent(const QString& heading, const std::vector<QuizSummaryItemData>& items) {
    ui::showText(*textHeading, heading);
    // SetTexts has run before SetView and may have shown a subheading, so it is switched off here.
    textSubheading->SetActive(false);
    const auto blocks = ui::reuseChildren<QuizSummaryComponent>(*containerItems, "QuizSummaryBlock", items.size());
    for (std::size_t i = 0; i < blocks.size(); ++i) blocks[i]->SetContent(items[i]);
}

void QuizSummaryContentMediator::SetView(const records::QuizStepData& step) {
    const QuizAnswers* answers = QuizController->GetAnswers();
    if (!answers) {
        Log.Error("SetView: no answers ");
        // Without answers the heading goes out unformatted, above an empty list.
        return View->SetContent(step.Heading, {});
    }
    std::vector<QuizSummaryItemData> items;
    for (const records::QuizSummaryOption& wanted : step.SummarySteps) {
        const auto answer = answers->Data().find(wanted.StepIndex);
        // A step without an answer, or whose answer has no options, is left out with a warning. If
        // steps 2, 5 and 7 are wanted and 5 has no options, blocks appear for 2 and 7, in that
        // order.
        if (answer != answers->Data().end() && !answer->second.Options.empty())
            items.push_back({wanted.Title, answer->second.Options});
        else
            Log.Warn("SetView: step #{0} has inappropriate answer format for Summary Screen!", wanted.StepIndex);
    }
    // Replaces the heading that SetTexts put there, now with the user's name formatted in; without
    // a name an empty string takes its place.
    View->SetContent(Format(step.Heading, QuizController->TryGetName().value_or(QString())), items);
}
}
