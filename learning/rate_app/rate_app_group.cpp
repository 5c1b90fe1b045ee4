/*
 * Fills the rating request's labels and button from configured texts, adding the bonus and, when
 * the last feedback was copied, a notice of it.
 */
#include "learning/rate_app/rate_app_group.h"
#include "engine/format.h"

namespace learning {

RateAppGroup::Content RateAppGroup::Content::Prepare(const records::ConfigRateApp& config, accounts::ISupportController& support) {
    const bool copied = support.TryCopyLastRequestToBuffer(accounts::ISupportController::LatestFeedbackMessage);
    return {config.Title, config.Text, config.ButtonText, config.RewardLoci, copied ? config.LastFeedbackCopiedText : QString()};
}

void RateAppGroup::SetContent(const Content& content) {
    // Without a copied message {1} becomes empty, and trimming removes the space left at the end:
    // "Rate us {1}" gives "Rate us".
    auto filled = [&](const QString& text) { return Format(text, content.lociBonus, content.lastFeedbackCopiedText).trimmed(); };
    title->SetText(filled(content.titleText));
    subtitle->SetText(filled(content.subTitleText));
    rateAppButton->SetText(filled(content.buttonText));
}
}
