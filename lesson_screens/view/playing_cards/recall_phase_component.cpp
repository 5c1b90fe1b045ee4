/*
 * Lets the user fill a row of places with cards, using one set of keys for codes and one for
 * suits. A key goes through Choose into the recall, and Refresh then redraws keys, counter and row
 * from it, so the recall is the single source of what is shown. The row reports a new middle place
 * by OnSnapped, which makes it the place that the keys fill. Validation locks entry and changes
 * the outlines until it is hidden again.
 */
#include "lesson_screens/view/playing_cards/recall_phase_component.h"
#include "engine/format.h"
#include "records/enum_names.h"
#include "ui/reuse_children.h"
#include "ui/widgets/tween_animation.h"

namespace lesson_screens {

void ToggleCardComponent::PostConstruct() {
    BindTorvikEvent(disabledButton->OnPointerClick, [this](const TouchArea::Touch&) {
        if (!shakeTween.IsActive()) shakeTween = ui::shake(Item());
    });
}

void ToggleCardComponent::Show(bool on, bool available) {
    // Refresh sets the keys while it may itself be answering a key, so the state goes in silently
    // and does not lead back to Choose.
    Item().SetIsOnSilent(on);
    // A key that is on stays pressable even when its value is not available, so that the choice
    // can be taken back.
    Item().SetInteractable(on || available);
    disabledButton->SetActive(!Item().IsInteractable());
}

void RecallPhaseComponent::PostConstruct() {
    BindTorvikEvent(playingCardsScroll->OnPoolItemSnapped, [this](int item) { Draw(playingCardsScroll->Items()[item]); });
    BindTorvikEvent(playingCardsScroll->OnSnapped, [this](int place) {
        currentInputIndex = place;
        Refresh();
        OnCardSnapped();
    });
}

void RecallPhaseComponent::MakeKeys() {
    // A second call would bind every key twice.
    if (!togglesSuits.empty()) return;
    togglesCardCodes = ui::reuseChildren<ToggleCardComponent>(*containerCodes, "ToggleCard", codesCount);
    for (int i = 0; i < codesCount; ++i) {
        auto& key = togglesCardCodes[i]->Item();
        // Both enums begin with None, so key 0 is Ace and key 12 is King.
        const auto code = CardCode(i + 1);
        key.SetText(PlayingCardAssets::GetCodeText(code));
        key.SetProperty("name", records::nameOf(code));
        // Switching a key off empties that half of the card and leaves the other.
        BindTorvikEvent(key.OnValueChanged, [this, code](bool on) { Choose(&PlayingCard::CardCode, on ? code : CardCode::None); });
    }
    togglesSuits = ui::reuseChildren<ToggleCardComponent>(*containerSuits, "ToggleCard", suitsCount);
    for (int i = 0; i < suitsCount; ++i) {
        auto& key = togglesSuits[i]->Item();
        const auto suit = Suit(i + 1);
        key.SetText(records::nameOf(suit));
        key.SetProperty("name", key.Text());
        key.SetProperty("icon", PlayingCardAssets::GetSuitIcon(suit));
        key.SetProperty("red", isRed(suit));
        BindTorvikEvent(key.OnValueChanged, [this, suit](bool on) { Choose(&PlayingCard::Suit, on ? suit : Suit::None); });
    }
}

void RecallPhaseComponent::Setup(CardRecall empty) {
    recall = std::move(empty);
    currentInputIndex = 0;
    // The row still has to be built for the new recall; until LayOut runs, Refresh does nothing.
    isLaidOut = validated = false;
}

void RecallPhaseComponent::LayOut() {
    // The order matters: the row's Setup snaps to place 0, and the Refresh that follows needs this
    // flag set and the keys made. That is also how the cards are first drawn.
    if (std::exchange(isLaidOut, true)) return;
    MakeKeys();
    playingCardsScroll->Setup(recall.Count());
}

// The blocker holds back touches, but not the keyboard.
template <class Half> void RecallPhaseComponent::Choose(Half PlayingCard::*half, Half value) {
    if (recall.Count() == 0) return;
    PlayingCard card = recall.Input(currentInputIndex).PlayingCard;
    card.*half = value;
    // After validation the entry is dropped, but Refresh still runs and puts the pressed key back
    // to what the recall holds.
    if (!validated) recall.Enter(currentInputIndex, card);
    Refresh();
}

void RecallPhaseComponent::Refresh() {
    if (recall.Count() == 0 || !isLaidOut) return;
    const int place = currentInputIndex;
    const PlayingCard card = recall.Input(place).PlayingCard;
    textCounter->SetText(Format("{0}/{1}", place + 1, recall.Count()));
    for (int i = 1; i <= codesCount; ++i)
        togglesCardCodes[i - 1]->Show(card.CardCode == CardCode(i), recall.IsAvailable(place, CardCode(i)));
    for (int i = 1; i <= suitsCount; ++i) togglesSuits[i - 1]->Show(card.Suit == Suit(i), recall.IsAvailable(place, Suit(i)));
    togglesRaycastBlocker->SetActive(validated);
    for (const auto& item : playingCardsScroll->Items()) Draw(item);
}

// A card that was found right keeps its mark through the next try, until it is changed.
void RecallPhaseComponent::Draw(const PlayingCardsScrollComponent::PoolItem& item) {
    using enum PlayingCardOutline;
    const auto& input = recall.Input(item.index);
    // The second argument colours a card that has a code but no suit yet.
    item.card->SetCard(input.PlayingCard, recall.GeneralColor(input.PlayingCard.CardCode));
    // While validated, the verdict takes the place of the selection mark.
    if (validated) return item.card->SetOutline(input.IsCorrect ? Correct : Incorrect);
    item.card->SetOutline(item.index == currentInputIndex ? Selected : input.IsCorrect && recall.IsRight(item.index) ? Correct : Default);
}

void RecallPhaseComponent::SelectNextCard() {
    // The current index is not changed here; it follows from the row's OnSnapped.
    if (!IsOnLastCard()) playingCardsScroll->SnapToIndex(currentInputIndex + 1, false);
}

void RecallPhaseComponent::Validate() {
    recall.Validate();
    validated = true;
    Refresh();
}

void RecallPhaseComponent::HideValidation() {
    validated = false;
    Refresh();
}

void RecallPhaseComponent::HideWrongAnswersValidation() {
    // The wrong places are emptied first, so that the refresh in HideValidation already draws them
    // empty.
    recall.EmptyWrongInputs();
    HideValidation();
    // With nothing wrong, the index is not below the count and the row stays where it is.
    if (isLaidOut && recall.FirstWrong() < recall.Count()) playingCardsScroll->SnapToIndex(recall.FirstWrong(), false);
}
}
