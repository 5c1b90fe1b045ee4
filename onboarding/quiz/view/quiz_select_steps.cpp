/*
 * Fills the option lists of the select steps and turns the user's choice into an answer.
 * SetContent prepares one toggle per item and binds it; a toggle that goes on updates the continue
 * button and raises OnOption, and Answer reads the result back from the toggles, which hold the
 * selection. The mediators for the scale and the theme list their pictures' URLs and build the
 * items from the step.
 */
#include "onboarding/quiz/view/quiz_select_steps.h"
#include "services/settings/settings.h"
#include "ui/reuse_children.h"
#include "ui/show_text.h"

namespace onboarding {

void QuizOptionComponent::SetContent(const QuizSelectItemData& data) {
    Item().SetText(data.text);
    // Silent, so that a preselected option isn't taken for a choice the user makes.
    Item().SetIsOnSilent(data.isSelected);
    showPicture(*image, data.sprite);
    ui::showText(*textAdditional, data.additionalText, int(data.additionalTextAlignment));
    if (data.additionalTextWidth > 0) textAdditional->SetProperty("width", data.additionalTextWidth);
}

void QuizSelectContentView::SetContent(const std::vector<QuizSelectItemData>& items) {
    const ToggleGroup group;
    options = ui::reuseChildren<QuizOptionComponent>(*containerItems, OptionTemplate(), items.size());
    for (int i = 0; i < int(options.size()); ++i) {
        Toggle& toggle = options[i]->Item();
        options[i]->SetContent(items[i]);
        toggle.SetProperty("place", i);
        toggle.SetProperty("among", int(items.size()));
        toggle.SetProperty("several", TakesSeveral());
        // Shared by the options of a single choice, so that one going on turns the others off;
        // with several choices they stay independent.
        if (!TakesSeveral()) toggle.SetGroup(group);
        // Going off refreshes the button too, but raises no OnOption: when a choice moves from 0
        // to 2, just 2 is announced.
        BindTorvikEvent(toggle.OnValueChanged, [this, i](bool on) {
            UpdateButton();
            if (on) Dispatch(OnOption, i);
        });
        // The one that is chosen can be chosen again, as after a popup that was closed by force.
        BindTorvikEvent(toggle.OnClick, [this, i] {
            if (!TakesSeveral() && options[i]->Item().IsOn()) Dispatch(OnOption, i);
        });
    }
    // Preselected options raised no event, so the button has to be brought up to date here.
    UpdateButton();
}

QuizAnswerData QuizSelectContentView::Answer() const {
    QuizAnswerData answer;
    for (int i = 0; i < int(options.size()); ++i)
        if (options[i]->Item().IsOn()) answer.Options.push_back(options[i]->Answer(i));
    return answer;
}

QStringList QuizScaleSelectContentMediator::GetImagesUrls(const records::QuizStepData& step) {
    QStringList urls;
    for (const auto& emoji : step.ScaleSelectEmojis) urls << emoji.ImageUrl();
    return urls << step.ImageUrl;
}

void QuizScaleSelectContentMediator::SetView(const records::QuizStepData& step) {
    std::vector<QuizSelectItemData> points;
    for (const records::QuizEmojiOption& emoji : step.ScaleSelectEmojis) points.push_back({.sprite = PictureAt(emoji.ImageUrl())});
    View->SetPicture(PictureAt(step.ImageUrl));
    View->SetContent(points);
}

QStringList QuizThemeSelectContentMediator::GetImagesUrls(const records::QuizStepData& step) {
    QStringList urls;
    for (const auto& option : step.ThemeSelectOptions) urls << option.Emoji.ImageUrl();
    return urls;
}

void QuizThemeSelectContentMediator::SetView(const records::QuizStepData& step) {
    // The theme in force is marked, so the button is on from the start if that theme is among the
    // options.
    const records::ThemeSetting current = SettingsController->Get(services::Settings::Theme);
    std::vector<QuizSelectItemData> items;
    for (const records::QuizThemeSelectOption& option : step.ThemeSelectOptions)
        items.push_back({option.Text, option.AdditionalText, option.AdditionalTextAlignment, option.AdditionalTextLabelWidth,
                         PictureAt(option.Emoji.ImageUrl()), option.Theme == current});
    View->SetContent(items);
}

void QuizThemeSelectContentMediator::OnViewEnable() {
    // Called because OnOption, as mapped below, applies the theme without moving on; the base's
    // handling stays in place beside it.
    QuizStepContentMediator::OnViewEnable();
    EventMap->Map(*View, QuizSelectContentView::OnOption, this, [this](int index) {
        const records::ThemeSetting theme = Data->StepData.ThemeSelectOptions.at(index).Theme;
        Log.Debug("OnOption: {0}", theme);
        SettingsController->Set(services::Settings::Theme, theme);
    });
}
}
