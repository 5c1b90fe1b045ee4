/*
 * Lets the user sort a stack of flash cards into known and unknown ones. The state of the top card
 * decides what is allowed: a question can be flipped, and a turned card can be dragged or sorted
 * with a button. Both ways of sorting end in Sort, which notes the result, has the queue remove
 * the card and then presents the next question. SetTopCard carries every change of state to the
 * buttons and the counter. Once the queue is empty the view dispatches an event, on which the
 * mediator finishes the step.
 */
#include "lesson_screens/view/flash_cards/lesson_flash_cards_screen.h"

namespace lesson_screens {

static constexpr double minimumDragDeltaX = 30, thresholdDragDeltaX = 300; // 10 and 100 points
static constexpr auto turnedFlashCard = FlashCardState::Answer | FlashCardState::AnswerHint;

void LessonFlashCardsScreenView::Initialize(const std::vector<FlashCardData>& cards, bool tutorial) {
    isTutorial = tutorial;
    // Filled before SetTopCard, which shows the size of this list as the total.
    for (const auto& card : cards) answer.push_back({.id = card.Id});
    SetHeader("Do you know it?", "Flash cards");
    cardsQueue->Initialize(cards);
    SetTopCard(TopCard::Question);
}

// Only the top card takes touches.
void LessonFlashCardsScreenView::OnViewEnable() {
    using Self = LessonFlashCardsScreenView;
    BindTorvikEvent(buttonFlip->OnClick, &Self::Flip);
    BindTorvikEvent(buttonLeft->OnClick, &Self::Sort, SwipeDirection::Left);
    BindTorvikEvent(buttonRight->OnClick, &Self::Sort, SwipeDirection::Right);
    for (auto* card : cardsQueue->Cards()) {
        BindTorvikEvent(card->OnClick, &Self::Flip);
        BindTorvikEvent(card->Item().OnBeginDrag, &Self::OnDragBegin);
        BindTorvikEvent(card->Item().OnDrag, &Self::OnDragging);
        BindTorvikEvent(card->Item().OnEndDrag, &Self::OnDragEnd);
    }
    // A touch at the starting point makes a drag of length 0, so the card goes back to its place
    // and is not sorted.
    if (topCard == TopCard::Dragged) OnDragEnd({.canvas = startDragPos}); // the menu opened under the finger
}

void LessonFlashCardsScreenView::SetTopCard(TopCard to) {
    topCard = to;
    const bool takesInput = !IsQueueEmpty() && !isBlocked;
    // True for Turned, Dragged and Moving, so the sorting buttons stay in view until the next
    // question comes up.
    const bool showsAnswer = topCard != TopCard::Question && topCard != TopCard::Turning;
    buttonFlip->SetActive(takesInput && !showsAnswer);
    buttonLeft->SetActive(takesInput && showsAnswer);
    buttonRight->SetActive(takesInput && showsAnswer);
    objectEmptyQueue->SetActive(IsQueueEmpty());
    textCardsLeft->SetText(Format("{0}/{1}", cardsQueue->CardsCount(), int(answer.size())));
    // While a card moves away, the gradient that the drag has lit stays as it is.
    if (topCard != TopCard::Moving) ShowGradients(0);
}

void LessonFlashCardsScreenView::BlockInput(bool block) {
    isBlocked = block;
    // The state stays the same; setting it again makes the buttons follow the new block.
    SetTopCard(topCard);
}

void LessonFlashCardsScreenView::Flip() {
    if (topCard != TopCard::Question || isBlocked) return;
    SetTopCard(TopCard::Turning);
    cardsQueue->CurrentFlashCard().Flip(turnedFlashCard, {this, [this] { SetTopCard(TopCard::Turned); }});
}

void LessonFlashCardsScreenView::OnDragBegin(const TouchArea::Touch& touch) {
    if (topCard != TopCard::Turned || isBlocked) return;
    SetTopCard(TopCard::Dragged);
    startDragPos = touch.canvas;
    cardsQueue->CurrentFlashCard().SetState(FlashCardState::Answer | FlashCardState::Outline);
}

void LessonFlashCardsScreenView::OnDragging(const TouchArea::Touch& touch) {
    if (topCard != TopCard::Dragged) return;
    cardsQueue->CurrentFlashCard().Item().SetOffset(touch.canvas - startDragPos);
    ShowGradients(touch.canvas.x() - startDragPos.x());
}

void LessonFlashCardsScreenView::ShowGradients(double dragDeltaX) {
    // Dark up to 30, full from 300 on: a drag of 165 gives (165 - 30) / 270 = 0.5. The side that
    // is dragged away from gets a negative way and stays at 0.
    const auto glow = [](double way) { return std::clamp((way - minimumDragDeltaX) / (thresholdDragDeltaX - minimumDragDeltaX), 0., 1.); };
    gradientLeft->SetAlpha(glow(-dragDeltaX));
    gradientRight->SetAlpha(glow(dragDeltaX));
}

void LessonFlashCardsScreenView::OnDragEnd(const TouchArea::Touch& touch) {
    if (topCard != TopCard::Dragged) return;
    // Set directly, because Sort accepts a turned card only, while SetTopCard would put out the
    // gradients before the card has left.
    topCard = TopCard::Turned;
    const double deltaX = touch.canvas.x() - startDragPos.x();
    // A drag of exactly 30 counts already. A shorter one, or any that ends while input is blocked,
    // sends the card back.
    if (std::abs(deltaX) >= minimumDragDeltaX && !isBlocked) return Sort(deltaX > 0 ? SwipeDirection::Right : SwipeDirection::Left);
    SetTopCard(TopCard::Moving);
    cardsQueue->ReturnCurrent({this, [this] {
                                   cardsQueue->CurrentFlashCard().SetState(turnedFlashCard);
                                   SetTopCard(TopCard::Turned);
                               }});
}

void LessonFlashCardsScreenView::Sort(SwipeDirection direction) {
    if (topCard != TopCard::Turned) return;
    SetTopCard(TopCard::Moving);
    // A copy, since the queue has dropped its front element by the time onRemoved runs.
    const FlashCardData card = cardsQueue->CurrentData();
    const bool isKnown = direction == SwipeDirection::Right;
    // Entries already marked correct are passed over, so two cards that share an id each find an
    // entry of their own.
    const auto entry = std::ranges::find_if(answer, [&](const auto& one) { return one.id == card.Id && !one.isCorrect; });
    entry->isCorrect = isKnown;
    const auto onRemoved = [this, card, isKnown] {
        // A card not known goes to the end of the queue in a tutorial, which thus ends when each
        // card has been swiped to the right. It is added before the check for emptiness, or the
        // last card would end the step.
        if (isTutorial && !isKnown) cardsQueue->Add(card);
        SetTopCard(TopCard::Question);
        if (IsQueueEmpty()) Dispatch(OnQueueEmpty);
    };
    cardsQueue->RemoveCurrent(direction, {this, onRemoved});
}

JudgedAnswer LessonFlashCardsScreenView::GetAnswer() const {
    // With no cards at all, all_of is true and the answer counts as correct.
    return {records::toJson(answer), std::ranges::all_of(answer, &records::FlashCardAnswerOption::isCorrect)};
}

void LessonFlashCardsScreenMediator::OnAwake() {
    std::vector<FlashCardData> cards;
    for (const auto& option : StepData.flashCardsOptions) cards.push_back({option.flashCardQuestion, option.flashCardAnswer, option.id});
    View->Initialize(cards, IsInLiteMode());
    View->SetMainButtonActive(false);
    Ready();
}

// The last card may have gone while the lesson's menu opened.
void LessonFlashCardsScreenMediator::OnEnabled() {
    EventMap->Map(*View, LessonFlashCardsScreenView::OnQueueEmpty, this, &LessonFlashCardsScreenMediator::OnQueueEmpty);
    // The event is not repeated for a view that is enabled later, so the state is looked up as
    // well.
    if (View->IsQueueEmpty()) OnQueueEmpty();
}

// When the time has run out, the answer is on its way already. A screen that is leaving would not hear the verdict.
void LessonFlashCardsScreenMediator::OnQueueEmpty() {
    if (!IsFinished() && !View->IsInLoadingState() && !View->InTransition()) Finished();
}
}
