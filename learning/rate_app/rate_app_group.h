#pragma once
#include "accounts/support/support_controller.h"
#include "engine_layer/view.h"
#include "records/config/config.h"

namespace learning {

// The request to rate the app, in its popup and on the profile.
class RateAppGroup final : public TorvikViewDispatcher {
public:
    struct Content {
        // The configuration's texts. Copies the user's last feedback to the clipboard, if there is one, and says so.
        static Content Prepare(const records::ConfigRateApp& config, accounts::ISupportController& support);

        QString titleText, subTitleText, buttonText; // {0} is the bonus, {1} the text below
        int lociBonus = 0;
        QString lastFeedbackCopiedText;
    };

    void SetContent(const Content& content);
    Signal<> onRateApp;

private:
    Widget<Label> title{this, "title"}, subtitle{this, "subtitle"};
    Widget<Button> rateAppButton{this, "rateAppButton"};

    void PostConstruct() override {
        BindTorvikEvent(rateAppButton->OnClick, [this] { onRateApp(); });
    }
};
}
