/*
 * Declares the views and mediators of the steps with options. One base view holds the toggles and
 * reads the answer from them, and its subclasses change how many may be chosen and which template
 * is used. A single choice and a point on the scale move on when an option is tapped, while
 * several choices and a theme do not. The mediators name a step's pictures through a static method
 * and later look them up by the same URLs.
 */
#pragma once
#include <type_traits>
#include "onboarding/quiz/view/quiz_step_content.h"
#include "services/notifications/notifications_controller.h"
#include "services/settings/settings_controller.h"
#include "ui/popups/popup_controller.h"

// The steps that offer something to choose: one option, several, a point on a scale, a theme.
namespace onboarding {

struct QuizSelectItemData {
    QString text;
    QString additionalText;
    records::TextAlignment additionalTextAlignment{};
    int additionalTextWidth = 0; // 0: the template's
    Image sprite;
    bool isSelected = false;
};

// An option of any of these steps.
class QuizOptionComponent final : public TorvikView {
public:
    // The component has to sit on a Toggle node; on another the cast throws std::bad_cast.
    Toggle& Item() const { return dynamic_cast<Toggle&>(Node()); }
    void SetContent(const QuizSelectItemData& data);
    // Text and picture are taken from what is on display; orderIndex is what ShowOptions compares
    // to mark the option again.
    QuizAnswerDataOption Answer(int orderIndex) const { return {Item().Text(), image->GetImage(), orderIndex}; }

private:
    Widget<Picture> image{this, "image"};
    Widget<Label> textAdditional{this, "textAdditional"};
};

class QuizSelectContentView : public QuizStepContentView {
public:
    inline static constexpr Event<int> OnOption{type<QuizSelectContentView>, "OnOption"}; // the place of the one just chosen

    void SetContent(const std::vector<QuizSelectItemData>& items);
    QuizAnswerData Answer() const; // those that are selected, as they are shown

protected:
    // Decides whether the toggles share a group, and whether a repeated click on the chosen one
    // counts.
    virtual bool TakesSeveral() const { return false; }
    virtual const char* OptionTemplate() const { return "QuizOption"; }

private:
    // An empty selection turns the button off, which matters where the last mark can be taken
    // away.
    void UpdateButton() { buttonContinue->SetInteractable(!Answer().Options.empty()); }
    Widget<Panel> containerItems{this, "containerItems"};
    // In the order of the items, so an index here is the one that OnOption carries.
    std::vector<QuizOptionComponent*> options;
};

class QuizSingleSelectContentView final : public QuizSelectContentView {};
class QuizThemeSelectContentView final : public QuizSelectContentView {};

class QuizMultiSelectContentView final : public QuizSelectContentView {
    bool TakesSeveral() const override { return true; }
};

class QuizScaleSelectContentView final : public QuizSelectContentView {
public:
    void SetPicture(const Image& picture) { showPicture(*image, picture); }

private:
    const char* OptionTemplate() const override { return "QuizScalePoint"; }
    Widget<Picture> image{this, "picture"};
};

// Of a step with SelectOptions, whose answer may first ask for the permission to remind.
template <class T> class QuizOptionsMediator : public QuizStepContentMediator<T> {
public:
    static QStringList GetImagesUrls(const records::QuizStepData& step) {
        QStringList urls;
        // An option need not have an emoji; ShowOptions gives such a one an empty image.
        for (const auto& option : step.SelectOptions)
            if (option.Emoji) urls << option.Emoji->ImageUrl();
        return urls;
    }

protected:
    void SetView(const records::QuizStepData& step) override { ShowOptions(step, {}); }

    void ShowOptions(const records::QuizStepData& step, const std::vector<QuizAnswerDataOption>& selected) {
        constexpr bool tellsMore = std::is_same_v<T, QuizSingleSelectContentView>; // the others have their marks there
        // The number of items built so far is the index of the current option: order indices 0 and
        // 2 in selected mark the first and the third.
        std::vector<QuizSelectItemData> items;
        for (const records::QuizSelectOption& option : step.SelectOptions)
            items.push_back({option.Text, tellsMore ? option.AdditionalText : QString(), option.AdditionalTextAlignment,
                             option.AdditionalTextLabelWidth, option.Emoji ? this->PictureAt(option.Emoji->ImageUrl()) : Image(),
                             std::ranges::count(selected, int(items.size()), &QuizAnswerDataOption::OrderIndex) > 0});
        this->View->SetContent(items);
    }

    void OnContinue() override {
        // The answer is read now and travels with the callback, so it is the same after the popup.
        const auto handOn = [this, answer = this->View->Answer()] { this->NextStepWithAnswer(answer); };
        // The permission is asked for while it is still undecided; with a decision on record the
        // answer goes on at once.
        if (this->Data->StepData.ButtonAction != records::QuizButtonAction::ShowNotificationsPopup ||
            NotificationsController->AuthorizationStatus() != services::NotificationsAuthorizationStatus::NotDetermined)
            return handOn();
        // The callback receives no result, so the quiz moves on whatever was decided.
        PopupController->Open(ui::Popups::NotificationsRequestPopup, ui::PopupCallback(Callback<>{this, handOn}));
    }

private:
    Inject<services::INotificationsController> NotificationsController{this};
    Inject<ui::IPopupController> PopupController{this};
};

// The tap is the answer.
class QuizSingleSelectContentMediator final : public QuizOptionsMediator<QuizSingleSelectContentView> {
    void OnViewEnable() override { ContinueOn(QuizSelectContentView::OnOption); }
};

class QuizMultiSelectContentMediator final : public QuizOptionsMediator<QuizMultiSelectContentView> {
    // Returning to the step marks the options of the earlier answer again.
    void SetViewAnswered(const records::QuizStepData& step, const QuizAnswerData& answer) override { ShowOptions(step, answer.Options); }
};

class QuizScaleSelectContentMediator final : public QuizStepContentMediator<QuizScaleSelectContentView> {
public:
    static QStringList GetImagesUrls(const records::QuizStepData& step);

private:
    void SetView(const records::QuizStepData& step) override;
    void OnViewEnable() override { ContinueOn(QuizSelectContentView::OnOption); }
    void OnContinue() override { NextStepWithAnswer(View->Answer()); }
};

// A theme applies as soon as it is chosen, and stays whichever way the step is left.
class QuizThemeSelectContentMediator final : public QuizStepContentMediator<QuizThemeSelectContentView> {
public:
    static QStringList GetImagesUrls(const records::QuizStepData& step);

private:
    Inject<services::ISettingsController> SettingsController{this};
    void SetView(const records::QuizStepData& step) override;
    void OnViewEnable() override;
    // The chosen theme has been applied by OnOption before this; here the choice is just handed on
    // as the answer.
    void OnContinue() override { NextStepWithAnswer(View->Answer()); }
};
}
